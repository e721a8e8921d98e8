import type { DatosLocales } from '../documento/tipos.ts'
import { diasEntre, fechaDeClave } from '../shell/fechas.ts'
import { rachaDeTareas } from './rachas.ts'
import { contarCumplidos, primerDiaConDatos } from './resultados.ts'

/** Lo que lleva andado: la racha de hoy, los días desde el primero y todo lo cumplido. Recorre el documento entero. */
export function cifrasDe(datos: DatosLocales, hoy: string) {
  const primero = primerDiaConDatos(datos)
  return {
    racha: rachaDeTareas(datos, fechaDeClave(hoy)),
    diasEnPie: primero ? Math.max(1, diasEntre(primero, hoy) + 1) : 0,
    cumplidos: contarCumplidos(datos.registros),
  }
}
