import type { DocumentReference, DocumentSnapshot, Transaction } from 'firebase/firestore'
import { nube } from '../nube/nube.ts'
import { leerFicha } from './leerFicha.ts'
import type { FichaSala } from './tipos.ts'

/** `sala` es null si nunca se abrió. */
type Cambio<T> = (
  sala: FichaSala | null,
  transaccion: Transaction,
  documento: DocumentReference,
) => T | Promise<T>

/**
 * Cambia una sala según cómo está ahora, todo o nada. Lo que no se pudo cambiar no se cambia más tarde, cuando quizá
 * ya sea otra reunión.
 */
export async function cambiarSala<T>(canal: string, cambiar: Cambio<T>): Promise<T> {
  const { bd, doc, runTransaction } = await nube()
  const documento = doc(bd, 'salas', canal)
  return runTransaction(bd, async transaccion =>
    cambiar(salaDe(await transaccion.get(documento)), transaccion, documento),
  )
}

export const salaDe = (foto: DocumentSnapshot) => (foto.exists() ? leerFicha(foto.id, foto.data()) : null)
