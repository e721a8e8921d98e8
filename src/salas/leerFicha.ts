import { type FichaSala, SALA } from './formas.ts'

export const leerFicha = (canal: string, datos?: Record<string, unknown>): FichaSala => ({
  canal,
  ...SALA.leer(datos),
})
