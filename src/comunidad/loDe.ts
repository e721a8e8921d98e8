import { COMUNIDADES } from '../shell/comunidades.ts'

/** Dónde guarda la nube lo que aquí es de una persona: se borra con su cuenta. */
export const loDe = (uid: string) => [
  ...COMUNIDADES.map(({ id }) => `comunidad/${id}/miembros/${uid}`),
  `comunidad/semanal/invitados/${uid}`,
  `comunidad/voz/solicitudes/${uid}`,
]
