import type { Nube } from './arranque.ts'
import { sinConexion } from './conexion.ts'

export type { Nube }

let arranque: Promise<Nube> | undefined
/** El de la base anterior: dos a la vez no caben en la página. */
let cierre: Promise<void> = Promise.resolve()

/**
 * Las cuentas, la base de documentos y sus operaciones: `const { bd, doc, getDoc } = await nube()`.
 * Se cargan con la primera llamada, así que quien no tiene cuenta no debe llegar a llamarla (`huboSesion`).
 */
export function nube(): Promise<Nube> {
  arranque ??= arrancar()
  return arranque
}

async function arrancar(): Promise<Nube> {
  try {
    await cierre
    const modulo = await import('./arranque.ts').catch(causa => {
      throw sinConexion(causa)
    })
    return modulo.arrancar()
  } catch (error) {
    // Sin red no llega el código; con ella, la próxima llamada vuelve a intentarlo.
    arranque = undefined
    throw error
  }
}

/** Para escuchar sin esperar al arranque: devuelve al momento cómo soltar, aunque aún no haya empezado. */
export function escuchar(
  empezar: (nube: Nube) => () => void,
  fallar: (error: unknown) => void = () => {},
): () => void {
  let suelta = false
  let soltar = () => {}
  nube()
    .then(lista => {
      if (!suelta) soltar = empezar(lista)
    })
    .catch(fallar)
  return () => {
    suelta = true
    soltar()
  }
}

/** Deja la base que haya; la próxima llamada a `nube` empieza de cero. */
export function cerrarNube(despues?: (cerrada: Nube) => Promise<void>): Promise<void> {
  const abierta = arranque
  arranque = undefined
  const cerrando = cierre.then(async () => {
    const cerrada = await abierta
    await cerrada?.terminate(cerrada.bd)
    if (cerrada) await despues?.(cerrada)
  })
  cierre = cerrando.catch(() => {})
  return cerrando
}

/** Borra de este aparato lo que la base guardó, y deja sin ella a las demás pestañas. */
export const vaciarNube = () =>
  cerrarNube(({ bd, clearIndexedDbPersistence }) => clearIndexedDbPersistence(bd))
