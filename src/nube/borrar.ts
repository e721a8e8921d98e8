import type { DocumentReference } from 'firebase/firestore'
import { nube } from './nube.ts'

/** Lo que cabe de sobra en un lote de la base. */
export const POR_LOTE = 400

/** Borra los documentos, lote tras lote. Si uno falla, los anteriores ya están borrados. */
export async function borrarDocumentos(documentos: DocumentReference[]) {
  const { auth, bd, doc, escribirAhora } = await nube()
  const miPerfil = doc(bd, 'usuarios', auth.currentUser!.uid)
  for (let i = 0; i < documentos.length; i += POR_LOTE) {
    await escribirAhora(miPerfil, transaccion => {
      for (const documento of documentos.slice(i, i + POR_LOTE)) transaccion.delete(documento)
    })
  }
}
