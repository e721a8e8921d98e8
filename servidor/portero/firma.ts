import { createHmac, timingSafeEqual } from 'node:crypto'

/** Para qué sirve un texto firmado: un sello no vale de pase, ni al revés. */
type Uso = 'pase' | 'sello' | 'uso' | 'foto' | 'devocional'

const sellar = (clave: Buffer, uso: Uso, cuerpo: string) =>
  createHmac('sha256', clave).update(`${uso}.${cuerpo}`).digest('base64url')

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
