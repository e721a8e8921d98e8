/**
 * Draws a star button whose visible text and aria-label both switch to the singular at n = 1, and
 * hands the click to onAbrir.
 */
interface Props {
  n: number
  className?: string
  onAbrir: () => void
}

/** Cuántos versículos se guardaron; sin ninguno, nada. */
export function BotonVersosDeHoy({ n, className = 'palabra', onAbrir }: Props) {
  if (n === 0) return null
  return (
    <button
      type="button"
      className={`toque ${className}`}
      aria-label={n === 1 ? 'Ver tu versículo guardado' : `Ver tus ${n} versículos guardados`}
      onClick={onAbrir}
    >
      ⭐ {n} {n === 1 ? 'guardado' : 'guardados'}
    </button>
  )
}
