import type { ModuloDelIndice } from '../contenido/formas.ts'
import type { PropsVista } from '../pantalla/props.ts'

export function VistaSello(_props: PropsVista & { modulo: ModuloDelIndice; nuevo?: true }) {
  return null
}
