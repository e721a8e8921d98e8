import './PerlasRacha.css'

const POR_VUELTA = 12

/** Doce perlas por vuelta; las encendidas son los días de la racha. */
export function PerlasRacha({ racha }: { racha: number }) {
  if (racha <= 0) return null
  const encendidas = ((racha - 1) % POR_VUELTA) + 1
  const vuelta = Math.ceil(racha / POR_VUELTA)
  return (
    <span
      className="perlas"
      role="img"
      aria-label={`Puerta ${encendidas} de ${POR_VUELTA}${vuelta > 1 ? `, vuelta ${vuelta}` : ''}`}
    >
      {Array.from({ length: POR_VUELTA }, (_, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: las perlas no cambian de sitio.
        <i key={i} className={i < encendidas ? 'encendida' : undefined} />
      ))}
      {vuelta > 1 && <span className="nota">×{vuelta}</span>}
    </span>
  )
}
