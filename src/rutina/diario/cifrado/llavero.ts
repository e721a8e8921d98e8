import type { Vistas } from './juntarNotas.ts'

/** La llave de este aparato. Es de una cuenta: para otra, no hay ninguna. */
export interface Llave {
  uid: string
  llave: CryptoKey
  sal: string
  iter: number
  vistas: Vistas
}

const ENTRADA = 'pradelo.diario.clave'

export async function leerLlave(uid: string): Promise<Llave | null> {
  const guardada = await pedir<Llave | undefined>('readonly', cajon => cajon.get(ENTRADA))
  return guardada?.uid === uid ? guardada : null
}

export async function guardarLlave(llave: Llave): Promise<void> {
  await pedir('readwrite', cajon => cajon.put(llave, ENTRADA))
}

export async function tirarLlave(): Promise<void> {
  await pedir('readwrite', cajon => cajon.delete(ENTRADA))
}

/** La guarda el navegador, que la deja usar y no la enseña: ni en `localStorage` ni en un archivo podría estar así. */
async function pedir<T>(
  modo: IDBTransactionMode,
  hacer: (cajon: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  const abrir = indexedDB.open('pradelo.diario', 1)
  abrir.onupgradeneeded = () => abrir.result.createObjectStore('llaves')
  const base = await respuesta(abrir)
  try {
    const transaccion = base.transaction('llaves', modo)
    const escrita = new Promise<void>((hecho, fallar) => {
      transaccion.oncomplete = () => hecho()
      transaccion.onabort = () => fallar(transaccion.error)
    })
    const [valor] = await Promise.all([respuesta(hacer(transaccion.objectStore('llaves'))), escrita])
    return valor
  } finally {
    base.close()
  }
}

function respuesta<T>(peticion: IDBRequest<T>): Promise<T> {
  return new Promise((hecho, fallar) => {
    peticion.onsuccess = () => hecho(peticion.result)
    peticion.onerror = () => fallar(peticion.error)
  })
}
