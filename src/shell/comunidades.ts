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
  /** Se entra por invitación, y fuera de ella no se habla de ella. */
  privada?: boolean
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
  },
  {
    id: 'oracion',
    nombre: 'Oración y ayuno',
    canal: 'oracion-ayuno',
    dias: [5],
    conLectura: false,
    conMotivos: true,
  },
  {
    id: 'semanal',
    nombre: 'Reunión semanal de oración',
    canal: 'oracion-semanal',
    dias: [1],
    conLectura: false,
    conMotivos: true,
    privada: true,
  },
]

/** El sitio de cada una en Juntos: hasta ahí se baja desde otras pantallas. */
export const anclaDe = (id: IdComunidad) => (id === 'voz' ? 'comunidad-de-voz' : `comunidad-${id}`)

/** La comunidad de una sala. Las que no son de ninguna se llevan como la de madrugada. */
export function comunidadDeCanal(canal: string): DefinicionComunidad {
  return COMUNIDADES.find(comunidad => comunidad.canal === canal) ?? COMUNIDADES[0]
}

/** El próximo día que se reúne, que puede ser hoy, aunque ya haya acabado. */
export function proximaReunion({ dias }: DefinicionComunidad, ahora = new Date()): string {
  const hoy = claveDeFecha(ahora)
  return dias.length ? proximoDiaPermitido(hoy, dias) : hoy
}
