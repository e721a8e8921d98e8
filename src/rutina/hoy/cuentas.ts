import { claveDeFecha, diasEntre } from '../../shell/fechas.ts'
import { dosCifras, minutoDelDia, minutosYSegundos } from '../../shell/minutos.ts'
import type { SucesoAgenda } from '../agenda.ts'
import { finDeItem } from '../fases.ts'
import { UMBRAL_DIA_GANADO } from '../resultados.ts'

/** Las cuentas y los textos de la pantalla de hoy. */

/** Para que un día sume hay que cumplir cuatro de cada cinco cosas. */
const metaDe = (cosas: number) => Math.ceil(cosas * UMBRAL_DIA_GANADO)

interface CuentasDelDia {
  hechos: number
  total: number
  /** Cuántas hay que cumplir para que el día sume. */
  meta: number
  /** Sumaría si acabara ahora: se cumplió lo bastante de lo que ya ha tocado. */
  vaSumando: boolean
  /** Lo que falta para que vaya sumando; nunca menos de una. */
  faltan: number
  /** Aún podría sumar: lo saltado no lo impide. */
  puedeSumar: boolean
  /** Lo que ya tocó y nadie dijo qué pasó. */
  sinMarcar: number
}

export function cuentasDelDia(sucesos: SucesoAgenda[], ahora: Date, graciaMin: number): CuentasDelDia {
  const minutoAhora = minutoDelDia(ahora)
  const hechos = sucesos.filter(({ registro }) => registro?.estado === 'cumplido').length
  // La gracia se cuenta desde que empieza: para darlo por vencido, en cambio, se cuenta desde que termina.
  const yaTocaron = sucesos.filter(
    ({ registro, minuto }) => registro || (minuto !== null && minuto + graciaMin <= minutoAhora),
  ).length
  return {
    hechos,
    total: sucesos.length,
    meta: metaDe(sucesos.length),
    vaSumando: yaTocaron > 0 && hechos >= metaDe(yaTocaron),
    faltan: Math.max(1, metaDe(Math.max(yaTocaron, 1)) - hechos),
    puedeSumar:
      sucesos.filter(({ registro }) => registro?.estado !== 'saltado').length >= metaDe(sucesos.length),
    sinMarcar: yaTocaron - sucesos.filter(({ registro }) => registro).length,
  }
}

export function textoDelDia(cuentas: CuentasDelDia, esHoy: boolean): string {
  const { hechos, total, meta, vaSumando, faltan, puedeSumar, sinMarcar } = cuentas
  if (total === 0) return 'Nada programado'
  if (!esHoy || !puedeSumar) return `${hechos} de ${total} cumplidos`
  if (hechos >= meta) return '✓ Hoy suma a tu racha'
  if (vaSumando) return `✓ Suma por ahora (meta: ${meta})`
  // Al lado se lee «3/10»: estas son de las que ya han pasado, no de las diez.
  return sinMarcar >= faltan
    ? `${cuantas(faltan)} de las que ya tocaban`
    : `${cuantas(meta - hechos)} para que hoy sume`
}

const cuantas = (faltan: number) => (faltan === 1 ? 'Falta 1' : `Faltan ${faltan}`)

/** «Buenos días, Marta ☀» */
export function saludoDe(ahora: Date, nombre?: string): string {
  const hora = ahora.getHours()
  const [saludo, signo] =
    hora < 12 ? ['Buenos días', '☀'] : hora < 19 ? ['Buenas tardes', '🙏'] : ['Buenas noches', '🌙']
  const persona = nombre && nombre !== 'Hermano' ? `, ${nombre.split(' ')[0]}` : ''
  return `${saludo}${persona} ${signo}`
}

export function diaRelativo(fecha: string, ahora: Date): string {
  const dias = diasEntre(claveDeFecha(ahora), fecha)
  if (dias < -1) return `hace ${-dias} días`
  if (dias > 1) return `dentro de ${dias} días`
  return ['ayer', 'hoy', 'mañana'][dias + 1]
}

const segundoDelDia = (ahora: Date) => minutoDelDia(ahora) * 60 + ahora.getSeconds()

/** «1 h 05 min» o, si es menos de una hora, «17:42». */
export function faltaParaTerminar(
  item: Pick<SucesoAgenda, 'minuto' | 'duracionMin' | 'registro'>,
  ahora: Date,
): string {
  const segundos = Math.max(0, finDeItem(item) * 60 - segundoDelDia(ahora))
  const minutos = Math.floor(segundos / 60)
  return minutos >= 60
    ? `${Math.floor(minutos / 60)} h ${dosCifras(minutos % 60)} min`
    : minutosYSegundos(segundos)
}

/** «en 2 h 5 min», «en 6 min», «en 45 s» o «ahora». */
export function faltaParaEmpezar(minuto: number, ahora: Date): string {
  const segundos = minuto * 60 - segundoDelDia(ahora)
  if (segundos <= 0) return 'ahora'
  const minutos = Math.floor(segundos / 60)
  if (minutos >= 60) return `en ${Math.floor(minutos / 60)} h ${minutos % 60} min`
  return minutos > 0 ? `en ${minutos} min` : `en ${segundos} s`
}
