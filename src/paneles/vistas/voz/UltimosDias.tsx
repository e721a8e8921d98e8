/*
 * Draws one column per day with its rooms stacked, and above it the reading of the chosen day. The
 * only state is the tapped position; from it come both the coloured column and the text in Leida.
 * The drawing is hidden from screen readers, and Dias carries the spoken labels and reports the
 * choice.
 */
import { useState } from 'react'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { hacerVibrar } from '../../../shell/sonido/vibrar.ts'
import { enCasa } from '../../casa.ts'
import { cuantos, diaCorto, diaSemanaCorto, dolares, entero } from '../../cifras/formatos.ts'
import { type ClaseDeSala, SALAS_VOZ } from '../../cifras/vocabulario.ts'
import type { ProyeccionVoz } from '../../cifras/voz.ts'
import { Cantidad } from '../../pantalla/bloques/Cifras.tsx'
import { Dias } from '../../pantalla/bloques/Serie.tsx'

const ANCHO = 364
const ALTO = 132
/** El aire entre una sala y la de encima. */
const AIRE = 1.5

const COLOR_SALA: Record<ClaseDeSala, string> = {
  'devocional-madrugada': 'text-acento-tinta',
  'oracion-ayuno': 'text-foco',
  'oracion-semanal': 'text-logro',
  otras: 'text-texto',
  'sin-desglose': 'text-tenue',
}

type Barra = ProyeccionVoz['barras'][number]

/** Cada día, una columna con sus salas apiladas. La tocada toma sus colores, y arriba se lee cuáles son. */
export function UltimosDias({ voz }: { voz: ProyeccionVoz }) {
  const { barras, maxBarra } = voz
  // Undefined until someone taps, so until then the choice follows the data. It holds a position
  // in barras, not a date.
  const [tocada, setTocada] = useState<number>()
  const ultima = barras.findLastIndex(({ total }) => total > 0)
  // Uses ?? because position 0 is a valid choice. With no minutes on any day, ultima is -1 and the
  // last column is taken.
  const elegida = tocada ?? (ultima < 0 ? barras.length - 1 : ultima)

  // With 30 columns each gets about 12.13 units, so the first is centred at about 6.07.
  const paso = ANCHO / barras.length
  const trozos = barras.flatMap((barra, i) => {
    const x = (i + 0.5) * paso
    let base = ALTO
    // An empty day gets a tick 2 units high, and returning here keeps it away from the division by
    // maxBarra.
    if (barra.total === 0) return { i, color: '', d: `M${x} ${ALTO}v-2` }
    return barra.salas.map(({ clave, min }) => {
      // With maxBarra 52, rooms of 40 and 12 minutes measure about 95.4 and 27.6. Adding the gap
      // after each one takes base from 132 to 35.1 and then to 6, so the tallest day stays inside
      // the drawing. The 0.5 minimum keeps a very short room visible.
      const alto = Math.max(0.5, (min / maxBarra) * (ALTO - 6) - AIRE)
      const d = `M${x} ${base}v-${alto}`
      base -= alto + AIRE
      return { i, color: COLOR_SALA[clave], d }
    })
  })
  // Unchosen columns are joined into one path of a single colour; the chosen one is drawn piece by
  // piece so that each room can take its own. The axis reads barras[0] and barras[15], so the list
  // must hold at least 16 days.
  return (
    <section className="grupo">
      <div className="flex items-baseline justify-between gap-4">
        <Etiqueta como="h3">Últimos 30 días</Etiqueta>
        <span className="nota" aria-hidden="true">
          toca una barra
        </span>
      </div>
      <div aria-live="polite">
        <Leida barra={barras[elegida]} voz={voz} />
      </div>
      <div className="serie-panel salas-por-dia">
        <svg viewBox={`0 0 ${ANCHO} ${ALTO}`} strokeWidth={paso * 0.66} aria-hidden="true">
          <path d={trozos.map(({ i, d }) => (i === elegida ? '' : d)).join('')} />
          {trozos.map(
            ({ i, color, d }) => i === elegida && <path key={d} className={`esta ${color}`} d={d} />,
          )}
        </svg>
        <Dias
          nombre={`Minutos de voz por día, últimos 30 días. Máximo ${entero(maxBarra)}.`}
          dias={barras.map(
            ({ dia, total, coste }) =>
              `${diaSemanaCorto(dia)}: ${entero(total)} minutos${enCasa ? '' : `, ${dolares(coste)}`}`,
          )}
          elegido={elegida}
          alElegir={i => {
            hacerVibrar([8])
            setTocada(i)
          }}
        />
      </div>
      <p className="eje nota" aria-hidden="true">
        <span>{diaCorto(barras[0].dia)}</span>
        <span>{diaCorto(barras[15].dia)}</span>
        <span>hoy</span>
      </p>
    </section>
  )
}

/**
 * Reads out one column. The barra flag sinDesglose wins over everything else: such a day shows a
 * dash instead of a number, and the note quotes voz.sinDesglose, the joint total in minutes.
 */
function Leida({ barra, voz }: { barra: Barra; voz: ProyeccionVoz }) {
  const { dia, total, salas, pico, personas, coste, sinDesglose } = barra
  // Zero peak or zero people become false and are filtered out before joining.
  const cuanta = [pico > 0 && `pico ${pico} a la vez`, personas > 0 && cuantos(personas, 'persona')]
  const sinNadie = enCasa
    ? 'Nadie en una sala este día.'
    : 'Nadie en una sala este día (o el contador del PC estaba apagado).'
  return (
    <>
      <p className="leida">
        <b>{sinDesglose ? '—' : <Cantidad valor={entero(total)} />}</b> min · {diaSemanaCorto(dia)}
        {!enCasa && !sinDesglose && ` · ${coste > 0 ? dolares(coste) : '0 $ · gratis'}`}
      </p>
      <ul className="salas-del-dia">
        {salas.map(({ clave, min }) => (
          <li key={clave} className={COLOR_SALA[clave]}>
            <span>{SALAS_VOZ[clave]}</span> <b>{entero(min)}</b>
          </li>
        ))}
      </ul>
      <p className="nota mb-4">
        {sinDesglose
          ? `De este día no hay cifra propia: los ${entero(voz.sinDesglose)} minutos del 1 al ${diaCorto(voz.sinDesgloseHasta ?? dia)} salen juntos de la consola de Agora.`
          : total > 0
            ? cuanta.filter(Boolean).join(' · ')
            : sinNadie}
      </p>
    </>
  )
}
