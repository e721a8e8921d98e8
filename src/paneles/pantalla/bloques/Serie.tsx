import { type KeyboardEvent, useState } from 'react'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { cifraCompacta, diaCorto, hoyODia } from '../../cifras/formatos.ts'
import type { Bloque } from '../../informe/bloques.ts'
import { Cantidad } from './Cifras.tsx'
import { hayQueDibujar } from './MiniSerie.tsx'

const ANCHO = 364
const ALTO = 96

/** Un día, una columna: la tocada se enciende y arriba se lee. */
export function Serie({ titulo, unidad, puntos }: Bloque<'serie'>) {
  /** Contado desde el final: cuando llega un día nuevo, hoy sigue siendo el último. */
  const [haceDias, setHaceDias] = useState(0)
  if (!hayQueDibujar(puntos.map(({ n }) => n))) return null
  const elegida = Math.max(0, puntos.length - 1 - haceDias)
  const { dia, n } = puntos[elegida]
  const tope = Math.max(1, ...puntos.map(({ n }) => n))
  const paso = ANCHO / puntos.length
  const grueso = Math.min(20, paso * 0.62)
  const columna = (i: number) =>
    `M${((i + 0.5) * paso).toFixed(1)} ${ALTO}v-${Math.max(4, (puntos[i].n / tope) * (ALTO - 2)).toFixed(1)}`
  return (
    <section className="grupo">
      <Etiqueta como="h3">{titulo}</Etiqueta>
      <p className="leida">
        <b>
          <Cantidad valor={cifraCompacta(n)} />
        </b>{' '}
        {unidad} · {hoyODia(dia)}
      </p>
      <div className="serie-panel">
        <svg viewBox={`0 0 ${ANCHO} ${ALTO}`} aria-hidden="true" strokeWidth={grueso}>
          <path d={puntos.map((_, i) => (i === elegida ? '' : columna(i))).join('')} />
          <path className="esta" d={columna(elegida)} />
        </svg>
        <Dias
          nombre={titulo}
          dias={puntos.map(({ dia, n }) => `${diaCorto(dia)}: ${cifraCompacta(n)} ${unidad}`)}
          elegido={elegida}
          alElegir={i => setHaceDias(puntos.length - 1 - i)}
        />
      </div>
      <p className="eje nota">
        <span>{diaCorto(puntos[0].dia)}</span>
        <span>máx. {cifraCompacta(tope)}</span>
        <span>{hoyODia(puntos.at(-1)!.dia)}</span>
      </p>
    </section>
  )
}

interface PropsDias {
  nombre: string
  /** Lo que se oye de cada uno. */
  dias: string[]
  elegido: number
  alElegir: (i: number) => void
}

/** Los botones de un dibujo por días, encima de él. El tabulador para una vez, y las flechas van de uno a otro. */
export function Dias({ nombre, dias, elegido, alElegir }: PropsDias) {
  function alTeclear(evento: KeyboardEvent<HTMLElement>) {
    const ir = { ArrowLeft: elegido - 1, ArrowRight: elegido + 1, Home: 0, End: dias.length - 1 }[evento.key]
    if (ir === undefined || !dias[ir]) return
    evento.preventDefault()
    alElegir(ir)
    ;(evento.currentTarget.children[ir] as HTMLElement).focus()
  }
  return (
    // biome-ignore lint/a11y/useSemanticElements: un `fieldset` no se deja repartir en columnas en todos los teléfonos.
    <div role="group" aria-label={nombre} className="dias-de-serie" onKeyDown={alTeclear}>
      {dias.map((dia, i) => (
        <button
          key={dia}
          type="button"
          aria-label={dia}
          aria-pressed={i === elegido}
          tabIndex={i === elegido ? 0 : -1}
          onClick={() => alElegir(i)}
        />
      ))}
    </div>
  )
}
