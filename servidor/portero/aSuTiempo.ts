/**
 * Lo que toca a la misma persona, o a la misma cosa, se hace de uno en uno y según llegó: así nadie decide con lo que otro está
 * cambiando. Lo demás no espera.
 */
export function crearOrden() {
  const ultimos = new Map<string, Promise<unknown>>()

  return async function enOrden<T>(clave: string, hacer: () => Promise<T>): Promise<T> {
    const turno = (ultimos.get(clave) ?? Promise.resolve()).then(hacer, hacer)
    ultimos.set(clave, turno)
    try {
      return await turno
    } finally {
      if (ultimos.get(clave) === turno) ultimos.delete(clave)
    }
  }
}

/** Lo espera, y pasado ese rato sigue sin ello. */
export function comoMucho(ms: number, algo: Promise<unknown>): Promise<unknown> {
  let reloj: ReturnType<typeof setTimeout>
  const rato = new Promise(seguir => {
    reloj = setTimeout(seguir, ms)
  })
  return Promise.race([algo, rato]).finally(() => clearTimeout(reloj))
}

const POR_PARTE = 100
/** Lo que pueden ser miles, de cien en cien: entre unas y otras se atiende a los demás, y sigue la voz. */
export async function porPartes<T>(cosas: T[], hacer: (parte: T[]) => Promise<unknown>) {
  for (let van = 0; van < cosas.length; van += POR_PARTE) {
    await hacer(cosas.slice(van, van + POR_PARTE))
    await new Promise(setImmediate)
  }
}

/** Si no sale se dice, y lo demás sigue. Lo que devuelve no falla. */
export const siSale = (que: string, hacer: () => Promise<unknown>): Promise<void> =>
  hacer().then(
    () => {},
    error => console.error(`No se pudo ${que}:`, error),
  )

/** Con todos a la vez. Lo que falle con uno no deja a medias a los demás; al acabar, se sabe. */
export async function conCadaUno<T>(cosas: Iterable<T>, hacer: (cosa: T) => Promise<unknown>) {
  const puestos = await Promise.allSettled([...cosas].map(hacer))
  for (const puesto of puestos) if (puesto.status === 'rejected') throw puesto.reason
}

/** Una tarea que se repite: no empieza otra vez hasta que acaba, aunque la base tarde. */
export function sinPisarse(que: string, hacer: () => Promise<unknown>): () => Promise<void> {
  let haciendo: Promise<void> | undefined
  return () => {
    haciendo ??= siSale(que, hacer).finally(() => {
      haciendo = undefined
    })
    return haciendo
  }
}
