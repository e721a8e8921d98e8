import type { PropsVista } from '../pantalla/props.ts'

export function SesionRepaso(_props: PropsVista) {
  return null
}
