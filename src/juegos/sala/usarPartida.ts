import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import type { hacerJuntos } from '../../salas/juntos/hacerJuntos.ts'
import { esperaDe } from './relevo.ts'

/** Lo que tienen todas las partidas que mueven varios teléfonos. */
export interface PartidaJuntos {
  /** De qué partida se trata. */
  juego: string
  fase: string
  /** Cuándo empezó lo que se juega ahora. */
  inicio: number
  director: string
}

export type Juntos<P extends PartidaJuntos> = ReturnType<typeof hacerJuntos<P>>
type Movimiento<P> = (partida: P, ahora: number) => P | undefined

/** Lo que tarda como mucho en volver por la base lo que ya se escribió en ella. */
const VUELVE_MS = 1000

/**
 * La partida de la sala como la ve quien la juega: lo que toca se ve ya, y si otro llegó antes se deshace solo. Cada movimiento
 * vale para lo que se veía al tocar: tarde, no cae sobre la pregunta ni el turno siguientes.
 */
export function usarPartida<P extends PartidaJuntos>({ usar, mover }: Juntos<P>) {
  const hay = usar(({ hay }) => hay)
  const [mios, setMios] = useState<((partida: P) => P | undefined)[]>([])
  const partida = hay && mios.reduce<P>((partida, mio) => mio(partida) ?? partida, hay)

  function hacer(movimiento: Movimiento<P>) {
    if (!partida) return
    const { juego, inicio } = partida
    const ahora = ahoraServidor()
    const mio = (otra: P) =>
      otra.juego === juego && otra.inicio === inicio ? movimiento(otra, ahora) : undefined
    if (!mio(partida)) return
    setMios(mios => [...mios, mio])
    const olvidar = () => setMios(mios => mios.filter(otro => otro !== mio))
    mover(hay => (hay ? mio(hay) : undefined) as never).then(
      hecho => (hecho ? setTimeout(olvidar, VUELVE_MS) : olvidar()),
      olvidar,
    )
  }
  return {
    partida,
    /** Así está para todos; si no, lo último que toqué aún no ha llegado. */
    llego: partida === hay,
    mover: hacer,
  }
}

const TIC_MS = 250
/** Lo que no se pudo mover se intenta otra vez, sin atosigar. */
const OTRA_VEZ_MS = 1500

interface Reloj<P> {
  yo: string
  /** Quienes están ahora en la sala. */
  presentes: string[]
  /** Quienes pueden moverlo, en el mismo orden para todos. */
  juegan: (partida: P) => string[]
  cuandoVence: (partida: P) => number | undefined
  movimiento: Movimiento<P>
  /** Lo que espera, al menos, quien no lo lleva ya. */
  relevoMinimo?: number
}

/** Mueve la partida cuando le toca al reloj. En la base se mira otra vez si lo debe: dos teléfonos no lo hacen dos veces. */
export function usarReloj<P extends PartidaJuntos>({ usar, mover }: Juntos<P>, reloj: Reloj<P>) {
  const espera = useRef(0)
  const mirar = useEffectEvent(() => {
    const { yo, presentes, juegan, cuandoVence, movimiento, relevoMinimo = 0 } = reloj
    const { hay } = usar.getState()
    const vence = hay ? cuandoVence(hay) : undefined
    if (!hay || vence === undefined || Date.now() < espera.current) return
    const relevo = esperaDe(yo, { director: hay.director, juegan: juegan(hay), presentes })
    const minimo = yo === hay.director ? 0 : relevoMinimo
    if (ahoraServidor() <= vence + Math.max(relevo, minimo)) return
    espera.current = Infinity
    const otraVez = () => {
      espera.current = Date.now() + OTRA_VEZ_MS
    }
    mover(hay => (hay ? movimiento(hay, ahoraServidor()) : undefined) as never).then(hecho => {
      if (hecho) espera.current = 0
      else otraVez()
    }, otraVez)
  })
  useEffect(() => {
    const cada = setInterval(mirar, TIC_MS)
    return () => clearInterval(cada)
  }, [])
}
