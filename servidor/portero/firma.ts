import { createCipheriv, createDecipheriv, createHmac, timingSafeEqual } from 'node:crypto'

/** Para qué sirve un texto firmado: un sello no vale de pase, ni al revés. */
type Uso = 'pase' | 'sello' | 'uso' | 'foto' | 'devocional' | 'denuncia'

const resumir = (clave: Buffer, uso: Uso, cuerpo: string) =>
  createHmac('sha256', clave).update(`${uso}.${cuerpo}`).digest()

/** Siempre el mismo para lo mismo; sin la clave no se sabe de qué es. */
export const sellar = (clave: Buffer, uso: Uso, cuerpo: string) =>
  resumir(clave, uso, cuerpo).toString('base64url')

/** Los datos a la vista, un punto y la firma: quien lo lleva puede leerlo, pero no cambiarlo. */
export function firmar(clave: Buffer, uso: Uso, datos: object): string {
  const cuerpo = Buffer.from(JSON.stringify(datos)).toString('base64url')
  return `${cuerpo}.${sellar(clave, uso, cuerpo)}`
}

export function leerFirmado<T>(clave: Buffer, uso: Uso, texto: unknown): T | undefined {
  const [cuerpo = '', firma = ''] = String(texto).split('.')
  const esperada = Buffer.from(sellar(clave, uso, cuerpo))
  const recibida = Buffer.from(firma)
  if (esperada.length !== recibida.length || !timingSafeEqual(esperada, recibida)) return undefined
  return JSON.parse(Buffer.from(cuerpo, 'base64url').toString())
}

const CIFRA = 'aes-256-gcm'
const [VECTOR, SELLO] = [12, 16]

/** Lo que quien lo lleva tampoco puede leer. Igual cada vez, para que un teléfono reconozca lo que ya trajo. */
export function esconder(clave: Buffer, uso: Uso, dato: string): string {
  const vector = resumir(clave, uso, `vector.${dato}`).subarray(0, VECTOR)
  const cifra = createCipheriv(CIFRA, resumir(clave, uso, 'clave'), vector)
  return Buffer.concat([vector, cifra.update(dato), cifra.final(), cifra.getAuthTag()]).toString('base64url')
}

export function descubrir(clave: Buffer, uso: Uso, texto: string): string | undefined {
  const todo = Buffer.from(texto, 'base64url')
  if (todo.length < VECTOR + SELLO) return undefined
  const cifra = createDecipheriv(CIFRA, resumir(clave, uso, 'clave'), todo.subarray(0, VECTOR))
  cifra.setAuthTag(todo.subarray(-SELLO))
  try {
    return cifra.update(todo.subarray(VECTOR, -SELLO), undefined, 'utf8') + cifra.final('utf8')
  } catch {
    return undefined
  }
}
