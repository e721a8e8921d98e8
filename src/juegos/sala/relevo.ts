/** Lo más que está quieta una partida que alguien mira, y de sobra. */
const VIVA_MS = 10 * 60_000

/** Alguien la juega, o acaba de jugarla. La que se quedó a medias ni se enseña ni la mueve el reloj de quien entra otro día. */
export const sigueViva = ({ inicio }: { inicio: number }, ahora: number, ms = VIVA_MS) =>
  Math.abs(ahora - inicio) < ms

interface Partida {
  juego: string
  inicio: number
}

/** Lo que un reloj puede ir por delante. La que dice que empieza mañana taparía hasta entonces las demás. */
const SE_ADELANTA_MS = 60_000

/**
 * A lo que se juega en una sala, de todo lo que hay en la base: lo último que alguien empezó. Aunque dos empiecen a la vez, todos
 * los teléfonos ven lo mismo.
 */
export const laUltima = <P extends Partida>(partidas: (P | null)[], ahora: number): P | undefined =>
  partidas
    .filter(
      partida => partida !== null && sigueViva(partida, ahora) && empezo(partida) < ahora + SE_ADELANTA_MS,
    )
    .reduce<P | undefined>((una, otra) => (una && empezo(una) >= empezo(otra!) ? una : otra!), undefined)

/** Su nombre es la hora a la que empezó. */
const empezo = ({ juego }: Partida) => Number(juego) || 0

/** Se acaba para todos, sin final; otra que se acabe de empezar se queda. */
export const quitar = (juego: string) => (hay: Partida | null) => (hay?.juego === juego ? null : undefined)

/** Lo que dura, por lo menos, lo que hacía quien se fue sin despedirse: antes la base no deja darlo por ido. */
export const SIN_NADIE_MS = 10_000

/** Si quien lleva el reloj calla tanto tiempo después de la hora, lo mueve cualquiera. */
const RELEVO_MS = 9000

interface Reloj {
  director: string
  /** Quienes pueden moverlo, en el mismo orden para todos. */
  juegan: string[]
  /** Quienes están ahora en la sala. */
  presentes: string[]
}

/**
 * Lo que espera un teléfono, pasada la hora, para mover lo que debe el reloj de todos. Lo mueve quien lo lleva; si se fue, el
 * primero de los que siguen. Se puede estar en la lista y sin red: quien espera lo mueve si nadie lo hizo.
 */
export function esperaDe(yo: string, { director, juegan, presentes }: Reloj): number {
  const siguen = juegan.filter(uid => presentes.includes(uid))
  const lleva = siguen.includes(director) ? director : siguen[0]
  return yo === lleva ? 0 : RELEVO_MS
}

/**
 * Pone la partida nueva si no hay otra a medias. Mientras alguien la mira, el reloj la mueve: la que lleva quieta más que
 * `quietaMs` se quedó sin nadie.
 */
export const siNoHayOtra =
  <P extends { fase: string; inicio: number }>(quietaMs: number) =>
  (nueva: P) =>
  (hay: P | null) =>
    hay && hay.fase !== 'fin' && nueva.inicio <= hay.inicio + quietaMs ? undefined : nueva
