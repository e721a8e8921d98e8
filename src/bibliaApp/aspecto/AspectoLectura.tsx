/*
 * Offers the reading themes and page formats as one grid of buttons. Both lists are plain data
 * drawn through the same button, and the chosen one is whichever matches the shared settings. A
 * tap sends just the changed half to cambiarAjustesLectura, which merges, saves and announces it,
 * and that brings this component to render again.
 */
import BookOpen from 'lucide-react/icons/book-open'
import List from 'lucide-react/icons/list'
import type { ReactNode } from 'react'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import {
  type AjustesLectura,
  cambiarAjustesLectura,
  type TemaLectura,
  usarAjustesLectura,
} from './ajustes.ts'

/**
 * T is the setting's own union, so an option with a value the settings do not admit fails to
 * compile.
 */
interface Opcion<T> {
  valor: T
  nombre: string
  detalle: string
}

/**
 * A new theme must also be added to the pattern in leerGuardados; otherwise it would work until
 * the next load and then be discarded along with the saved format.
 */
const TEMAS: Opcion<AjustesLectura['tema']>[] = [
  { valor: 'auto', nombre: 'Automático', detalle: 'Como el resto de Pradelo' },
  { valor: 'pergamino', nombre: 'Pergamino', detalle: 'Papel cálido, como un libro' },
  { valor: 'noche', nombre: 'Noche', detalle: 'Azul noche y oro' },
  { valor: 'grande', nombre: 'Grande y clara', detalle: 'Letra grande y nítida' },
]

/**
 * Formats bring their own drawing, whereas a theme's sample is built from its value.
 */
const FORMATOS: (Opcion<AjustesLectura['formato']> & { dibujo: ReactNode })[] = [
  { valor: 'libro', nombre: 'Como un libro', detalle: 'Texto corrido', dibujo: <BookOpen /> },
  { valor: 'versos', nombre: 'Por versículos', detalle: 'Uno por línea', dibujo: <List /> },
]

/** Con qué colores y en qué forma se ve la Biblia. */
export function AspectoLectura() {
  // Below, valor is taken out before spreading the rest, as the button has no such prop. The
  // automatic theme shows two samples because it can resolve to either night or parchment.
  const { tema, formato } = usarAjustesLectura()
  return (
    <section aria-label="Cómo se ve la Biblia">
      <Etiqueta como="h2">Cómo se ve la Biblia</Etiqueta>
      <div className="aspecto-lectura">
        {TEMAS.map(({ valor, ...opcion }) => (
          <BotonAspecto
            key={valor}
            {...opcion}
            dibujo={<Muestra temas={valor === 'auto' ? ['noche', 'pergamino'] : [valor]} />}
            elegido={valor === tema}
            alElegir={() => cambiarAjustesLectura({ tema: valor })}
          />
        ))}
        {FORMATOS.map(({ valor, ...opcion }) => (
          <BotonAspecto
            key={valor}
            {...opcion}
            elegido={valor === formato}
            alElegir={() => cambiarAjustesLectura({ formato: valor })}
          />
        ))}
      </div>
    </section>
  )
}

interface PropsBoton {
  dibujo: ReactNode
  nombre: string
  detalle: string
  elegido: boolean
  alElegir: () => void
}

/**
 * Knows nothing of themes or formats: aria-pressed carries the choice to assistive technology, and
 * what a tap changes is up to alElegir.
 */
function BotonAspecto({ dibujo, nombre, detalle, elegido, alElegir }: PropsBoton) {
  return (
    <button
      type="button"
      className="toque"
      aria-pressed={elegido}
      onClick={() => {
        darTacto()
        alElegir()
      }}
    >
      {dibujo}
      <b>{nombre}</b>
      <small>{detalle}</small>
    </button>
  )
}

/**
 * Each sample carries the same data-lectura attribute that usarColoresDeLectura sets on the whole
 * document. It is hidden from assistive technology, so the button is named by its text alone,
 * without the repeated "Aa".
 */
function Muestra({ temas }: { temas: TemaLectura[] }) {
  return (
    <span className="muestra-lectura" aria-hidden="true">
      {temas.map(tema => (
        <span key={tema} data-lectura={tema}>
          Aa
        </span>
      ))}
    </span>
  )
}
