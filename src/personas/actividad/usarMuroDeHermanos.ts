import { useEffect, useState } from 'react'
import { conPlazo } from '../../nube/conexion.ts'
import { huboSesion, miUid } from '../../nube/sesion.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { listarAmigos } from '../cuenta/amigos.ts'
import { leerPerfil } from '../cuenta/perfil.ts'
import { sigueDentro } from '../cuenta/recuerdos.ts'
import { BLOQUEO, leerBloqueados } from '../muro/convivencia.ts'
import { guardarCopiaMuro, leerCopiaMuro, type Muro } from './copiaMuro.ts'
import { leerActividadReciente } from './leer.ts'
import { sugerirHermanos } from './sugerencias.ts'

const MAX_MURO = 60

/** El de la copia del teléfono, con las fotos que a ella le faltan: al volver a la pestaña se ve entero. */
let ultimo: Muro | undefined

/**
 * Lo que viven los hermanos: enseguida como se vio la última vez, y después como está. El `muro` es null para quien no
 * tiene cuenta o perfil, y falta mientras no hay nada que enseñar.
 */
export function usarMuroDeHermanos() {
  const [antes] = useState(() => (huboSesion() ? recordado() : null))
  const yo = usarCarga(miUid, []).valor
  const { fase, valor, repetir } = usarCarga(() => traerMuro(antes), [antes])

  // biome-ignore lint/correctness/useExhaustiveDependencies: `repetir` hace lo mismo cada vez que se pinta.
  useEffect(() => {
    addEventListener(BLOQUEO, repetir)
    return () => removeEventListener(BLOQUEO, repetir)
  }, [])

  if (!huboSesion()) return { muro: null, fase, repetir }
  // Lo que quedara de otra persona no se ve.
  const esSuyo = antes && (yo === undefined || yo === antes.yo.uid)
  return { muro: valor === undefined && esSuyo ? antes : valor, fase, repetir }
}

function recordado(): Muro | null {
  const copia = leerCopiaMuro()
  return ultimo && copia?.cuando === ultimo.cuando ? ultimo : copia
}

async function traerMuro(antes: Muro | null): Promise<Muro | null> {
  const uid = await miUid()
  if (!uid) return null
  const mio = antes?.yo.uid === uid ? antes : undefined
  const [yo, mios, recientes, bloqueados] = await Promise.all([
    leerPerfil(uid).catch(fallo => mio?.yo ?? Promise.reject(fallo)),
    listarAmigos(uid),
    leerActividadReciente(),
    leerBloqueados(),
  ])
  if (!yo) return null

  const gente = new Set([uid, ...mios.filter(({ estado }) => estado === 'aceptada').map(({ uid }) => uid)])
  // Van encima de lo demás: llegar más tarde lo empujaría. Si tardan, serán para la próxima vez.
  const sugerencias = await conPlazo(sugerirHermanos(uid, mios, recientes), 1000).catch(
    () => mio?.sugerencias ?? [],
  )
  if (!(await sigueDentro(uid))) return null
  ultimo = {
    yo,
    mios,
    muro: recientes.filter(({ uid }) => gente.has(uid) && !bloqueados.has(uid)).slice(0, MAX_MURO),
    sugerencias,
    cuando: Date.now(),
  }
  guardarCopiaMuro(ultimo)
  return ultimo
}
