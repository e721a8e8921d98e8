import type { CalendarioRedes } from '../../src/paneles/campana/calendario.ts'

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
