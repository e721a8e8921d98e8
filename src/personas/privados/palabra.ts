import { pedirAlPortero } from '../../nube/portero.ts'
import { leerFallo } from '../../shell/errores.ts'

declare global {
  interface AlPortero {
    '/buzon/palabra': { pide: { para: string; texto: string }; da: { push: boolean } }
  }
}

/** Le deja unas palabras en su campana a quien aún no es hermano. Quién puede, lo decide el portero. */
export const dejarPalabra = (para: string, texto: string) => pedirAlPortero('/buzon/palabra', { para, texto })

/** Lo que dice el portero si no quiere; si no contestó, lo que se puede hacer. */
export function porQueNoLlego(fallo: unknown): string {
  const seNego = Object(Object(fallo).cause).porque !== undefined
  return seNego ? leerFallo(fallo).mensaje : 'No se pudo enviar. Mira tu conexión.'
}
