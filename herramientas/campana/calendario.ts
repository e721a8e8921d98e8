import type { CalendarioRedes } from '../../src/paneles/campana/calendario.ts'
import type { PIEZAS } from './piezas.ts'

type Id = (typeof PIEZAS)[number]['id']

/** Qué sale cada día, de lunes a domingo: a las 10:00 y a las 18:00. */
export const SEMANA: [manana: Id[], tarde: Id[]][] = [
  [['manana-si'], ['en-paz']],
  [['alarma-con-porque'], ['quien-te-guarda']],
  [['las-cuentas'], ['sala-de-las-cinco']],
  [['leer-o-escuchar'], ['lampara']],
  [['cuarenta-minutos'], ['dos-o-tres']],
  [['un-diario'], ['cada-manana']],
  [['la-cinta'], ['quien-te-guarda', 'lampara', 'cada-manana']],
]

/** Sin fechas: cada idea espera a que alguien la haga. */
export const PLAN: CalendarioRedes['plan'] = [
  {
    semana: 'Primera semana',
    tema: 'Levantarse',
    producir: 'Un vídeo de 20 segundos: la alarma que suena y la mano que la contesta.',
  },
  {
    semana: 'Segunda semana',
    tema: 'Leer en voz alta',
    producir: 'El Salmo 23 en tres voces distintas, cada una con dos versículos.',
  },
  {
    semana: 'Tercera semana',
    tema: 'Orar por alguien',
    producir: 'Una foto de la libreta donde apuntas por quién oras, con los nombres tapados.',
  },
  {
    semana: 'Cuarta semana',
    tema: 'Volver después de un tiempo sin leer',
    producir: 'Un minuto tuyo, a cámara y sin música: cómo volviste tú.',
  },
]
