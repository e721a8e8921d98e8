import type { DatosBiblia } from '../documento/tipos.ts'

/** Se le da cómo cambia lo que haya en ese momento: dos cambios en el mismo turno se conservan los dos. */
export type CambiarBiblia = (cambio: (actual: DatosBiblia) => DatosBiblia) => void
