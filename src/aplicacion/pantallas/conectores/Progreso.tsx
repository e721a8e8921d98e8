/*
 * Draws the progress screen from the whole document and today's date.
 */
import { useMemo } from 'react'
import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { PantallaProgreso } from '../../../rutina/progreso/PantallaProgreso.tsx'
import { irAPantalla } from '../../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave } from '../../../shell/fechas.ts'
import { Subpantalla } from '../../../shell/pantallas/Subpantalla.tsx'

export function Progreso() {
  // The selector yields a day key, equal from one minute to the next, so the memoised Date keeps
  // its identity until the day changes.
  const hoy = usarMinuto(claveDeFecha)
  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <PantallaProgreso datos={usarDocumento(datos => datos)} hoy={useMemo(() => fechaDeClave(hoy), [hoy])} />
    </Subpantalla>
  )
}
