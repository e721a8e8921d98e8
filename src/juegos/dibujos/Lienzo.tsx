import { type ComponentProps, useLayoutEffect, useRef } from 'react'
import type { Pincel } from './gestos.ts'
import { enBlanco } from './pintar.ts'

interface Props extends ComponentProps<'canvas'> {
  /** La misma función mientras no cambie lo pintado. */
  pinta: (c: Pincel, ancho: number, alto: number) => void
}

/** Un dibujo quieto. Se pinta una vez, y otra si cambia de medida. */
export function Lienzo({ pinta, ...resto }: Props) {
  const ref = useRef<HTMLCanvasElement>(null)
  // Al salir deja de mirar antes de que el lienzo se vaya.
  useLayoutEffect(() => {
    const lienzo = ref.current!
    const medidas = new ResizeObserver(() => pinta(...enBlanco(lienzo)))
    medidas.observe(lienzo)
    return () => medidas.disconnect()
  }, [pinta])
  return <canvas {...resto} ref={ref} />
}
