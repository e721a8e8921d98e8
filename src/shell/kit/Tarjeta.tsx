import type { ComponentProps } from 'react'

/** Un bloque de la pantalla. No tiene caja: lo separa el aire. */
export function Tarjeta({ className = '', ...resto }: ComponentProps<'section'>) {
  return <section {...resto} className={`grupo asoma ${className}`} />
}
