import { dosCifras } from './minutos.ts'

/** Los días son los del calendario del teléfono, escritos `2026-03-09`: así se comparan como textos. */

/** Los de la semana: 0 es domingo. */
export const TODOS_LOS_DIAS = [0, 1, 2, 3, 4, 5, 6]
export const LETRAS_DIAS = ['D', 'L', 'M', 'X', 'J', 'V', 'S']
export const NOMBRES_DIAS = ['domingo', 'lunes', 'martes', 'miércoles', 'jueves', 'viernes', 'sábado']
export const NOMBRES_MESES = [
  'enero',
  'febrero',
  'marzo',
  'abril',
  'mayo',
  'junio',
  'julio',
  'agosto',
  'septiembre',
  'octubre',
  'noviembre',
  'diciembre',
]

/** Como se enseña la semana: de lunes a domingo. Con unos días, sólo ésos. */
export function desdeElLunes(dias = TODOS_LOS_DIAS): number[] {
  return [1, 2, 3, 4, 5, 6, 0].filter(dia => dias.includes(dia))
}

export function claveDeFecha(fecha: Date): string {
  return `${fecha.getFullYear()}-${dosCifras(fecha.getMonth() + 1)}-${dosCifras(fecha.getDate())}`
}

let enCaracas: Intl.DateTimeFormat | undefined

/** El día que es entonces en Caracas, donde se convocan las reuniones. */
export function claveEnCaracas(fecha: Date): string {
  // Prepararlo cuesta cientos de veces más que usarlo, y en una sala se pregunta por el día con cada cambio.
  enCaracas ??= new Intl.DateTimeFormat('sv', { timeZone: 'America/Caracas' })
  return enCaracas.format(fecha)
}

/**
 * Prepararlo por primera vez detiene la página tanto como pintar Hoy. Hecho antes en otro hilo no cuesta nada: lo que el
 * navegador aprende de fechas vale para todos los suyos.
 */
export async function prepararCaracas() {
  if (enCaracas || !('Worker' in globalThis)) return
  const preparar = `new Intl.DateTimeFormat('sv', { timeZone: 'America/Caracas' }).format(); postMessage(0)`
  try {
    const hilo = new Worker(`data:text/javascript,${encodeURIComponent(preparar)}`)
    await new Promise(listo => {
      hilo.onmessage = listo
      hilo.onerror = listo
    })
    hilo.terminate()
  } catch {
    // Donde no se puede abrir otro hilo, se prepara al usarlo.
  }
}

/** La medianoche local con que empieza ese día. */
export function fechaDeClave(clave: string): Date {
  const [año, mes, dia] = clave.split('-').map(Number)
  return new Date(año, mes - 1, dia)
}

/** Cuenta días del calendario, no de 24 horas: el cambio de hora no lo desvía. */
export function sumarDiasAClave(clave: string, dias: number): string {
  const fecha = fechaDeClave(clave)
  fecha.setDate(fecha.getDate() + dias)
  return claveDeFecha(fecha)
}

/** Los días que van de uno a otro. Leídos en UTC, todos duran 24 horas: el cambio de hora no estorba. */
export function diasEntre(desde: string, hasta: string): number {
  return (Date.parse(hasta) - Date.parse(desde)) / 86_400_000
}

/** El 1 de enero es el 1. */
export function diaDelAnio(fecha = new Date()): number {
  return diasEntre(`${fecha.getFullYear()}-01-01`, claveDeFecha(fecha)) + 1
}

/** La semana, de lunes a domingo, como la numera la norma ISO: «2026-W01». */
export function semanaDe(fecha = new Date()): string {
  // Es del año en que cae su jueves.
  const jueves = sumarDiasAClave(claveDeFecha(fecha), 3 - ((fecha.getDay() + 6) % 7))
  return `${jueves.slice(0, 4)}-W${dosCifras(Math.ceil(diaDelAnio(fechaDeClave(jueves)) / 7))}`
}

/** «lunes 3 de marzo» */
export function fechaEnPalabras(clave: string): string {
  const fecha = fechaDeClave(clave)
  return `${NOMBRES_DIAS[fecha.getDay()]} ${fecha.getDate()} de ${NOMBRES_MESES[fecha.getMonth()]}`
}

/** El primer día, desde ése, que cae en uno de los días de la semana dados; sin ninguno, ése mismo. */
export function proximoDiaPermitido(clave: string, diasSemana: number[]): string {
  const semana = TODOS_LOS_DIAS.map(dias => sumarDiasAClave(clave, dias))
  return semana.find(dia => diasSemana.includes(fechaDeClave(dia).getDay())) ?? clave
}
