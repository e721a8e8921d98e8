import { claveDeFecha, proximoDiaPermitido } from './fechas.ts'

/** Una de las tres comunidades de oración, con su sala de voz y sus días. */
export interface DefinicionComunidad {
  id: IdComunidad
  nombre: string
  canal: string
  /** Los días de la semana que se reúne; sin ninguno, todos. */
  dias: number[]
  /** En su sala se lee la Biblia por turnos. */
  conLectura: boolean
  /** En su sala se ven los motivos de oración del día. */
  conMotivos: boolean
  /**
   * Cómo se llega a ser parte: uno se une solo, lo pide y se lo aprueban, o lo invitan. De la que es por invitación
   * no se habla fuera de ella.
   */
  entrada: 'libre' | 'solicitud' | 'invitacion'
  /** A los suyos se les puede llamar al teléfono a su hora. */
  suena?: boolean
  /** Los suyos velan juntos una noche cada dos meses. */
  vela?: boolean
  /** Con qué nombre cuenta sus rachas a los hermanos. */
  cuentaComo: string
  signo: string
  /** Cuándo se reúne, mientras no se sabe de su reunión: la hora es la de Caracas. */
  horario: string
}
export type IdComunidad = 'voz' | 'oracion' | 'semanal'

export const COMUNIDADES: DefinicionComunidad[] = [
  {
    id: 'voz',
    nombre: 'Devocionales 5 a. m.',
    canal: 'devocional-madrugada',
    dias: [],
    conLectura: true,
    conMotivos: false,
    entrada: 'solicitud',
    suena: true,
    cuentaComo: 'devocional',
    signo: '🌅',
    horario: 'todos los días a las 05:00',
  },
  {
    id: 'oracion',
    nombre: 'Oración y ayuno',
    canal: 'oracion-ayuno',
    dias: [5],
    conLectura: false,
    conMotivos: true,
    entrada: 'libre',
    vela: true,
    cuentaComo: 'oracion',
    signo: '🙏',
    horario: 'viernes a las 19:00',
  },
  {
    id: 'semanal',
    nombre: 'Reunión semanal de oración',
    canal: 'oracion-semanal',
    dias: [1],
    conLectura: false,
    conMotivos: true,
    entrada: 'invitacion',
    cuentaComo: 'semanal',
    signo: '🕯',
    horario: 'lunes a las 20:00',
  },
]

/** La principal, la de cada madrugada: la del devocional, su texto y su orden de lectura. */
export const DEVOCIONAL = COMUNIDADES[0]

export const comunidadDe = (id: IdComunidad): DefinicionComunidad =>
  COMUNIDADES.find(comunidad => comunidad.id === id) ?? DEVOCIONAL

export const IDS_DE_COMUNIDADES = COMUNIDADES.map(({ id }) => id) as [IdComunidad, ...IdComunidad[]]

/** De la que es por invitación sólo saben los invitados. */
export const esPrivada = ({ entrada }: DefinicionComunidad) => entrada === 'invitacion'

/** El sitio de cada una en Juntos: hasta ahí se baja desde otras pantallas. */
export const anclaDe = (id: IdComunidad) => (id === DEVOCIONAL.id ? 'comunidad-de-voz' : `comunidad-${id}`)

/** La comunidad de una sala. Las que no son de ninguna se llevan como la de madrugada. */
export function comunidadDeCanal(canal: string): DefinicionComunidad {
  return COMUNIDADES.find(comunidad => comunidad.canal === canal) ?? DEVOCIONAL
}

/** El próximo día que se reúne, que puede ser hoy, aunque ya haya acabado. */
export function proximaReunion({ dias }: DefinicionComunidad, ahora = new Date()): string {
  const hoy = claveDeFecha(ahora)
  return dias.length ? proximoDiaPermitido(hoy, dias) : hoy
}
