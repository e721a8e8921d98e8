import type { KeyboardEvent, MouseEvent, PointerEvent } from 'react'

/** Para lo que se toca deprisa: responde al poner el dedo, sin esperar a que se levante. Con teclado, en cada pulsación. */
export const alTocar = (accion: () => void) => ({
  onPointerDown(evento: PointerEvent) {
    if (evento.button === 0) accion()
  },
  onClick(evento: MouseEvent) {
    // El de un dedo ya contó.
    if (evento.detail === 0) accion()
  },
  onKeyDown(evento: KeyboardEvent) {
    if (evento.repeat) evento.preventDefault()
  },
})
