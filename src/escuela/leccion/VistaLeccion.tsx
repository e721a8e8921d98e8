import type { PropsVista } from '../pantalla/props.ts'

export function VistaLeccion(_props: PropsVista & { id: string }) {
  return null
}
