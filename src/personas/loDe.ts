import { COMUNIDADES } from '../shell/comunidades.ts'

/**
 * Dónde guarda la nube lo que aquí es de una persona: se borra con su cuenta. De lo publicado, sólo los documentos que
 * llevan su `uid`. El perfil y el nombre de usuario van aparte, los últimos.
 */
export const loDe = (uid: string) => [
  `usuarios/${uid}/amigos`,
  `usuarios/${uid}/privado`,
  `usuarios/${uid}/bloqueados`,
  'notas',
  'frases',
  'actividad',
  'solicitudesRacha',
  ...COMUNIDADES.flatMap(({ id }) => [`comunidad/${id}/asistencia/${uid}`, `comunidad/${id}/oyentes/${uid}`]),
]
