/** Dónde guarda la nube lo que aquí es de una persona: se borra con su cuenta. */
export const loDe = (uid: string) => [`usuarios/${uid}/escuela`]
