/*
 * Listens for alarms asked for by voice while mounted, loads their handler only when one arrives,
 * and passes a failed load or handling to enSilencio.
 */
import { useEffect } from 'react'
import { escucharAlarmaPorVoz } from '../../rutina/dictado/dictado.ts'
import { enSilencio } from '../../shell/fallos.ts'

export function usarAlarmaPorVoz() {
  useEffect(
    () =>
      escucharAlarmaPorVoz(alarma => {
        const atender = import('../../rutina/dictado/alarmaPorVoz.ts').then(modulo =>
          modulo.atenderAlarmaPorVoz(alarma),
        )
        void enSilencio(atender, 'alarma-por-voz')
      }),
    [],
  )
}
