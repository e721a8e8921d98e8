import { Filesystem } from '../shell/compartir/archivos.ts'
import type { Grabacion } from './grabacion.ts'

/** Lo que hay en el archivo de una grabación: entero, o los octetos que se piden. Según el teléfono, llega escrito o no. */
export async function leerGrabacion(
  { ruta }: Pick<Grabacion, 'ruta'>,
  parte?: { offset: number; length: number },
): Promise<Uint8Array<ArrayBuffer>> {
  const { data } = await Filesystem.readFile({ path: `file://${ruta}`, ...parte })
  if (typeof data !== 'string') return new Uint8Array(await data.arrayBuffer())
  return Uint8Array.from(atob(data), letra => letra.charCodeAt(0))
}
