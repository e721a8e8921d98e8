import { guardarLocal } from '../local.ts'

declare global {
  interface WindowEventMap {
    'pradelo:desplegable': CustomEvent<string>
  }
}

/** Donde se recuerda si está abierta. */
export const claveDeDesplegable = (id: string) => `pradelo:desplegable:${id}`

/** Abre la sección con ese id: ahora, si está en pantalla, o cuando se llegue a ella. */
export function abrirDesplegable(id: string) {
  guardarLocal(claveDeDesplegable(id), '1')
  dispatchEvent(new CustomEvent('pradelo:desplegable', { detail: id }))
}
