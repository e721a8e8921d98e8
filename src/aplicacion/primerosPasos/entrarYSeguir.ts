import { DE_MENORES } from '../../personas/cuenta/comoFallo.ts'
import { entrarSiendoMayor } from '../../personas/cuenta/entrarSiendoMayor.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { leerFallo } from '../../shell/errores.ts'
import { faltaUnirse, type PrimerPaso } from './queFalta.ts'

/** Entra quien dijo que es mayor de edad; devuelve lo que le falta ahora. */
export async function entrarYSeguir(): Promise<PrimerPaso | null> {
  const { uid } = await entrarSiendoMayor()
  const perfil = await leerPerfil(uid).catch(() => null)
  if (!perfil) return { paso: 'perfil' }
  return faltaUnirse(perfil)
}

/** Nada, si fue la persona quien lo dejó. `boton` es el que tocó. */
export function porQueNoEntro(error: unknown, boton: string): string {
  const { codigo, mensaje } = leerFallo(error)
  if (DE_MENORES[mensaje]) return DE_MENORES[mensaje]
  const fallo = `${codigo} ${mensaje}`.toLowerCase()
  // Cerró él mismo la ventana de Google.
  if (/cancel|popup-closed|closed-by-user/.test(fallo)) return ''
  if (fallo.includes('popup-blocked'))
    return `El navegador bloqueó la ventana de Google. Vuelve a tocar «${boton}».`
  return 'No se pudo entrar. Mira tu conexión y vuelve a intentarlo.'
}
