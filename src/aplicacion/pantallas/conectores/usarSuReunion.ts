import { useState } from 'react'
import type { DatosLocales } from '../../../documento/tipos.ts'
import type { SucesoAgenda } from '../../../rutina/agenda.ts'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { usarCierres } from '../../../shell/estado/cierres.ts'

/** La reunión que la espera sin ser una de sus alarmas (`suReunion.ts`); se sabe después de verse Hoy. */
export function usarSuReunion(ahora: Date, rutina: DatosLocales['rutina']) {
  const { valor: reglas } = usarCarga(() => import('./suReunion.ts'), [])
  const cierres = usarCierres()
  const [, setDejada] = useState('')
  return {
    suceso: reglas?.suReunion(ahora, rutina, cierres),
    onAhoraNo({ sala = '' }: SucesoAgenda) {
      reglas?.ahoraNoEntro(sala, ahora)
      setDejada(sala)
    },
  }
}
