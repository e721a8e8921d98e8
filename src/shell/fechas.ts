/** Los días son los del calendario del teléfono, escritos `2026-03-09`: así se comparan como textos. */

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

export function claveDeFecha(fecha: Date): string {
  const mes = String(fecha.getMonth() + 1).padStart(2, '0')
  const dia = String(fecha.getDate()).padStart(2, '0')
  return `${fecha.getFullYear()}-${mes}-${dia}`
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

/** «lunes 3 de marzo» */
export function fechaEnPalabras(fecha: Date): string {
  return `${NOMBRES_DIAS[fecha.getDay()]} ${fecha.getDate()} de ${NOMBRES_MESES[fecha.getMonth()]}`
}

/** El primer día, desde ése, que cae en uno de los días de la semana dados; sin ninguno, ése mismo. */
export function proximoDiaPermitido(clave: string, diasSemana: number[]): string {
  const semana = [0, 1, 2, 3, 4, 5, 6].map(dias => sumarDiasAClave(clave, dias))
  return semana.find(dia => diasSemana.includes(fechaDeClave(dia).getDay())) ?? clave
}
