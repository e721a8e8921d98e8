/*
 * Runs the timer for practising in threes and suggests someone to talk to. The round is an
 * immutable value: buttons and ticks replace it with the result of a function from ronda.ts, and
 * what is on screen is derived from it. Its fin decides whether the clock is running, and the
 * effects in usarRonda follow that. The case at the bottom has its own state and does not touch
 * the clock.
 */
import Pause from 'lucide-react/icons/pause'
import Play from 'lucide-react/icons/play'
import { type CSSProperties, useEffect, useState } from 'react'
import { cuentaEnMinutos } from '../../shell/cuentaAtras.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { mantenerPantalla } from '../../shell/pantalla.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { CitaDesplegable } from './CitaDesplegable.tsx'
import { CASOS_PRACTICA, PAPELES_TRIO } from './contenido.ts'
import {
  alMirar,
  conMinutos,
  enMarcha,
  estaAMedias,
  MINUTOS,
  PRIMERA_RONDA,
  parada,
  parteQueQueda,
  rondaSiguiente,
} from './ronda.ts'

/** El reloj de quienes practican de tres en tres, y con quién hablar. */
export function PracticaTrios() {
  const [ronda, setRonda] = usarRonda()
  // numero counts from 1, while the list of roles counts from 0: round 1 marks the role at index
  // 0, «Siembras».
  const { numero, minutos, quedan, fin } = ronda
  // fin exists only while the clock runs. At the end quedan is 0 and fin is gone, which is what
  // lets «¡tiempo!» appear.
  const corre = fin !== undefined
  const acabada = quedan === 0
  const parte = parteQueQueda(ronda)

  return (
    <>
      <Etiqueta>Práctica en tríos</Etiqueta>
      <section
        className={corre ? 'turno trio' : 'turno trio apagado'}
        data-area="fe"
        style={{ '--queda': parte } as CSSProperties}
      >
        <h1 className="etiqueta ahora">
          Ronda {numero} de 3 · {minutos} min
        </h1>
        <p className="reloj-del-trio" role="timer">
          {cuentaEnMinutos(quedan * 1000)}
        </p>
        <p className="nota">{corre ? 'quedan' : acabada ? '¡tiempo!' : 'listo'}</p>
        <ul className="papeles-del-trio" aria-label="Tu papel">
          {PAPELES_TRIO.map((papel, i) => (
            <li key={papel} aria-current={i === numero - 1}>
              {papel}
            </li>
          ))}
        </ul>
        <Vela queda={corre ? parte : undefined} />
        {corre ? (
          <Boton variante="fuerte" onClick={() => setRonda(parada(ronda))}>
            <Pause className="fill-current" /> Parar
          </Boton>
        ) : (
          <Boton variante="fuerte" onClick={() => setRonda(enMarcha(ronda, Date.now()))}>
            <Play className="fill-current" /> {estaAMedias(ronda) ? 'Seguir' : 'Empezar'}
          </Boton>
        )}
      </section>
      <Anuncio>{acabada && `Se acabó el tiempo de la ronda ${numero}.`}</Anuncio>
      <p className="text-center">
        <button type="button" className="palabra toque" onClick={() => setRonda(rondaSiguiente(ronda))}>
          Siguiente ronda ›
        </button>
      </p>
      <Opciones
        nombre="Minutos por ronda"
        opciones={MINUTOS.map(valor => ({ valor, texto: `${valor} min` }))}
        valor={minutos}
        alElegir={elegidos => setRonda(conMinutos(ronda, elegidos))}
        reparto="todo"
      />
      <Caso />
    </>
  )
}

/**
 * Holds the round together with its side effects: the ticking, the screen kept on and the
 * vibration.
 */
function usarRonda() {
  const [ronda, setRonda] = useState(PRIMERA_RONDA)
  const { fin } = ronda

  // Depends on fin alone, so the ticks that lower quedan do not tear down the interval or ask for
  // the screen again.
  useEffect(() => {
    if (fin === undefined) return
    const alParar = new AbortController()
    mantenerPantalla(alParar.signal)
    const reloj = setInterval(() => {
      // Works from the current time, not from a count of ticks, so a phone that slept for an hour
      // finds the round over at its first tick. The update takes esta because the ronda captured
      // by this closure would be stale.
      setRonda(esta => alMirar(esta, Date.now()))
    }, 250)
    // Runs on pausing, on finishing and on leaving the page; the abort lets the screen turn off
    // again.
    return () => {
      clearInterval(reloj)
      alParar.abort()
    }
  }, [fin])

  const acabada = ronda.quedan === 0
  // The dependency is a boolean, so it vibrates when the round becomes finished and not again on
  // later renders.
  useEffect(() => {
    if (acabada) hacerVibrar([60, 80, 60])
  }, [acabada])

  return [ronda, setRonda] as const
}

function Caso() {
  const [cual, setCual] = useState(0)
  // cual stays within the list because the button wraps it: with five cases, (4 + 1) % 5 goes back
  // to 0. The verse below is keyed by siembra, so a different reference starts closed and without
  // the words of the one before.
  const { nombre, situacion, empieza, siembra } = CASOS_PRACTICA[cual]
  return (
    <section className="caso-del-trio">
      <div className="flex items-center justify-between">
        <Etiqueta como="h2">Caso</Etiqueta>
        <button
          type="button"
          className="palabra toque"
          onClick={() => setCual((cual + 1) % CASOS_PRACTICA.length)}
        >
          Otro caso ›
        </button>
      </div>
      <p className="nota">Quien escucha hace de esta persona.</p>
      <p className="cosa mt-2">
        <b>{nombre}</b>
        <small>{situacion}</small>
      </p>
      <p className="mt-2">👂 Empieza: «{empieza}»</p>
      <CitaDesplegable key={siembra} cita={siembra} />
    </section>
  )
}
