import { claveDeFecha, fechaEnPalabras, sumarDiasAClave } from '../../shell/fechas.ts'
import { horaDe } from '../../shell/minutos.ts'

/** «05:12» si es de hoy; si no, con su día delante: «7/3 05:12». */
export function horaDeMensaje(cuando: number, hoy: string): string {
  const fecha = new Date(cuando)
  const hora = horaDe(fecha)
  return claveDeFecha(fecha) === hoy ? hora : `${fecha.getDate()}/${fecha.getMonth() + 1} ${hora}`
}

/** «Hoy», «Ayer», «Sábado 7 de marzo» */
export function diaDeMensaje(cuando: number, hoy: string): string {
  const dia = claveDeFecha(new Date(cuando))
  if (dia === hoy) return 'Hoy'
  if (dia === sumarDiasAClave(hoy, -1)) return 'Ayer'
  const palabras = fechaEnPalabras(dia)
  return palabras[0].toUpperCase() + palabras.slice(1)
}
