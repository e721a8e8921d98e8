import type { EntradaOrden } from '../../src/devocional/orden.ts'
import { conOtroLector, enMarcha } from '../../src/salas/lectura/turno.ts'
import { leerFicha } from '../../src/salas/leerFicha.ts'
import { siguenEnMarcha } from '../../src/salas/subgrupos/marcha.ts'
import { COMUNIDADES } from '../../src/shell/comunidades.ts'
import { cierreDe, esDeFuera } from './admision.ts'
import { siSale } from './aSuTiempo.ts'
import type { BaseDelPortero } from './base.ts'

/** Antes que él llega el teléfono de quien dirige, si está. */
const ESPERA_MS = 12_000

/**
 * La lectura por turnos sigue aunque se apague el teléfono de quien la llevaba: a quien le toca leer y no está se le espera un
 * poco, y el turno pasa al siguiente.
 */
export function llevarLecturas(
  base: Pick<BaseDelPortero, 'leer' | 'cambiar'>,
  sinVoz: (uid: string, canal: string) => boolean,
) {
  const faltan = new Map<string, { turno: number; desde: number }>()
  const conLectura = COMUNIDADES.filter(({ conLectura }) => conLectura)

  async function puedeLeer(uid: string, canal: string): Promise<boolean> {
    if (!uid) return false
    const [ficha, deFuera, cierre] = await Promise.all([
      base.leer(`salas/${canal}/dentro/${uid}`),
      esDeFuera(base, uid, canal),
      cierreDe(base, uid, canal),
    ])
    const tienePega = ['ausente', 'escucha', 'silenciado'].some(pega => ficha?.[pega] === true)
    return ficha !== undefined && !tienePega && !cierre.silenciado && !deFuera && !sinVoz(uid, canal)
  }

  async function pasarSiFalta(canal: string, id: string) {
    const { abierta, lectura, subgrupos } = leerFicha(canal, await base.leer(`salas/${canal}`))
    if (!abierta || !enMarcha(lectura) || (await puedeLeer(lectura.lectorUid, canal)))
      return faltan.delete(canal)
    // Quien lee puede estar en uno de los grupos en que se partió la sala.
    if (siguenEnMarcha(subgrupos, Date.now())) return faltan.delete(canal)

    const falta = faltan.get(canal)
    if (falta?.turno !== lectura.desde) return faltan.set(canal, { turno: lectura.desde, desde: Date.now() })
    if (Date.now() - falta.desde < ESPERA_MS) return
    const lista = (await base.leer(`comunidad/${id}/lectura/orden`))?.lista
    const entradas = Array.isArray(lista) ? (lista as EntradaOrden[]) : []
    const uids = entradas.map(({ uid = '' }) => uid)
    const pueden = await Promise.all(uids.map(uid => puedeLeer(uid, canal)))
    const otro = conOtroLector(lectura, entradas, ({ uid = '' }) => pueden[uids.indexOf(uid)])
    if (!otro) return
    await base.cambiar({
      [`salas/${canal}`](sala) {
        const { abierta, lectura: ahora } = leerFicha(canal, sala)
        // Quien dirige la movió entretanto, o la terminó.
        if (!abierta || !enMarcha(ahora) || ahora.desde !== lectura.desde) return sala
        return { ...sala, lectura: { ...otro, desde: Date.now() } }
      },
    })
  }

  /** Si no se puede, sigue la voz, aunque el turno no pase. */
  return () =>
    Promise.all(conLectura.map(({ canal, id }) => siSale('pasar el turno', () => pasarSiFalta(canal, id))))
}
