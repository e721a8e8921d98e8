import './juegos.css'
import type { CSSProperties } from 'react'

interface Props {
  opciones: string[]
  /** La que se tocó; null si se acabó el tiempo. Sin ella, aún se puede tocar. */
  elegida?: number | null
  /** Entre varios: la que alguien acaba de tocar, sin saberse aún si es la buena. */
  tocada?: number | null
  buena: number
  alElegir: (cual: number) => void
}

/** Cuatro respuestas que pesan lo mismo. Al contestar se enciende la buena. */
export function Respuestas({ opciones, elegida, tocada, buena, alElegir }: Props) {
  const contestada = elegida !== undefined
  const comoFue = (i: number) => (i === buena ? 'bien' : i === elegida ? 'errada' : undefined)
  const palabras = opciones.flatMap(opcion => opcion.replaceAll('\u00AD', '').split(' '))
  const masLarga = Math.max(...palabras.map(({ length }) => length))
  return (
    <div
      className="respuestas"
      data-largas={masLarga > 8 || undefined}
      style={{ '--letras': masLarga } as CSSProperties}
    >
      {opciones.map((opcion, i) => {
        const como = contestada ? comoFue(i) : i === tocada ? 'elegida' : undefined
        return (
          <button
            key={opcion}
            type="button"
            className={como}
            disabled={contestada || tocada !== undefined}
            onClick={() => alElegir(i)}
          >
            <i>{como === 'bien' ? '✓' : como === 'errada' ? '✗' : 'ABCD'[i]}</i>
            <span>{palabraPorPalabra(opcion)}</span>
          </button>
        )
      })}
    </div>
  )
}

/** Cada una baja entera a la línea siguiente, y sólo se parte si ni así cabe. */
const palabraPorPalabra = (opcion: string) =>
  opcion.split(' ').flatMap((palabra, i) => [i > 0 && ' ', <span key={palabra}>{palabra}</span>])
