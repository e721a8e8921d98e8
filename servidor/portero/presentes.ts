import type { Base } from '../tipos.ts'
import { LIMITES } from './limites.ts'

/**
 * Cada teléfono se apunta solo en la lista de la sala, y quien cierra la página o se queda sin batería no se quita de
 * ella. Si pasa un rato sin voz, consta como ausente hasta que vuelve, y nadie cuenta con él.
 */
export function llevarPresentes(base: Pick<Base, 'leer' | 'escribir'>) {
  /** Desde cuándo falta la voz de cada uno, por su sitio en la lista. */
  const sinVozDesde = new Map<string, number>()
  const sitioDe = (uid: string, canal: string) => `salas/${canal}/dentro/${uid}`

  function constar(sitio: string, ausente: boolean) {
    const ficha = base.leer(sitio)
    if (!ficha || (ficha.ausente === true) === ausente) return
    try {
      base.escribir({ [sitio]: { ...ficha, ausente } })
    } catch (error) {
      // Con el disco lleno la sala sigue, aunque cuente a uno de más.
      console.error('No se pudo apuntar quién falta en la sala:', error)
    }
  }

  return {
    llego(uid: string, canal: string) {
      sinVozDesde.delete(sitioDe(uid, canal))
      constar(sitioDe(uid, canal), false)
    },
    quedoSinVoz(uid: string, canal: string) {
      sinVozDesde.set(sitioDe(uid, canal), Date.now())
    },
    /** Se le fue la voz, y no ha vuelto. */
    sinVoz: (uid: string, canal: string) => sinVozDesde.has(sitioDe(uid, canal)),
    ronda() {
      for (const [sitio, desde] of sinVozDesde) {
        if (Date.now() - desde < LIMITES.ausenteTrasMs) continue
        sinVozDesde.delete(sitio)
        constar(sitio, true)
      }
    },
  }
}
