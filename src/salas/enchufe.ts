import { dondeEstaElPortero } from '../nube/portero.ts'

/** Por donde los de una sala se dicen cosas al momento. El portero sabe quién habla por su token. */
export function enchufeDeSala(canal: string, token: string): WebSocket {
  const portero = dondeEstaElPortero().replace(/^http/, 'ws')
  const direccion = `${portero}/sala/reacciones?canal=${encodeURIComponent(canal)}`
  return new WebSocket(direccion, ['pradelo-reacciones', token])
}

/** Lo que trae un mensaje; nada, si no es de los que llevan algo. */
export function leerMensaje(texto: unknown): Record<string, unknown> {
  try {
    return Object(JSON.parse(String(texto)))
  } catch {
    return {}
  }
}
