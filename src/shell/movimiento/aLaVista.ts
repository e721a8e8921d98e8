import { movimientoReducido } from './curvas.ts'

/**
 * Va en el `ref` de lo que se abre debajo de lo que se tocó: si quedaría tras el borde de la pantalla, la página sube
 * lo justo para que se vea.
 */
export function aLaVista(elemento: Element | null) {
  llevarALaVista(elemento, 'nearest')
}

export function llevarALaVista(elemento: Element | null | undefined, block: ScrollLogicalPosition) {
  elemento?.scrollIntoView({ block, behavior: movimientoReducido() ? 'instant' : 'smooth' })
}
