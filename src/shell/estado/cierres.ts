import { create } from 'zustand'

/** Cuándo se cerró la reunión de cada sala; sólo está la que se cerró antes de su hora, mientras dure esa hora. */
export type Cierres = Record<string, number>

/** De aquí lo toman Hoy y Juntos, y lo tiene al día `usarCierresAlDia`. La propia sala lo lee del mismo documento. */
export const usarCierres = create<Cierres>(() => ({}))
