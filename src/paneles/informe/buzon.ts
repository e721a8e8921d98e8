/*
 * Turns the reports people send and the questions they put to the assistant into blocks, each list
 * under a headline that sums it up. Both builders take the panel data and the options, keep no
 * state and return a fresh array. The tone of the headline follows what still asks for attention:
 * new reports in one, questions passed on to the team in the other. The question wording at the
 * end also serves the report of the day, so a change there shows in both places.
 */
import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import { recortar } from '../../shell/textos.ts'
import { cuantos, diaYHora } from '../cifras/formatos.ts'
import { ESTADOS_REPORTE } from '../cifras/vocabulario.ts'
import type { BloqueInforme, OpcionesInforme, Tono } from './bloques.ts'
import { esDe } from './movimiento.ts'
import { reportesNuevos } from './resumen.ts'

/** Los fallos que la gente cuenta, y lo que pregunta. */

export function informeBuzon(datos: DatosPanel, { enCasa }: OpcionesInforme): BloqueInforme[] {
  const nuevos = reportesNuevos(datos)
  // A state that is not in this map paints its row as 'bien', through the fallback below.
  const tonos: Partial<Record<string, Tono>> = { nuevo: 'cuidado', descartado: 'neutro' }
  return [
    {
      t: 'titular',
      texto: nuevos ? cuantos(nuevos, 'reporte nuevo', 'reportes nuevos') : 'Buzón al día',
      detalle: `${datos.reportes.length} en los últimos 60 días. ${enCasa ? 'Los reportes te esperan aquí.' : 'Cada uno te llega al instante por WhatsApp.'}`,
      tono: nuevos ? 'cuidado' : 'bien',
    },
    {
      t: 'filas',
      titulo: 'Reportes',
      items: datos.reportes.map(({ automatico, nombre, correo, estado, en, aparato, texto }) => ({
        nombre: `${automatico ? '⏰ ' : ''}${deQuien(nombre, correo)}`,
        valor: ESTADOS_REPORTE[estado] ?? estado,
        nota: `${diaYHora(en)} · ${aparato} · «${texto}»`,
        tono: tonos[estado] ?? 'bien',
      })),
    },
  ]
}

export function informePreguntas({ preguntas }: DatosPanel, opciones: OpcionesInforme): BloqueInforme[] {
  const { enCasa, ahora = Date.now() } = opciones
  const hoy = claveEnCaracas(new Date(ahora))
  // The day is the one in Caracas, taken from `ahora`, so a fixed `ahora` gives a repeatable
  // count.
  const deHoy = preguntas.filter(({ en }) => esDe(en, hoy)).length
  const alEquipo = preguntas.filter(({ avisar }) => avisar).length
  // Brings its own separator because it is glued on just before the full stop. With 1 it says «1
  // pidió… llegó», with 3 «3 pidieron… llegaron», and with 0 it adds nothing.
  const pidieron = alEquipo
    ? ` · ${alEquipo === 1 ? '1 pidió' : `${alEquipo} pidieron`} al equipo (te ${alEquipo === 1 ? 'llegó' : 'llegaron'} por WhatsApp)`
    : ''
  const donde = enCasa
    ? 'Lo que se pregunta en Más → «Asistente» lo contesta cada teléfono, y no llega aquí.'
    : 'El asistente está en Más → «Asistente» y en la campana del buzón.'
  return [
    {
      t: 'titular',
      texto: preguntas.length
        ? `${cuantos(deHoy, 'pregunta')} hoy al asistente`
        : 'Nadie ha preguntado todavía',
      detalle: preguntas.length ? `${preguntas.length} en los últimos 30 días${pidieron}.` : donde,
      tono: alEquipo ? 'cuidado' : 'bien',
    },
    {
      t: 'filas',
      titulo: 'Lo último que preguntaron',
      items: preguntas.slice(0, 60).map(({ nombre, correo, en, avisar, pregunta, respuesta }) => ({
        nombre: deQuien(nombre, correo),
        valor: diaYHora(en),
        nota: preguntaYRespuesta(pregunta, respuesta, 220),
        tono: avisar ? 'cuidado' : 'neutro',
      })),
    },
  ]
}

/**
 * Empty parts go before joining, so the dot only shows between a name and an email; with neither,
 * 'Alguien'.
 */
const deQuien = (nombre: string, correo?: string) => [nombre, correo].filter(Boolean).join(' · ') || 'Alguien'

/**
 * `largo` applies to the question and to the answer separately, so the whole line can take about
 * twice that.
 */
export const preguntaYRespuesta = (pregunta: string, respuesta: string, largo: number) =>
  `Preguntó: «${recortar(pregunta, largo)}» — Respondió: «${recortar(respuesta, largo)}»`
