/*
 * Draws the ideas twice in a scrolling row and moves it frame by frame through the ref callback.
 * The second copy is inert and hidden from assistive technology, so it only fills the view while
 * the first runs out.
 */
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import type { IdeaTarea } from './catalogo.ts'

interface Props {
  ideas: IdeaTarea[]
  elegida?: string
  onUsar: (idea: IdeaTarea) => void
}

/** Todas, una detrás de otra, sin final: la lista está dos veces, y al acabar la primera se vuelve a empezar. */
export function CintaDeIdeas({ ideas, elegida, onUsar }: Props) {
  // The ref is a module-level function, so a new render keeps the same ref and does not restart
  // the movement.
  return (
    <div
      ref={correr}
      data-desliza
      className="-mx-orilla flex overflow-x-auto px-orilla py-2 [scrollbar-width:none]"
    >
      {[false, true].map(copia => (
        <div key={String(copia)} className="flex shrink-0 gap-2 pr-2" inert={copia} aria-hidden={copia}>
          {ideas.map(idea => (
            <button
              key={idea.nombre}
              type="button"
              className="ficha toque whitespace-nowrap"
              aria-pressed={idea.nombre === elegida}
              onClick={() => onUsar(idea)}
            >
              <span className="signo" aria-hidden="true">
                {idea.icono}
              </span>
              {idea.nombre}
            </button>
          ))}
        </div>
      ))}
    </div>
  )
}

const PX_POR_SEGUNDO = 18

/** Va sola, despacio, hasta que alguien la toca. */
function correr(cinta: HTMLElement | null) {
  if (!cinta) return
  let cuadro = 0
  let antes: number | undefined
  let sitio = 0
  const vuelta = () => cinta.scrollWidth / 2
  const andar = (ahora: number) => {
    // The first frame adds 0; one 16 ms later adds 0.288 px, and keeping the fraction here avoids
    // losing it if scrollLeft rounds. The minimum of 1 prevents a remainder by zero, which would
    // give NaN.
    sitio = (sitio + ((ahora - (antes ?? ahora)) / 1000) * PX_POR_SEGUNDO) % Math.max(1, vuelta())
    antes = ahora
    cinta.scrollLeft = sitio
    cuadro = requestAnimationFrame(andar)
  }
  const parar = () => cancelAnimationFrame(cuadro)
  const empezarOtraVez = () => {
    // Scrolling by hand past the first copy jumps back by one copy, where the same ideas are
    // showing.
    if (cinta.scrollLeft >= vuelta()) cinta.scrollLeft -= vuelta()
  }
  if (!movimientoReducido()) cuadro = requestAnimationFrame(andar)
  for (const gesto of ['pointerdown', 'wheel', 'focusin'])
    cinta.addEventListener(gesto, parar, { passive: true })
  cinta.addEventListener('scroll', empezarOtraVez, { passive: true })
  return parar
}
