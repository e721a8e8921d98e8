import type { Datos } from '../tipos.ts'
import { siSale } from './aSuTiempo.ts'
import type { BaseDelPortero } from './base.ts'

export type Campana = ReturnType<typeof abrirCampana>

/**
 * Les dice a las páginas que tienen abiertas que hay algo nuevo en su buzón. Cada toque hace leerlo entero: a cada persona se le
 * da uno por ronda como mucho, y el que no cabe espera a la siguiente.
 */
export function abrirCampana(base: Pick<BaseDelPortero, 'cambiar'>) {
  let tocadas = new Set<string>()
  let esperan = new Set<string>()

  /** Sin `canal` no es una llamada, y la que les estén haciendo sigue. */
  async function tocar(aQuienes: string[]) {
    const ya = aQuienes.filter(uid => !tocadas.has(uid))
    for (const uid of aQuienes) (tocadas.has(uid) ? esperan : tocadas).add(uid)
    if (ya.length === 0) return
    const conCampana = (llamada?: Datos) => ({ ...llamada, campana: Date.now() })
    try {
      await base.cambiar(Object.fromEntries(ya.map(uid => [`llamadas/${uid}`, conCampana])))
    } catch (fallo) {
      for (const uid of ya) esperan.add(uid)
      throw fallo
    }
  }

  return {
    tocar,
    ronda() {
      const quedan = [...esperan]
      esperan = new Set()
      tocadas = new Set()
      return siSale('tocar la campana', () => tocar(quedan))
    },
  }
}
