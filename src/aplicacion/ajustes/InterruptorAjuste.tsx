/*
 * Draws a settings switch with a title and a detail, giving a soft touch response before passing
 * the new value on. It keeps no state: the caller must store the change and return it through
 * valor.
 */
import type { ReactNode } from 'react'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'

interface Props {
  titulo: string
  detalle: ReactNode
  valor: boolean
  onCambiar: (valor: boolean) => void
}

export function InterruptorAjuste({ titulo, detalle, valor, onCambiar }: Props) {
  return (
    <Interruptor
      encendido={valor}
      alCambiar={nuevo => {
        darTacto('suave')
        onCambiar(nuevo)
      }}
    >
      <b>{titulo}</b>
      <small>{detalle}</small>
    </Interruptor>
  )
}
