import { useEffect } from 'react'
import { callarLectura } from '../../bibliaApp/voz/callar.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { enSilencio } from '../../shell/fallos.ts'

// El lector llega sólo cuando hace falta: quien no escucha la Biblia no lo espera.
const traerLector = () => import('../../bibliaApp/voz/lector.ts')

/** La voz que lee calla al entrar en una sala; y al volver a la aplicación se ve lo que el teléfono siguió leyendo. */
export function usarLecturaDeFondo() {
  useEffect(
    () =>
      usarCapas.subscribe(({ sala }, antes) => {
        if (sala && !antes.sala) callarLectura()
      }),
    [],
  )

  useEffect(() => {
    if (!enTelefono()) return
    const ponerAlDia = () => {
      if (document.hidden) return
      enSilencio(
        traerLector().then(({ sincronizarLector }) => sincronizarLector()),
        'voz',
      )
    }
    ponerAlDia()
    document.addEventListener('visibilitychange', ponerAlDia)
    return () => document.removeEventListener('visibilitychange', ponerAlDia)
  }, [])
}
