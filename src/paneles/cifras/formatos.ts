import {
  claveEnCaracas,
  fechaDeClave,
  fechaEnPalabras,
  NOMBRES_DIAS,
  NOMBRES_MESES,
} from '../../shell/fechas.ts'
import { horaEnZona } from '../../shell/zonas.ts'

/** Las cifras y las fechas de los paneles, como se escriben en Venezuela, diga lo que diga el aparato. */

/** «12.346», «1.250,50». La mitad se redondea hacia arriba. */
export function numero(x: number, decimales = 0): string {
  // Una cuenta que da 0,675 llega a veces como 0,67499….
  const redondo = Math.round(Number((x * 10 ** decimales).toPrecision(12))) / 10 ** decimales
  const [enteros, resto] = redondo.toFixed(decimales).split('.')
  return enteros.replace(/\B(?=(\d{3})+$)/g, '.') + (resto ? `,${resto}` : '')
}

/** «12.346» */
export const entero = (x: number) => numero(x)

/** Como mucho con esos decimales: «99,5», «12». */
export const conDecimales = (x: number, decimales: number) =>
  numero(x, decimales)
    .replace(/(,\d*?)0+$/, '$1')
    .replace(/,$/, '')

/** «20,00 $» */
export const dolares = (x: number) => `${numero(x, 2)} $`

/** «950», «1,5 mil», «2,3 M» */
export function cifraCompacta(x: number): string {
  const tamaño = Math.abs(x)
  if (tamaño < 1000) return `${Math.round(x)}`
  const [escala, palabra] = tamaño < 1e6 ? [1000, 'mil'] : [1e6, 'M']
  return `${tamaño / escala >= 100 ? Math.round(x / escala) : conDecimales(x / escala, 1)} ${palabra}`
}

/** «$0», «$4,20», «$1.250», «$12,5 mil», «$1,25 M» */
export function formatoDolares(x: number): string {
  if (x < 0.5) return '$0'
  if (x < 10) return `$${numero(x, 2)}`
  if (x < 10_000) return `$${numero(x)}`
  return x < 1e6 ? `$${conDecimales(x / 1000, 1)} mil` : `$${numero(x / 1e6, 2)} M`
}

export function formatoPorPersona(x: number): string {
  if (x <= 0) return '$0'
  if (x < 0.01) return 'menos de 1 céntimo'
  return x < 0.1 ? cuantos(Math.round(x * 100), 'céntimo') : `$${numero(x, 2)}`
}

/** «1 persona», «3 personas»; con otro plural que el de añadir una ese, se dice. */
export const cuantos = (n: number, uno: string, varios = `${uno}s`) => `${n} ${n === 1 ? uno : varios}`

/** «13 oct»; «—», si no se sabe cuál. */
export function diaCorto(clave = ''): string {
  const fecha = fechaDeClave(clave)
  if (Number.isNaN(fecha.getTime())) return '—'
  return `${fecha.getDate()} ${NOMBRES_MESES[fecha.getMonth()].slice(0, 3)}`
}

/** «mar 13 oct» */
export const diaSemanaCorto = (clave: string) =>
  `${NOMBRES_DIAS[fechaDeClave(clave).getDay()].slice(0, 3)} ${diaCorto(clave)}`

/** «hoy», sólo si lo es: una serie puede acabar otro día. */
export const hoyODia = (clave: string, ahora = Date.now()) =>
  clave === claveEnCaracas(new Date(ahora)) ? 'hoy' : diaCorto(clave)

/** «martes, 13 de octubre» */
export const fechaLargaDelDia = (clave: string) => fechaEnPalabras(clave).replace(' ', ', ')

/** «octubre», de un día o de un mes. */
export const nombreDelMes = (clave: string) => NOMBRES_MESES[Number(clave.slice(5, 7)) - 1]

/** «octubre de 2026»; «—», si no se sabe cuál. */
export const mesYAnio = (mes: string) => {
  const nombre = nombreDelMes(mes)
  return nombre ? `${nombre} de ${mes.slice(0, 4)}` : '—'
}

function enCaracas(partes: Intl.DateTimeFormatOptions) {
  let formato: Intl.DateTimeFormat | undefined
  return (momento: number) => {
    // Prepararlo cuesta cientos de veces más que usarlo, y se usa en cada renglón de una lista.
    formato ??= new Intl.DateTimeFormat('es-VE', {
      ...partes,
      hour: '2-digit',
      minute: '2-digit',
      hourCycle: 'h23',
      timeZone: 'America/Caracas',
    })
    return formato.format(momento).replace('.', '')
  }
}

/** «05:07» */
export const horaDe = (momento: number) => horaEnZona(momento, 'America/Caracas')
/** «mar, 05:07» */
export const diaSemanaYHora = enCaracas({ weekday: 'short' })
/** «13 oct, 05:07» */
export const diaYHora = enCaracas({ day: 'numeric', month: 'short' })
/** «mar, 13 oct, 05:07» */
export const diaSemanaYFecha = enCaracas({ weekday: 'short', day: 'numeric', month: 'short' })
/** «martes, 13 de octubre, 05:07» */
export const fechaYHora = enCaracas({ weekday: 'long', day: 'numeric', month: 'long' })
