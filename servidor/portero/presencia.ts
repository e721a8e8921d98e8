import { recortar } from '../../src/shell/textos.ts'
import type { Datos } from '../tipos.ts'
import { siSale } from './aSuTiempo.ts'
import type { BaseDelPortero } from './base.ts'
import type { Gente } from './gente.ts'
import { LIMITES } from './limites.ts'

type Entradas = Record<string, { n: string; t: number; l: boolean }>

/** Cada cuánto se dice que siguen ahí los que siguen: una entrada vale seis minutos. */
const REFRESCO_MS = 4 * 60_000
/** Las que no puso el portero son de quien no habla con él; de las viejas ya no vive nadie. */
const VIEJA_MS = 60 * 60_000

/**
 * Quién tiene abierta la sala de cada comunidad, para quien lo mira desde fuera. Es un solo documento para todos: lo escribe el
 * portero, de tarde en tarde, y no cada teléfono.
 */
export function llevarPresencia(base: Pick<BaseDelPortero, 'cambiar'>, gente: Gente) {
  const puestas = new Map<string, { quienes: string; uids: string[]; llamada: boolean; cuando: number }>()

  function quienesHay() {
    const porComunidad = new Map<string, Entradas>([...puestas.keys()].map(id => [id, {}]))
    for (const { comunidad: id, gente: personas } of gente.todas()) {
      const entradas = porComunidad.get(id) ?? {}
      porComunidad.set(id, entradas)
      for (const [uid, { nombre, entro, ausente }] of personas) {
        if (ausente === true) continue
        entradas[uid] = { n: recortar(String(nombre ?? ''), 40), t: Date.now(), l: entro !== undefined }
      }
    }
    return porComunidad
  }

  async function apuntarLaDe(comunidad: string, entradas: Entradas) {
    const uids = Object.keys(entradas).sort()
    const quienes = uids.map(uid => uid + entradas[uid].l).join()
    const antes = puestas.get(comunidad)
    const pasado = Date.now() - (antes?.cuando ?? 0)
    const igual = quienes === (antes?.quienes ?? '')
    const llamada = uids.some(uid => entradas[uid].l)
    // Que se acabó se dice en seguida: nadie viene a una reunión que ya no está.
    const acabo = antes?.llamada === true && !llamada
    // Cuanta más gente hay, más pesa, y menos importa uno más.
    const espera = acabo ? 0 : LIMITES.rondaMs + 100 * uids.length
    if (igual ? pasado < REFRESCO_MS || !quienes : pasado < espera) return
    await base.cambiar({
      [`comunidad/${comunidad}/presencia/sala`](apuntada = {}) {
        const ajenas = Object.entries(apuntada).filter(
          ([uid, entrada]) => !antes?.uids.includes(uid) && Date.now() - Number(Object(entrada).t) < VIEJA_MS,
        )
        return { ...Object.fromEntries(ajenas), ...entradas } as Datos
      },
    })
    puestas.set(comunidad, { quienes, uids, llamada, cuando: Date.now() })
  }

  /** Si no se puede, la sala sigue, aunque desde fuera no se vea quién hay. */
  return () =>
    Promise.all(
      [...quienesHay()].map(([comunidad, entradas]) =>
        siSale('apuntar quién hay en la sala', () => apuntarLaDe(comunidad, entradas)),
      ),
    )
}
