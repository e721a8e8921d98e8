/*
 * Stands in for the document base with a map from path to data, offering the same operation names
 * that callers take from `nube()`. Reads go straight to the map, while writes are wrapped in a
 * function and handed to `enviar`, which decides whether and when they take effect. Both are
 * shared by the whole module, so `ponerBase` has to run before each test that needs a clean start.
 */
import type { DocumentData } from 'firebase/firestore'
import { vi } from 'vitest'

/** Una base en la memoria, con lo que una sala usa de ella. `vi.mock` la pone en el sitio de `nube.ts`. */
export const documentos = new Map<string, DocumentData>()

/** Por aquí sale cada escritura: una prueba puede retenerla, perderla o negarla. */
export const enviar = vi.fn()

/** Empieza de cero, con esos documentos. */
export function ponerBase(iniciales: Record<string, DocumentData> = {}) {
  documentos.clear()
  for (const [ruta, datos] of Object.entries(iniciales)) documentos.set(ruta, datos)
  // Until this runs, `enviar` is a bare mock that never calls the function it receives, so writes
  // would be lost.
  enviar.mockReset().mockImplementation(async (escribir: () => void) => escribir())
}

const BORRAR = Symbol('borrar')
const ruta = (_bd: unknown, ...tramos: string[]) => tramos.join('/')

/**
 * Replaces the whole document. Fields marked with `BORRAR` are dropped here, after any merge,
 * which is how `deleteField` removes a value that was there before.
 */
function escribir(ruta: string, datos: DocumentData) {
  const campos = Object.entries(datos).filter(([, valor]) => valor !== undefined && valor !== BORRAR)
  documentos.set(ruta, Object.fromEntries(campos))
}

function cambiar(ruta: string, cambios: DocumentData) {
  const antes = documentos.get(ruta)
  if (!antes) throw Object.assign(new Error('No document to update'), { code: 'not-found' })
  escribir(ruta, { ...antes, ...cambios })
}

const leer = async (ruta: string) => {
  const datos = documentos.get(ruta)
  return { id: ruta.slice(ruta.lastIndexOf('/') + 1), exists: () => datos !== undefined, data: () => datos }
}

/**
 * Changes are queued while `hacer` runs and leave together in a single `enviar`. Reads inside the
 * transaction therefore see the map as it was, and if `hacer` throws nothing is sent.
 */
async function runTransaction<T>(_bd: unknown, hacer: (transaccion: object) => Promise<T>): Promise<T> {
  const cambios: (() => void)[] = []
  const resultado = await hacer({
    get: leer,
    set: (ruta: string, datos: DocumentData) => cambios.push(() => escribir(ruta, datos)),
    update: (ruta: string, datos: DocumentData) => cambios.push(() => cambiar(ruta, datos)),
    delete: (ruta: string) => cambios.push(() => documentos.delete(ruta)),
  })
  await enviar(() => {
    for (const cambio of cambios) cambio()
  })
  return resultado
}

const operaciones = {
  doc: ruta,
  getDoc: leer,
  deleteField: () => BORRAR,
  runTransaction,
  escribirAhora: (_testigo: string, hacer: (transaccion: object) => void) =>
    runTransaction(null, async transaccion => hacer(transaccion)),
  setDoc: (ruta: string, datos: DocumentData, { merge = false } = {}) =>
    enviar(() => escribir(ruta, merge ? { ...documentos.get(ruta), ...datos } : datos)),
  updateDoc: (ruta: string, cambios: DocumentData) => enviar(() => cambiar(ruta, cambios)),
}

export const nube = async () => operaciones
