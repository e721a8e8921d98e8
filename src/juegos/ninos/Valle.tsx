import { type KeyboardEvent, type PointerEvent, type ReactNode, useEffect, useRef, useState } from 'react'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { Lienzo } from '../dibujos/Lienzo.tsx'
import { enBlanco, usarCuadros } from '../dibujos/pintar.ts'
import { avanzar, limitar, type Partida, type Punto, tirar, tironDe } from './honda.ts'
import { pintarAmanecer, pintarTierra, pintarTiro } from './pintarValle.ts'

interface Props {
  partida: Partida
  /** Salió la piedra, o llegó a donde iba. */
  alCambiar: (partida: Partida) => void
  children: ReactNode
}

/** El que enseña la mano: da en la frente de quien está quieto. */
const TIRO_DE_MUESTRA: Punto = { x: 0.24, y: -0.275 }
const DONDE_LO_ENSENA: Punto = { x: 0.53, y: 0.3 }
/** La mano tira, espera un momento y vuelve a empezar. */
const GESTO_SEGUNDOS = 2.4

const FLECHAS: Record<string, [x: number, y: number]> = {
  ArrowLeft: [1, 0],
  ArrowRight: [-1, 0],
  ArrowDown: [0, -1],
  ArrowUp: [0, 1],
}
const CADA_FLECHA = 0.01
/** Por aquí empieza a apuntar quien juega con las teclas. */
const CON_TECLAS: Punto = { x: 0.2, y: -0.2 }

/** El campo de tiro: David, Goliat y la piedra que vuela. */
export function Valle({ partida, alCambiar, children }: Props) {
  const lienzo = useRef<HTMLCanvasElement>(null)
  // Cambia en cada cuadro; la página sólo se entera de lo que se lee en ella.
  const ahora = useRef(partida)
  const dedo = useRef<Punto>(undefined)
  const tiron = useRef<Punto>(undefined)
  const conTeclas = useRef(CON_TECLAS)
  const yaSabe = useRef(false)
  const [quieto] = useState(movimientoReducido)

  useEffect(() => {
    if (partida.reloj === 0) ahora.current = partida
  }, [partida])

  function seguir(siguiente: Partida) {
    const cambia = siguiente.fase !== ahora.current.fase
    ahora.current = siguiente
    if (!cambia) return
    // Tras una piedra perdida, la mano vuelve a enseñarlo.
    if (siguiente.fase === 'apunta' || siguiente.fase === 'perdio') yaSabe.current = false
    alCambiar(siguiente)
  }
  function soltar() {
    const suelta = tiron.current
    dedo.current = tiron.current = undefined
    if (suelta) seguir(tirar(ahora.current, suelta))
  }

  usarCuadros(segundos => {
    seguir(avanzar(ahora.current, segundos))
    const [c, ancho, alto] = enBlanco(lienzo.current!)
    const { fase, cae, reloj } = ahora.current
    const cuanto = quieto ? 1 : Math.min(1, (1.5 * (reloj % GESTO_SEGUNDOS)) / GESTO_SEGUNDOS)
    const muestra = { x: TIRO_DE_MUESTRA.x * cuanto, y: TIRO_DE_MUESTRA.y * cuanto }
    const seVe = { ...ahora.current, cae: quieto ? Math.ceil(cae) : cae }
    pintarTiro(c, [ancho, alto], seVe, {
      tiron: fase === 'apunta' ? (yaSabe.current ? tiron.current : muestra) : undefined,
      gesto: yaSabe.current ? undefined : DONDE_LO_ENSENA,
      late: quieto ? 1 : 1 + 0.12 * Math.sin(reloj / 0.22),
    })
  })

  const punto = ({ clientX, clientY }: PointerEvent): Punto => ({ x: clientX, y: clientY })
  function apuntarConTeclas(evento: KeyboardEvent) {
    const flecha = FLECHAS[evento.key]
    if (!flecha || ahora.current.fase !== 'apunta') return
    evento.preventDefault()
    yaSabe.current = true
    const { x, y } = conTeclas.current
    conTeclas.current = { x: limitar(x + flecha[0] * CADA_FLECHA), y: limitar(y + flecha[1] * CADA_FLECHA) }
    tiron.current = conTeclas.current
  }

  const como = { apunta: '', vuela: '', gano: 'acabo gano', perdio: 'acabo' }[partida.fase]
  return (
    <div className={`valle ${como}`}>
      <Lienzo className="cielo" pinta={pintarAmanecer} />
      <Lienzo className="tierra" pinta={pintarTierra} />
      {children}
      <button
        type="button"
        className="honda"
        aria-label="Arrastra hacia atrás y suelta para tirar la piedra"
        aria-description="Con teclado, las flechas apuntan y Enter tira."
        onPointerDown={evento => {
          if (!evento.isPrimary || ahora.current.fase !== 'apunta') return
          evento.currentTarget.setPointerCapture(evento.pointerId)
          yaSabe.current = true
          dedo.current = punto(evento)
          tiron.current = { x: 0, y: 0 }
        }}
        onPointerMove={evento => {
          if (evento.isPrimary && dedo.current)
            tiron.current = tironDe(dedo.current, punto(evento), evento.currentTarget.clientWidth)
        }}
        onPointerUp={evento => evento.isPrimary && soltar()}
        onPointerCancel={() => {
          dedo.current = tiron.current = undefined
        }}
        onKeyDown={apuntarConTeclas}
        // Con el dedo ya se soltó: aquí sólo llega la piedra de quien juega con las teclas.
        onClick={soltar}
      >
        <canvas ref={lienzo} />
      </button>
    </div>
  )
}
