import type { ModuloDelIndice } from '../contenido/formas.ts'
import type { PropsVista } from '../pantalla/props.ts'

export function VistaModulo(_props: PropsVista & { modulo: ModuloDelIndice }) {
  return null
}
