import { fechaDeClave, fechaEnPalabras, NOMBRES_DIAS } from '../../shell/fechas.ts'
import { diasEnPalabras } from '../agenda.ts'
import { diasElegidos, type Formulario, primerDia, ultimoDia } from './formulario.ts'

export function textoDeGuardar(formulario: Formulario, hoy: string): string {
  if (formulario.antes) return 'Guardar'
  const primero = primerDia(formulario, hoy)
  if (primero === hoy) return 'Añadir al día'
  if (formulario.repite === 'siempre') return formulario.conHora ? 'Que suene cada día' : 'Añadir cada día'
  const dia = fechaDeClave(primero)
  return `Añadir al ${NOMBRES_DIAS[dia.getDay()]} ${dia.getDate()}`
}

/** Cuándo sonará, o aparecerá, lo que se está a punto de guardar. */
export function explicacion(formulario: Formulario, hoy: string): string {
  const { repite, fecha, conHora, hora, conFin } = formulario
  const sonara = conHora ? 'Sonará' : 'Aparecerá'
  const aLas = conHora ? ` a las ${hora}` : ''
  const conAlarma = conHora ? ', con su alarma' : ''
  const desde = fecha === hoy ? 'hoy' : `el ${fechaEnPalabras(fecha)}`

  switch (repite) {
    case 'uno':
      return 'Solo aparece ese día.'
    case 'varios':
      return `Aparecerá cada día desde ${desde} hasta el ${fechaEnPalabras(ultimoDia(formulario, hoy))}${conAlarma}.`
    case 'siempre':
      return `Aparecerá cada día${fecha === hoy ? '' : ` desde ${desde}`}${conAlarma}, hasta que la borres.`
    case 'quincena': {
      const losDias = diasEnPalabras([fechaDeClave(fecha).getDay()]).replace('todos ', '')
      return `${sonara} cada 15 días (cada dos semanas, ${losDias})${aLas}, desde ${desde}, hasta que la borres.`
    }
    case 'mes':
      return `${sonara} cada mes, el día ${formulario.diaDelMes ?? fechaDeClave(fecha).getDate()}${aLas} (si el mes no lo tiene, el último día), hasta que la borres.`
    case 'semana': {
      const primero = primerDia(formulario, hoy)
      return [
        `${sonara} ${diasEnPalabras(diasElegidos(formulario))}${aLas}`,
        primero > hoy && `desde el ${fechaEnPalabras(primero)}`,
        conFin ? `hasta el ${fechaEnPalabras(ultimoDia(formulario, hoy))}.` : 'hasta que la borres.',
      ]
        .filter(Boolean)
        .join(', ')
    }
  }
}
