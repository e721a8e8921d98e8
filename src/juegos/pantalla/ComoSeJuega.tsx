/*
 * Walks through a game's tutorial slides one at a time and then hands over to the game. The slide
 * number is the single piece of state, and texts, dots and button label derive from it. Finishing,
 * skipping and closing the page share one exit, so each of them marks the tutorial as seen.
 */
import '../piezas/juegos.css'
import { type CSSProperties, useState } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { DIAPOSITIVAS_TUTORIAL, type JuegoConTutorial } from './diapositivas.ts'
import { marcarTutorial } from './tutorialVisto.ts'

interface Props {
  juego: JuegoConTutorial
  onListo: () => void
}

/** Cómo se juega, antes de la primera partida. */
export function ComoSeJuega({ juego, onListo }: Props) {
  const diapositivas = DIAPOSITIVAS_TUTORIAL[juego]
  const [numero, setNumero] = useState(0)
  // Needs at least one slide. The number stays in range because seguir moves on only when this is
  // not the last.
  const { icono, titulo, texto } = diapositivas[numero]
  const esLaUltima = numero === diapositivas.length - 1

  function acabar() {
    // Marked before onListo, so a parent that checks again on being told already finds it seen.
    marcarTutorial(juego)
    hacerVibrar(10)
    onListo()
  }
  function seguir() {
    hacerVibrar(6)
    // With three slides, numbers 0 and 1 advance and 2 ends. The last tap asks for two vibrations,
    // this one of 6 and the one of 10 in acabar.
    if (esLaUltima) acabar()
    else setNumero(numero + 1)
  }

  return (
    <PaginaEncima nombre="Cómo se juega" deNoche alCerrar={acabar}>
      <div className="pagina como-se-juega">
        <header className="entre-dos">
          <p className="nota">CÓMO SE JUEGA</p>
          <button type="button" className="palabra toque" onClick={acabar}>
            Saltar
          </button>
        </header>
        <div key={numero} className="asoma ensayo" aria-hidden="true">
          {juego === 'reto' && numero === 1 ? <Ensayo /> : <span className="signo">{icono}</span>}
        </div>
        <div role="status">
          <h1 className="nombre">{titulo}</h1>
          <p className="mt-3">{texto}</p>
        </div>
      </div>
      <footer className="pie border-0">
        <p className="puntos-de-paso" role="img" aria-label={`${numero + 1} de ${diapositivas.length}`}>
          {diapositivas.map(({ titulo }, i) => (
            <i key={titulo} className={i === numero ? 'este' : undefined} />
          ))}
        </p>
        <Boton variante="fuerte" ancho onClick={seguir}>
          {esLaUltima ? '¡A jugar!' : 'Siguiente ›'}
        </Boton>
      </footer>
    </PaginaEncima>
  )
}

/** Con las piezas de verdad: la mecha se quema, y el dedo toca. */
function Ensayo() {
  // A still picture made of spans, not buttons, inside a block hidden from screen readers: nothing
  // here can be answered. The bar is fixed at 0.55 and the first answer is already chosen.
  return (
    <>
      <div className="mecha" style={{ '--queda': 0.55 } as CSSProperties}>
        <i>
          <span className="brillo" />
        </i>
        <b>6s</b>
      </div>
      <div className="respuestas">
        {['Noé', 'Moisés', 'Abraham', 'David'].map((nombre, i) => (
          <span key={nombre} className={i === 0 ? 'elegida' : undefined}>
            <i>{'ABCD'[i]}</i>
            <span>{nombre}</span>
          </span>
        ))}
      </div>
      <span className="toca-aqui">👆</span>
    </>
  )
}
