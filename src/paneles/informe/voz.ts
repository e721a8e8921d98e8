/*
 * Reports the use of voice as a headline, figures, a day-by-day list and a month-by-month list.
 * All the numbers come from one call to `proyeccionVoz`; here they are only chosen, ordered and
 * worded. `enCasa` runs through the whole report: at home there are minutes alone, and elsewhere
 * `loQueQueda` adds the remaining balance and `loQueCostara` the cost projection.
 */
import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { diaCorto, dolares, entero, nombreDelMes } from '../cifras/formatos.ts'
import { SALAS_VOZ } from '../cifras/vocabulario.ts'
import { datosDeVoz, type ProyeccionVoz, proyeccionVoz } from '../cifras/voz.ts'
import type { BloqueInforme, CifraInforme, OpcionesInforme } from './bloques.ts'

/** En casa la voz va por el propio servidor: se cuentan minutos, y nada de dinero. */
export function informeVoz(datos: DatosPanel, { enCasa, ahora }: OpcionesInforme): BloqueInforme[] {
  const voz = proyeccionVoz(datosDeVoz(datos.voz, enCasa), ahora, enCasa)
  const { frase, detalle, tono, hoyMin, usadoMes, previstoMes, mes } = voz
  const minutos: CifraInforme[] = [
    { valor: entero(hoyMin), etiqueta: 'minutos hoy' },
    {
      valor: entero(usadoMes),
      etiqueta: `minutos en ${nombreDelMes(mes)}`,
      nota: `previsto ${entero(previstoMes)}`,
    },
  ]
  // Idle days are removed before the cut, so the daily list holds the last 14 days with minutes,
  // which may reach back further than two weeks; `reverse` then flips the order of `barras`. In
  // the monthly list, conditions that don't hold leave `false`, which the filter removes, and an
  // empty note becomes undefined. A null `personasDia` is left out rather than shown as 0.
  return [
    { t: 'titular', texto: frase, detalle, tono },
    { t: 'cifras', items: enCasa ? minutos : [...minutos, ...loQueQueda(voz)] },
    ...(enCasa ? [] : [loQueCostara(voz)]),
    {
      t: 'filas',
      titulo: 'Día a día',
      items: voz.barras
        .filter(({ total }) => total > 0)
        .slice(-14)
        .reverse()
        .map(({ dia, total, salas, coste }) => ({
          nombre: diaCorto(dia),
          valor: `${entero(total)} min`,
          nota: [
            ...salas.map(({ clave, min }) => `${SALAS_VOZ[clave]} ${entero(min)}`),
            ...(enCasa ? [] : [coste > 0 ? dolares(coste) : 'gratis']),
          ].join(' · '),
        })),
    },
    {
      t: 'filas',
      titulo: 'Por mes',
      items: voz.historial.map(({ mes, enCurso, minutos, usd, personasDia, sinDesglose }) => ({
        nombre: `${nombreDelMes(mes)} ${mes.slice(0, 4)}${enCurso ? ' (en curso)' : ''}`,
        valor: `${entero(minutos)} min${enCasa ? '' : ` · ${dolares(usd)}`}`,
        nota:
          [
            personasDia !== null && `${Math.round(personasDia)} personas al día`,
            sinDesglose > 0 && `${entero(sinDesglose)} min sin desglose por día`,
          ]
            .filter(Boolean)
            .join(' · ') || undefined,
      })),
    },
  ]
}

/**
 * No known end date means no note at all.
 */
const hastaEl = (dia: string | null) => (dia ? `hasta el ${diaCorto(dia)}` : undefined)

/**
 * A null wallet is unknown and shows a dash; an overdrawn one shows as zero, never as a negative
 * amount.
 */
export const loQueQueda = ({ gratis, finGratis, monedero, finMonedero }: ProyeccionVoz): CifraInforme[] => [
  { valor: entero(gratis), etiqueta: 'gratis que quedan', nota: hastaEl(finGratis) },
  {
    valor: monedero === null ? '—' : dolares(Math.max(0, monedero)),
    etiqueta: 'en el monedero',
    nota: hastaEl(finMonedero),
  },
]

export function loQueCostara(voz: ProyeccionVoz): BloqueInforme {
  const {
    ritmo,
    ritmoDe,
    mes,
    mesSig,
    gastoMes,
    gastoPrevistoMes,
    gastoSiguiente,
    diasMonedero,
    recargaFinMes,
  } = voz
  // An empty `ritmoDe` stays empty, so no bare parentheses appear after the rate.
  const deDonde = ritmoDe && ` (${ritmoDe})`
  // The price and the free minutes in the note are fixed text, so a change of rates in the
  // calculation has to be repeated here. `diasMonedero` uses `??` because 0 days is a real answer
  // and must show, whereas null means there is plenty. Up to 7 days is marked 'mal'; 8 or null
  // stay neutral.
  return {
    t: 'filas',
    titulo: 'Proyección',
    nota: `Al ritmo de ${entero(ritmo)} min al día${deDonde}. 0,99 $ cada 1.000 min después de los 10.000 gratis.`,
    items: [
      { nombre: `Gasto de ${nombreDelMes(mes)} hasta hoy`, valor: dolares(gastoMes) },
      {
        nombre: `Gasto previsto de ${nombreDelMes(mes)}`,
        valor: dolares(gastoPrevistoMes),
        tono: gastoPrevistoMes > 0 ? 'cuidado' : 'bien',
      },
      { nombre: `Previsto en ${nombreDelMes(mesSig)}`, valor: dolares(gastoSiguiente) },
      {
        nombre: 'Días que le quedan al monedero',
        valor: `${diasMonedero ?? 'de sobra'}`,
        tono: diasMonedero !== null && diasMonedero <= 7 ? 'mal' : 'neutro',
      },
      {
        nombre: 'Recargar para llegar a fin de mes',
        valor: dolares(recargaFinMes),
        tono: recargaFinMes > 0 ? 'mal' : 'bien',
      },
    ],
  }
}
