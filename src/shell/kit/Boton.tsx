import type { ComponentProps } from 'react'

interface Props extends Omit<ComponentProps<'button'>, 'type' | 'disabled'> {
  /** «fuerte» es lo que toca hacer: uno por pantalla. «borra» confirma una pérdida, dentro de una hoja. */
  variante?: 'normal' | 'fuerte' | 'logro' | 'fallo' | 'fantasma' | 'borra'
  ancho?: boolean
  deshabilitado?: boolean
  tipo?: 'button' | 'submit' | 'reset'
  /** Un brillo lo cruza tres veces para llamar la atención. */
  vivo?: boolean
}

export function Boton({
  variante = 'normal',
  ancho,
  deshabilitado,
  tipo = 'button',
  vivo,
  className,
  ...resto
}: Props) {
  const clases = ['boton toque', variante, ancho && 'ancho', vivo && 'brilla', className]
  return (
    <button {...resto} type={tipo} disabled={deshabilitado} className={clases.filter(Boolean).join(' ')} />
  )
}
