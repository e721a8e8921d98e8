import './miniSerie.css'
/** Hasta que dos días tienen algo no hay línea que trazar. */
export const hayQueDibujar = (serie: number[]) => serie.filter(n => n > 0).length > 1

/** Unos y doses no hacen montañas. */
const TOPE_MENOR = 10

/** Los últimos días en una línea, hoy en oro. Lo que dice está escrito al lado. */
export function MiniSerie({ serie }: { serie: number[] }) {
  if (!hayQueDibujar(serie)) return null
  const tope = Math.max(TOPE_MENOR, ...serie)
  const puntos = serie.map((n, i) => [3 + (i / (serie.length - 1)) * 70, 35 - (n / tope) * 29])
  const [x, y] = puntos.at(-1)!
  return (
    <svg className="mini-serie" viewBox="0 0 78 40" aria-hidden="true">
      <path d={`M${puntos.map(punto => punto.map(n => n.toFixed(1)).join(' ')).join('L')}`} />
      <circle cx={x} cy={y} r="4" />
    </svg>
  )
}
