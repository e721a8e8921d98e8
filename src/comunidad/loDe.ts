import { COMUNIDADES, esPrivada } from '../shell/comunidades.ts'

/** Dónde guarda la nube lo que aquí es de una persona: se borra con su cuenta. */
export const loDe = (uid: string) => [
  ...COMUNIDADES.map(({ id }) => `comunidad/${id}/miembros/${uid}`),
  ...COMUNIDADES.filter(esPrivada).map(({ id }) => `comunidad/${id}/invitados/${uid}`),
  ...COMUNIDADES.filter(({ entrada }) => entrada === 'solicitud').map(
    ({ id }) => `comunidad/${id}/solicitudes/${uid}`,
  ),
  `postulaciones/${uid}`,
  `llamadas/${uid}`,
]
