import './dibujo.css'
import { type PointerEvent, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { crearLapiz } from './lapiz.ts'
import { abrirPizarra } from './pintarPizarra.ts'
import { type ColorDibujo, GROSOR, type Trazo } from './trazos.ts'

interface Props {
  /** Cómo la anuncia un lector de pantalla. */
  nombre: string
  /** En orden. Faltan mientras no se sabe cuáles hay. */
  trazos?: Trazo[]
  /** Cada cuánto sale un trozo de la línea que se está haciendo. */
  cada: number
  /** Con qué color dibuja quien mira, si le toca. */
  color?: ColorDibujo
  /** Se ve hacer desde el principio, aunque ya esté hecho. */
  seHace?: boolean
  /** Manda un trozo, y responde su id. */
  alTrazar?: (color: ColorDibujo, puntos: number[]) => string
}

/** El dibujo: lo hace el dedo de quien dibuja, y en los demás teléfonos crece mientras tanto. */
export function Pizarra({ nombre, trazos, cada, color, seHace, alTrazar }: Props) {
  const lienzo = useRef<HTMLCanvasElement>(null)
  const abierta = useRef<ReturnType<typeof abrir>>(undefined)
  const dibujo = color !== undefined

  const mandar = useEffectEvent((puntos: number[]) => {
    if (color && alTrazar) abierta.current?.pizarra.soltar(alTrazar(color, puntos), puntos.length)
  })
  const abrir = (lienzo: HTMLCanvasElement) => ({
    pizarra: abrirPizarra(lienzo, cada),
    lapiz: crearLapiz(cada, mandar),
    estrena: !seHace,
  })
  const poner = useEffectEvent(() => {
    if (!trazos) return
    const { pizarra, estrena } = abierta.current!
    // Lo que ya estaba al entrar no se dibuja otra vez.
    pizarra.poner(trazos, estrena || dibujo || movimientoReducido())
    abierta.current!.estrena = false
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: la misma pizarra mientras no cambie el ritmo.
  useLayoutEffect(() => {
    const { pizarra, lapiz } = Object.assign(abierta, { current: abrir(lienzo.current!) }).current
    const medidas = new ResizeObserver(pizarra.entera)
    medidas.observe(lienzo.current!)
    return () => {
      medidas.disconnect()
      lapiz.dejar()
      pizarra.cerrar()
    }
  }, [cada])
  // biome-ignore lint/correctness/useExhaustiveDependencies: se pintan al llegar.
  useLayoutEffect(() => poner(), [trazos, cada])
  useLayoutEffect(() => {
    if (!dibujo) abierta.current!.lapiz.dejar()
  }, [dibujo])

  /** El dedo se ve en el mismo cuadro. */
  function seguir(evento: PointerEvent<HTMLCanvasElement>, gesto: 'bajar' | 'mover') {
    const { pizarra, lapiz } = abierta.current!
    if (!color || !evento.isPrimary) return
    const { left, top, width } = evento.currentTarget.getBoundingClientRect()
    const [x, y] = [evento.clientX - left, evento.clientY - top].map(n => Math.round((n * 1000) / width))
    if (lapiz[gesto](x, y) !== false) pizarra.seguirAlDedo({ c: color, w: GROSOR, p: lapiz.puntos })
  }
  const levantar = ({ isPrimary }: PointerEvent) => isPrimary && abierta.current!.lapiz.levantar()

  return (
    <canvas
      ref={lienzo}
      className={dibujo ? 'pizarra mia' : 'pizarra'}
      role="img"
      aria-label={nombre}
      onPointerDown={evento => {
        evento.currentTarget.setPointerCapture(evento.pointerId)
        seguir(evento, 'bajar')
      }}
      onPointerMove={evento => seguir(evento, 'mover')}
      onPointerUp={levantar}
      onPointerCancel={levantar}
    />
  )
}
