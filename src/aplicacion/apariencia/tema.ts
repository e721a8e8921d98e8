import type { Ajustes, Tema } from '../../documento/tipos.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'

const HORA_NOCHE = 19
const HORA_DIA = 7

/** Hasta que la persona elige, es de noche; «sistema» ya es una elección del teléfono. */
export function temaDeLaApp({ tema, temaElegido }: Pick<Ajustes, 'tema' | 'temaElegido'>): Tema {
  return temaElegido || tema === 'sistema' ? (tema ?? 'noche') : 'noche'
}

export function esHoraDeNoche(fecha: Date): boolean {
  return fecha.getHours() >= HORA_NOCHE || fecha.getHours() < HORA_DIA
}

/** `oscuro`: el teléfono pide colores oscuros. */
export function tocaTemaNoche(tema: Tema, fecha: Date, oscuro: boolean): boolean {
  if (tema === 'noche' || tema === 'dia') return tema === 'noche'
  return oscuro || (tema === 'auto' && esHoraDeNoche(fecha))
}

const CLAVE_ENTRADA = 'pradelo.tema'

/** El tema elegido, al alcance de la página antes de que lea el documento: así no parpadea al abrirse de día. */
export function leerTemaDeEntrada(): Tema {
  const tema = leerLocal(CLAVE_ENTRADA)
  return tema === 'dia' || tema === 'auto' || tema === 'sistema' ? tema : 'noche'
}

export function guardarTemaDeEntrada(tema: Tema) {
  guardarLocal(CLAVE_ENTRADA, tema === 'noche' ? null : tema)
}
