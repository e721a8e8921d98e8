/*
 * Two games played by holding a button: in Carga the load comes loose, and in Rio Cristiano stays
 * afloat until he has crossed. Each keeps its own state, advances it on every frame with the
 * functions of rio.ts and passes the drawing and the progress to DedoPuesto. DedoPuesto turns
 * pointer and keyboard events into a single apretado value, which the next frame reads. The
 * scenery comes from FONDOS, without the place itself, because pintarCarga and pintarRio draw that
 * themselves.
 */
import { type KeyboardEvent, type PointerEvent, useRef, useState } from 'react'
import { sonarEfecto } from '../../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../../shell/sonido/vibrar.ts'
import { brillo, figura, forma, type Pincel } from '../../dibujos/gestos.ts'
import { HORIZONTE } from '../../dibujos/lamina.ts'
import { LUGARES } from '../../dibujos/lugares.ts'
import { apagarSuelo } from '../../dibujos/paisaje.ts'
import { cristiano, fardo } from '../../dibujos/peregrino.ts'
import { usarCuadros } from '../../dibujos/pintar.ts'
import { type Escena, FONDOS } from '../escenas.ts'
import { type Donde, MarcoDeEstacion } from '../MarcoDeEstacion.tsx'
import { Avance } from './Avance.tsx'
import { type Cruce, entrarAlRio, estrellasDelRio, flotar, pasaUnaOla, soltarCarga } from './rio.ts'

interface Props {
  donde: Donde
  segundos: number
  texto: string
  onFin: (estrellas: number) => void
}

/** Mantener el dedo: la carga se suelta, o se cruza un río a flote. No se puede fallar. */
export const MotorMantener = ({ olas, ...props }: Props & { olas: boolean }) =>
  olas ? <Rio {...props} /> : <Carga {...props} />

/**
 * There is nothing to lose here: nivel goes up to 1, at a pace set by segundos, and the reward is
 * 3 stars however long it took.
 */
function Carga({ donde, segundos, texto, onFin }: Props) {
  const [nivel, setNivel] = useState(0)
  const [apretado, setApretado] = useState(false)
  usarCuadros(dt => {
    const ahora = soltarCarga(nivel, dt, apretado, segundos)
    if (ahora !== nivel) setNivel(ahora)
    if (ahora < 1) return
    alLlegar()
    onFin(3)
  })
  return (
    <DedoPuesto
      donde={donde}
      mueve={(c, medidas, techo) => pintarCarga(c, medidas, techo, nivel)}
      texto={texto}
      parte={nivel}
      nombre="Cuánto se ha soltado"
      apretado={apretado}
      mientras="✨ Dejando la carga…"
      onApretar={setApretado}
    />
  )
}

function Rio({ donde, segundos, texto, onFin }: Props) {
  const [cruce, setCruce] = useState(entrarAlRio)
  const [apretado, setApretado] = useState(false)
  usarCuadros(dt => {
    const ahora = flotar(cruce, dt, apretado, Math.random)
    // Compares the state before and after the frame, so it vibrates once when a wave arrives and
    // not on each frame while it passes.
    if (pasaUnaOla(ahora) && !pasaUnaOla(cruce)) hacerVibrar([25])
    setCruce(ahora)
    // What has to reach segundos is the time afloat, not the time since the start. With 8, the
    // crossing lasts until aFlote is 8.
    if (ahora.aFlote < segundos) return
    alLlegar()
    onFin(estrellasDelRio(ahora))
  })
  return (
    <DedoPuesto
      donde={donde}
      mueve={(c, medidas, techo) => pintarRio(c, medidas, techo, cruce)}
      texto={texto}
      parte={cruce.aFlote / segundos}
      nombre="A flote"
      apretado={apretado}
      mientras="🙏 Confiando…"
      onApretar={setApretado}
    />
  )
}

function alLlegar() {
  sonarEfecto('palabra')
  hacerVibrar([20, 40, 20])
}

interface PropsDedo {
  donde: Donde
  mueve: Escena
  texto: string
  parte: number
  nombre: string
  apretado: boolean
  /** Lo que se lee mientras está puesto. */
  mientras: string
  onApretar: (apretado: boolean) => void
}

