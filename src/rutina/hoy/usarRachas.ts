import { useEffect, useState } from 'react'
import type { DatosLocales } from '../../documento/tipos.ts'
import { fechaDeClave } from '../../shell/fechas.ts'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import { rachaDeBiblia, rachaDeTareas } from '../rachas.ts'
import { resultadoDelDia } from '../resultados.ts'

interface Rachas {
  racha: number
  /** La de tareas cuenta hoy desde lo primero que se cumple, aunque falte para ganar el día. */
  contandoHoy: boolean
  rachaBiblia: number
}

/** Al volver a la pantalla se ven éstas mientras se cuentan otra vez. */
let ultimas: Rachas | undefined

/** Recorren el documento entero: se cuentan después de pintar, y una marca no espera por ellas. */
export function usarRachas(datos: DatosLocales, hoy: string): Rachas | undefined {
  const [rachas, setRachas] = useState(ultimas)

  useEffect(() => {
    return trasPintar(() => {
      const empiezaHoy = fechaDeClave(hoy)
      ultimas = {
        racha: rachaDeTareas(datos, empiezaHoy),
        contandoHoy: resultadoDelDia(datos, hoy, empiezaHoy).ganado,
        rachaBiblia: rachaDeBiblia(datos, empiezaHoy),
      }
      setRachas(ultimas)
    })
  }, [datos, hoy])

  return rachas
}
