import { useEffect, useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveEnCaracas, fechaDeClave, prepararCaracas } from '../../shell/fechas.ts'

interface RachaDevocional {
  dias: number
  /** Hoy ya cuenta. */
  hoy: boolean
}

/** Los días seguidos en la sala o con el devocional leído. Falta mientras no se sabe: abrir la aplicación no la espera. */
export function usarRachaDevocional(): RachaDevocional | undefined {
  const hoy = usarDiaDelGrupo()
  // Al salir de la reunión, hoy ya cuenta.
  const sala = usarCapas(({ sala }) => sala?.canal)
  // biome-ignore lint/correctness/useExhaustiveDependencies: la sala sólo dice cuándo hay que volver a preguntar.
  return usarCarga(async () => {
    if (!hoy) return undefined
    await new Promise(seguir => (self.requestIdleCallback ?? setTimeout)(seguir))
    const { cuentaElDia, datosRachaDevocional, rachaDevocional } = await import('../../devocional/racha.ts')
    const empiezaHoy = fechaDeClave(hoy)
    const datos = await datosRachaDevocional(empiezaHoy)
    return { dias: rachaDevocional(datos, empiezaHoy), hoy: cuentaElDia(datos, hoy) }
  }, [hoy, sala]).valor
}

/** El devocional cambia con la medianoche del grupo, y no con la de aquí. Saber cuándo es tampoco hace esperar a Hoy. */
function usarDiaDelGrupo(): string | undefined {
  const [seSabe, setSeSabe] = useState(false)
  useEffect(() => {
    prepararCaracas().then(() => setSeSabe(true))
  }, [])
  return usarMinuto(ahora => (seSabe ? claveEnCaracas(ahora) : undefined))
}
