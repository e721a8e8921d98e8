import type { Modulo, Persona, PersonaNueva } from '../../tipos.ts'
import type { Credencial } from '../reglas/tipos.ts'
import type { Cuenta } from './registro.ts'

/** Las cuentas del servidor embebido: quién es quién, y los tokens que lo prueban. */
export interface Cuentas extends Modulo {
  /** Lo que dice un token firmado aquí y todavía vigente; si no, lanza Fallo('UNAUTHENTICATED'). */
  credencialDe(token: string): Credencial
  personaDe(token: string): Persona | undefined
  crearPersona(persona: PersonaNueva): Persona
  existe(uid: string): boolean
  /** Cuándo se hizo cada una, y cuándo entró alguien la última vez; null, si nunca. */
  todas(): Pick<Cuenta, 'uid' | 'creada' | 'entro'>[]
  /** Avisa cada vez que alguien entra, antes de responderle. */
  alEntrar(avisar: (persona: Persona) => void): void
}
