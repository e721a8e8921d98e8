import type { PropsVista } from '../pantalla/props.ts'

export function InicioEscuela(_props: PropsVista & { volverA: string; onVolver: () => void }) {
  return null
}
