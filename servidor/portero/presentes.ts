import { crearOrden, siSale } from './aSuTiempo.ts'
import type { BaseDelPortero } from './base.ts'
import { LIMITES } from './limites.ts'

/**
 * Cada teléfono se apunta solo en la lista de la sala, y quien cierra la página o se queda sin batería no se quita de
 * ella. Si pasa un rato sin voz, consta como ausente hasta que vuelve, y nadie cuenta con él.
 */
export function llevarPresentes(base: Pick<BaseDelPortero, 'cambiar'>) {
  /** Desde cuándo falta la voz de cada uno, por su sitio en la lista. */
  const sinVozDesde = new Map<string, number>()
  /** Quien llega justo cuando se le daba por ausente se queda como presente. */
  const enOrden = crearOrden()
  const sitioDe = (uid: string, canal: string) => `salas/${canal}/dentro/${uid}`

  /** Si no se puede, la sala sigue, aunque cuente a uno de más. */
  const constar = (sitio: string, ausente: boolean) =>
    siSale('apuntar quién falta en la sala', () =>
      enOrden(sitio, () =>
        base.cambiar({
          [sitio]: ficha => (!ficha || (ficha.ausente === true) === ausente ? ficha : { ...ficha, ausente }),
        }),
      ),
    )

  return {
    llego(uid: string, canal: string) {
      sinVozDesde.delete(sitioDe(uid, canal))
      void constar(sitioDe(uid, canal), false)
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
        void constar(sitio, true)
      }
    },
  }
}
