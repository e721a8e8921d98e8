/*
 * Shows one Bible verse a day and asks first for its book, then for its chapter. Which stage is
 * drawn is read from the game itself: choosing a book, trying chapters once the book is found, or
 * the ending when fin is set. The two input components only report a choice; it goes through
 * probarLibro or probarCapitulo, and seguir saves the resulting game, gives the sound and
 * vibration, and closes the game if it has ended. Hints are worked out on each draw by comparing
 * the attempts with the answer.
 */
import './dia.css'
import { type FormEvent, useRef, useState } from 'react'
import { porCodigo } from '../../bibliaApp/libros.ts'
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import { abrirBiblia } from '../../shell/estado/abrirBiblia.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { sinTildes } from '../../shell/textos.ts'
import { sumarPuntosSemana } from '../nucleo/copia.ts'
import { diaDeHoy } from '../nucleo/dias.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import { Estrella } from '../piezas/luces.tsx'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { PieDeHoy } from '../piezas/PieDeHoy.tsx'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { unToqueBasta } from '../piezas/unToqueBasta.ts'
import {
  type AcertijoDelDia,
  acertijoDelDia,
  compararCapitulo,
  compararLibro,
  pistaDeLibro,
  SECCIONES_BIBLIA,
} from './acertijo.ts'
import {
  capituloHallado,
  guardarPartidaDelDia,
  INTENTOS_CAPITULO,
  INTENTOS_LIBRO,
  libroHallado,
  loGanado,
  type PartidaDelDia,
  partidaDelDia,
  probarCapitulo,
  probarLibro,
  puntosDelDia,
  textoResultadoDia,
} from './partida.ts'

/**
 * Divides the day's points to give the frame's encendido as a fraction: 40 points give 0.5.
 */
const LO_MAS = 80

/** Un versículo al día, el mismo para todos: en qué libro está y en qué capítulo. */
export function VersiculoDelDia(props: PropsDeJuego) {
  const dia = usarMinuto(ahora => diaDeHoy(ahora.getTime()))
  // With the day as key, a new day mounts a new component, which is what makes it read that day's
  // game; the state initialiser doesn't run again otherwise.
  return <ElDeEseDia key={dia} dia={dia} {...props} />
}

interface DeHoy {
  partida: PartidaDelDia
  acertijo: AcertijoDelDia
}

function ElDeEseDia({ dia, yo, onSalir }: PropsDeJuego & { dia: number }) {
  const [partida, setPartida] = useState(() => partidaDelDia(dia))
  // Not state, because it follows entirely from the day: the same number gives the same verse on
  // each draw.
  const acertijo = acertijoDelDia(dia)
  const hoy = { partida, acertijo }
  const hallado = libroHallado(partida, acertijo)

  // Book and chapter attempts both end up here. acierta only picks the sound and vibration; the
  // outcome is already inside nueva.
  function seguir(nueva: PartidaDelDia, acierta: boolean) {
    // Getting the same object back means the attempt changed nothing, so there is no sound, no
    // saving and no second ending.
    if (nueva === partida) return
    sonarEfecto(acierta ? 'bien' : 'mal')
    hacerVibrar(acierta ? [20, 40, 20] : 10)
    setPartida(nueva)
    guardarPartidaDelDia(dia, nueva)
    // The new game is passed along because setPartida doesn't change the partida of this render;
    // reading that one would leave the last attempt out of the points.
    if (nueva.fin) terminar(nueva)
  }

  function terminar(partida: PartidaDelDia) {
    // Finding the book is enough to win, even if the chapter was missed.
    const gano = libroHallado(partida, acertijo)
    const puntos = puntosDelDia(partida, acertijo)
    // Rounded up, so 40 points become 7 and any score above zero adds at least 1. alTerminar gets
    // the points undivided.
    if (yo) void sumarPuntosSemana(yo, Math.ceil(puntos / 6))
    alTerminar({ juego: 'dia', gano, puntos }, yo)
  }

  const probarEsteCapitulo = (cap: number) =>
    seguir(probarCapitulo(partida, cap, acertijo), cap === acertijo.cap)

  return (
    <MarcoDeJuego
      titulo={`📅 VERSÍCULO DEL DÍA #${dia}`}
      conSalir
      alVolver={onSalir}
      encendido={partida.fin ? puntosDelDia(partida, acertijo) / LO_MAS : 0}
      pie={
        partida.fin ? (
          <PieDeHoy
            siguiente="El siguiente versículo"
            resultado={() => textoResultadoDia(partida, acertijo)}
          />
        ) : (
          hallado && (
            <ProbarCapitulo probados={partida.caps} hay={acertijo.capitulos} alProbar={probarEsteCapitulo} />
          )
        )
      }
    >
      <blockquote className="versiculo">
        <p>«{acertijo.texto}»</p>
        <cite>{deDondeEs(hoy)}</cite>
      </blockquote>
      {partida.fin ? (
        <Resuelto {...hoy} />
      ) : (
        <>
          <LibrosProbados {...hoy} />
          {hallado ? (
            <div className="abajo">
              <p className="titulo mt-5">
                ¡Es {acertijo.nombre}! Ahora, ¿qué capítulo? (1 a {acertijo.capitulos})
              </p>
              <ul className="capitulos-probados" aria-live="polite">
                {partida.caps.map(cap => (
                  <li key={cap}>
                    {FLECHAS[compararCapitulo(cap, acertijo.cap)]} cap. {cap}:{' '}
                    {ES_UNO[compararCapitulo(cap, acertijo.cap)]}
                  </li>
                ))}
              </ul>
            </div>
          ) : (
            <ElegirLibro
              probados={partida.libros}
              alElegir={cod => seguir(probarLibro(partida, cod, acertijo), cod === acertijo.cod)}
            />
          )}
        </>
      )}
    </MarcoDeJuego>
  )
}

