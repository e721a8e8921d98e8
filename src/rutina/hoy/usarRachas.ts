import { useEffect, useState } from 'react'
import { fechaDeClave } from '../../shell/fechas.ts'
import { trasPintar } from '../../shell/trasPintar.ts'
import { rachaDeBiblia, rachaDeTareas } from '../rachas.ts'
import type { DatosLocales } from '../tipos.ts'

interface Rachas {
  racha: number
  rachaBiblia: number
  bibliaHoy: boolean
}

/** Al volver a la pantalla se ven éstas mientras se cuentan otra vez. */
let ultimas: Rachas | undefined

/** Recorren el documento entero: se cuentan después de pintar, y una marca no espera por ellas. */
export function usarRachas(datos: DatosLocales, hoy: string): Rachas | undefined {
  const [rachas, setRachas] = useState(ultimas)

  useEffect(() => {
    let vale = true
    trasPintar(() => {
      if (!vale) return
      const empiezaHoy = fechaDeClave(hoy)
      ultimas = {
        racha: rachaDeTareas(datos, empiezaHoy),
        rachaBiblia: rachaDeBiblia(datos, empiezaHoy),
        bibliaHoy: [datos.biblia?.leidos, datos.biblia?.plan?.dias].some(dias => dias?.includes(hoy)),
      }
      setRachas(ultimas)
    })
    return () => {
      vale = false
    }
  }, [datos, hoy])

  return rachas
}
