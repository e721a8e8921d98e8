import type { Tono } from '../../informe/bloques.ts'
import { MARCAS_TONO } from '../../informe/marcas.ts'

export const COLOR_TONO: Record<Tono, string> = {
  bien: 'text-logro',
  cuidado: 'text-acento-tinta',
  mal: 'text-fallo',
  neutro: 'text-tenue',
}

/** La forma de un tono, que se distingue también en gris. Lo que dice ya está escrito al lado. */
export function Marca({ tono }: { tono: Tono }) {
  const { lleno, trazo, grueso } = MARCAS_TONO[tono]
  return (
    <svg className={`i ${COLOR_TONO[tono]}`} viewBox="0 0 24 24" aria-hidden="true">
      {lleno && <path d={lleno} className="fill-current stroke-none" />}
      {trazo && (
        <path d={trazo} style={{ strokeWidth: grueso, ...(lleno && { stroke: 'var(--color-fondo)' }) }} />
      )}
    </svg>
  )
}
