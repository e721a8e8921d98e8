import { ID_ALARMA_PRUEBA } from '../../documento/documento.ts'
import type { DatosLocales, Tarea } from '../../documento/tipos.ts'
import { claveDeFecha, fechaDeClave, NOMBRES_DIAS, sumarDiasAClave } from '../../shell/fechas.ts'
import { minutosYSegundos } from '../../shell/minutos.ts'
import { agendaDeCadaDia, estaContestado, type SucesoAgenda } from '../agenda.ts'

/** Una cosa de la agenda que suena ahora en la aplicación. */
export interface Disparo {
  suceso: SucesoAgenda
  tipo: 'inicio' | 'previo'
  /** La misma cosa, a la misma hora del mismo día, no suena dos veces. */
  clave: string
  /** El día al que pertenece: ahí va la marca, aunque se conteste pasada la medianoche. */
  fecha: string
  /** Cuándo tocaba. */
  momento: number
  /** Cuándo empezó a sonar; lo que espera su turno no lo tiene. */
  desde?: number
  esPrueba?: boolean
  /** Vuelve a sonar porque alguien pidió unos minutos más. */
  pospuesto?: boolean
  /** Ya no está pendiente: sólo se puede parar el despertador. */
  soloParar?: boolean
}

/** Una alarma que volverá a sonar porque alguien pidió unos minutos más. Es un momento: así pasa de la medianoche. */
export interface Pospuesta {
  id: string
  tipo: Disparo['tipo']
  /** El día al que pertenece, aunque suene al siguiente. */
  fecha: string
  /** La hora que tenía: si después se cambia por otra más tarde, manda la nueva. */
  minuto: number | null
  momento: number
  /** Cuándo se pidió. */
  pedida?: number
}

/**
 * Todo lo que sonará después de `desde` y hasta `hasta`, por orden. Es la única lista: Hoy anuncia la primera, suenan
 * las que acaban de cumplirse, y el despertador del teléfono recibe las de dos semanas. También está lo que sólo vibra.
 */
export function porSonar(
  datos: DatosLocales,
  pospuestas: Pospuesta[],
  desde: number,
  hasta: number,
): Disparo[] {
  const agendaDe = agendaDeCadaDia(datos)
  const primeraDe = primeraDeCadaTarea(datos.tareas)
  const ultimoDia = claveDeFecha(new Date(hasta))
  const aSuHora: Disparo[] = []
  for (let dia = claveDeFecha(new Date(desde)); dia <= ultimoDia; dia = sumarDiasAClave(dia, 1)) {
    for (const suceso of agendaDe(dia))
      if (!suceso.yaSono && !callaDeNoche(suceso))
        aSuHora.push(...disparosDe(suceso, dia, primeraDe(suceso.id)))
  }
  const otraVez = pospuestas.flatMap(pospuesta => {
    const [id, { tipo, fecha, minuto, momento }] = [primeraDe(pospuesta.id), pospuesta]
    const suceso = agendaDe(fecha).find(suceso => primeraDe(suceso.id) === id)
    const disparo = suceso && disparosDe(suceso, fecha, id).find(disparo => disparo.tipo === tipo)
    if (!disparo || seRetraso(disparo.suceso, minuto)) return []
    return [{ ...disparo, momento, clave: claveDe(fecha, id, tipo, momento), pospuesto: true }]
  })
  return [
    ...otraVez,
    ...aSuHora.filter(uno => !otraVez.some(otro => esLaMisma(uno, otro) && uno.momento <= otro.momento)),
  ]
    .filter(({ momento, suceso }) => !estaContestado(suceso) && momento > desde && momento <= hasta)
    .filter(disparo => disparo.tipo === 'inicio' || disparo.momento < suHora(disparo))
    .sort((uno, otro) => uno.momento - otro.momento)
}

/** La de prueba no despierta a una casa donde alguien acaba de instalar la aplicación. */
export const callaDeNoche = ({ id, minuto }: Pick<SucesoAgenda, 'id' | 'minuto'>) =>
  id === ID_ALARMA_PRUEBA && minuto !== null && (minuto < 7 * 60 || minuto >= 21 * 60)

/** A su hora y, si lo pide, un rato antes. El aviso previo nunca cae en la víspera. */
function disparosDe(suceso: SucesoAgenda, fecha: string, id: string): Disparo[] {
  const { minuto, avisoPrevioMin } = suceso
  if (minuto === null) return []
  const hora = suHora({ suceso, fecha })
  const disparo = (tipo: Disparo['tipo'], momento: number): Disparo => ({
    suceso,
    tipo,
    fecha,
    momento,
    clave: claveDe(fecha, id, tipo, momento),
  })
  const inicio = disparo('inicio', hora)
  if (avisoPrevioMin <= 0 || avisoPrevioMin > minuto) return [inicio]
  return [inicio, disparo('previo', hora - avisoPrevioMin * 60_000)]
}

/**
 * Lo que se cambia de hora vuelve a sonar; lo que sólo cambia de días, no. Y con el momento exacto, quien cruza el mundo
 * lo oye otra vez a su hora de allí.
 */
const claveDe = (fecha: string, id: string, tipo: string, momento: number) =>
  `${fecha}|${id}|${tipo}|${momento}`

/** La hora que se salta el cambio de hora cae en la siguiente que existe. */
export function suHora({ suceso, fecha }: Pick<Disparo, 'suceso' | 'fecha'>): number {
  return fechaDeClave(fecha).setHours(0, suceso.minuto ?? 0) + (suceso.repetida ?? 0) * 60_000
}

/** Cuándo empieza lo que anuncia: el aviso previo suena antes, y lo pospuesto, después. */
export function cuandoEmpieza(disparo: Disparo): Date {
  return new Date(disparo.tipo === 'previo' ? suHora(disparo) : disparo.momento)
}

/** Lo mismo el mismo día, aunque sea a otra hora. */
export function esLaMisma(uno: Disparo, otro: Disparo): boolean {
  return cosaDe(uno) === cosaDe(otro)
}
const cosaDe = ({ clave }: Disparo) => clave.replace(/\|\d+$/, '')

/** Ahora es más tarde que cuando sonó: ya volverá a sonar a su hora. */
export function seRetraso({ minuto, yaSono }: SucesoAgenda, antes: number | null): boolean {
  return !yaSono && minuto !== null && antes !== null && minuto > antes
}

/** Una tarea a la que se le cambian los días sigue en otra: para quien la oye, es la misma. */
export function primeraDeCadaTarea(tareas: Tarea[]): (id: string) => string {
  const anterior = new Map<string, string>()
  for (const { id, sigue } of tareas) if (sigue) anterior.set(sigue, id)
  return id => {
    let primera = id
    for (let pasos = anterior.size; pasos > 0 && anterior.has(primera); pasos--)
      primera = anterior.get(primera)!
    return primera
  }
}

/** La primera de los próximos ocho días, sea la que toca o una pospuesta que vuelve a sonar. */
export function proximaAlarma(
  datos: DatosLocales,
  ahora: Date,
  pospuestas: Pospuesta[] = [],
): Disparo | null {
  return porSonar(datos, pospuestas, ahora.getTime(), ahora.getTime() + 8 * 86_400_000)[0] ?? null
}

/** Lo que dice la notificación de una alarma. */
export function textoDeAlarma({ suceso, tipo }: Pick<Disparo, 'suceso' | 'tipo'>) {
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
