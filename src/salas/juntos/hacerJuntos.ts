import { create } from 'zustand'
import type { Coleccion, Leido } from '../../nube/coleccion.ts'
import { ahoraServidor } from '../../nube/reloj.ts'

export interface Juntos<R> {
  /** El documento, como lo ven todos; null si no hay, o mientras no se sabe. */
  hay: Leido<R> | null
  /** La hora del servidor, al día mientras corre el reloj. */
  ahora: number
}

interface Avisos<R> {
  /** Cuándo se acaba el tiempo, según el servidor, si ahora corre alguno. */
  hasta?: (hay: R) => number | undefined
  /** Llega otro, o el mismo cambiado; no se avisa de lo que ya se sabía. */
  alLlegar?: (hay: R | null, antes: R | null) => void
  /** Corre el reloj: se miró `antes` y se mira `ahora`. */
  alCorrer?: (hay: R, antes: number, ahora: number) => void
}

const TIC_MS = 500

/**
 * Algo que hace a la vez toda una sala: un documento de la base, que cada teléfono sigue y que mueven entre todos.
 *
 *     const TALLER = hacerJuntos(coleccion(TALLER_SALA, 'tallerSala', { alDia: true }), { hasta })
 *     TALLER.seguir(canal)
 *     TALLER.usar(({ hay }) => hay?.actividad)
 *     await TALLER.mover(taller => taller && { ...taller, actividad: 2 })
 */
export function hacerJuntos<R extends object>(sitios: Coleccion<R>, avisos: Avisos<R> = {}) {
  const usar = create<Juntos<R>>(() => ({ hay: null, ahora: 0 }))
  /** El documento que se sigue; vacío, ninguno. */
  let cual = ''
  let dejar = () => {}
  let tic: ReturnType<typeof setInterval> | undefined

  /** Deja el que se seguía. Vacío, no se sigue ninguno. */
  function seguir(id: string) {
    if (id === cual) return
    dejar()
    cual = id
    llega(null, true)
    dejar = id ? sitios.seguir(id, hay => llega(hay)) : () => {}
  }

  function llega(hay: Leido<R> | null, esOtro = false) {
    const { hay: antes } = usar.getState()
    // Al volver la red llega otra vez lo mismo: el reloj sigue con su cuenta.
    if (JSON.stringify(hay) === JSON.stringify(antes)) return
    usar.setState({ hay, ahora: ahoraServidor() })
    clearInterval(tic)
    if (hay && avisos.hasta?.(hay)) tic = setInterval(correr, TIC_MS, hay)
    if (!esOtro) avisos.alLlegar?.(hay, antes)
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
  function mover(cambio: (hay: Leido<R> | null) => R | null | undefined): Promise<R | null | undefined> {
    const suyo = cual
    const orden = anterior.then(() => sitios.cambiar(suyo, cambio))
    anterior = orden.catch(() => {})
    return orden
  }

  return { usar, seguir, mover }
}
