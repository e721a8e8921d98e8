import { configuracion } from '../../shell/configuracion.ts'

/** La prueba que pide Google antes de enseñar la aplicación a todos: tantas personas, tantos días seguidos. */

const DIA_MS = 86_400_000
export const DIAS_DE_PRUEBA = 14
export const PROBADORES_META = 12

/** Sin ella no hay prueba de que hablar. */
export const { pruebaPlay: PRUEBA_PLAY } = configuracion
const EMPEZO = Date.parse(PRUEBA_PLAY?.desde ?? '')

/** Los días enteros que lleva. */
export const diasDePrueba = (ahora = Date.now()) => Math.max(0, Math.floor((ahora - EMPEZO) / DIA_MS))

export const finDeLaPrueba = () => new Date(EMPEZO + DIAS_DE_PRUEBA * DIA_MS)
