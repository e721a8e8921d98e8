import type { EntradaOrden } from '../../src/devocional/orden.ts'
import { conOtroLector, enMarcha } from '../../src/salas/lectura/turno.ts'
import { leerFicha } from '../../src/salas/leerFicha.ts'
import { siguenEnMarcha } from '../../src/salas/subgrupos/marcha.ts'
import { COMUNIDADES } from '../../src/shell/comunidades.ts'
import type { Base, Datos } from '../tipos.ts'
import { esDeFuera } from './admision.ts'

/** Antes que él llega el teléfono de quien dirige, si está. */
const ESPERA_MS = 12_000

/**
 * La lectura por turnos sigue aunque se apague el teléfono de quien la llevaba: a quien le toca leer y no está se le espera un
 * poco, y el turno pasa al siguiente.
 */
export function llevarLecturas(
  base: Pick<Base, 'leer' | 'escribir'>,
  sinVoz: (uid: string, canal: string) => boolean,
) {
  const faltan = new Map<string, { turno: number; desde: number }>()
  const conLectura = COMUNIDADES.filter(({ conLectura }) => conLectura)

  function pasarSiFalta(canal: string, id: string) {
    const datos = base.leer(`salas/${canal}`)
    const { abierta, lectura, subgrupos } = leerFicha(canal, datos)
    const puede = ({ uid = '' }: Pick<EntradaOrden, 'uid'>) => {
      const ficha = uid && base.leer(`salas/${canal}/dentro/${uid}`)
      return (
        Boolean(ficha) &&
        !['ausente', 'escucha', 'silenciado'].some(pega => (ficha as Datos)[pega] === true) &&
        !sinVoz(uid, canal) &&
        !esDeFuera(base, uid, canal)
      )
    }
    if (!abierta || !enMarcha(lectura) || puede({ uid: lectura.lectorUid })) return faltan.delete(canal)
    // Quien lee puede estar en uno de los grupos en que se partió la sala.
    if (siguenEnMarcha(subgrupos, Date.now())) return faltan.delete(canal)

    const falta = faltan.get(canal)
    if (falta?.turno !== lectura.desde) return faltan.set(canal, { turno: lectura.desde, desde: Date.now() })
    if (Date.now() - falta.desde < ESPERA_MS) return
    const lista = base.leer(`comunidad/${id}/lectura/orden`)?.lista
    const otro = conOtroLector(lectura, Array.isArray(lista) ? (lista as EntradaOrden[]) : [], puede)
    if (otro) base.escribir({ [`salas/${canal}`]: { ...datos, lectura: { ...otro, desde: Date.now() } } })
  }

  return function ronda() {
    for (const { canal, id } of conLectura) {
      try {
        pasarSiFalta(canal, id)
      } catch (error) {
        // Con el disco lleno sigue la voz, aunque el turno no pase.
        console.error('No se pudo pasar el turno:', error)
      }
    }
  }
}
