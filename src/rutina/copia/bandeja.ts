import type { DatosLocales, Tarea } from '../../documento/tipos.ts'
import { cambiarDocumento } from '../../documento/usarDocumento.ts'
import { sinConexion } from '../../nube/conexion.ts'
import { apuntarLeido, esDeHacePoco, UNAS_HORAS } from '../../nube/hacePoco.ts'
import { nube } from '../../nube/nube.ts'
import { CATEGORIAS, type IdCategoria } from '../../shell/categorias.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'

/** Una tarea que alguien dejó en la cuenta de la persona, para que la recoja su aplicación. */
export interface TareaRecibida {
  id: string
  nombre: string
  fecha: string
  categoria?: string
}

/** Las que ya se recogieron aquí: si no se llegan a quitar de la bandeja, no vuelven. */
const CLAVE_RECIBIDAS = 'pradelo.bandeja.recibidas'

export async function leerBandeja(uid: string): Promise<TareaRecibida[]> {
  const { bd, doc, getDoc } = await nube()
  const foto = await getDoc(doc(bd, 'usuarios', uid, 'respaldo', 'bandeja'))
  if (foto.metadata.fromCache) throw sinConexion()
  return validas(foto.data()?.tareas)
}

function validas(tareas: unknown): TareaRecibida[] {
  if (!Array.isArray(tareas)) return []
  return tareas.filter(
    tarea =>
      /^[\w-]{1,60}$/.test(tarea?.id) &&
      typeof tarea.nombre === 'string' &&
      tarea.nombre.trim() !== '' &&
      /^\d{4}-\d\d-\d\d$/.test(tarea.fecha),
  )
}

/** El documento con las que aún no tenía; el mismo, si no hay ninguna. */
export function anadirRecibidas(datos: DatosLocales, recibidas: TareaRecibida[]): DatosLocales {
  const yaRecogidas = leerLocalJson<string[]>(CLAVE_RECIBIDAS, [])
  const hay = new Set(datos.tareas.map(({ id }) => id))
  const nuevas = recibidas
    .filter(({ id }) => !yaRecogidas.includes(id) && !hay.has(`llega-${id}`))
    .map(
      ({ id, nombre, fecha, categoria }): Tarea => ({
        id: `llega-${id}`,
        fecha,
        nombre: nombre.trim().slice(0, 120),
        hora: null,
        duracionMin: 15,
        categoria: CATEGORIAS.some(({ id }) => id === categoria) ? (categoria as IdCategoria) : 'familia',
        timbre: 'ninguno',
      }),
    )
  return nuevas.length ? { ...datos, tareas: [...datos.tareas, ...nuevas] } : datos
}

export async function vaciarRecibidas(uid: string, ids: string[]): Promise<void> {
  if (ids.length === 0) return
  const antes = leerLocalJson<string[]>(CLAVE_RECIBIDAS, [])
  guardarLocal(CLAVE_RECIBIDAS, JSON.stringify([...new Set([...antes, ...ids])].slice(-500)))
  const { bd, doc, runTransaction } = await nube()
  const bandeja = doc(bd, 'usuarios', uid, 'respaldo', 'bandeja')
  await runTransaction(bd, async transaccion => {
    const tareas: unknown = (await transaccion.get(bandeja)).data()?.tareas
    const quedan = Array.isArray(tareas) ? tareas.filter(tarea => !ids.includes(tarea?.id)) : []
    transaccion.set(bandeja, { tareas: quedan, guardado: Date.now() })
  })
}

/** Pone en el día lo que haya en la bandeja, y la vacía. */
export async function recogerBandeja(uid: string): Promise<void> {
  const sitio = `usuarios/${uid}/respaldo/bandeja`
  if (esDeHacePoco(sitio, UNAS_HORAS)) return
  const recibidas = await leerBandeja(uid)
  apuntarLeido(sitio)
  if (recibidas.length === 0) return
  cambiarDocumento(datos => anadirRecibidas(datos, recibidas))
  await vaciarRecibidas(
    uid,
    recibidas.map(({ id }) => id),
  )
}
