import type { Da, Ruta } from '../../src/nube/portero.ts'
import type { Persona } from '../tipos.ts'
import { Negativa, SIN_CUENTA } from './negativa.ts'

/** Quién pide, y cuándo acabó de llegar lo que pide. */
export interface Visita {
  /** Su cuenta, si trae un token que vale. */
  persona?: Persona
  /** Desde qué dirección. */
  desde: string
  en: number
  esDueno(): Promise<boolean>
}
type ConCuenta = Visita & { persona: Persona }

/** Los campos son los que la página manda; lo que traen puede ser cualquier cosa. */
type Llega<R extends Ruta> = AlPortero[R] extends { pide: infer Datos }
  ? { [campo in CamposDe<Datos>]?: unknown }
  : Record<never, never>
type CamposDe<Datos> = Datos extends unknown ? keyof Datos : never

type Hace<R extends Ruta, V> = (pide: Llega<R>, visita: V) => Promise<Da<R>>

/** Lo que se declaró `solo: 'dueno'` no compila sin `soloDueno`. */
declare const MIRADO: unique symbol
type Mirado<R extends Ruta> = AlPortero[R] extends { solo: 'dueno' } ? { [MIRADO]: true } : unknown

/** Cómo se atienden esas rutas, tal como las declara en `AlPortero` quien las pide. */
export type Atiende<R extends Ruta> = { [ruta in R]: Hace<ruta, Visita> & Mirado<ruta> }
/** Las que no son sólo del dueño. */
type RutaDeTodos = { [ruta in Ruta]: AlPortero[ruta] extends { solo: 'dueno' } ? never : ruta }[Ruta]
type AtiendeConCuenta<R extends Ruta> = { [ruta in R]: Hace<ruta, ConCuenta> }

/** Sólo las atiende si quien pide lleva la aplicación. */
export const soloDueno = <R extends Ruta>(peticiones: AtiendeConCuenta<R>): Atiende<R> =>
  siPuede(peticiones, async visita => {
    if (!(await visita.esDueno()))
      throw new Negativa(403, 'solo-dueno', 'Sólo puede hacerlo quien lleva la aplicación.')
  })

/** Sólo las atiende si quien pide entró con su cuenta. */
export const conCuenta = <R extends RutaDeTodos>(peticiones: AtiendeConCuenta<R>): Atiende<R> =>
  siPuede(peticiones, async ({ persona }) => {
    if (!persona) throw SIN_CUENTA
  })

function siPuede<R extends Ruta>(
  peticiones: AtiendeConCuenta<R>,
  comprobar: (visita: Visita) => Promise<void>,
) {
  const atender = Object.entries(peticiones) as [R, (pide: object, visita: Visita) => Promise<unknown>][]
  return Object.fromEntries(
    atender.map(([ruta, hacer]) => [
      ruta,
      async (pide: object, visita: Visita) => {
        await comprobar(visita)
        return hacer(pide, visita)
      },
    ]),
  ) as object as Atiende<R>
}
