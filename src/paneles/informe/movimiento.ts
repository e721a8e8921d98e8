/*
 * Reports what people did: a headline with today's total, a figure with its recent series for each
 * event type, and a list of the latest events. Daily tallies are the main source, and the raw
 * event list fills in when today has no tally yet. The filter narrows the list and sets where each
 * figure links, but the totals still cover all types.
 */
import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import type { TipoDeEvento } from '../../shell/uso.ts'
import { cuantos, diaSemanaYHora } from '../cifras/formatos.ts'
import { TIPOS_EVENTO } from '../cifras/vocabulario.ts'
import type { BloqueInforme, OpcionesInforme } from './bloques.ts'
import { ultimosDias } from './resumen.ts'

export function informeMovimiento(
  datos: DatosPanel,
  { filtroEvento = 'todo', ahora }: OpcionesInforme,
): BloqueInforme[] {
  const dias = ultimosDias(ahora)
  const hoy = dias.at(-1)!
  const tipos = (Object.keys(TIPOS_EVENTO) as TipoDeEvento[]).map(tipo => {
    const contados = datos.eventosPorDia.filter(evento => evento.tipo === tipo)
    const deHoy = contados.find(({ dia }) => dia === hoy)
    // Today's tally wins over counting raw events. In the fallback `personas` stays undefined, so
    // the figure carries no «hechas por» note. Days without a tally become 0, which keeps each
    // series as long as `dias`.
    return {
      tipo,
      n: deHoy?.n ?? datos.eventos.filter(({ tipo: suyo, en }) => suyo === tipo && esDe(en, hoy)).length,
      personas: deHoy?.personas,
      serie: dias.map(dia => contados.find(evento => evento.dia === dia)?.n ?? 0),
    }
  })
  const total = tipos.reduce((suma, { n }) => suma + n, 0)
  // Keeps the order in which the events arrive; nothing here sorts them, so the 40 shown below are
  // the first 40 received.
  const elegidos = datos.eventos.filter(({ tipo }) => filtroEvento === 'todo' || tipo === filtroEvento)
  return [
    {
      t: 'titular',
      texto: total ? `${cuantos(total, 'movimiento')} hoy` : 'Día tranquilo',
      detalle: total ? quienesFueron(datos, total) : undefined,
      tono: tipos.some(({ tipo, n }) => tipo === 'registro' && n > 0) ? 'bien' : 'neutro',
    },
    {
      t: 'cifras',
      items: tipos.map(({ tipo, n, personas, serie }) => ({
        valor: `${n}`,
        etiqueta: `${TIPOS_EVENTO[tipo].emoji} ${TIPOS_EVENTO[tipo].varios}`,
        nota: n && personas !== undefined ? `hechas por ${cuantos(personas, 'persona')}` : undefined,
        serie,
        ir: { vista: 'movimiento', filtro: filtroEvento === tipo ? 'todo' : tipo },
      })),
    },
    {
      t: 'filas',
      titulo: filtroEvento === 'todo' ? 'Lo último' : TIPOS_EVENTO[filtroEvento].varios,
      items: elegidos.slice(0, 40).map(({ tipo, en, nombre, detalle, uid }) => ({
        nombre: `${TIPOS_EVENTO[tipo].emoji} ${nombre || (tipo === 'alarma' || tipo === 'biblia' ? 'Un hermano' : 'Alguien')}`,
        valor: diaSemanaYHora(en),
        nota: detalle || TIPOS_EVENTO[tipo].uno,
        uid: nombre ? uid : undefined,
      })),
    },
  ]
}

/**
 * A plain string comparison, so `dia` must have the same format that claveEnCaracas returns.
 */
export const esDe = (momento: number, dia: string) => claveEnCaracas(new Date(momento)) === dia

/**
 * Explains why the total can exceed the number of people. With a total of 5, 2 people and 7
 * connected it says «Los hicieron 2 de las 7 personas conectadas hoy». It says nothing when the
 * number of people is unknown.
 */
function quienesFueron({ hoy: { activos }, personasConMovimientoHoy: p }: DatosPanel, total: number) {
  if (p === undefined) return undefined
  if (activos === 1) return `${total === 1 ? 'Lo' : 'Los'} hizo la única persona conectada hoy.`
  const quienes = `${total === 1 ? 'Lo' : 'Los'} ${p === 1 ? 'hizo' : 'hicieron'} ${p} de las ${activos} personas conectadas hoy`
  return `${quienes}: cada una puede sumar varios (actualizar dos veces son dos actualizaciones).`
}
