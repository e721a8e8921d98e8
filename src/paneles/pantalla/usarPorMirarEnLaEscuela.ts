import { useEffect } from 'react'
import { ponerPorAtender } from '../../shell/estado/sesion.ts'
import type { IdVista } from '../cifras/vistas.ts'

/** Cada vez que se cambia de parte se cuenta otra vez lo denunciado en la Escuela. Si no se sabe, queda como estaba. */
export function usarPorMirarEnLaEscuela(vista: IdVista) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: la parte sólo dice cuándo.
  useEffect(() => {
    let sigue = true
    import('../../escuela/social/escuelaSocial.ts')
      .then(({ leerModeracion }) => leerModeracion())
      .then(escuela => escuela && sigue && ponerPorAtender('escuela', escuela.denunciados))
      .catch(() => {})
    return () => {
      sigue = false
    }
  }, [vista])
}
