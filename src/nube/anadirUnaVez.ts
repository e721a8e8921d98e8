import type { Transaction } from 'firebase/firestore'
import { type Nube, nube } from './nube.ts'

/** Lo que no se supo si llegó, con el id que llevaba. */
const sinRespuesta = new Map<string, string>()

/**
 * Añade a una colección algo que alguien escribió, y devuelve su id. Si no se sabe si llegó y la persona lo envía otra
 * vez, es ese mismo y no dos. `ademas` es lo que cambia con él, o nada.
 */
export async function anadirUnaVez(
  coleccion: string,
  documento: { uid: string; texto: string },
  ademas?: (transaccion: Transaction, operaciones: Nube) => void,
): Promise<string> {
  const operaciones = await nube()
  const { bd, collection, doc, runTransaction } = operaciones
  const clave = `${documento.uid} ${coleccion} ${documento.texto}`
  const suya = collection(bd, coleccion)
  const id = sinRespuesta.get(clave) ?? doc(suya).id
  const nuevo = doc(suya, id)
  sinRespuesta.set(clave, id)
  await runTransaction(bd, async transaccion => {
    if ((await transaccion.get(nuevo)).exists()) return
    transaccion.set(nuevo, documento)
    ademas?.(transaccion, operaciones)
  })
  sinRespuesta.delete(clave)
  return id
}
