/*
 * Draws a group of percentage rings and, for those that carry filas, a page on top with the
 * detail. Anillos remembers which one is open and passes that item whole to DetalleAnillo. The
 * avance flag travels through all of it: it is handed to tonoDeAnillo with the percentage, and it
 * makes the detail split into pending and done instead of listing day by day.
 */
import ChevronLeft from 'lucide-react/icons/chevron-left'
import { useState } from 'react'
import { PaginaEncima } from '../../../shell/capas/PaginaEncima.tsx'
import { Anillo as Redondo } from '../../../shell/kit/avance.tsx'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { apartarSigno } from '../../../shell/kit/signo.ts'
import { TONOS, tonoDeAnillo } from '../../cifras/tonos.ts'
import type { AnilloInforme, Bloque, FilaInforme } from '../../informe/bloques.ts'
import { Filas } from './Filas.tsx'
import { COLOR_TONO } from './Marca.tsx'

export function Anillos({ titulo, nota, avance, items }: Bloque<'anillos'>) {
  // Holds the name, not the item, so an open page follows each new reading. If that name is no
  // longer in items, deTal is undefined and the page goes away. Names also serve as keys, so they
  // must not repeat within a block.
  const [abierto, setAbierto] = useState<string>()
  const deTal = items.find(({ nombre }) => nombre === abierto)
  if (items.length === 0) return null
  return (
    <section className="grupo">
      <Etiqueta como="h3">{apartarSigno(titulo)[1]}</Etiqueta>
      <div className="anillos">
        {items.map(item => {
          const dentro = (
            <>
              <Anillo pct={item.pct} avance={avance} />
              <span>{item.nombre}</span>
              <Palabra pct={item.pct} avance={avance} />
            </>
          )
          // An empty filas array still makes a button; its page then says there is nothing yet.
          // Only a ring without filas is plain text.
          return item.filas ? (
            <button
              key={item.nombre}
              type="button"
              className="toque"
              aria-label={`Ver ${item.nombre} en detalle: ${item.pct} %, ${item.nota}`}
              onClick={() => setAbierto(item.nombre)}
            >
              {dentro}
            </button>
          ) : (
            <div key={item.nombre}>{dentro}</div>
          )
        })}
      </div>
      {nota && <p className="nota">{nota}</p>}
      {deTal && <DetalleAnillo {...deTal} avance={avance} alCerrar={() => setAbierto(undefined)} />}
    </section>
  )
}

interface PropsAnillo {
  pct: number
  avance?: boolean
}

/**
 * The drawn arc never falls below half a percent: 0 gives a parte of 0.005, a visible dot, while
 * the number inside still reads 0%. The tone is taken from the real pct.
 */
function Anillo({ pct, avance }: PropsAnillo) {
  return (
    <span className={`anillo-panel ${COLOR_TONO[tonoDeAnillo(pct, avance).tono]}`}>
      <Redondo parte={Math.max(0.5, pct) / 100}>
        <span className="text-texto">{pct}%</span>
      </Redondo>
    </span>
  )
}

/** El tono, dicho: «✓ tranquilo». Lo que está en marcha no es una alarma. */
function Palabra({ pct, avance }: PropsAnillo) {
  // Under avance, any tone but bien loses its sign and colour here; the ring beside it keeps the
  // colour of its tone.
  const { tono, palabra } = tonoDeAnillo(pct, avance)
  if (avance && tono !== 'bien') return <small className="text-tenue">{palabra}</small>
  return (
    <small className={COLOR_TONO[tono]}>
      {TONOS[tono].signo} {palabra}
    </small>
  )
}

interface PropsDetalle extends AnilloInforme {
  avance?: boolean
  alCerrar: () => void
}

function DetalleAnillo({ nombre, pct, nota, filas = [], avance, alCerrar }: PropsDetalle) {
  // Only bien counts as done. Rows marked bien, cuidado and one with no tone give 1 done and 2
  // pending, so the two lists together always hold every row.
  const hechas = filas.filter(({ tono }) => tono === 'bien')
  const porHacer = filas.filter(({ tono }) => tono !== 'bien')
  return (
    <PaginaEncima nombre={nombre} alCerrar={alCerrar}>
      <div className="pagina">
        <button type="button" className="palabra toque -ml-1.5" onClick={alCerrar}>
          <ChevronLeft /> Volver
        </button>
        <header className="detalle-anillo">
          <Anillo pct={pct} avance={avance} />
          <div>
            <h1 className="titulo">{nombre}</h1>
            <p className="nota">{avance ? `${nota} hechas · ${porHacer.length} por hacer` : nota}</p>
            <Palabra pct={pct} avance={avance} />
          </div>
        </header>
        {avance ? (
          <>
            <Parte titulo={`⏳ Por hacer (${porHacer.length})`} filas={porHacer} />
            <Parte titulo={`✅ Hecho (${hechas.length})`} filas={hechas} />
          </>
        ) : (
          // De un día sin juicio basta la cifra.
          <Parte
            titulo="Día a día"
            filas={filas.map(fila => (fila.tono === 'neutro' ? { ...fila, tono: undefined } : fila))}
          />
        )}
      </div>
    </PaginaEncima>
  )
}

/**
 * A part with no rows keeps its title, with a zero in the count, and Filas writes the empty
 * message below.
 */
function Parte({ titulo, filas }: { titulo: string; filas: FilaInforme[] }) {
  return (
    <section className="grupo">
      <Etiqueta como="h2">{titulo}</Etiqueta>
      <Filas items={filas} />
    </section>
  )
}
