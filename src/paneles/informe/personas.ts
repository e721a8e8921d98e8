/*
 * Turns the people's figures into report blocks: how many came today, who came, who did not, a
 * strip of 14 days for each person and what gets used most. The names are tidied once at the start
 * and all the later blocks work from that list. At home the headline leaves out the Google Play
 * goal, which otherwise sets its detail and colour.
 */
import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { cuantos } from '../cifras/formatos.ts'
import { nombreDeFuncion } from '../cifras/vocabulario.ts'
import type { Bloque, BloqueInforme, OpcionesInforme, Tono } from './bloques.ts'

/** Cuántas pide la tienda, 14 días seguidos, antes de publicar. */
const META = 12

/**
 * Falls back when the tidied name is empty, not just when it is missing, so a row is never left
 * without a label.
 */
export const comoSeLlama = (nombre: string, sinNombre = '(sin nombre)') => nombreBonito(nombre) || sinNombre

export function informePersonas(
  { personas }: DatosPanel,
  { periodoFunciones = 'hoy', enCasa }: OpcionesInforme,
): BloqueInforme[] {
  if (!personas) return [{ t: 'nota', texto: 'Todavía no hay datos de personas.' }]
  const { con14 } = personas
  const lista = personas.lista.map(alguien => ({ ...alguien, nombre: comoSeLlama(alguien.nombre) }))
  // Two passes over the same list, first true and then false, so both groups keep its order.
  const [vinieron, faltan] = [true, false].map(hoy =>
    lista.filter(alguien => alguien.hoy === hoy).map(({ nombre }) => nombre),
  )
  const bloques: BloqueInforme[] = [
    {
      t: 'titular',
      texto: cuantos(vinieron.length, 'persona se conectó hoy', 'personas se conectaron hoy'),
      ...(enCasa
        ? {
            detalle: `${con14} la ${con14 === 1 ? 'lleva' : 'llevan'} usando los 14 días seguidos.`,
            tono: 'neutro',
          }
        : haciaLaMeta(con14)),
    },
    { t: 'nombres', titulo: `Entraron hoy · ${vinieron.length}`, nombres: vinieron, tono: 'bien' },
  ]
  // With nobody missing the block is left out, while «Entraron hoy» stays even at 0.
  if (faltan.length)
    bloques.push({
      t: 'nombres',
      titulo: `No han entrado hoy · ${faltan.length}`,
      nombres: faltan,
      tono: 'neutro',
    })
  bloques.push({
    t: 'tiras',
    titulo: 'Los últimos 14 días',
    nota: 'Cada cuadrito es un día; el último es hoy. Lleno: abrió la app ese día.',
    items: lista.map(({ nombre, uid, dias, usados }) => ({
      nombre,
      uid,
      dias,
      texto: `${usados}/14`,
      tono: tonoDeUsados(usados),
    })),
  })

  const deHoy = periodoFunciones === 'hoy'
  // Takes the first ten as they come. Nothing is sorted here, so the data must already bring the
  // most used first.
  const usos = (deHoy ? personas.funcionesHoy : personas.funciones7).slice(0, 10)
  bloques.push(
    usos.length
      ? {
          t: 'barras',
          titulo: deHoy ? 'Lo más usado hoy' : 'Lo más usado en 7 días',
          items: usos.map(({ funcion, personas }) => ({
            nombre: nombreDeFuncion(funcion),
            valor: personas,
            texto: cuantos(personas, 'persona'),
          })),
        }
      : { t: 'nota', texto: 'Todavía no hay usos contados.' },
  )
  return bloques
}

/**
 * The goal counts as met from 12 on: 12 gives «bien», 11 gives «11 de 12» and «cuidado».
 */
const haciaLaMeta = (con14: number): Pick<Bloque<'titular'>, 'detalle' | 'tono'> =>
  con14 >= META
    ? {
        detalle: `Google Play: ${con14} la llevan usando los 14 días. La meta de ${META} está cumplida.`,
        tono: 'bien',
      }
    : {
        detalle: `Google Play: ${con14} de ${META} la llevan usando los 14 días seguidos.`,
        tono: 'cuidado',
      }

/**
 * 14 days are «bien», 10 to 13 «cuidado», and anything less stays «neutro».
 */
function tonoDeUsados(usados: number): Tono {
  if (usados >= 14) return 'bien'
  return usados >= 10 ? 'cuidado' : 'neutro'
}
