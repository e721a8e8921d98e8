import { COMUNIDADES } from '../shell/comunidades.ts'

/** Dónde guarda la nube lo que aquí es de una persona: se borra con su cuenta. En una sala, si se quedó sin despedirse. */
export const loDe = (uid: string) => [
  `usuarios/${uid}/verLuego`,
  ...COMUNIDADES.flatMap(({ canal }) => [`salas/${canal}/dentro/${uid}`, `salas/${canal}/reacciones/${uid}`]),
]
