/*
 * Runs a battle frame by frame and draws it on a canvas inside a focusable button. The live state
 * sits in refs, so a frame needs no render of its own: finger and arrows only write the target x,
 * and the next frame advances the battle, then takes effects, sounds and drawing from that same
 * result. The parent hears through alIr at intervals and through alAcabar at the end. empieza is
 * read on mount only, so a new battle needs a new instance.
 */
import './ejercito.css'
import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { enBlanco, usarCuadros } from '../dibujos/pintar.ts'
import { avanzarEjercito, type Batalla, ORILLA, type Suceso } from './batalla.ts'
import { avanzarEfectos, SIN_EFECTOS } from './efectos.ts'
import { anchoDelCampo, pintarBatalla } from './pintarBatalla.ts'

interface Props {
  empieza: Batalla
  /** Cómo va, ocho veces por segundo. */
  alIr: (batalla: Batalla) => void
  alAcabar: (batalla: Batalla) => void
}

/**
 * In seconds. The count restarts from 0 and drops any excess, so reports are always further apart
 * than this.
 */
const CADA_CUANTO = 0.12
/** Lo que se va de lado si el dedo cruza todo el campo, y con cada toque de una flecha. */
const DE_ORILLA_A_ORILLA = 2.6
const CADA_FLECHA = 0.3
const FLECHAS: Record<string, number> = { ArrowLeft: -CADA_FLECHA, ArrowRight: CADA_FLECHA }

/** El camino, que corre solo: el dedo sólo lleva de lado a lado. */
export function Campo({ empieza, alIr, alAcabar }: Props) {
  const boton = useRef<HTMLButtonElement>(null)
  const lienzo = useRef<HTMLCanvasElement>(null)
  // Cambia en cada cuadro; la página sólo se entera de lo que se lee en ella.
  const ahora = useRef(empieza)
  const efectos = useRef(SIN_EFECTOS)
  const desdeQueSeDijo = useRef(0)
  const dedo = useRef<{ x: number; objetivoX: number }>(undefined)
  const [quieto] = useState(movimientoReducido)

  // Las flechas lo llevan desde el primer momento.
  useEffect(() => boton.current!.focus(), [])

  function ir(objetivoX: number) {
    // The limit applies to the stored target because each arrow press adds to it; otherwise
    // presses at the edge would pile up and have to be undone before turning back.
    ahora.current = { ...ahora.current, objetivoX: Math.min(ORILLA, Math.max(-ORILLA, objetivoX)) }
  }

  usarCuadros(segundos => {
    const { fase } = ahora.current
    // Frames keep coming after the end. This return leaves the last drawing in place and keeps
    // alAcabar from being called again.
    if (fase === 'ganado' || fase === 'perdido') return
    const batalla = avanzarEjercito(ahora.current, segundos)
    ahora.current = batalla
    // After a long pause the effects advance 0.05 seconds at most, while the battle receives the
    // whole time.
    efectos.current = avanzarEfectos(efectos.current, batalla.sucesos, Math.min(segundos, 0.05))
    batalla.sucesos.forEach(sonar)
    const [c, ancho, alto] = enBlanco(lienzo.current!)
    pintarBatalla(c, ancho, alto, batalla, { efectos: efectos.current, quieto })

    desdeQueSeDijo.current += segundos
    if (desdeQueSeDijo.current > CADA_CUANTO) {
      desdeQueSeDijo.current = 0
      alIr(batalla)
    }
    if (batalla.fase === 'ganado' || batalla.fase === 'perdido') alAcabar(batalla)
  })

  function alTeclear(evento: KeyboardEvent) {
    const flecha = FLECHAS[evento.key]
    // Keys outside the table give undefined and keep their normal behaviour.
    if (!flecha) return
    evento.preventDefault()
    ir(ahora.current.objetivoX + flecha)
  }

  return (
    <button
      type="button"
      className="camino-de-luz"
      aria-label="Desliza a la izquierda o a la derecha para llevar a tu ejército"
      aria-description="Con teclado, las flechas."
      ref={boton}
      onPointerDown={evento => {
        if (!evento.isPrimary) return
        // With the capture, the drag goes on outside the button, and losing it is what ends the
        // drag.
        evento.currentTarget.setPointerCapture(evento.pointerId)
        // Movement counts from where the finger landed, so a touch alone moves nothing. Dragging
        // across half the field shifts the target by 1.3.
        dedo.current = { x: evento.clientX, objetivoX: ahora.current.objetivoX }
      }}
      onPointerMove={evento => {
        if (!evento.isPrimary || !dedo.current) return
        const { clientWidth, clientHeight } = evento.currentTarget
        const parte = (evento.clientX - dedo.current.x) / anchoDelCampo(clientWidth, clientHeight)
        ir(dedo.current.objetivoX + parte * DE_ORILLA_A_ORILLA)
      }}
      onLostPointerCapture={() => {
        dedo.current = undefined
      }}
      onKeyDown={alTeclear}
    >
      <canvas ref={lienzo} />
    </button>
  )
}

function sonar(suceso: Suceso) {
  if (suceso.t === 'puerta') {
    sonarEfecto(suceso.bien ? 'bien' : 'mal')
    hacerVibrar(suceso.bien ? 12 : 40)
  } else if (suceso.t === 'choque') hacerVibrar(30)
  else if (suceso.t === 'deshecha') sonarEfecto('tic', 0.12)
  else if (suceso.t === 'gema') sonarEfecto('tic', 0.1)
  else if (suceso.t === 'jefe') {
    sonarEfecto('palabra')
    hacerVibrar([20, 40, 20])
  }
}
