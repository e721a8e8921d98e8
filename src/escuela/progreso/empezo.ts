import { leerLocal } from '../../shell/local.ts'

export const CLAVE = 'pradelo.escuela.progreso'

/** Ya hizo alguna lección: desde entonces, Hoy lleva a la siguiente. Saberlo no carga nada más. */
export const empezoLaEscuela = () => leerLocal(CLAVE) !== null
