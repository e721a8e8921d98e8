import { useMemo } from 'react'
import type { TrozoDeLectura } from '../../devocional/dias.ts'
import type { VersosGuardables } from '../../devocional/TrozoDevocional.tsx'
import { capituloDelPasaje, usarVersosDeHoy } from '../../devocional/versosDeHoy.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { numeroDeDia } from '../../salas/lectura/texto.ts'
import { guardarLocal } from '../../shell/local.ts'

/** Ya guardó alguno: no hace falta decirle cómo. */
export const PISTA_VISTA = 'pradelo.sala.versos.pista'

/**
 * Guardar los versículos de lo que se lee, que sólo los tiene un pasaje de la Biblia. Es la misma función mientras no se
 * guarde o se quite ninguno: el texto del día es largo, y sólo entonces hace falta pintarlo otra vez.
 */
export function usarVersos(): (trozo: TrozoDeLectura) => VersosGuardables | undefined {
  const guardados = usarVersosDeHoy(usarEnSala(numeroDeDia))

  return useMemo(
    () =>
      ({ tipo, ref }) => {
        const pasaje = tipo === 'pasaje' && capituloDelPasaje(ref)
        if (!pasaje) return undefined
        const { cod, nombre } = pasaje
        return {
          marcado: (capitulo, v) => guardados.esta(cod, pasaje.cap + capitulo, v),
          tocar(capitulo, v, texto) {
            const cap = pasaje.cap + capitulo
            guardarLocal(PISTA_VISTA, '1')
            guardados.alternar({ cod, cap, v, ref: `${nombre} ${cap}:${v}`, texto: texto.trim() })
          },
        }
      },
    [guardados],
  )
}
