import type { DatosLocales } from '../../documento/tipos.ts'
import { agendaDeCadaDia } from '../agenda.ts'
import { mejorRachaDeTareas, rachaDeTareas } from '../rachas.ts'
import {
  contarCumplidos,
  cumplidosPorCategoria,
  type ResultadoDia,
  resultadosDeDias,
  ultimosDias,
} from '../resultados.ts'

const DIAS = 35

export interface Excusa {
  fecha: string
  nombre: string
  texto: string
  momento: number
}

/** Cómo va la rutina. `hoy` es su medianoche: de hoy sólo cuenta lo que ya tiene marca. */
export function progresoDe(datos: DatosLocales, hoy: Date) {
  const dias = resultadosDeDias(datos, DIAS, hoy)
  const racha = rachaDeTareas(datos, hoy)
  return {
    racha,
    // La racha mira más atrás que el récord.
    record: Math.max(racha, mejorRachaDeTareas(datos, hoy)),
    medio: medioDe(dias),
    dias,
    cumplidos: contarCumplidos(datos.registros),
    areas: cumplidosPorCategoria(datos, 30, hoy),
    excusas: ultimasExcusas(datos, hoy),
  }
}

/** En tanto por ciento, de los días en que hay algo apuntado. */
function medioDe(dias: ResultadoDia[]): number {
  const partes = dias.filter(({ registrado }) => registrado).map(({ ratio }) => ratio)
  return partes.length && Math.round((100 * partes.reduce((suma, parte) => suma + parte, 0)) / partes.length)
}

/** Las ocho más nuevas de esos días, de lo que sigue en la rutina. */
function ultimasExcusas(datos: DatosLocales, hoy: Date): Excusa[] {
  const agendaDe = agendaDeCadaDia(datos)
  return ultimosDias(DIAS, hoy)
    .toReversed()
    .flatMap(fecha =>
      agendaDe(fecha).flatMap(({ nombre, registro }) =>
        registro?.estado === 'saltado' && registro.excusa
          ? { fecha, nombre, texto: registro.excusa, momento: registro.momento }
          : [],
      ),
    )
    .sort((una, otra) => otra.momento - una.momento)
    .slice(0, 8)
}
