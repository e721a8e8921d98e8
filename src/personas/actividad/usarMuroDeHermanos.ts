import { useState } from 'react'
import { conPlazo } from '../../nube/conexion.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { listarAmigos } from '../cuenta/amigos.ts'
import { leerPerfil } from '../cuenta/perfil.ts'
import { usarMiCuenta } from '../cuenta/usarMiCuenta.ts'
import { usarBloqueados } from '../muro/convivencia.ts'
import { guardarCopiaMuro, leerCopiaMuro, type Muro } from './copiaMuro.ts'
import { leerActividadReciente } from './leer.ts'
import { sugerirHermanos } from './sugerencias.ts'

const MAX_MURO = 60

const muroDe = pregunta(traerMuro, { dura: 2000 })

/**
 * Lo que viven los hermanos: enseguida como se vio la última vez, y después como está. El `muro` es null para quien no
 * tiene cuenta o perfil, y falta mientras no hay nada que enseñar.
 */
export function usarMuroDeHermanos() {
  const { cuenta, fallo, repetir } = usarMiCuenta()
  const { valor, ...carga } = usarPregunta(muroDe, cuenta?.uid)
  const [copia] = useState(leerCopiaMuro)
  const bloqueados = usarBloqueados()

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
  }
}

async function traerMuro(uid: string): Promise<Muro | null> {
  const copia = muroDe.sabida(uid).carga.valor ?? leerCopiaMuro()
  const antes = copia?.yo.uid === uid ? copia : undefined
  const [yo, mios, recientes] = await Promise.all([
    leerPerfil(uid).catch(fallo => antes?.yo ?? Promise.reject(fallo)),
    listarAmigos(uid),
    leerActividadReciente(),
  ])
  if (!yo) return null

  const gente = new Set([uid, ...mios.filter(({ estado }) => estado === 'aceptada').map(({ uid }) => uid)])
  // Van encima de lo demás: llegar más tarde lo empujaría. Si tardan, serán para la próxima vez.
  const sugerencias = await conPlazo(sugerirHermanos(uid), 1000).catch(() => antes?.sugerencias ?? [])
  const muro = {
    yo,
    mios,
    muro: recientes.filter(({ uid }) => gente.has(uid)).slice(0, MAX_MURO),
    sugerencias,
    cuando: Date.now(),
  }
  guardarCopiaMuro(muro)
  return muro
}
