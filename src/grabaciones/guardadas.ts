import { CAJA_DE_GRABACIONES } from '../nube/sesion.ts'
import { pregunta } from '../shell/cargar/pregunta.ts'
import type { GrabacionEnLaNube } from './porPartes.ts'

/**
 * La última que se oyó de cada comunidad, para oírla otra vez sin conexión. Es de quien está en su cuenta, y se va con
 * ella (`nube/sesion.ts`). Sin sitio donde guardarla, se baja cada vez.
 */

/** Nadie la pide nunca: es sólo con lo que se encuentra en la caja. */
const direccionDe = (id: string) => `https://grabaciones.pradelo.invalid/grabacion/${id}`

const abrirCaja = () => caches.open(CAJA_DE_GRABACIONES)

/** Cuáles están en este teléfono. */
export const guardadas = pregunta(
  async (): Promise<GrabacionEnLaNube[]> => {
    try {
      const caja = await abrirCaja()
      const respuestas = await Promise.all((await caja.keys()).map(clave => caja.match(clave)))
      return respuestas.flatMap(
        respuesta => JSON.parse(decodeURIComponent(respuesta?.headers.get('X-Grabacion') ?? '[]')) ?? [],
      )
    } catch {
      return []
    }
  },
  { dura: Number.POSITIVE_INFINITY },
)

export async function sacar(grabacion: GrabacionEnLaNube): Promise<Blob | undefined> {
  try {
    const guardada = await (await abrirCaja()).match(direccionDe(grabacion.id))
    if (Number(guardada?.headers.get('X-Cuando')) === grabacion.cuando) return await guardada?.blob()
  } catch {}
}

/**
 * Prepara el sitio antes de bajarla. Si entretanto se sale de la cuenta, la caja que se abrió ya no es la que queda, y lo
 * que llegue tarde no lo encuentra nadie.
 */
export async function paraGuardar(grabacion: GrabacionEnLaNube) {
  const caja = await abrirCaja().catch(() => undefined)
  return async (sonido: Blob) => {
    try {
      for (const clave of (await caja?.keys()) ?? [])
        if (clave.url.includes(`/grabacion/${grabacion.com}_`)) await caja?.delete(clave)
      const cabeceras = {
        'Content-Type': sonido.type,
        'X-Cuando': `${grabacion.cuando}`,
        'X-Grabacion': encodeURIComponent(JSON.stringify(grabacion)),
      }
      await caja?.put(direccionDe(grabacion.id), new Response(sonido, { headers: cabeceras }))
    } catch {}
    guardadas.olvidar()
  }
}

export async function tirar(id: string) {
  try {
    await (await abrirCaja()).delete(direccionDe(id))
  } catch {}
  guardadas.olvidar()
}
