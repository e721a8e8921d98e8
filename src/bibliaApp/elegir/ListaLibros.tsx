/*
 * Draws the books grouped by testament, with one book at a time unfolded to show its chapter
 * buttons. A touch on a row goes up to alternar, which changes the single chosen code and corrects
 * the scroll; a touch on a chapter calls alIr. When the filter leaves one book, it is shown open
 * whatever was chosen. The correction relies on an ancestor with the class pagina.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { type MouseEvent, useState } from 'react'
import { flushSync } from 'react-dom'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import type { Libro } from '../libros.ts'

interface Props {
  libros: readonly Libro[]
  /** El capítulo que se está leyendo. */
  cod: string
  cap: number
  alIr: (cod: string, cap: number) => void
}

const TESTAMENTOS = [
  { id: 'AT', nombre: 'Antiguo Testamento', otro: 'Nuevo' },
  { id: 'NT', nombre: 'Nuevo Testamento', otro: 'Antiguo' },
] as const

/** Los libros, con los capítulos de uno a la vista. */
export function ListaLibros({ libros, cod, cap, alIr }: Props) {
  // Code of the unfolded book, or an empty string when none was chosen. It starts from cod but
  // does not follow later changes to it.
  const [elegido, setElegido] = useState(cod)

  function alternar(libro: Libro, fila: HTMLElement) {
    // Folding a book above pulls this row up. If its top goes from 600 to 200, the scrollBy below
    // receives -400 and the row stays under the finger, so it has to be measured before the state
    // changes.
    const antes = fila.getBoundingClientRect().top
    // Without flushSync the new layout would not be in the DOM yet, and the second measurement
    // would equal the first.
    flushSync(() => setElegido(elegido === libro.cod ? '' : libro.cod))
    // Se pliega otro más arriba, y lo que se acaba de tocar no puede escaparse.
    fila.closest('.pagina')?.scrollBy(0, fila.getBoundingClientRect().top - antes)
    fila.parentElement?.scrollIntoView({
      block: 'nearest',
      behavior: movimientoReducido() ? 'instant' : 'smooth',
    })
  }

  return TESTAMENTOS.map(({ id, nombre, otro }) => {
    const suyos = libros.filter(libro => libro.testamento === id)
    if (suyos.length === 0) return null
    return (
      <section key={id} className="mb-6 scroll-mt-[-3rem]">
        <div className="sticky top-0 z-1 flex min-h-12 items-center justify-between bg-fondo">
          <Etiqueta como="h2">{nombre}</Etiqueta>
          {suyos.length < libros.length && (
            <button
              type="button"
              className="palabra toque"
              aria-label={`Ir al ${otro} Testamento`}
              onClick={irAlOtro}
            >
              {otro}
            </button>
          )}
        </div>
        {suyos.map(libro => (
          <FilaLibro
            key={libro.cod}
            libro={libro}
            abierto={libro.cod === elegido || libros.length === 1}
            leyendo={libro.cod === cod ? cap : undefined}
            alTocar={({ currentTarget }) => alternar(libro, currentTarget)}
            alIr={alIr}
          />
        ))}
      </section>
    )
  })
}

interface PropsFila {
  libro: Libro
  abierto: boolean
  /** El capítulo suyo que se está leyendo. */
  leyendo?: number
  alTocar: (evento: MouseEvent<HTMLElement>) => void
  alIr: Props['alIr']
}

function FilaLibro({ libro: { cod, nombre, capitulos }, abierto, leyendo, alTocar, alIr }: PropsFila) {
  return (
    <div className="border-borde not-first-of-type:border-t" ref={leyendo ? ponerArriba : undefined}>
      <button
        type="button"
        className={`toque flex min-h-14 w-full items-center justify-between text-fila ${leyendo ? 'font-fuerte text-acento-tinta' : ''}`}
        aria-expanded={abierto}
        onClick={alTocar}
      >
        {nombre}
        <ChevronRight
          className={`text-tenue transition-transform duration-dedo ${abierto ? 'rotate-90' : ''}`}
        />
      </button>
      {abierto && (
        <div className="-mx-3 grid grid-cols-6 pb-4">
          {Array.from({ length: capitulos }, (_, i) => i + 1).map(n => (
            <button
              key={n}
              type="button"
              className={`toque min-w-0 text-center ${n === leyendo ? 'font-fuerte text-acento-tinta underline decoration-3 underline-offset-6' : ''}`}
              aria-label={`${nombre} ${n}`}
              aria-current={n === leyendo ? 'true' : undefined}
              onClick={() => alIr(cod, n)}
            >
              {n}
            </button>
          ))}
        </div>
      )}
    </div>
  )
}

/** De Juan a Salmos hay veinticuatro libros: el otro testamento empieza a un toque. */
function irAlOtro({ currentTarget }: MouseEvent<HTMLElement>) {
  const este = currentTarget.closest('section')
  const otro = este?.nextElementSibling ?? este?.previousElementSibling
  otro?.scrollIntoView({ block: 'start' })
  // The first button there is the one that leads back, so a keyboard user can return at once.
  // Without preventScroll the focus could move the page again.
  otro?.querySelector('button')?.focus({ preventScroll: true })
}

/** Al abrirse, la lista empieza por el libro que se está leyendo. */
function ponerArriba(libro: HTMLElement | null) {
  // Being outside the component, this ref is the same function on each render; an inline one would
  // be called again and drag the list back to this book. It receives null when the row goes away.
  libro?.scrollIntoView({ block: 'start' })
}
