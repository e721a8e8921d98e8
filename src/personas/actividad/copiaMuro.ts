import { recordar } from '../../nube/sesion.ts'
import { leerLocalJson } from '../../shell/local.ts'
import type { Amigo } from '../cuenta/amigos.ts'
import type { PerfilUsuario } from '../cuenta/perfil.ts'
import type { EntradaActividad } from './leer.ts'
import type { Sugerencia } from './sugerencias.ts'

export interface Muro {
  yo: PerfilUsuario
  /** Lo que hay entre quien mira y los demás, en cualquier estado. */
  mios: Amigo[]
  /** Lo de quien mira y sus hermanos, lo más nuevo primero. */
  muro: EntradaActividad[]
  sugerencias: Sugerencia[]
  cuando: number
}

const CLAVE = 'pradelo.muro.guardado'
const ENTRADAS_GUARDADAS = 20

/** El muro como se vio la última vez en este teléfono. */
export function leerCopiaMuro(): Muro | null {
  const copia = leerLocalJson<Partial<Muro>>(CLAVE, {})
  const { yo, mios = [], muro, sugerencias = [], cuando = 0 } = copia
  const seLee =
    yo?.uid &&
    sonTodos(muro, entrada => entrada?.uid) &&
    sonTodos(mios, amigo => amigo?.uid) &&
    sonTodos(sugerencias, sugerencia => sugerencia?.perfil?.uid)
  return seLee ? { yo, mios, muro, sugerencias, cuando } : null
}

function sonTodos<T>(lista: T[] | undefined, bueno: (uno: T) => unknown): lista is T[] {
  return Array.isArray(lista) && lista.every(bueno)
}

/** Sin fotos, que no cabrían. */
export function guardarCopiaMuro({ yo, mios, muro, sugerencias, cuando }: Muro) {
  const copia: Muro = {
    yo: sinFoto(yo),
    mios: mios.map(sinFoto),
    muro: muro.slice(0, ENTRADAS_GUARDADAS),
    sugerencias: sugerencias.map(sugerencia => ({ ...sugerencia, perfil: sinFoto(sugerencia.perfil) })),
    cuando,
  }
  recordar(CLAVE, JSON.stringify(copia), yo.uid)
}

const sinFoto = <T extends { foto?: string }>(persona: T): T => ({ ...persona, foto: undefined })
