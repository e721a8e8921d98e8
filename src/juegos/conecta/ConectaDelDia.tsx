import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'

export function ConectaDelDia({ onSalir }: PropsDeJuego) {
  return (
    <MarcoDeJuego titulo="🎮 POR HACER" alVolver={onSalir}>
      Por hacer
    </MarcoDeJuego>
  )
}
