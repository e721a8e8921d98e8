import type { Da, Ruta } from '../../src/nube/portero.ts'
import type { Persona } from '../tipos.ts'
import { Negativa, SIN_CUENTA } from './negativa.ts'

/** Quién pide, y cuándo llegó lo que pide. */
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

/** Cómo se atienden esas rutas, tal como las declara en `AlPortero` quien las pide. */
export type Atiende<R extends Ruta, V = Visita> = {
  [ruta in R]: (pide: Llega<ruta>, visita: V) => Promise<Da<ruta>>
}

/** Sólo las atiende si quien pide lleva la aplicación. */
export const soloDueno = <R extends Ruta>(peticiones: Atiende<R, ConCuenta>): Atiende<R> =>
  siPuede(peticiones, async visita => {
    if (!(await visita.esDueno()))
      throw new Negativa(403, 'solo-dueno', 'Sólo puede hacerlo quien lleva la aplicación.')
  })

/** Sólo las atiende si quien pide entró con su cuenta. */
export const conCuenta = <R extends Ruta>(peticiones: Atiende<R, ConCuenta>): Atiende<R> =>
  siPuede(peticiones, async ({ persona }) => {
    if (!persona) throw SIN_CUENTA
  })

function siPuede<R extends Ruta>(
  peticiones: Atiende<R, ConCuenta>,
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
