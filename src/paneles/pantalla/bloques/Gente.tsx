/*
 * Draws people in two ways: Nombres as a group of lights that unfolds into names, and Tiras as one
 * strip of days per person. Both drawings join their marks into one or two SVG paths instead of
 * one element each, so a large group stays light on the page. A filled mark is a stroke of almost
 * no length, whose size comes from the stroke width.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import { useId, useState } from 'react'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import type { Bloque } from '../../informe/bloques.ts'
import { abrirPersona } from '../sitio.ts'
import { Lista } from './Lista.tsx'
import { COLOR_TONO } from './Marca.tsx'

/**
 * Width of the drawing in viewBox units, not pixels; spacing and radius are derived from it.
 */
const ANCHO = 354

/** Cada persona es una luz, también entre trescientas. Tocar el grupo dice los nombres. */
export function Nombres({ titulo, nombres, tono }: Bloque<'nombres'>) {
  const [abierto, setAbierto] = useState(false)
  const id = useId()
  if (nombres.length === 0) {
    return (
      <div className="arriba">
        <h3>{titulo}</h3>
        <p className="nota">Nadie todavía.</p>
      </div>
    )
  }
  // A neutro group is drawn as outlines instead of filled lights.
  const fuera = tono === 'neutro'
  return (
    <div className="gente-panel">
      <h3>
        <button
          type="button"
          className="toque"
          aria-expanded={abierto}
          aria-controls={abierto ? id : undefined}
          onClick={() => setAbierto(!abierto)}
        >
          <span>{titulo}</span>
          <ChevronDown className={abierto ? 'rotate-180 text-tenue' : 'text-tenue'} />
          {!abierto && <Luces cuantas={nombres.length} fuera={fuera} />}
        </button>
      </h3>
      {abierto && (
        <ul id={id} className={fuera ? 'nombres-panel fuera' : 'nombres-panel'}>
          {nombres.map((nombre, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: dos personas pueden llamarse igual.
            <li key={i}>{nombre}</li>
          ))}
        </ul>
      )}
    </div>
  )
}

function Luces({ cuantas, fuera }: { cuantas: number; fuera: boolean }) {
  // 90 people make 6 rows of 15, spaced 23.6 apart; 91 make 4 rows of 25, spaced 14.16, so the
  // drawing gets shorter instead of growing.
  const porFila = cuantas > 90 ? 25 : 15
  const paso = ANCHO / porFila
  // A third of the spacing, which leaves another third free between neighbours.
  const radio = paso / 3
  const luces = Array.from({ length: cuantas }, (_, i) => {
    // The half centres each light in its cell. Index 16 in rows of 15 is column 1, row 1: both
    // coordinates are 1.5 × 23.6 = 35.4.
    const [x, y] = [i % porFila, Math.floor(i / porFila)].map(n => ((n + 0.5) * paso).toFixed(1))
    // The outline needs two half arcs, because an SVG arc that ends where it starts draws nothing.
    return fuera
      ? `M${x} ${y}m-${radio} 0a${radio} ${radio} 0 1 0 ${2 * radio} 0a${radio} ${radio} 0 1 0 -${2 * radio} 0`
      : `M${x} ${y}h.01`
  })
  return (
    <svg
      className={fuera ? 'luces-de-gente fuera' : 'luces-de-gente'}
      viewBox={`0 0 ${ANCHO} ${Math.ceil(cuantas / porFila) * paso}`}
      strokeWidth={fuera ? 1.5 : radio * 2}
      aria-hidden="true"
    >
      <path d={luces.join('')} />
    </svg>
  )
}

/** Una fila de cuadritos por persona: los días que vino, hoy el último. */
export function Tiras({ titulo, nota, items }: Bloque<'tiras'>) {
  return (
    <section className="grupo">
      <Etiqueta como="h3">{titulo}</Etiqueta>
      {nota && <p className="nota">{nota}</p>}
      {items.length === 0 && <p>Todavía no hay datos de personas.</p>}
      <Lista items={items} caben={7} className="sin-margen">
        {({ nombre, uid, dias, texto, tono }, i) => (
          <Fila
            key={uid ?? i}
            margen=""
            nombre={nombre}
            detalle={<Tira dias={dias} />}
            acto={
              <span className={COLOR_TONO[tono ?? 'neutro']}>
                {texto}
                <span className="oculto"> días</span>
              </span>
            }
            onClick={uid ? () => abrirPersona(uid) : undefined}
          />
        )}
      </Lista>
    </section>
  )
}

function Tira({ dias }: { dias: boolean[] }) {
  // Called once for each value, so every day lands in exactly one of the two paths. Days are 16
  // apart starting at 6: for 7 days the last is at 102 in a width of 108, with the same 6 left at
  // both ends.
  const cuadros = (vino: boolean) =>
    dias.map((dia, i) => (dia === vino ? `M${6 + 16 * i} 6h.01` : '')).join('')
  return (
    <svg className="tira-de-dias" viewBox={`0 0 ${16 * dias.length - 4} 12`} aria-hidden="true">
      <path className="no" d={cuadros(false)} />
      <path d={cuadros(true)} />
    </svg>
  )
}
