/*
 * Shows one idea at a time from a list ordered once per mount, and hands the chosen one to onUsar.
 * The filter narrows that list, and an index into it moves by timer, swipe or arrow button. A
 * finger resting on the row pauses the timer, and two refs carry the gesture from touch start to
 * the click that may follow it. Outside compact mode, a ribbon with the same filtered ideas sits
 * below, remounted on each filter change.
 */
import ChevronLeft from 'lucide-react/icons/chevron-left'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { type TouchEvent, useEffect, useRef, useState } from 'react'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { CintaDeIdeas } from './CintaDeIdeas.tsx'
import type { IdeaTarea } from './catalogo.ts'
import { describirIdea, FILTROS, type Filtro, ideasEnOrden } from './orden.ts'

const AVANCE_IDEAS_MS = 4500
const DESLIZAR_PX = 40

interface Props {
  onUsar: (idea: IdeaTarea) => void
  /** Sólo una idea a la vez, sin dónde elegir área. */
  compacta?: boolean
  /** El nombre que ya hay escrito: la idea que se llame así está puesta. */
  elegida?: string
}

/** Una idea tras otra. Tocarla la pone; con el dedo encima, espera. */
export function CarruselIdeas({ onUsar, compacta, elegida }: Props) {
  // The function itself is passed, so it runs on mount only and the order holds still while ideas
  // go by.
  const [orden] = useState(ideasEnOrden)
  const [filtro, setFiltro] = useState<Filtro>('todas')
  const [sitio, setSitio] = useState(0)
  const [quieta, setQuieta] = useState(false)
  const desde = useRef<number | null>(null)
  const deslizo = useRef(false)
  const lista = filtro === 'todas' ? orden : orden.filter(({ categoria }) => categoria === filtro)
  const cuantas = lista.length
  // Adding the length keeps a step back from going negative: with 5 ideas, from 0, (0 - 1 + 5) % 5
  // gives 4.
  const mover = (pasos: number) => setSitio((sitio + pasos + cuantas) % cuantas)

  // biome-ignore lint/correctness/useExhaustiveDependencies: cada idea estrena su tiempo.
  useEffect(() => {
    // Any change of idea, pause or list length clears the old timer, so an idea reached by hand
    // also gets its full 4500 ms.
    if (quieta || cuantas < 2 || movimientoReducido()) return
    const reloj = setTimeout(() => setSitio(sitio => (sitio + 1) % cuantas), AVANCE_IDEAS_MS)
    return () => clearTimeout(reloj)
  }, [sitio, quieta, cuantas])

  const idea = lista[sitio]
  const puesta = idea.nombre === elegida

  function soltar({ changedTouches }: TouchEvent) {
    const { clientX } = changedTouches[0]
    // On touchend the lifted finger is found in changedTouches; with no recorded start, the
    // distance counts as 0.
    const recorrido = clientX - (desde.current ?? clientX)
    // From 200 to 150 is -50, beyond 40, so it moves to the next idea; from 200 to 195 remains a
    // tap.
    deslizo.current = Math.abs(recorrido) > DESLIZAR_PX
    if (deslizo.current) mover(recorrido < 0 ? 1 : -1)
    setQuieta(false)
  }

  return (
    <section aria-label={compacta ? 'Ideas para las alarmas de tu día' : 'Ideas de tareas y recordatorios'}>
      {!compacta && (
        <Opciones
          nombre="Área de las ideas"
          opciones={FILTROS}
          valor={filtro}
          alElegir={filtro => {
            setFiltro(filtro)
            // The index goes back to 0 together with the filter, because the old one could lie
            // past the end of a shorter list.
            setSitio(0)
          }}
        />
      )}
      <div
        data-desliza
        onTouchStart={({ touches }) => {
          desde.current = touches[0].clientX
          // Cleared at each touch, or an earlier swipe would swallow the next tap.
          deslizo.current = false
          setQuieta(true)
        }}
        onTouchEnd={soltar}
        onTouchCancel={() => setQuieta(false)}
      >
        <Fila
          key={idea.nombre}
          className="corta asoma"
          nombre={`${idea.icono} ${idea.nombre}`}
          detalle={
            <>
              {describirIdea(idea)}
              {!compacta && <br />}
              {!compacta && idea.porque}
            </>
          }
          acto={
            <span className={puesta ? 'vivo' : 'ahora'}>
              {puesta ? '✓ Lista' : compacta ? 'Añadir' : 'Usar'}
            </span>
          }
          onClick={() => !deslizo.current && onUsar(idea)}
        />
      </div>
      <div className="flex justify-between text-tenue">
        <button
          type="button"
          className="solo toque -ml-3"
          aria-label="Idea anterior"
          onClick={() => mover(-1)}
        >
          <ChevronLeft />
        </button>
        <button
          type="button"
          className="solo toque -mr-3"
          aria-label="Idea siguiente"
          onClick={() => mover(1)}
        >
          <ChevronRight />
        </button>
      </div>
      {!compacta && <CintaDeIdeas key={filtro} ideas={lista} elegida={elegida} onUsar={onUsar} />}
    </section>
  )
}
