/*
 * Runs upload, listing, download and deletion against a portero served for the test, with the
 * session, the phone's file and the browser's cache faked in memory. `sesion.token` decides who is
 * calling, so one test can upload as the one who leads and listen as a member. The tests share
 * server and cache and depend on their order: the second one downloads the recording that the
 * first leaves uploaded.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { servirPortero } from '../../servidor/portero/porteroDePrueba.ts'
import { configuracion } from '../shell/configuracion.ts'
import { audioDe, borrarDeLaNube, listarEnLaNube, subirGrabacion } from './enLaNube.ts'
import type { Grabacion } from './grabacion.ts'
import { guardadas } from './guardadas.ts'
import { TROZO } from './porPartes.ts'

/**
 * Hoisted because `vi.mock` factories are lifted above the imports, where an ordinary constant
 * might not be set yet.
 */
const sesion = vi.hoisted(() => ({ token: 'dirige' }))
vi.mock('../nube/sesion.ts', () => ({
  tokenDeSesion: async () => sesion.token,
  CAJA_DE_GRABACIONES: 'pradelo-grabaciones',
}))
/** Lo que hay en el archivo del teléfono. */
const sonido = new Uint8Array(TROZO + 5).map((_, i) => i % 253)
vi.mock('../shell/compartir/archivos.ts', () => ({
  Filesystem: {
    // `subarray` stops at the end of the data, so the second piece, asked from TROZO on, brings
    // just the last 5 octets.
    async readFile({ path, offset, length }: { path: string; offset: number; length: number }) {
      expect(path).toBe('file:///g/una.aac')
      return { data: Buffer.from(sonido.subarray(offset, offset + length)).toString('base64') }
    },
  },
}))

const portero = await servirPortero({
  'moderadores/dirige': { permisos: { sala: true } },
  'comunidad/voz/miembros/ana': {},
})
afterAll(() => portero.cerrar())
configuracion.anfitrion = portero.direccion

/** El sitio que el navegador da para guardar respuestas. */
const cajas = new Map<string, Map<string, Response>>()
vi.stubGlobal('caches', {
  async open(nombre: string) {
    const caja = cajas.get(nombre) ?? new Map<string, Response>()
    cajas.set(nombre, caja)
    const clave = (de: string | { url: string }) => (typeof de === 'string' ? de : de.url)
    return {
      // A response body can be read only once; the clone leaves the kept one readable for the next
      // match.
      match: async (de: string) => caja.get(clave(de))?.clone(),
      put: async (de: string, respuesta: Response) => void caja.set(clave(de), respuesta),
      delete: async (de: string) => caja.delete(clave(de)),
      keys: async () => [...caja.keys()].map(url => ({ url })),
    }
  },
})

beforeEach(() => {
  sesion.token = 'dirige'
})
const pedidos = vi.spyOn(globalThis, 'fetch')
const una = (mas: Partial<Grabacion> = {}): Grabacion => ({
  ruta: '/g/una.aac',
  nombre: 'devocional-madrugada_2026-03-09_05-04.aac',
  fecha: 0,
  bytes: sonido.length,
  segundos: 1500,
  ...mas,
})
/**
 * Reads the whole sound before revoking the address, which belongs to whoever asked `audioDe` for
 * it.
 */
const oir = async (direccion: string) => {
  const blob = await (await fetch(direccion)).blob()
  URL.revokeObjectURL(direccion)
  return Buffer.from(await blob.arrayBuffer()).equals(sonido)
}

test('la que sube quien dirige la oye entera su comunidad, y otra vez sin conexión', async () => {
  const avances: number[] = []
  await subirGrabacion(una(), avance => avances.push(avance))
  // TROZO + 5 octets make two parts, so progress is 1/2 and then 2/2.
  expect(avances).toEqual([0.5, 1])

  sesion.token = 'ana'
  const [grabacion] = await listarEnLaNube('voz')
  expect(grabacion).toMatchObject({ fecha: '2026-03-09', segundos: 1500, bytes: sonido.length })
  expect(await oir(await audioDe(grabacion, avance => avances.push(avance)))).toBe(true)
  expect(avances.at(-1)).toBe(1)
  expect(await guardadas()).toEqual([grabacion])

  pedidos.mockClear()
  expect(await oir(await audioDe(grabacion))).toBe(true)
  // That one call is `oir` fetching the blob address; `audioDe` took the sound from the cache.
  expect(pedidos).toHaveBeenCalledOnce()

  // De cada comunidad se queda la última que se oyó; la que se quitó para todos, no.
  sesion.token = 'dirige'
  await subirGrabacion(una({ nombre: 'devocional-madrugada_2026-03-10_05-00.aac' }))
  const [otra] = await listarEnLaNube('voz')
  await audioDe(otra)
  // Storing the second recording removed the first, since both belong to the same community.
  expect((await guardadas()).map(({ fecha }) => fecha)).toEqual(['2026-03-10'])
  await borrarDeLaNube(otra.id)
  expect(await guardadas()).toEqual([])
})

test('lo que falla tres veces no se da por hecho', async () => {
  const [grabacion] = await listarEnLaNube('voz')
  // Only opening the upload succeeds; anything else gets a 503, so the failure falls on the parts.
  pedidos.mockImplementation(async direccion => {
    if (/empezar/.test(`${direccion}`)) return Response.json({ id: 'voz_x' })
    return new Response(null, { status: 503 })
  })
  const terminar = () => pedidos.mock.calls.filter(([direccion]) => /terminar/.test(`${direccion}`))
  await expect(subirGrabacion(una())).rejects.toThrow('no-subio')
  expect(terminar()).toEqual([])
  await expect(audioDe(grabacion)).rejects.toThrow('no-bajo')
  expect(await guardadas()).toEqual([])
  // Cleared so that the last check proves the size is refused before any request goes out.
  pedidos.mockClear()
  await expect(subirGrabacion(una({ bytes: 10 * TROZO + 1 }))).rejects.toThrow('muy-grande')
  expect(pedidos).not.toHaveBeenCalled()
})
