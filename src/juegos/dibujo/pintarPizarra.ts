import { type Pincel, raya } from '../dibujos/gestos.ts'
import { enBlanco } from '../dibujos/pintar.ts'
import type { Trazo } from './trazos.ts'

const FONDO = '#101633'

type Linea = Pick<Trazo, 'c' | 'w' | 'p'>

/** Pinta de una línea lo que va de un número a otro, unido a lo de antes. */
function pintarTramo(c: Pincel, lado: number, { c: color, w, p }: Linea, desde: number, hasta: number) {
  const puntos = p.slice(Math.max(0, desde - 2), hasta).map(n => (n * lado) / 1000)
  // Un punto solo no se vería: es una línea muy corta.
  if (puntos.length < 4) puntos.push(puntos[0] + 0.1, puntos[1])
  raya(c, color, (w * lado) / 1000, ...puntos)
}

/**
 * Lo que se ve en la pizarra. En cada cuadro se pinta sólo lo nuevo, encima; entera, sólo si se borra o cambia de medida.
 * Un trozo que llega crece durante `cada` milisegundos, hasta que llegue el siguiente: se ve moverse la mano.
 */
export function abrirPizarra(lienzo: HTMLCanvasElement, cada: number) {
  let [c, lado] = enBlanco(lienzo)
  let trazos: Trazo[] = []
  /** La línea que el dedo aún no suelta. */
  let dedo: Linea | undefined
  /** Los números ya pintados de cada trazo. */
  let pintados = new Map<string, number>()
  let cuadro = 0
  let antes = 0
  /** Lo que se lleva andado hacia el punto siguiente. */
  let medio = 0
  /** Cuándo tiene que estar pintado todo lo que hay. */
  let acaba = 0

  function entera() {
    ;[c, lado] = enBlanco(lienzo)
    c.fillStyle = FONDO
    c.fillRect(0, 0, lado, lado)
    for (const trazo of trazos) {
      const hasta = pintados.get(trazo.id) ?? 0
      if (hasta > 0) pintarTramo(c, lado, trazo, 0, hasta)
    }
    if (dedo) pintarTramo(c, lado, dedo, 0, dedo.p.length)
  }

  const quedanDe = ({ id, p }: Trazo) => p.length - (pintados.get(id) ?? 0)

  /** Pinta tantos puntos de lo que falta, en orden. */
  function avanzar(puntos: number) {
    let tocan = 2 * puntos
    for (const trazo of trazos) {
      if (tocan <= 0) return
      const desde = pintados.get(trazo.id) ?? 0
      const hasta = Math.min(trazo.p.length, desde + tocan)
      if (hasta === desde) continue
      pintarTramo(c, lado, trazo, desde, hasta)
      pintados.set(trazo.id, hasta)
      tocan -= hasta - desde
    }
  }

  function crecer(ahora: number) {
    const faltan = trazos.reduce((suma, trazo) => suma + quedanDe(trazo), 0) / 2
    const parte = ahora < acaba ? (ahora - antes) / (acaba - antes) : 1
    const toca = medio + (faltan - medio) * parte
    medio = toca % 1
    avanzar(Math.floor(toca))
    antes = ahora
    cuadro = ahora < acaba ? requestAnimationFrame(crecer) : 0
  }

  entera()
  return {
    /** Los que hay. Lo nuevo crece, o con `yaEsta` se ve entero. */
    poner(nuevos: Trazo[], yaEsta: boolean) {
      const siguen = new Set(nuevos.map(({ id }) => id))
      const seBorro = trazos.some(({ id }) => !siguen.has(id))
      trazos = nuevos
      if (seBorro) {
        pintados = new Map([...pintados].filter(([id]) => siguen.has(id)))
        entera()
      }
      if (yaEsta) avanzar(Number.POSITIVE_INFINITY)
      else if (trazos.some(trazo => quedanDe(trazo) > 0)) {
        const ahora = performance.now()
        acaba = ahora + cada
        if (cuadro) return
        antes = ahora
        cuadro = requestAnimationFrame(crecer)
      }
    },
    /** La línea del dedo, que se ve en el momento. */
    seguirAlDedo(linea: Linea) {
      const desde = dedo?.p === linea.p ? linea.p.length - 2 : 0
      dedo = linea
      pintarTramo(c, lado, linea, desde, linea.p.length)
    },
    /** Lo que hizo el dedo ya es un trazo, que volverá con los demás. */
    soltar(id: string, cuanto: number) {
      dedo = undefined
      pintados.set(id, cuanto)
    },
    entera,
    cerrar: () => cancelAnimationFrame(cuadro),
  }
}
export type Pizarra = ReturnType<typeof abrirPizarra>
