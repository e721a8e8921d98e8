import { Filesystem } from '../shell/compartir/archivos.ts'
import type { Grabacion } from './grabacion.ts'

/** Lo que hay en el archivo de una grabación: entero, o los octetos que se piden. Según el teléfono, llega escrito o no. */
export async function leerGrabacion(
  { ruta }: Pick<Grabacion, 'ruta'>,
  parte?: { offset: number; length: number },
): Promise<Uint8Array<ArrayBuffer>> {
  const { data } = await Filesystem.readFile({ path: `file://${ruta}`, ...parte })
  if (typeof data !== 'string') return new Uint8Array(await data.arrayBuffer())
  // Letra a letra: son millones, y `Uint8Array.from` pararía la pantalla unos segundos.
  const letras = atob(data)
  const octetos = new Uint8Array(letras.length)
  for (let i = 0; i < letras.length; i++) octetos[i] = letras.charCodeAt(i)
  return octetos
}
