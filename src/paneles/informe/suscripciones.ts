/*
 * Reports what is paid for and when each charge falls, as a headline with monthly totals, three
 * lists of rows, the names to confirm and a closing note. Services are split first into free and
 * paid, and the paid ones into dated and undated, so each service lands in exactly one list.
 * `fila` words each service against the same `hoy`, the day in Caracas, which also decides how
 * many charges are near.
 */
import type { DatosPanel, Suscripciones } from '../../mantenimiento/metricas/datosPanel.ts'
import { claveEnCaracas, diasEntre } from '../../shell/fechas.ts'
import { conDecimales, cuantos, diaCorto } from '../cifras/formatos.ts'
import type { BloqueInforme, FilaInforme, OpcionesInforme, Tono } from './bloques.ts'
import { archivoDe, sinLista } from './sinLista.ts'

type Servicio = Suscripciones['items'][number]

/** Desde cuántos días antes se avisa de un cobro. */
const PRONTO = 4

/** Lo que se paga, y cuándo toca. */
export function informeSuscripciones(
  datos: DatosPanel,
  { enCasa, ahora = Date.now() }: OpcionesInforme,
): BloqueInforme[] {
  const { suscripciones } = datos
  if (!suscripciones)
    return enCasa
      ? sinLista('suscripciones', datos)
      : [{ t: 'nota', texto: 'Las suscripciones llegan con la versión nueva del portero.' }]
  const { items, porConfirmar, revisado } = suscripciones
  const hoy = claveEnCaracas(new Date(ahora))
  const dePago = items.filter(({ ciclo }) => ciclo !== 'gratis')
  // Dropping the undated ones first is what makes the `!` in the sort and in `faltanDias` hold.
  // The sort works on the filtered copy, soonest charge first.
  const conFecha = dePago
    .filter(({ proxima }) => proxima)
    .sort((a, b) => a.proxima!.localeCompare(b.proxima!))
  // The headline and the daily notice spell out the 4 days in their text, so they have to change
  // together with `PRONTO`.
  const pronto = conFecha.filter(servicio => faltanDias(servicio, hoy) <= PRONTO).length
  // Yearly prices count as a twelfth, the rest in full, and an unknown price as 0. Rounding comes
  // after adding: 120 a year plus 5 a month is 10 + 5 = 15.
  const alMes = (servicios: Servicio[]) =>
    Math.round(servicios.reduce((suma, { usd, ciclo }) => suma + (usd ?? 0) / (ciclo === 'año' ? 12 : 1), 0))
  // Matches by prefix, and one account name begins with the other, so the shorter one has to leave
  // out the longer below or those services would count twice.
  const de = (cuenta: string) => dePago.filter(({ para }) => para.startsWith(cuenta))
  const deHost = alMes(de('Pradelo Host'))
  const dePradelo = alMes(de('Pradelo').filter(({ para }) => !para.startsWith('Pradelo Host')))
  const filas = (titulo: string, servicios: Servicio[]): BloqueInforme => ({
    t: 'filas',
    titulo,
    items: servicios.map(servicio => fila(servicio, hoy)),
  })
  return [
    {
      t: 'titular',
      texto: pronto
        ? `${cuantos(pronto, 'cobro')} en los próximos 4 días`
        : 'Ningún cobro en los próximos 4 días',
      detalle: `Unos ${alMes(dePago)} $ al mes en total (Pradelo Host ~${deHost} $, las dos ~${alMes(de('Las dos'))} $, Pradelo ~${dePradelo} $).${
        enCasa ? '' : ' Cada mañana llega un aviso desde 4 días antes de cada cobro.'
      }`,
      tono: pronto ? 'cuidado' : 'bien',
    },
    filas('Lo próximo que se cobra', conFecha),
    filas(
      'Recargas y gastos sin fecha fija',
      dePago.filter(({ proxima }) => !proxima),
    ),
    filas(
      'Gratis',
      items.filter(({ ciclo }) => ciclo === 'gratis'),
    ),
    { t: 'nombres', titulo: 'Por confirmar', nombres: porConfirmar, tono: 'cuidado' },
    {
      t: 'nota',
      texto: `Revisado el ${diaCorto(revisado)}. La lista vive en ${
        enCasa ? archivoDe('suscripciones') : 'worker/src/suscripciones.json'
      }.`,
    },
  ]
}

const faltanDias = ({ proxima }: Servicio, hoy: string) => diasEntre(hoy, proxima!)

function fila(servicio: Servicio, hoy: string): FilaInforme {
  const { nombre, para, usd, ciclo, pago, cuenta, uso, decidir, estado, proxima } = servicio
  // A free service is treated as undated even if it carries a date.
  const conFecha = !!proxima && ciclo !== 'gratis'
  const cada = ciclo === 'mes' || ciclo === 'año' ? `/${ciclo}` : ''
  // A near charge wins over a pending confirmation, so the row keeps its warning tone. `conFecha`
  // is checked first because `faltanDias` needs a date.
  const tono = (): Tono => {
    if (conFecha && faltanDias(servicio, hoy) <= PRONTO) return 'cuidado'
    return estado.startsWith('por confirmar') ? 'neutro' : 'bien'
  }
  // A null price shows as '¿?', not as 0, though the monthly total adds nothing for it.
  return {
    nombre: `${nombre} · ${para}`,
    valor: `${usd === null ? '¿?' : `${conDecimales(usd, 2)} $`}${cada}`,
    nota: `${conFecha ? cuandoToca(proxima, diasEntre(hoy, proxima)) : sinFecha(ciclo)} · ${pago} · ${cuenta}. ${uso}. Antes de pagar: ${decidir}`,
    tono: tono(),
  }
}

/**
 * Past dates go first, so under 2 only 0 and 1 remain: 0 is today, 1 is tomorrow, and 3 reads 'en
 * 3 días'.
 */
function cuandoToca(dia: string, faltan: number) {
  if (faltan < 0) return `tocaba el ${diaCorto(dia)}`
  if (faltan < 2) return faltan ? 'se cobra mañana' : 'se cobra HOY'
  return `se cobra el ${diaCorto(dia)} (en ${faltan} días)`
}

/**
 * Monthly or yearly services that have no date also end up as 'gasto continuo'.
 */
function sinFecha(ciclo: string) {
  if (ciclo === 'recarga') return 'por recargas'
  return ciclo === 'gratis' ? 'sin cobro' : 'gasto continuo'
}
