import { guardarLocal, leerLocal } from '../../../shell/local.ts'

const CLAVE = 'pradelo.volumenSala'
const MINIMO = 0.05

let actual = guardado()

function guardado(): number {
  const nivel = Number(leerLocal(CLAVE))
  return nivel >= MINIMO && nivel <= 1 ? nivel : 1
}

/** A cuánto suenan los demás, de 0,05 a 1. Con un nivel, lo cambia. */
export function volumenDeVoz(nivel?: number): number {
  if (nivel !== undefined && Number.isFinite(nivel)) {
    actual = Math.min(1, Math.max(MINIMO, Math.round(nivel * 100) / 100))
    guardarLocal(CLAVE, String(actual))
  }
  return actual
}
