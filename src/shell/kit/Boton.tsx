import type { ComponentProps, MouseEvent } from 'react'
import { mostrarAviso } from '../avisos/avisos.ts'

interface Props extends Omit<ComponentProps<'button'>, 'type' | 'disabled'> {
  /** «fuerte» es lo que toca hacer: uno por pantalla. «borra» confirma una pérdida, dentro de una hoja. */
  variante?: 'normal' | 'fuerte' | 'logro' | 'fallo' | 'fantasma' | 'borra'
  ancho?: boolean
  /** Apagado no hace nada, y sigue al alcance del teclado. Con un texto, al tocarlo dice lo que falta. */
  deshabilitado?: boolean | string
  tipo?: 'button' | 'submit' | 'reset'
  /** Un brillo lo cruza tres veces para llamar la atención. */
  vivo?: boolean
}

export function Boton({
  variante = 'normal',
  ancho,
  deshabilitado = false,
  tipo = 'button',
  vivo,
  className,
  onClick,
  ...resto
}: Props) {
  const clases = ['boton toque', variante, ancho && 'ancho', vivo && 'brilla', className]
  const loQueFalta = typeof deshabilitado === 'string' ? deshabilitado : undefined

  function alTocar(evento: MouseEvent<HTMLButtonElement>) {
    if (!deshabilitado) return onClick?.(evento)
    evento.preventDefault()
    if (loQueFalta) mostrarAviso(loQueFalta)
  }

  return (
    <button
      {...resto}
      type={tipo}
      // Con `disabled` el foco se perdería justo al tocarlo, y quien no ve no sabría que el botón está ahí.
      aria-disabled={deshabilitado ? true : undefined}
      aria-description={loQueFalta}
      className={clases.filter(Boolean).join(' ')}
      onClick={alTocar}
    />
  )
}
