/*
 * Keeps a set of listeners per event and calls them synchronously, containing what each one throws
 * so the rest still hear it.
 */
import type { Escucha, EventosDeVoz } from '../contrato.ts'

type Evento = keyof EventosDeVoz
export type Avisar = <E extends Evento>(evento: E, dicho: EventosDeVoz[E]) => void

export function crearAvisos() {
  const oyentes = new Map<Evento, Set<(dicho: never) => void>>()

  const avisar: Avisar = (evento, dicho) => {
    for (const oyente of oyentes.get(evento) ?? []) {
      try {
        oyente(dicho as never)
      } catch (fallo) {
        // Lo que le pase a quien escucha no es cosa de la voz.
        console.error(fallo)
      }
    }
  }

  function escuchar<E extends Evento>(evento: E, oyente: (dicho: EventosDeVoz[E]) => void): Escucha {
    // Being a set, the same function registered twice for an event is called once, and a single
    // removal silences it.
    const suyos = oyentes.get(evento) ?? new Set()
    oyentes.set(evento, suyos.add(oyente))
    return { remove: () => void suyos.delete(oyente) }
  }

  return { avisar, escuchar }
}