/**
 * Tells more as the game advances: a question at first, the book's name once found, chapter and
 * verse only at the end. If the book was never found, its name stays as "?" even then, and the
 * closing heading gives it.
 */
function deDondeEs({ partida, acertijo }: DeHoy): string {
  const hallado = libroHallado(partida, acertijo)
  if (!hallado && !partida.fin) return '¿En qué libro de la Biblia está?'
  const donde = partida.fin ? ` ${acertijo.cap}:${acertijo.v}` : ''
  return `📖 ${hallado ? acertijo.nombre : '?'}${donde} · ${VERSIONES.rv1909.corto}`
}

/**
 * Keyed by what compararCapitulo answers, which looks from the attempt towards the right chapter:
 * trying 3 when it is 8 gives "mas", the arrow up.
 */
const FLECHAS = { si: '✓', mas: '⬆️', menos: '⬇️' }
/** Con los libros la flecha de arriba es «más atrás»: aquí hay que decir qué es. */
const ES_UNO = { si: 'ése es', mas: 'es uno mayor', menos: 'es uno menor' }

/**
 * Falls back to the bare code when no book is found for it.
 */
const nombreDe = (cod: string) => porCodigo(cod)?.nombre ?? cod

/** Vacío, lejos; medio lleno, cerca; lleno, ése es. */
function LibrosProbados({ partida: { libros }, acertijo }: DeHoy) {
  return (
    <ol className="lista corta libros-probados" aria-live="polite">
      {libros.map((cod, i) => {
        // estado is both the hint and the CSS class of the row and its square, so the styles
        // depend on these exact values.
        const { estado } = compararLibro(cod, acertijo.cod)
        // Only the newest attempt carries the aLaVista ref. The code can be the key because the
        // chooser doesn't offer a tried book again.
        return (
          <li key={cod} ref={i === libros.length - 1 ? aLaVista : undefined}>
            <Fila
              className={estado}
              margen={<i className={`cuadro ${estado}`}>{estado === 'si' && '✓'}</i>}
              nombre={nombreDe(cod)}
              detalle={pistaDeLibro(cod, acertijo)}
            />
          </li>
        )
      })}
    </ol>
  )
}

interface PropsElegir {
  probados: string[]
  alElegir: (cod: string) => void
}

function ElegirLibro({ probados, alElegir }: PropsElegir) {
  const [busca, setBusca] = useState('')
  // The search and the book names go through the same sinTildes, so they are compared in the same
  // form. A blank search leaves all the untried books in view.
  const buscado = sinTildes(busca.trim())
  const lista = useRef<HTMLDivElement>(null)
  return (
    <>
      <p className="titulo mt-5 mb-1">
        Intento {probados.length + 1} de {INTENTOS_LIBRO}
        {'\u00A0· '}toca un libro
      </p>
      <Entrada
        type="search"
        placeholder="🔍 Busca el libro"
        aria-label="Busca el libro"
        value={busca}
        onChange={({ target }) => setBusca(target.value)}
      />
      <div ref={lista}>
        {SECCIONES_BIBLIA.map(({ nombre, libros }) => {
          // Tried books are dropped here, and a section left with none isn't drawn at all.
          const quedan = libros.filter(
            ({ cod, nombre }) => !probados.includes(cod) && sinTildes(nombre).includes(buscado),
          )
          return (
            quedan.length > 0 && (
              <section key={nombre} className="seccion-de-libros" aria-label={nombre}>
                {quedan.map(({ cod, nombre, testamento }) => (
                  <button
                    key={cod}
                    type="button"
                    className={testamento === 'AT' ? 'antiguo toque' : 'nuevo toque'}
                    onClick={() => {
                      unToqueBasta(lista.current)
                      // Otherwise the next attempt would open still filtered by the last search.
                      setBusca('')
                      alElegir(cod)
                    }}
                  >
                    {nombre}
                  </button>
                ))}
              </section>
            )
          )
        })}
      </div>
    </>
  )
}