function DedoPuesto({ donde, mueve, texto, parte, nombre, apretado, mientras, onApretar }: PropsDedo) {
  // The pointer that is holding the button. It is a ref because changing it does not need a new
  // render.
  const dedo = useRef<number>(undefined)
  // Lifting another finger must not let go for the one that still holds.
  const soltar = (evento: PointerEvent) => evento.pointerId === dedo.current && onApretar(false)
  // Space and Enter hold and release as a finger does. A held key repeats keydown, which just sets
  // true again. preventDefault keeps the space bar from scrolling the page.
  const conTecla = (aprieta: boolean) => (evento: KeyboardEvent) => {
    if (evento.key !== ' ' && evento.key !== 'Enter') return
    evento.preventDefault()
    onApretar(aprieta)
  }
  return (
    <MarcoDeEstacion
      donde={donde}
      jugando
      escena={FONDOS[donde.indice]}
      mueve={mueve}
      pie={
        <button
          type="button"
          className={apretado ? 'boton fuerte ancho manten pulsado' : 'boton fuerte ancho manten'}
          onPointerDown={evento => {
            // Touch and the main mouse button both report 0; the other mouse buttons do not hold.
            if (evento.button !== 0) return
            // Si el dedo se sale, se entera.
            evento.currentTarget.releasePointerCapture(evento.pointerId)
            dedo.current = evento.pointerId
            onApretar(true)
          }}
          onPointerUp={soltar}
          onPointerLeave={soltar}
          onPointerCancel={soltar}
          onContextMenu={evento => evento.preventDefault()}
          onKeyDown={conTecla(true)}
          onKeyUp={conTecla(false)}
          onBlur={() => onApretar(false)}
        >
          {apretado ? mientras : 'Mantén aquí el dedo'}
        </button>
      }
    >
      <p className="guia">{texto}</p>
      <Avance parte={parte} nombre={nombre} />
    </MarcoDeEstacion>
  )
}

/** La cruz se enciende mientras la carga resbala loma abajo. */
function pintarCarga(c: Pincel, [ancho, alto]: [number, number], techo: number, nivel: number) {
  const y = alto * (HORIZONTE + 0.08)
  // One scale for the whole drawing, taken from the tighter side. With 300 free above the ground
  // and a width of 360, it is min(0.75, 0.9) = 0.75.
  const e = Math.min((y - techo) / 400, ancho / 400)
  const x = ancho / 2
  brillo(c, x, y - 230 * e, 240 * e, '255 226 160', 0.2 + 0.8 * nivel)
  figura(c, LUGARES.cruz, x, y, 380 * e)
  figura(c, c => cristiano(c, { brazo: nivel }), x - 112 * e, y + 8 * e, 140 * e)
  // Salta de la espalda, pasa por encima de la loma y se pierde al otro lado.
  const va = Math.sqrt(nivel)
  c.save()
  // Fully opaque until nivel 0.75, then it fades: 0.4 at 0.9 and nothing at 1.
  c.globalAlpha = Math.min(1, 4 * (1 - nivel))
  // From 140 units left of the cross to 150 right of it. The height above the ground goes from 66
  // to 93 halfway and ends at 0. Moving before rotating makes it spin around itself and not around
  // the corner of the canvas.
  c.translate(x + (290 * va - 140) * e, y - (66 * (1 - va) + 60 * Math.sin(Math.PI * va)) * e)
  c.rotate(4 * va)
  c.scale(1.2 * e, 1.2 * e)
  fardo(c)
  c.restore()
}

/** Sube mientras se aprieta, y la ola lo hunde. En la otra orilla ya se ve la ciudad. */
function pintarRio(c: Pincel, [ancho, alto]: [number, number], techo: number, cruce: Cruce) {
  const y = techo + (alto - techo) * 0.5
  const libre = y - techo
  const hayOla = pasaUnaOla(cruce)
  figura(c, LUGARES.ciudad, ancho * 0.74, y + 8, Math.min(150, libre * 0.95))
  // A strip of water with a zigzag edge, filled down to the bottom. `baja` says how far down the
  // water it begins, from 0 to 1.
  const agua = (baja: number, pico: number, color: string, fase: number) => {
    // The zigzag repeats every 0.2 of the width, which is just what a full turn of deriva moves
    // it, so the jump from 1 back to 0 does not show.
    const deriva = (fase + cruce.reloj * 0.35) % 1
    const olas = Array.from({ length: 14 }, (_, i) => [
      (i - 1.5 + 2 * deriva) * ancho * 0.1,
      y + baja * (alto - y) + (i % 2 ? pico : -pico) * (hayOla ? 1.8 : 1),
    ])
    forma(c, color, ...olas.flat(), ancho * 1.2, alto, -0.2 * ancho, alto)
  }
  agua(0.05, 5, '#3f84c2', 0)
  agua(0.26, 7, hayOla ? '#4a90cc' : '#2f6ea8', 0.5)
  const suAlto = Math.min(220, 1.3 * libre, (alto - y) * 1.1)
  // Canvas y grows downwards, so a larger value sinks him: 1.02 of his height at nivel 0 and 0.4
  // at nivel 1.
  const hundido = suAlto * (1.02 - 0.62 * cruce.nivel)
  const cabeza = y + (alto - y) * 0.5
  brillo(c, ancho * 0.34, cabeza + hundido - 0.8 * suAlto, 0.8 * suAlto)
  figura(c, c => cristiano(c, { brazo: 1.4 }), ancho * 0.34, cabeza + hundido, suAlto)
  // These two strips go after the figure to cover what is under water; the earlier two stay behind
  // him.
  agua(0.48, 9, '#2a629c', 0.2)
  agua(0.74, 8, '#1f4a80', 0.7)
  apagarSuelo(c, ancho, alto, y + (alto - y) * 0.5)
}
