export const TIMBRES = [
  { id: 'campana', nombre: 'Campana' },
  { id: 'diana', nombre: 'Diana' },
  { id: 'pulso', nombre: 'Pulso' },
  { id: 'ninguno', nombre: 'Solo vibrar' },
] as const

export type IdTimbre = (typeof TIMBRES)[number]['id']
