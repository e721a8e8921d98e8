/**
 * Lo que guarda el navegador en una base suya: una llave la deja usar y no la enseña, que en `localStorage` o en un
 * archivo no podría estar así.
 */
export async function pedirAlCajon<T>(
  cajon: string,
  modo: IDBTransactionMode,
  hacer: (cajon: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  const abrir = indexedDB.open(cajon, 1)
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
