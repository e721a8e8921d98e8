import './juegos.css'

/** El ⭐ de los puntos, dentro de un texto. */
export const Estrella = () => <i className="estrella" role="img" aria-label="⭐" />

/** Las ganadas de tres. */
export function Estrellas({ cuantas }: { cuantas: number }) {
  return (
    <p className="premio" role="img" aria-label={`${cuantas} ${cuantas === 1 ? 'estrella' : 'estrellas'}`}>
      {[1, 2, 3].map(puesto => (
        <i key={puesto} className={puesto <= cuantas ? 'estrella' : 'estrella fria'} />
      ))}
    </p>
  )
}

interface PropsLlamas {
  /** Cómo fue cada una, en orden. */
  aciertos: boolean[]
  total: number
  nombre: string
  /** Al terminar, en grande. */
  todas?: boolean
}

/** Una llama por acierto. Mientras se juega, un anillo marca la que toca. */
export function Llamas({ aciertos, total, nombre, todas }: PropsLlamas) {
  const recien = !todas && aciertos.at(-1) ? aciertos.length - 1 : -1
  return (
    <ol className={todas ? 'llamas todas' : 'llamas'} aria-label={nombre}>
      {Array.from({ length: total }, (_, i) => (
        <li
          // biome-ignore lint/suspicious/noArrayIndexKey: cada una es su puesto.
          key={i}
          className={
            i < aciertos.length
              ? `${aciertos[i] ? 'bien' : 'errada'}${i === recien ? ' recien' : ''}`
              : undefined
          }
          aria-current={!todas && i === aciertos.length ? 'step' : undefined}
        />
      ))}
    </ol>
  )
}
