import { confirmarAqui, subirConfirmacion } from '../../personas/cuenta/edad.ts'
import { entrarConGoogle } from '../../personas/cuenta/entrar.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { leerFallo } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { faltaUnirse, type PrimerPaso } from './queFalta.ts'

/** Entra quien dijo que es mayor de edad; devuelve lo que le falta ahora. */
export async function entrarYSeguir(): Promise<PrimerPaso | null> {
  // Antes que nada: lo que dijo vale aunque luego no pueda entrar.
  const momento = confirmarAqui()
  const { uid } = await entrarConGoogle()
  enSilencio(subirConfirmacion(uid, momento), 'mayor de edad')
  const perfil = await leerPerfil(uid).catch(() => null)
  if (!perfil) return { paso: 'perfil' }
  return faltaUnirse(perfil)
}

/** Nada, si fue la persona quien lo dejó. `boton` es el que tocó. */
export function porQueNoEntro(error: unknown, boton: string): string {
  const { codigo, mensaje } = leerFallo(error)
  const fallo = `${codigo} ${mensaje}`.toLowerCase()
  // Cerró él mismo la ventana de Google.
  if (/cancel|popup-closed|closed-by-user/.test(fallo)) return ''
  if (fallo.includes('popup-blocked'))
    return `El navegador bloqueó la ventana de Google. Vuelve a tocar «${boton}».`
  return 'No se pudo entrar. Mira tu conexión y vuelve a intentarlo.'
}
