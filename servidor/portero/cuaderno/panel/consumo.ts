/*
 * Turns notebook rows into the panel's consumption figures: voice minutes by room, average use per
 * person and how close each limit is. camposDe runs its two queries once and returns a lookup by
 * day; medirPorPersona and limitesDe use such a lookup instead of querying, so it must be built
 * for the days they ask about. A day outside it reads as empty, not as an error. leerVoz reads the
 * voice tables by itself.
 */
import type { DatosPanel, DatosVoz, LimitePanel } from '../../../../src/mantenimiento/metricas/datosPanel.ts'
import { LIMITES } from '../../limites.ts'
import type { Libro } from './libro.ts'
import type { Aguante } from './maquina.ts'

type Campos = Record<string, number>

/** Lo contado cada uno de esos días. Lo que usa cada persona se cuenta aparte. */
export function camposDe({ filas }: Libro, dias: string[]): (dia: string) => Campos {
  // Days must come oldest first, since the two ends of the array bound both queries.
  const tramo = [dias[0], dias.at(-1)!]
  const contado = filas<{ dia: string; nombre: string; total: number }>(
    `SELECT dia, nombre, sum(valor) AS total FROM cifras
    WHERE dia BETWEEN ? AND ? AND nombre NOT GLOB 'u:*' GROUP BY dia, nombre`,
    ...tramo,
  )
  // Dividing by 60.0 keeps the fraction until the final rounding: 90 seconds are 1.5 and come out
  // as 2.
  const hablado = filas<{ dia: string; total: number }>(
    'SELECT dia, sum(segundos) / 60.0 AS total FROM voz WHERE dia BETWEEN ? AND ? GROUP BY dia',
    ...tramo,
  ).map(fila => ({ ...fila, nombre: 'minutosVoz' }))
  const porDia = Map.groupBy([...contado, ...hablado], ({ dia }) => dia)
  return dia =>
    Object.fromEntries(porDia.get(dia)?.map(({ nombre, total }) => [nombre, Math.round(total)]) ?? [])
}

/** Los minutos que se está en las salas, entre todos: los cuenta este servidor, que es por donde van. */
export function leerVoz({ filas, hoy, primero }: Libro): DatosVoz {
  const salas = filas<{ dia: string; sala: string; segundos: number; pico: number }>('SELECT * FROM voz')
  const gente = filas<{ dia: string; sala: string; personas: number }>(
    'SELECT dia, sala, count(*) AS personas FROM vozGente GROUP BY dia, sala',
  )
  // Someone who visits two rooms in a day counts in both but only once here, so adding up the
  // rooms would not give this.
  const distintas = filas<{ dia: string; personas: number }>(
    'SELECT dia, count(DISTINCT uid) AS personas FROM vozGente GROUP BY dia',
  )
  const enSala = new Map(gente.map(({ dia, sala, personas }) => [`${dia}|${sala}`, personas]))
  const deTodas = new Map(distintas.map(({ dia, personas }) => [dia, personas]))
  const porDia = Map.groupBy(salas, ({ dia }) => dia)
  const ahora = Date.now()
  return {
    dias: [...new Set([...porDia.keys(), hoy])].sort().map(dia => ({
      dia,
      personas: deTodas.get(dia) ?? 0,
      salas: Object.fromEntries(
        (porDia.get(dia) ?? []).map(({ sala, segundos, pico }) => [
          sala,
          { min: segundos / 60, pico, personas: enSala.get(`${dia}|${sala}`) ?? 0 },
        ]),
      ),
    })),
    // El primer día no se midió entero.
    medidoDesde: Math.min(Date.parse(`${primero}T04:00Z`) + 86_400_000, ahora),
    ultimaMuestra: ahora,
    fuente: 'este servidor',
  }
}

/** Lo que gasta cada persona en un día, de media de los que ya acabaron. */
export function medirPorPersona(
  { conocidos }: Libro,
  deCadaDia: (dia: string) => Campos,
  serieDau: { dia: string; n: number }[],
): DatosPanel['proyeccion'] {
  const conGente = new Map(serieDau.map(({ dia, n }) => [dia, n]))
  // The last known day is today, still unfinished, so it is dropped. Days without visits or reads
  // go too, which keeps the divisor above zero.
  const medidos = conocidos(30)
    .slice(0, -1)
    .filter(dia => conGente.get(dia) && deCadaDia(dia).lecturas)
  if (medidos.length === 0) return { dias: 0 }
  const personas = medidos.reduce((suma, dia) => suma + conGente.get(dia)!, 0)
  // Total over total, so busy days weigh more: 200 reads by 10 people and 600 by 30 give 800 / 40
  // = 20 each.
  const cada = (nombre: string) =>
    medidos.reduce((suma, dia) => suma + (deCadaDia(dia)[nombre] ?? 0), 0) / personas
  return {
    dias: medidos.length,
    porPersona: {
      lecturas: cada('lecturas'),
      escrituras: cada('escrituras'),
      borrados: cada('borrados'),
      minutosVoz: cada('minutosVoz'),
    },
  }
}

/** Hasta dónde llega esta máquina. De cada día, lo más que se gastó. */
export function limitesDe(
  { hoy, conocidos }: Libro,
  deCadaDia: (dia: string) => Campos,
  maquina: Aguante[],
): LimitePanel[] {
  const voz: Aguante = {
    clave: 'vozALaVez',
    nombre: 'Voz a la vez',
    area: 'Si se llena, no cabe nadie más en las salas',
    usado: deCadaDia(hoy).vozALaVez ?? 0,
    tope: LIMITES.sesiones,
  }
  return [...maquina, voz].map(({ usado, tope, ...limite }) => ({
    ...limite,
    usado,
    tope,
    pct: Math.round((usado / tope) * 100),
    dias: conocidos(14).flatMap(dia => {
      // Today takes the reading just made; earlier days look up the figure stored under the same
      // clave, and a day without it is left out rather than shown as zero.
      const n = dia === hoy ? usado : deCadaDia(dia)[limite.clave]
      return n === undefined ? [] : { dia, n }
    }),
  }))
}
