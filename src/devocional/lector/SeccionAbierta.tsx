/*
 * Shows one section of a day split into pieces, and lets the reader choose a verse or a whole
 * piece. Both kinds of choice become an Elegido held by SeccionAbierta, so at most one thing is
 * chosen at a time. While something is chosen, AccionesElegido takes the place of the navigation
 * footer and swiping is off. Each piece is identified by day, section id and position, and that
 * same key links a choice, its saved highlight and the piece on screen.
 */
import ChevronLeft from 'lucide-react/icons/chevron-left'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useCallback, useMemo, useState } from 'react'
import { BotonesDeLetra } from '../../bibliaApp/aspecto/BotonesDeLetra.tsx'
import { leerReferencia, referencia } from '../../bibliaApp/citas/citas.ts'
import { porCodigo } from '../../bibliaApp/libros.ts'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { abrirBiblia } from '../../shell/estado/abrirBiblia.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Volver } from '../../shell/pantallas/Subpantalla.tsx'
import { colorDeSubrayado, type IdSubrayado } from '../../shell/subrayado/colores.ts'
import type { TrozoDeLectura } from '../dias.ts'
import { leerResaltes } from '../resaltes.ts'
import type { SeccionDevocional } from '../secciones.ts'
import { TrozoDevocional, type VersosElegibles } from '../TrozoDevocional.tsx'
import { capituloDelPasaje } from '../versosDeHoy.ts'
import { AccionesElegido } from './AccionesElegido.tsx'
import { type Elegido, textoSeguido } from './elegido.ts'
import type { Deslizar } from './LectorDevocional.tsx'

interface Props {
  dia: number
  tema: string
  secciones: SeccionDevocional[]
  /** Cuál de ellas está abierta. */
  puesto: number
  deslizar: Deslizar
  /**
   * Called without an index it closes the section and goes back to the day.
   */
  alIr: (puesto?: number) => void
  alSeguir: () => void
}

/** Una parte del día, para leerla. Tocar un versículo, o un trozo de lo demás, dice lo que se puede hacer con él. */
export function SeccionAbierta({ dia, tema, secciones, puesto, deslizar, alIr, alSeguir }: Props) {
  const { id, titulo, trozos } = secciones[puesto]
  const siguiente = secciones[puesto + 1]
  const [elegido, setElegido] = useState<Elegido>()
  // The function itself is passed, so the highlights are read once on mount and not on every
  // render.
  const [resaltes, setResaltes] = useState(leerResaltes)
  // Choosing the same thing twice clears it. The functional update sees the latest choice without
  // listing it as a dependency, so the callback stays the same and does not by itself invalidate
  // the memo in usarVersos.
  const elegir = useCallback(
    (nuevo: Elegido) => setElegido(antes => (antes && esElMismo(antes, nuevo) ? undefined : nuevo)),
    [],
  )
  function soltar() {
    setElegido(undefined)
    // resaltar writes highlights to storage without touching this state. Reading them again here
    // is what makes a changed colour show once the choice is released.
    setResaltes(leerResaltes())
  }

  // Spreading false adds no props, which is how the swipe handlers disappear while something is
  // chosen.
  return (
    <>
      <div className="pagina" {...(!elegido && deslizar)}>
        <header className="cabeza-lector">
          <Volver volverA={`Día ${dia}`} onVolver={() => alIr()} />
          <BotonesDeLetra compacto />
        </header>
        <h1 className="nombre">{titulo}</h1>
        {id === 'devocional' && tema && <p className="nota">{tema}</p>}
        {trozos.map((trozo, i) => (
          <Trozo
            // biome-ignore lint/suspicious/noArrayIndexKey: los trozos no cambian de sitio.
            key={i}
            clave={`${dia}:${id}:${i}`}
            sinTitulo={trozo.ref === titulo}
            dia={dia}
            trozo={trozo}
            resalte={resaltes[`${dia}:${id}:${i}`]}
            elegido={elegido?.trozo === `${dia}:${id}:${i}` ? elegido : undefined}
            alElegir={elegir}
          />
        ))}
      </div>
      {elegido ? (
        <AccionesElegido elegido={elegido} alSoltar={soltar} />
      ) : (
        <footer className="pie pie-de-lectura">
          <button
            type="button"
            className="solo toque"
            aria-label={`Sección anterior${puesto > 0 ? `: ${secciones[puesto - 1].titulo}` : ''}`}
            disabled={puesto === 0}
            onClick={() => alIr(puesto - 1)}
          >
            <ChevronLeft />
          </button>
          <span className="nota">
            {puesto + 1} de {secciones.length}
          </span>
          <Boton variante="fuerte" onClick={alSeguir}>
            {siguiente ? (
              <>
                {siguiente.titulo} <ChevronRight />
              </>
            ) : (
              'Terminar ✓'
            )}
          </Boton>
        </footer>
      )}
    </>
  )
}

/**
 * Two whole pieces have no verse, so both optional comparisons are undefined on each side and the
 * piece key alone decides. Verses 3 and 4 of one passage share the key but differ in versos[0], so
 * tapping 4 after 3 moves the choice instead of clearing it.
 */
