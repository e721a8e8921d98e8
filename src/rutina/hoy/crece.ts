import type { DatosLocales } from '../../documento/tipos.ts'
import { diasEntre, sumarDiasAClave } from '../../shell/fechas.ts'
import type { SucesoAgenda } from '../agenda.ts'

/** Hoy crece con quien lo usa: cada cosa entra cuando tiene algo que decir, y nunca dos el mismo día. */

export interface Camino {
  /** Qué día de Pradelo es hoy: 1, el primero. De quien lleva más de dos semanas no se cuenta. */
  dia: number
  /** Cuántos días hizo algo de lo suyo. */
  mananas: number
  /** De los últimos siete, cuáles. El último es hoy. */
  semana: { fecha: string; si: boolean }[]
}

const CRECIDO = 15

/** Hasta entonces espera en «+ Alarma», en Más o en Ajustes: no falta, sólo no está delante. */
const ENTRA = { historias: 8, asistente: 9, ideas: 10, dictar: 11, entero: 12, version: 13 }
export type Pieza = keyof typeof ENTRA | 'porque' | 'semana'

export function piezasDeHoy({ dia, mananas }: Camino, conPorque: boolean): Set<Pieza> {
  const piezas = new Set<Pieza>(
    (Object.keys(ENTRA) as (keyof typeof ENTRA)[]).filter(pieza => dia >= ENTRA[pieza]),
  )
  if (dia === 7 && mananas > 1) piezas.add('semana')
  // Una pregunta, y su respuesta se queda. A quien ya lo sabe todo se le deja en paz.
  else if (mananas >= 3 && dia < ENTRA.historias && !conPorque) piezas.add('porque')
  return piezas
}

/**
 * Una sola cosa ya la cuenta la de arriba. La lista hace falta con dos, con una que no tiene hora, con una que es de varios, y
 * para corregir lo que se marcó a mano.
 */
export function haceFaltaLista(
  sucesos: SucesoAgenda[],
  esCompartida: (suceso: SucesoAgenda) => boolean,
): boolean {
  return (
    sucesos.length > 1 ||
    sucesos.some(
      suceso =>
        suceso.minuto === null || esCompartida(suceso) || (suceso.registro && !suceso.registro.empezado),
    )
  )
}

export function caminoDe({ registros, tareas, rutina }: DatosLocales, hoy: string): Camino {
  const limite = sumarDiasAClave(hoy, 1 - CRECIDO)
  const hechos = new Set<string>()
  let primero = hoy
  for (const { fecha } of tareas) if (fecha < primero) primero = fecha
  for (const { desde = hoy } of rutina) if (desde < primero) primero = desde
  // Empezar a recorrer las marcas de años ya cuesta, y esto se pregunta cada minuto.
  if (primero > limite) {
    for (const clave in registros) {
      const dia = clave.slice(0, 10)
      if (dia < primero) primero = dia
      // Lo más viejo va delante: a quien lleva años le basta con su primera marca.
      if (primero <= limite) break
      if (dia <= hoy && registros[clave].estado === 'cumplido') hechos.add(dia)
    }
  }
  return {
    dia: primero <= limite ? CRECIDO : diasEntre(primero, hoy) + 1,
    mananas: hechos.size,
    semana: Array.from({ length: 7 }, (_, i) => {
      const fecha = sumarDiasAClave(hoy, i - 6)
      return { fecha, si: hechos.has(fecha) }
    }),
  }
}

/** Los días que hace que no se sabe nada de ella. Lo mira todo: se pregunta después de pintar. */
export function diasFuera({ registros, biblia }: DatosLocales, hoy: string): number {
  let ultimo = ''
  for (const dia of [...Object.keys(registros).map(clave => clave.slice(0, 10)), ...(biblia?.leidos ?? [])])
    if (dia <= hoy && dia > ultimo) ultimo = dia
  return ultimo ? diasEntre(ultimo, hoy) : 0
}
