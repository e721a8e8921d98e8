import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { perfilDeEstosDias } from './deEstosDias.ts'

/** La foto de perfil de una persona, vacía si no tiene. Se lee una sola vez, la enseñen cuantas pantallas la enseñen. */
export const fotoDe = pregunta(async (uid: string) => (await perfilDeEstosDias(uid))?.foto ?? '', {
  dura: Infinity,
})

/** La misma, para pintarla: `<Cara uid={uid} nombre={nombre} foto={usarFoto(uid)} />`. */
export const usarFoto = (uid: string): string | undefined => usarPregunta(fotoDe, uid).valor
