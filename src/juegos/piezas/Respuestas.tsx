import './juegos.css'

interface Props {
  opciones: string[]
  /** La que se tocó; null si se acabó el tiempo. Sin ella, aún se puede tocar. */
  elegida?: number | null
  buena: number
  alElegir: (cual: number) => void
}

/** Cuatro respuestas que pesan lo mismo. Al contestar se enciende la buena. */
export function Respuestas({ opciones, elegida, buena, alElegir }: Props) {
  const contestada = elegida !== undefined
  return (
    <div className="respuestas">
      {opciones.map((opcion, i) => {
        const como = !contestada ? undefined : i === buena ? 'bien' : i === elegida ? 'errada' : undefined
        return (
          <button
            key={opcion}
            type="button"
            className={como}
            disabled={contestada}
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
