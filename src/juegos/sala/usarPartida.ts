import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import type { hacerJuntos, Red } from '../../salas/juntos/hacerJuntos.ts'
import { leerFallo } from '../../shell/errores.ts'
import { esperaDe, sigueViva } from './relevo.ts'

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
/** Lo que no se pudo mover se intenta otra vez, sin atosigar. */
const OTRA_VEZ_MS = 1500
/** Lo que se deja leer que una jugada llegó tarde. */
const SE_LEE_MS = 6000

/** Algo que toqué y aún no han visto todos. */
interface Mio<P> {
  ahora: number
  /** Sigue lo que se veía al tocar. */
  seVe: (partida: P) => boolean
  aplicar: (partida: P) => P | undefined
}

/**
 * La partida de la sala como la ve quien la juega: lo que toca se ve ya, y si otro llegó antes se deshace solo. Cada movimiento
 * vale para lo que se veía al tocar: tarde, no cae sobre la pregunta ni el turno siguientes. Sin red espera a que vuelva.
 * `seEnsena` dice qué se ve de un movimiento mientras no llega; si no, todo.
 */
export function usarPartida<P extends PartidaJuntos>(
  { usar, mover }: Juntos<P>,
  seEnsena = (_antes: P, despues: P) => despues,
) {
  const hay = usar(({ hay }) => hay)
  const red = usar(({ red }) => red)
  const [mios, setMios] = useState<Mio<P>[]>([])
  const [tarde, setTarde] = useState(false)
  /** Salen por su orden: la segunda carta no adelanta a la primera, que esperaba la red. */
  const anterior = useRef<Promise<unknown>>(undefined)
  const partida =
    hay &&
    mios.reduce<P>((antes, { aplicar }) => {
      const despues = aplicar(antes)
      return despues ? seEnsena(antes, despues) : antes
    }, hay)

  /** Se cumple cuando se sabe si contó para todos. */
  async function hacer(movimiento: Movimiento<P>): Promise<void> {
    if (!partida) return
    const { juego, inicio } = partida
    /** Lo último que toqué, si es lo que se veía: su hora cambia si tuvo que esperar. */
    const tras = mios.findLast(({ ahora }) => ahora === inicio)
    const mio: Mio<P> = {
      ahora: ahoraServidor(),
      seVe: otra => otra.juego === juego && otra.inicio === (tras?.ahora ?? inicio),
      aplicar: otra => (mio.seVe(otra) ? movimiento(otra, mio.ahora) : undefined),
    }
    if (!mio.aplicar(partida)) return
    setMios(mios => [...mios, mio])
    const olvidar = () => setMios(mios => mios.filter(otro => otro !== mio))
    const orden = anterior.current ? anterior.current.then(() => mandar(mio)) : mandar(mio)
    anterior.current = orden
    const conto = await orden
    if (anterior.current === orden) anterior.current = undefined
    if (conto) setTimeout(olvidar, VUELVE_MS)
    else olvidar()
  }

  async function mandar(mio: Mio<P>): Promise<boolean> {
    const horas = [mio.ahora]
    for (;;) {
      let llego = false
      try {
        await mover(hay => {
          // Escrita ya, quizá se perdió la respuesta.
          const escrita = hay && horas.includes(hay.inicio)
          if (escrita) mio.ahora = hay.inicio
          else if (ahoraServidor() - mio.ahora >= OTRA_VEZ_MS) {
            // Esperó a la red: a quien viene después se le da su tiempo entero.
            mio.ahora = ahoraServidor()
            horas.push(mio.ahora)
          }
          llego = hay !== null && (escrita || mio.seVe(hay))
          return (hay ? mio.aplicar(hay) : undefined) as never
        })
        if (!llego && horas.length > 1) avisarDeQueLlegoTarde()
        return llego
      } catch (fallo) {
        if (leerFallo(fallo).mensaje !== 'sin-conexion') return false
        await new Promise(seguir => setTimeout(seguir, OTRA_VEZ_MS))
      }
    }
  }

  function avisarDeQueLlegoTarde() {
    setTarde(true)
    setTimeout(setTarde, SE_LEE_MS, false)
  }

  return {
    partida,
    /** Como la ven todos. De aquí sale lo que se gana: nadie lo lee antes de que cuente. */
    deTodos: hay,
    /** Así está para todos; si no, lo último que toqué aún no ha llegado. */
    llego: partida === hay,
    /** Lo que hay que saber de la conexión, si no va bien. */
    aviso: queDecir(red, { espera: mios.length > 0, tarde }),
    mover: hacer,
  }
}

/** Lo que se le dice a quien juega cuando la red falta o va despacio. `espera` es que tocó algo y no ha llegado. */
export function queDecir(
  red: Red,
  { espera, tarde }: { espera: boolean; tarde: boolean },
): string | undefined {
  if (red === 'falta')
    return espera
      ? 'Sin conexión. Tu jugada saldrá cuando vuelva, si aún llega a tiempo.'
      : 'Sin conexión. Cuando vuelva, sigues donde vayan los demás.'
  if (red === 'tarda' && espera) return 'La conexión va despacio. Tu jugada está en camino.'
  return tarde ? 'Tu jugada llegó tarde y no contó. Seguimos desde aquí.' : undefined
}

const TIC_MS = 250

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
    if (!sigueViva(hay, ahoraServidor())) return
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
