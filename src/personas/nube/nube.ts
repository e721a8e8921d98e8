import type { Nube } from './arranque.ts'

export type { Nube }

let arranque: Promise<Nube> | undefined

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
    const modulo = await import('./arranque.ts').catch(causa => {
      throw new Error('sin-conexion', { cause: causa })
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

/** Borra de este aparato lo que la base guardó; la próxima llamada a `nube` empieza de cero. */
export async function vaciarNube() {
  const { bd, terminate, clearIndexedDbPersistence } = await nube()
  arranque = undefined
  await terminate(bd)
  await clearIndexedDbPersistence(bd)
}
