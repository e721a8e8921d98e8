/*
 * Moves recordings between the phone and the portero in pieces of TROZO octets, one after another.
 * An upload is opened, filled part by part and then closed; a download looks first for the copy
 * kept on the phone, and otherwise joins the parts and keeps the result. Small requests go through
 * `pedirAlPortero`, while the sound itself goes through `llevar`, with each part retried by
 * `hastaQueSalga`.
 */
import { dondeEstaElPortero, pedirAlPortero } from '../nube/portero.ts'
import { tokenDeSesion } from '../nube/sesion.ts'
import type { IdComunidad } from '../shell/comunidades.ts'
import { leerGrabacion } from './archivo.ts'
import { type Grabacion, reunionDe } from './grabacion.ts'
import { paraGuardar, sacar, tirar } from './guardadas.ts'
import { type GrabacionEnLaNube, PARTES_MAX, partesDe, TROZO } from './porPartes.ts'

declare global {
  interface AlPortero {
    '/grabacion/empezar': { pide: Omit<GrabacionEnLaNube, 'id' | 'cuando'>; da: { id: string } }
    '/grabacion/terminar': { pide: { id: string } }
    '/grabacion/lista': { pide: { com: IdComunidad }; da: { lista: GrabacionEnLaNube[] } }
    '/grabacion/borrar': { pide: { id: string } }
  }
}

/** Las grabaciones que guarda el portero para los de cada comunidad. */

/** Cada parte que falla se repite. */
const VECES = 3
/**
 * Counts for each attempt separately, and covers reading the response body as well as getting the
 * answer.
 */
const PLAZO_MS = 5 * 60_000

/**
 * True only if the file name carries the channel of a known community.
 */
export const seSube = (grabacion: Grabacion) => reunionDe(grabacion).comunidad !== undefined

/** Falla con «muy-grande», sin mandar nada, si no cabe, y con «no-subio» si no llega. `alAvanzar` recibe de 0 a 1. */
export async function subirGrabacion(grabacion: Grabacion, alAvanzar: (parte: number) => void = () => {}) {
  const { comunidad, fecha } = reunionDe(grabacion)
  const { bytes, segundos = null } = grabacion
  const partes = partesDe(bytes)
  if (partes > PARTES_MAX) throw new Error('muy-grande')

  if (!comunidad) throw new Error('no-subio')

  const ficha = { com: comunidad.id, fecha, partes, bytes, segundos, titulo: '' }
  const { id } = await pedirAlPortero('/grabacion/empezar', ficha)
  for (let n = 0; n < partes; n++) {
    // Read outside the retries, so a repeated attempt sends the same octets without going back to
    // the file, and only one piece is held at a time.
    const octetos = await leerGrabacion(grabacion, { offset: n * TROZO, length: TROZO })
    await hastaQueSalga('no-subio', () =>
      llevar(`parte?id=${encodeURIComponent(id)}&n=${n}`, token => ({
        headers: { 'Content-Type': 'application/octet-stream', Authorization: `Bearer ${token}` },
        body: octetos,
      })),
    )
    alAvanzar((n + 1) / partes)
  }
  // Reached only when each part has gone through; one that fails three times throws before this.
  await pedirAlPortero('/grabacion/terminar', { id })
}

export async function listarEnLaNube(com: IdComunidad): Promise<GrabacionEnLaNube[]> {
  return (await pedirAlPortero('/grabacion/lista', { com })).lista
}

/** Una dirección en la que suena, y que ha de soltar quien la pide. Falla con «no-bajo». `alAvanzar` recibe de 0 a 1. */
export async function audioDe(grabacion: GrabacionEnLaNube, alAvanzar: (parte: number) => void = () => {}) {
  const guardada = await sacar(grabacion)
  if (guardada) return URL.createObjectURL(guardada)

  const { id, partes, bytes } = grabacion
  // Opened before the first part is asked for, not when the sound is complete.
  const guardar = await paraGuardar(grabacion)
  const bajadas: Blob[] = []
  for (let n = 0; n < partes; n++) {
    // `van` starts from 0 on each attempt, so a retry takes progress back to the start of its
    // part. With TROZO + 5 octets, the end of part 1 gives (TROZO + 5) / bytes = 1.
    const bajar = () => bajarParte(id, n, van => alAvanzar((n * TROZO + van) / bytes))
    bajadas.push(await hastaQueSalga('no-bajo', bajar))
  }
  const sonido = new Blob(bajadas, { type: 'audio/aac' })
  // A failure to keep it is swallowed inside `guardar`, so the sound can still be played.
  await guardar(sonido)
  return URL.createObjectURL(sonido)
}

async function bajarParte(id: string, n: number, alLlegar: (octetos: number) => void): Promise<Blob> {
  const { body } = await llevar('bajar', token => ({ body: JSON.stringify({ token, id, n }) }))
  let van = 0
  const contar = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
    transform(octetos, salida) {
      van += octetos.length
      alLlegar(van)
      salida.enqueue(octetos)
    },
  })
  // Reading to the end happens here, so a connection cut halfway rejects within the retry and the
  // part is asked for again in full.
  return new Response(body?.pipeThrough(contar)).blob()
}

export async function borrarDeLaNube(id: string) {
  // The portero goes first: if it refuses, this throws and the phone's copy stays.
  await pedirAlPortero('/grabacion/borrar', { id })
  await tirar(id)
}

/** Lleva o trae el sonido, que no cabe en un JSON. */
async function llevar(ruta: string, peticion: (token: string) => RequestInit): Promise<Response> {
  const respuesta = await fetch(`${dondeEstaElPortero()}/grabacion/${ruta}`, {
    method: 'POST',
    signal: AbortSignal.timeout(PLAZO_MS),
    ...peticion(await tokenDeSesion()),
  })
  // `fetch` does not reject on an error status; throwing is what makes `hastaQueSalga` try again.
  if (!respuesta.ok) throw new Error(`portero-${respuesta.status}`)
  return respuesta
}

async function hastaQueSalga<T>(fallo: string, hacer: () => Promise<T>): Promise<T> {
  for (let vez = 0; vez < VECES; vez++) {
    try {
      // Without this `await`, a rejection would leave the function directly instead of reaching
      // the `catch`.
      return await hacer()
    } catch {}
  }
  throw new Error(fallo)
}
