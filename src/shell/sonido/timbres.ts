import { sabeVibrar } from './vibrar.ts'

export const TIMBRES = [
  { id: 'campana', nombre: 'Campana' },
  { id: 'diana', nombre: 'Diana' },
  { id: 'pulso', nombre: 'Pulso' },
  { id: 'ninguno', nombre: 'Solo vibrar' },
] as const

export type IdTimbre = (typeof TIMBRES)[number]['id']

/** Donde nada vibra, lo que sólo vibraría suena: nadie se quedaría sin su alarma. */
export const timbreDeAqui = (timbre: IdTimbre): IdTimbre =>
  timbre === 'ninguno' && !sabeVibrar() ? 'campana' : timbre
