import { createHmac, timingSafeEqual } from 'node:crypto'
import type { Credencial } from '../reglas/tipos.ts'

const CABEZA = enBase64({ alg: 'HS256', typ: 'JWT' })

/** Cada token vale para un solo uso: con el de elegir cuenta no se leen documentos, ni con el de sesión se entra. */
export type Uso = 'entrar' | 'sesion'

export function abrirFirma(clave: Uint8Array) {
  const sellar = (texto: string) => createHmac('sha256', clave).update(texto).digest()

  return {
    firmar(uso: Uso, uid: string, segundos: number, resto: Record<string, unknown> = {}): string {
      const ahora = Math.floor(Date.now() / 1000)
      const texto = `${CABEZA}.${enBase64({ ...resto, sub: uid, aud: uso, iat: ahora, exp: ahora + segundos })}`
      return `${texto}.${sellar(texto).toString('base64url')}`
    },

    /** Lo que dice el token, o undefined si no lo firmó esta clave, es para otro uso o caducó. */
    leer(uso: Uso, token: string): Credencial | undefined {
      const corte = token.lastIndexOf('.')
      const sello = Buffer.from(token.slice(corte + 1), 'base64url')
      const esperado = sellar(token.slice(0, corte))
      if (sello.length !== esperado.length || !timingSafeEqual(sello, esperado)) return undefined
      const datos = JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString())
      return datos.aud === uso && datos.exp > Date.now() / 1000 ? datos : undefined
    },
  }
}

function enBase64(valor: unknown): string {
  return Buffer.from(JSON.stringify(valor)).toString('base64url')
}