interface PropsCapitulo {
  probados: number[]
  /** Los capítulos de su libro. */
  hay: number
  /**
   * Also called with numbers that are out of range or already tried.
   */
  alProbar: (cap: number) => void
}

function ProbarCapitulo({ probados, hay, alProbar }: PropsCapitulo) {
  // Kept outside the keyed form, so replacing the form doesn't by itself erase the message.
  const [noVale, setNoVale] = useState('')
  // Also the form's key. A number that isn't added to probados leaves it unchanged, so what was
  // typed stays there to be corrected.
  const intento = probados.length + 1
  const nombre = `Capítulo · intento ${intento} de ${INTENTOS_CAPITULO}`
  function probar(evento: FormEvent<HTMLFormElement>) {
    // Without this the browser would submit the form itself and reload the page.
    evento.preventDefault()
    // An empty field becomes 0, which falls below 1 and gets the range message.
    const cap = Number(new FormData(evento.currentTarget).get('cap'))
    const existe = cap >= 1 && cap <= hay
    // The range is checked before repeats, and a good number clears the earlier message.
    setNoVale(!existe ? `Del 1 al ${hay}.` : probados.includes(cap) ? `El ${cap} ya lo probaste.` : '')
    // Only the message is decided here. The number goes on in any case, and whether it counts
    // depends on the game that probarCapitulo gives back to seguir.
    alProbar(cap)
  }
  return (
    // Con cada intento empieza vacío.
    <form key={intento} className="probar-capitulo" onSubmit={probar}>
      <Entrada
        name="cap"
        inputMode="numeric"
        autoComplete="off"
        placeholder={nombre}
        aria-label={nombre}
        onInput={({ currentTarget }) => {
          // The field has no React state, so it is corrected in place: "a1234" becomes "123".
          // Three digits are enough, since the longest book, Psalms, has 150 chapters.
          currentTarget.value = currentTarget.value.replace(/\D/g, '').slice(0, 3)
        }}
      />
      <Boton variante="fuerte" tipo="submit">
        Probar
      </Boton>
      <p className="nota" role="status">
        {noVale}
      </p>
    </form>
  )
}

/** Cómo acabó, con lo que se probó en pequeño. */
function Resuelto({ partida, acertijo }: DeHoy) {
  // cap is the right chapter, while partida.caps holds the ones tried. The heading asks about the
  // chapter first: chapters are tried only after the book is found, so asking about the book first
  // would hide the full win.
  const { cod, nombre, cap, v } = acertijo
  return (
    <>
      <ol className="rastro" aria-label="Tus intentos">
        {partida.libros.map(probado => {
          // The squares show only colour or a mark, so the name goes along as text for screen
          // readers.
          const { estado } = compararLibro(probado, cod)
          return (
            <li key={probado} className={`cuadro ${estado}`}>
              <span className="sr-only">{nombreDe(probado)}</span>
              {estado === 'si' && '✓'}
            </li>
          )
        })}
        {partida.caps.map(probado => {
          const como = compararCapitulo(probado, cap)
          return (
            <li key={probado} className={`cuadro de-capitulo ${como}`}>
              <span className="sr-only">capítulo {probado}</span>
              {FLECHAS[como]}
            </li>
          )
        })}
      </ol>
      <div className="abajo pt-5">
        <h1 ref={aLaVista} className="nombre">
          {capituloHallado(partida, acertijo)
            ? '🎉 ¡Libro y capítulo!'
            : libroHallado(partida, acertijo)
              ? '🙌 ¡Acertaste el libro!'
              : `Era ${nombre} ${cap}`}
        </h1>
        <p className="mt-3 mb-1 text-fila">
          <Estrella /> {loGanado(partida, acertijo)}
        </p>
        <button type="button" className="palabra toque" onClick={() => abrirBiblia({ cod, cap, v })}>
          📖 Leer el capítulo
        </button>
      </div>
    </>
  )
}
