/**
 * Por aquí pasa todo lo que se lee y se escribe en la base. Los nombres son los del SDK; cambia lo que ocurre
 * sin conexión: el SDK deja pendiente lo que se escribe y da por vacío lo que no conoce, y aquí la llamada
 * falla con «sin-conexion» y lo que el servidor aún no ha contestado no es una lista vacía.
 *
 * Para escribir:
 * - `addDoc`, `setDoc`, `updateDoc`, `deleteDoc`, un documento. Si falla con «sin-conexion» aún puede llegar después.
 * - `escribirAhora`, varios a la vez, o uno que no debe llegar después de decir que no se pudo.
 * - `escribirCuandoSePueda`, lo que puede esperar a que haya red, y sale solo.
 * - `runTransaction`, lo que depende de lo que ya hay.
 * - `borrarDocumentos` (borrar.ts), cuantos sean.
 */
export {
  arrayRemove,
  arrayUnion,
  Bytes,
  clearIndexedDbPersistence,
  collection,
  deleteField,
  doc,
  documentId,
  increment,
  limit,
  orderBy,
  query,
  serverTimestamp,
  startAfter,
  terminate,
  where,
} from 'firebase/firestore'
export {
  addDoc,
  deleteDoc,
  escribirAhora,
  escribirCuandoSePueda,
  runTransaction,
  setDoc,
  updateDoc,
} from './escribir.ts'
export { getCountFromServer, getDoc, getDocs, onSnapshot } from './leer.ts'
export { estarPendiente, llamarYa } from './llamarYa.ts'
