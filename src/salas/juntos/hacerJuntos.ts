import { create } from 'zustand'
import { coleccion, type Leido, type SinSobrar } from '../../nube/coleccion.ts'
import { ahoraServidor, aprenderLaHora } from '../../nube/reloj.ts'
import { leerFallo } from '../../shell/errores.ts'
import type { Forma } from '../../shell/forma.ts'

export interface Juntos<R> {
  /** El documento, como lo ven todos; null si no hay, o si aún no se sabe. */
  hay: Leido<R> | null
  /** Con «fallo» no se pudo seguir: la base lo niega, o no hay red para empezar. */
  fase: 'cargando' | 'lista' | 'fallo'
  /** La hora del servidor, al día mientras corre el reloj. */
  ahora: number
  red: Red
}

/** Si lo que se hace aquí les llega a los demás, y lo suyo aquí: va, una orden tarda en contestarse, o falta la red. */
export type Red = 'va' | 'tarda' | 'falta'

interface Avisos<R> {
  /** Cuándo se acaba el tiempo, según el servidor, si ahora corre alguno. */
  hasta?: (hay: R) => number | undefined
  /** Llega otro, o el mismo cambiado. `antes` falta en el primero: quizá ya estaba así cuando se empezó a mirar. */
  alLlegar?: (hay: R | null, antes: R | null | undefined) => void
  /** Corre el reloj: se miró `antes` y se mira `ahora`. */
  alCorrer?: (hay: R, antes: number, ahora: number) => void
}

const TIC_MS = 500
/** Un corte más corto que esto no se cuenta. */
const SE_NOTA_MS = 2500
const NADA = { hay: null, fase: 'cargando', ahora: 0, red: 'va' } as const

/**
 * Algo que hace a la vez toda una sala: un documento de la base, que cada teléfono sigue y que mueven entre todos.
 *
 *     const TALLER = hacerJuntos(TALLER_SALA, 'tallerSala', { hasta: ({ reloj }) => reloj?.hasta })
 *     TALLER.seguir(canal)
 *     TALLER.usar(({ hay }) => hay?.actividad)
 *     await TALLER.mover(taller => taller && { ...taller, actividad: 2 })
 */
export function hacerJuntos<R extends object>(forma: Forma<R>, ruta: string, avisos: Avisos<R> = {}) {
  // Lo que este teléfono recuerda puede ser una partida que ya terminó.
  const sitios = coleccion(forma, ruta, { alDia: true })
  const usar = create<Juntos<R>>(() => NADA)
  /** El documento que se sigue; vacío, ninguno. */
  let cual = ''
  let dejar = () => {}
  let tic: ReturnType<typeof setInterval> | undefined
  /** Lo que se sabe de la red: si lo que se ve es lo último, si la última orden llegó y cuántas esperan respuesta. */
  let esLoUltimo = true
  let llego = true
  let esperan = 0
  let duda: ReturnType<typeof setTimeout> | undefined

  const comoVaLaRed = (): Red => (!esLoUltimo || !llego ? 'falta' : esperan > 0 ? 'tarda' : 'va')

  /** Que falta se dice cuando lleva un momento faltando; que volvió, ya. */
  function mirarLaRed(contestaron: boolean) {
    const decir = () => {
      duda = undefined
      usar.setState({ red: comoVaLaRed() })
    }
    const va = comoVaLaRed() === 'va'
    if (va || contestaron) {
      clearTimeout(duda)
      duda = undefined
    }
    if (!va) duda ??= setTimeout(decir, SE_NOTA_MS)
    else if (usar.getState().red !== 'va') decir()
  }

  /** Deja el que se seguía. Vacío, no se sigue ninguno. El que falló se puede pedir otra vez. */
  function seguir(id: string) {
    if (id === cual && usar.getState().fase !== 'fallo') return
    dejar()
    clearInterval(tic)
    cual = id
    esLoUltimo = llego = true
    mirarLaRed(true)
    usar.setState(NADA)
    if (!id) {
      dejar = () => {}
      return
    }
    void aprenderLaHora()
    const fallar = () => usar.setState({ ...NADA, fase: 'fallo' })
    dejar = sitios.seguir(id, llega, fallar, loEs => {
      if (loEs) llego = true
      esLoUltimo = loEs
      mirarLaRed(loEs)
    })
  }

  function llega(hay: Leido<R> | null) {
    const { hay: antes, fase } = usar.getState()
    // Al volver la red llega otra vez lo mismo: el reloj sigue con su cuenta.
    if (fase === 'lista' && JSON.stringify(hay) === JSON.stringify(antes)) return
    usar.setState({ hay, fase: 'lista', ahora: ahoraServidor() })
    clearInterval(tic)
    if (hay && avisos.hasta?.(hay)) tic = setInterval(correr, TIC_MS, hay)
    avisos.alLlegar?.(hay, fase === 'lista' ? antes : undefined)
  }

  function correr(hay: Leido<R>) {
    const { ahora: antes } = usar.getState()
    const ahora = ahoraServidor()
    usar.setState({ ahora })
    avisos.alCorrer?.(hay, antes, ahora)
    if (ahora > (avisos.hasta?.(hay) ?? 0)) clearInterval(tic)
  }

  /** Cada orden sale cuando la anterior ya se cumplió: quien da dos seguidas espera las dos. */
  let anterior: Promise<unknown> = Promise.resolve()

  /**
   * Lo cambia para todos, según cómo esté al llegar: `cambio` mira si aún viene al caso, y si no, no devuelve nada. Con null
   * se acaba.
   */
  function mover<N extends R | null | undefined>(
    cambio: (hay: Leido<R> | null) => SinSobrar<N, R>,
  ): Promise<N> {
    const suyo = cual
    const orden = anterior.then(async () => {
      if (!suyo) throw new Error('no-se-sigue-nada')
      await aprenderLaHora()
      return sitios.cambiar<N>(suyo, cambio)
    })
    esperan++
    mirarLaRed(false)
    const contestada = (fallo?: unknown) => {
      esperan--
      llego = leerFallo(fallo).mensaje !== 'sin-conexion'
      mirarLaRed(llego)
    }
    orden.then(() => contestada(), contestada)
    // Si el servidor calla, las que esperaban fallan con ésta, y no una tras otra.
    const esta = orden.catch(fallo => {
      if (leerFallo(fallo).mensaje === 'sin-conexion' && anterior !== esta) throw fallo
    })
    anterior = esta
    return orden
  }

  return { usar, seguir, mover }
}
