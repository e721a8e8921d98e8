import type { DatosLocales } from '../../documento/tipos.ts'
import { claveDeFecha, fechaDeClave, NOMBRES_DIAS, sumarDiasAClave } from '../../shell/fechas.ts'
import { minutosYSegundos } from '../../shell/minutos.ts'
import { agendaDelDia, type MomentoDeSuceso, momentosDeSuceso } from '../agenda.ts'
import { type Pospuesta, sucesoPospuesto } from './pospuestas.ts'

/** Una alarma que está por sonar. */
export interface SucesoAlarma {
  cuando: Date
  titulo: string
  cuerpo: string
  idSuceso: string
  previo: boolean
  nombreBloque: string
  enReloj?: boolean
}

/** Las de esos días, contando el de `desde`, en el orden en que sonarán. */
export function sucesosDeAlarma(datos: DatosLocales, desde: Date, dias: number): SucesoAlarma[] {
  const hoy = claveDeFecha(desde)
  return Array.from({ length: dias }, (_, i) => alarmasDelDia(datos, sumarDiasAClave(hoy, i), desde)).flat()
}

/** La primera de los próximos ocho días, sea la que toca o una pospuesta que vuelve a sonar. */
export function proximaAlarma(
  datos: DatosLocales,
  ahora: Date,
  pospuestas: Pospuesta[] = [],
): SucesoAlarma | null {
  const hoy = claveDeFecha(ahora)
  const otraVez = pospuestas
    .filter(({ momento }) => momento > ahora.getTime())
    .flatMap(pospuesta => alarmaPospuesta(datos, pospuesta))
  for (let i = 0; i < 8; i++) {
    const delDia = alarmasDelDia(datos, sumarDiasAClave(hoy, i), ahora)
    const [primera] = [...otraVez, ...delDia].sort(porMomento)
    if (primera) return primera
  }
  return null
}

const porMomento = (una: SucesoAlarma, otra: SucesoAlarma) => una.cuando.getTime() - otra.cuando.getTime()

/** Ninguna si ya no ha de sonar, o si al aviso previo le ganaría la hora. */
function alarmaPospuesta(datos: DatosLocales, pospuesta: Pospuesta): SucesoAlarma[] {
  const { tipo, fecha, momento } = pospuesta
  const suceso = sucesoPospuesto(datos, pospuesta)
  if (!suceso || suceso.minuto === null) return []
  const alarma = alarmaDe({ suceso, minuto: suceso.minuto, tipo }, fecha)
  const cuando = new Date(momento)
  return tipo === 'inicio' || cuando < alarma.cuando ? [{ ...alarma, cuando }] : []
}

function alarmasDelDia(datos: DatosLocales, dia: string, desde: Date): SucesoAlarma[] {
  return agendaDelDia(datos, dia)
    .filter(({ registro }) => !registro)
    .flatMap(momentosDeSuceso)
    .filter(({ tipo, suceso }) => tipo === 'previo' || suceso.timbre !== 'ninguno' || suceso.enReloj)
    .map(momento => alarmaDe(momento, dia))
    .filter(({ cuando }) => cuando > desde)
    .sort(porMomento)
}

function alarmaDe(momento: MomentoDeSuceso, dia: string): SucesoAlarma {
  const { suceso, tipo } = momento
  const previo = tipo === 'previo'
  const aSuHora = fechaDeClave(dia).setHours(0, suceso.minuto!)
  const cuando = new Date(previo ? aSuHora - suceso.avisoPrevioMin * 60_000 : aSuHora)
  return {
    cuando,
    ...textoDeAlarma(momento),
    idSuceso: suceso.id,
    previo,
    nombreBloque: suceso.nombre,
    ...(suceso.enReloj && !previo && { enReloj: true }),
  }
}

/** Lo que dice la notificación de una alarma. */
export function textoDeAlarma({ suceso, tipo }: Pick<MomentoDeSuceso, 'suceso' | 'tipo'>) {
  const { nombre, porque } = suceso
  return tipo === 'previo'
    ? { titulo: `En unos minutos: ${nombre}`, cuerpo: porque || 'Ve terminando lo que tienes entre manos.' }
    : { titulo: nombre, cuerpo: porque || 'Es la hora. Empieza.' }
}

/** «hoy», «mañana» o el nombre del día. */
export function diaDeAlarma(cuando: Date, ahora: Date): string {
  const hoy = claveDeFecha(ahora)
  const dia = claveDeFecha(cuando)
  if (dia === hoy) return 'hoy'
  return dia === sumarDiasAClave(hoy, 1) ? 'mañana' : NOMBRES_DIAS[cuando.getDay()]
}

/** «1:05:09» o, si falta menos de una hora, «05:09». */
export function tiempoHastaAlarma(cuando: Date, ahora: Date): string {
  const segundos = Math.max(0, Math.round((cuando.getTime() - ahora.getTime()) / 1000))
  const horas = Math.floor(segundos / 3600)
  return `${horas ? `${horas}:` : ''}${minutosYSegundos(segundos % 3600)}`
}
