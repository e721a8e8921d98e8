/*
 * Estimates what the hosted services would cost per month for different numbers of daily users.
 * One consumption per person, measured or estimated, feeds the headline, the table, the scenarios
 * and the closing note, so their amounts can be compared with each other. Prices come from
 * costeMensual; here they are only worded and given a colour. At home the texts speak of what
 * outside services would cost instead of what is being spent.
 */
import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import {
  type ConsumoPersona,
  type CosteMensual,
  consumoPorPersona,
  costeMensual,
  ESCALA_CORTA,
  ESCALA_PERSONAS,
  PRECIOS,
} from '../cifras/costes.ts'
import { cifraCompacta, cuantos, formatoDolares, formatoPorPersona } from '../cifras/formatos.ts'
import type { BloqueInforme, FilaInforme, OpcionesInforme, Tono } from './bloques.ts'

/** Lo que costarían los servicios alojados según cuánta gente venga. */
export function informeProyeccion(datos: DatosPanel, { todos, enCasa }: OpcionesInforme): BloqueInforme[] {
  const { porPersona, dias, escenarios = [] } = datos.proyeccion
  const { consumo, medido } = consumoPorPersona(porPersona)
  // An average of 0 or none gives way to today's count, and the result is at least 1. An average
  // of 0.4 rounds to 0 and so becomes 1.
  const alDia = Math.max(1, Math.round(datos.producto.dauMedio || datos.hoy.activos))
  const hoy = costeMensual(alDia, consumo)
  // Says where the per-person figures come from, so an estimate is not read as a measurement.
  const deDonde = medido ? `medido en ${cuantos(dias, 'día')}` : 'estimado del código'
  // The headline text depends on gratisHoy, but its colour depends on the amount: exactly 50 is
  // still «bien», anything above is «cuidado». The detail is always worked out for 1000 people,
  // whatever today's number is.
  const bloques: BloqueInforme[] = [
    {
      t: 'titular',
      texto: hoy.gratisHoy
        ? `Hoy no cuesta nada (${alDia} al día)`
        : `Hoy costaría ${formatoDolares(hoy.totalHoy)} al mes`,
      detalle: conMil(costeMensual(1000, consumo), enCasa),
      tono: hoy.totalHoy > 50 ? 'cuidado' : 'bien',
    },
    {
      t: 'filas',
      titulo: enCasa ? 'Lo que costarían al mes los servicios de fuera' : 'Gasto al mes según las personas',
      nota: `Personas que usan la app cada día.${enCasa ? '' : ' «Lo más barato»: voz por Cloudflare Realtime y actualizaciones por Cloudflare R2.'}`,
      items: (todos ? ESCALA_PERSONAS : ESCALA_CORTA).map(personas => filaDeCoste(personas, consumo, enCasa)),
    },
    {
      t: 'cifras',
      items: [
        { valor: cifraCompacta(consumo.lecturas), etiqueta: 'lecturas por persona al día', nota: deDonde },
        {
          valor: `${Math.round(consumo.minutosVoz)} min`,
          etiqueta: 'de voz por persona al día',
          nota: deDonde,
        },
      ],
    },
  ]
  // Each scenario is priced with the same consumption at its final number of people. Its colour
  // ignores the price and looks only at whether it would reach a free limit.
  if (escenarios.length)
    bloques.push({
      t: 'filas',
      titulo: 'Escenarios a 12 semanas',
      nota: 'Lento +5 %, medio +15 % y viral +50 % por semana, con los picos de enero, Cuaresma, Semana Santa y Navidad.',
      items: escenarios.map(({ nombre, dauFinal, cruce }) => ({
        nombre: `${nombre} → ${cifraCompacta(dauFinal)} al día`,
        valor: formatoDolares(costeMensual(dauFinal, consumo).totalHoy),
        nota: cruce
          ? `El ${cruce.fecha} se llegaría al 70 % de ${cruce.por}.`
          : 'No toca ningún límite gratuito.',
        tono: cruce ? 'cuidado' : 'bien',
      })),
    })
  const quienMide = enCasa ? 'en este servidor' : 'en los teléfonos'
  bloques.push({
    t: 'nota',
    texto: `Precios públicos del ${PRECIOS.fecha}: Firestore nam5 $0,06 por 100.000 lecturas y $0,18 por 100.000 escrituras (gratis 50.000 y 20.000 al día); Agora $0,99 por 1.000 minutos tras 10.000 gratis al mes; Cloudflare Realtime $0,05 por GB tras 1 TB gratis; Firebase Hosting $0,15 por GB tras 360 MB al día; inicio de sesión gratis hasta 50.000 personas al mes. ${
      medido
        ? `El consumo por persona es el medido ${quienMide}.`
        : 'Aún sin días medidos: el consumo por persona sale del código y se cambia solo por lo medido.'
    }`,
  })
  return bloques
}

function conMil({ totalHoy, totalBarato, partidas }: CosteMensual, enCasa = false) {
  // The list of costs must include «voz»; without it this throws.
  const voz = partidas.find(({ clave }) => clave === 'voz')!.hoy
  // Needs more than half: 9 out of 16 adds the sentence, 8 out of 16 does not. It starts with a
  // space because it follows a full stop.
  const laVoz = voz > totalHoy / 2 ? ' La voz es casi todo el gasto.' : ''
  // Compared once formatted, so two amounts that print the same do not appear as a choice between
  // equals.
  const [hoy, barato] = [formatoDolares(totalHoy), formatoDolares(totalBarato)]
  if (enCasa)
    return `Este servidor no se paga. Con 1.000 personas al día, los servicios de fuera costarían ${hoy} al mes${barato === hoy ? '' : `, o ${barato} con lo más barato`}.${laVoz}`
  return `Con 1.000 personas al día: ${hoy} al mes como está, o ${barato} con lo más barato.${laVoz}`
}

/**
 * One row of the table. If everything fits in the free quotas it ends early, with no amounts.
 */
function filaDeCoste(personas: number, consumo: ConsumoPersona, enCasa = false): FilaInforme {
  const coste = costeMensual(personas, consumo)
  const nombre = `${cifraCompacta(personas)} personas`
  if (coste.gratisHoy) return { nombre, valor: 'Gratis', nota: 'Cabe en lo gratuito', tono: 'bien' }
  const { totalHoy, totalBarato, porPersonaHoy, porPersonaBarato } = coste
  // This alone does not hide the cheaper option: it must also be at home. Elsewhere it is shown
  // even when both prices read the same.
  const sonLoMismo = formatoDolares(totalHoy) === formatoDolares(totalBarato)
  // Under 0.5 it says «gratis» rather than show an amount that rounds to almost nothing.
  const barato =
    totalBarato < 0.5
      ? 'gratis'
      : `${formatoDolares(totalBarato)} (${formatoPorPersona(porPersonaBarato)} c/u)`
  // Calls attention when the cheaper option costs less than a third: 9 against 30 is «cuidado», 10
  // against 30 is still «neutro».
  const tono: Tono = totalBarato < totalHoy / 3 ? 'cuidado' : 'neutro'
  return {
    nombre,
    valor: formatoDolares(totalHoy),
    nota: `${formatoPorPersona(porPersonaHoy)} por persona${sonLoMismo && enCasa ? '' : ` · lo más barato: ${barato}`}`,
    tono,
  }
}
