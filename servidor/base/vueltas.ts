/** Lo que espera cada persona. Se saca uno de cada una por vuelta: quien trae mil no hace esperar a quien trae uno. */
export function crearVueltas<T>() {
  const colas = new Map<string | undefined, T[]>()
  return {
    hay: () => colas.size > 0,
    de: (persona?: string): readonly T[] => colas.get(persona) ?? [],

    poner(persona: string | undefined, cosa: T) {
      const cola = colas.get(persona) ?? []
      cola.push(cosa)
      colas.set(persona, cola)
    },

    sacar(): T | undefined {
      for (const [persona, cola] of colas) {
        // A quien le queda algo se pone detrás de los demás.
        colas.delete(persona)
        if (cola.length > 1) colas.set(persona, cola)
        return cola.shift()
      }
    },
  }
}