const esElMismo = (uno: Elegido, otro: Elegido) =>
  uno.trozo === otro.trozo &&
  uno.verso?.cap === otro.verso?.cap &&
  uno.verso?.versos[0] === otro.verso?.versos[0]

interface PropsTrozo {
  clave: string
  dia: number
  trozo: TrozoDeLectura
  /** Ya lo dice la página. */
  sinTitulo: boolean
  /**
   * Colour saved for the piece as a whole, still as stored text; colorDeSubrayado turns it into an
   * IdSubrayado.
   */
  resalte?: string
  /** Si lo elegido es de aquí. */
  elegido?: Elegido
  alElegir: (elegido: Elegido) => void
}

function Trozo({ clave, dia, trozo, sinTitulo, resalte, elegido, alElegir }: PropsTrozo) {
  const { tipo, ref } = trozo
  // Called before the branch on tipo because hooks must run in the same order on every render. For
  // a piece that is not a passage the function it returns gives undefined.
  const versosDe = usarVersos(clave, resalte, elegido, alElegir)
  // A reference that cannot be read leaves cita falsy, and the heading is then plain text instead
  // of a button to the Bible.
  const cita = tipo === 'pasaje' && leerReferencia(ref)
  if (tipo === 'pasaje') {
    return (
      <section className="trozo-del-dia">
        <h2 className="nota">
          {cita ? (
            <button
              type="button"
              className="toque"
              aria-label={`Abrir ${ref} en la Biblia`}
              onClick={() => abrirBiblia({ cod: cita.libro.cod, cap: cita.cap, v: cita.v })}
            >
              {ref}
            </button>
          ) : (
            ref
          )}
        </h2>
        <TrozoDevocional trozo={trozo} versosDe={versosDe} />
      </section>
    )
  }
  // Chooses the whole piece. textoSeguido strips up to three digits at the start of each line and
  // joins the lines, so "1 Uno" followed by "2 Dos" becomes "Uno Dos".
  const elegirlo = () =>
    alElegir({
      trozo: clave,
      fuente: `${ref || 'Devocional'} · Día ${dia}`,
      texto: textoSeguido(trozo),
      color: resalte ? colorDeSubrayado(resalte) : undefined,
    })
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: con el teclado se elige desde su título.
    // biome-ignore lint/a11y/useKeyWithClickEvents: lo mismo.
    <section
      className={`trozo-del-dia marcable ${elegido ? 'elegido' : ''}`}
      data-marca={resalte}
      onClick={({ target }) => {
        // Clicks on a button are left out because the title button already calls elegirlo; its
        // click bubbles up here, and a second call would undo the first. A click that ends with
        // text selected is ignored too, so selecting words does not choose the piece. A null
        // selection counts as nothing selected.
        if (!(target as Element).closest('button') && getSelection()?.isCollapsed !== false) elegirlo()
      }}
    >
      <h2 className={sinTitulo ? 'oculto' : 'nota'}>
        <button type="button" className="toque" aria-pressed={elegido !== undefined} onClick={elegirlo}>
          {ref || 'Devocional'}
        </button>
      </h2>
      <TrozoDevocional trozo={trozo} enlaces />
    </section>
  )
}

/** Los versículos de un pasaje, con el color que tienen en la Biblia. */
function usarVersos(
  clave: string,
  resalte: string | undefined,
  elegido: Elegido | undefined,
  alElegir: (elegido: Elegido) => void,
) {
  const marcas = usarDocumento(({ biblia }) => biblia?.marcas)
  // Returns a function that builds the verse handlers for a piece. It is rebuilt when the marks,
  // the highlight or the choice change, since the handlers close over those values.
  return useMemo(
    () =>
      ({ ref, tipo }: TrozoDeLectura): VersosElegibles | undefined => {
        const pasaje = tipo === 'pasaje' && capituloDelPasaje(ref)
        if (!pasaje) return undefined
        const { cod } = pasaje
        const color = (capitulo: number, v: number): IdSubrayado | undefined => {
          // capitulo is an offset from the first chapter of the passage: if that is 5, offset 1
          // means chapter 6.
          const cap = pasaje.cap + capitulo
          const suya = marcas?.find(marca => marca.cod === cod && marca.cap === cap && marca.v === v)
          // A mark on the verse itself wins over the highlight of the whole passage, and a mark
          // without a colour counts as 'oro'. With neither, the verse stays uncoloured.
          const puesto = suya ? (suya.color ?? 'oro') : resalte
          return puesto ? colorDeSubrayado(puesto) : undefined
        }
        return {
          color,
          elegido: (capitulo, v) =>
            elegido?.verso?.cap === pasaje.cap + capitulo && elegido.verso.versos[0] === v,
          elegir(capitulo, v, texto) {
            const cap = pasaje.cap + capitulo
            const suRef = referencia(porCodigo(cod)!, cap, [v])
            const verso = {
              cod,
              cap,
              versos: [v],
              unidos: [],
              texto: texto.trim(),
              ref: suRef,
              fuente: suRef,
            }
            // color receives the offset, not cap, because it adds the passage's first chapter
            // itself; passing cap would add it twice.
            alElegir({ trozo: clave, fuente: suRef, texto: verso.texto, verso, color: color(capitulo, v) })
          },
        }
      },
    [marcas, clave, resalte, elegido, alElegir],
  )
}
