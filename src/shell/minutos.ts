/** Las horas, `07:30`, como minutos desde la medianoche: 450. */

export const MINUTOS_DEL_DIA = 1440

export function minutosDeHora(hora: string): number {
  const [horas, minutos] = hora.split(':').map(Number)
  return horas * 60 + minutos
}

/** Da la vuelta al día: −30 son las 23:30 y 1440, las 00:00. */
export function horaDeMinutos(minutos: number): string {
  const delDia = ((minutos % MINUTOS_DEL_DIA) + MINUTOS_DEL_DIA) % MINUTOS_DEL_DIA
  return `${dosCifras(Math.floor(delDia / 60))}:${dosCifras(delDia % 60)}`
}

/** «05:00»: la de aquí en ese momento. Así se escriben todas las horas. */
export function horaDe(momento: Date | number): string {
  return horaDeMinutos(minutoDelDia(new Date(momento)))
}

/** Como los cronómetros: 309 segundos son «05:09». */
export function minutosYSegundos(segundos: number): string {
  return `${dosCifras(Math.floor(segundos / 60))}:${dosCifras(segundos % 60)}`
}

export function dosCifras(numero: number): string {
  return String(numero).padStart(2, '0')
}

export function minutoDelDia(fecha = new Date()): number {
  return fecha.getHours() * 60 + fecha.getMinutes()
}

export function pasaDeMedianoche(inicio: number, duracion: number): boolean {
  return inicio + duracion > MINUTOS_DEL_DIA
}
