import { enSilencio } from '../../shell/fallos.ts'
import { confirmarAqui, subirConfirmacion } from './edad.ts'
import { entrarConGoogle } from './entrar.ts'

/** Entra quien marcó `CasillaMayorEdad`: no hay otra puerta a una cuenta. */
export async function entrarSiendoMayor() {
  // Antes que nada: lo que dijo vale aunque luego no pueda entrar.
  const momento = confirmarAqui()
  const cuenta = await entrarConGoogle()
  enSilencio(subirConfirmacion(cuenta.uid, momento), 'mayor de edad')
  return cuenta
}
