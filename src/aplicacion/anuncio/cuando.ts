import { guardarLocal, leerLocal } from '../../shell/local.ts'

const DIA_MS = 86_400_000
const PRIMERA = 'pradelo.anuncio.primera'
const VISTO = 'pradelo.anuncio.visto'
const PROXIMO = 'pradelo.anuncio.proximo'

const momentoDe = (clave: string) => Number(leerLocal(clave)) || 0

/**
 * A los dos días de usar la aplicación, en un día que ya se ganó, y nunca dos veces el mismo. La primera vez sólo se apunta que
 * empezó.
 */
export function tocaAnunciar(diaGanado: boolean, ahora = Date.now()): boolean {
  const primera = momentoDe(PRIMERA)
  if (!primera) {
    guardarLocal(PRIMERA, `${ahora}`)
    return false
  }
  if (!diaGanado) return false
  return ahora - primera >= 2 * DIA_MS && ahora - momentoDe(VISTO) >= DIA_MS && ahora >= momentoDe(PROXIMO)
}

/** Si no se puede apuntar, no se enseña: saldría cada vez. */
export const apuntarAnuncio = (ahora = Date.now()) => guardarLocal(VISTO, `${ahora}`)

export const posponerAnuncio = (dias: number, ahora = Date.now()) =>
  guardarLocal(PROXIMO, `${ahora + dias * DIA_MS}`)

/** La que toca hoy: cambia con el día, a la vez en todos los teléfonos. */
export const deHoy = <T>(opciones: readonly T[], ahora = Date.now()): T =>
  opciones[Math.floor(ahora / DIA_MS) % opciones.length]
