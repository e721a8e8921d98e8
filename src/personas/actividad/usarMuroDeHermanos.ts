import { useEffect, useState } from 'react'
import { conPlazo } from '../../nube/conexion.ts'
import { recordar } from '../../nube/sesion.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { type Amigo, listarAmigos } from '../cuenta/amigos.ts'
import { leerPerfil, type PerfilUsuario } from '../cuenta/perfil.ts'
import { usarMiCuenta } from '../cuenta/usarMiCuenta.ts'
import { usarBloqueados } from '../muro/convivencia.ts'
import { type EntradaActividad, leerActividadDeVarios, leerPrimerasDeVarios } from './leer.ts'
import { type Sugerencia, sugerirHermanos } from './sugerencias.ts'

export interface Muro {
  yo: PerfilUsuario
  /** Lo que hay entre quien mira y los demás, en cualquier estado. */
  mios: Amigo[]
  /** Lo de quien mira y sus hermanos, lo más nuevo primero. */
  muro: EntradaActividad[]
  sugerencias: Sugerencia[]
  cuando: number
}

const muroDe = pregunta(traerMuro, { dura: 2000 })
/** Quien mira llegó al final de lo que se ve al abrirlo, y puede pedir más. */
let hastaElFinal = false

/**
 * Lo que viven los hermanos: enseguida como se vio la última vez, y después como está. El `muro` es null para quien no
 * tiene cuenta o perfil, y falta mientras no hay nada que enseñar.
 */
export function usarMuroDeHermanos() {
  const { cuenta, fallo, repetir } = usarMiCuenta()
  const { valor, ...carga } = usarPregunta(muroDe, cuenta?.uid)
  const [copia] = useState(leerCopiaMuro)
  const bloqueados = usarBloqueados()
  useEffect(
    () => () => {
      hastaElFinal = false
    },
    [],
  )

  // Lo que quedara de otra persona no se ve.
  const antes = copia && (!cuenta || cuenta.uid === copia.yo.uid) ? copia : undefined
  const muro = cuenta === null ? null : valor === undefined ? antes : valor
  const seVe = ({ uid }: { uid: string }) => !bloqueados.includes(uid)
  return {
    muro: muro && {
      ...muro,
      muro: muro.muro.filter(seVe),
      sugerencias: muro.sugerencias.filter(({ perfil }) => seVe(perfil)),
    },
    /** Lo que hay a la vista es lo de antes: no se pudo preguntar. */
    perdido: carga.perdida || fallo !== undefined,
    repetir: cuenta ? carga.repetir : repetir,
    trayendo: carga.trayendo,
    alFinal() {
      if (hastaElFinal || !valor) return
      hastaElFinal = true
      carga.repetir()
    },
  }
}

async function traerMuro(uid: string): Promise<Muro | null> {
  const copia = muroDe.sabida(uid).carga.valor ?? leerCopiaMuro()
  const antes = copia?.yo.uid === uid ? copia : undefined
  const [yo, mios] = await Promise.all([
    leerPerfil(uid).catch(fallo => antes?.yo ?? Promise.reject(fallo)),
    listarAmigos(uid),
  ])
  if (!yo) return null

  const hermanos = mios.filter(({ estado }) => estado === 'aceptada').map(({ uid }) => uid)
  const [muro, sugerencias] = await Promise.all([
    (hastaElFinal ? leerActividadDeVarios : leerPrimerasDeVarios)(uid, ...hermanos),
    // Van encima de lo demás: llegar más tarde lo empujaría. Si tardan, serán para la próxima vez.
    conPlazo(sugerirHermanos(uid), 1000).catch(() => antes?.sugerencias ?? []),
  ])
  const todo = { yo, mios, muro, sugerencias, cuando: Date.now() }
  guardarCopiaMuro(todo)
  return todo
}

const CLAVE = 'pradelo.muro.guardado'
const ENTRADAS_GUARDADAS = 20

/** El muro como se vio la última vez en este teléfono. */
function leerCopiaMuro(): Muro | null {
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
