import { COMUNIDADES } from '../shell/comunidades.ts'

/** Dónde guarda la nube lo que aquí es de una persona, si se quedó sin despedirse: se borra con su cuenta. */
export const loDe = (uid: string) =>
  COMUNIDADES.flatMap(({ canal }) => [`salas/${canal}/dentro/${uid}`, `salas/${canal}/reacciones/${uid}`])
