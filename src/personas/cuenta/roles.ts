/*
 * Holds the texts for each permission and the ready-made sets of them, and finds which set a
 * moderator has. A role is not read from anywhere: rolDe deduces it by comparing permissions, and
 * nombreDelRol turns the resulting id into a title. The sets are full records built through
 * conEstos, with a boolean for each permission, which is what makes that comparison exact. The
 * type check on PERMISOS rejects an unknown id but does not notice one left out, so a new
 * permission needs its text added by hand.
 */
import { conEstos, type Permiso, type PermisosModerador, TODOS_LOS_PERMISOS } from './permisos.ts'

/** Los permisos, como los lee quien los reparte. */
export const PERMISOS = [
  {
    id: 'llamar',
    emoji: '📞',
    titulo: 'Llamar',
    detalle: 'Hacer sonar los teléfonos de la comunidad (o sólo de algunos) y decidir a quién no le suena.',
  },
  {
    id: 'sala',
    emoji: '🎙️',
    titulo: 'Dirigir la sala',
    detalle:
      'Abrir y cerrar la sala, pasar al siguiente lector, la campanita, proyectar vídeos y pasajes, subir grabaciones y pegar el devocional del día.',
  },
  {
    id: 'terminar',
    emoji: '⏹',
    titulo: 'Terminar',
    detalle: 'Cerrar el panel de lectura (la ✕) y terminar la reunión para todos.',
  },
  {
    id: 'micros',
    emoji: '🔇',
    titulo: 'Micrófonos',
    detalle: 'Cerrar micrófonos, dar y quitar la palabra, y hablar mientras otro lee.',
  },
  {
    id: 'borrar',
    emoji: '🧹',
    titulo: 'Limpiar mensajes',
    detalle: 'Borrar mensajes ajenos del chat, del muro y de los comentarios.',
  },
  {
    id: 'miembros',
    emoji: '👥',
    titulo: 'Miembros',
    detalle:
      'Ver quiénes son de cada comunidad, su asistencia y sus días seguidos; el orden de lectura, los cumpleaños y los motivos.',
  },
  {
    id: 'peticiones',
    emoji: '🙏',
    titulo: 'Peticiones de oración',
    detalle: 'Ver y aprobar las peticiones. Las delicadas son sólo tuyas hasta que dices «Ya la atendí».',
  },
  {
    id: 'crear',
    emoji: '📅',
    titulo: 'Crear actividades',
    detalle: 'Retos, eventos, vigilias, células y discipulados.',
  },
  {
    id: 'informes',
    emoji: '📊',
    titulo: 'Informes',
    detalle: 'La versión de la app de cada hermano.',
  },
  {
    id: 'proyectar5',
    emoji: '🎬',
    titulo: 'Proyectar a las 5 a. m.',
    detalle:
      'Poner vídeos en el devocional de las 5 a. m. (en las demás salas los pone quien dirige la sala).',
  },
] satisfies { id: Permiso; emoji: string; titulo: string; detalle: string }[]

/** Los que se dan de una vez. */
export const ROLES = [
  {
    id: 'completo',
    emoji: '🛡️',
    titulo: 'Moderador completo',
    detalle: 'Todo lo de abajo. Tu mano derecha.',
    permisos: conEstos(() => true),
  },
  {
    id: 'sala',
    emoji: '🎙️',
    titulo: 'Líder de sala',
    detalle: 'Llama, dirige la lectura y ordena los micrófonos.',
    permisos: solo('llamar', 'sala', 'micros', 'miembros'),
  },
  {
    id: 'chat',
    emoji: '💬',
    titulo: 'Guardián del chat',
    detalle: 'Cuida el chat y el muro: borra lo que esté mal.',
    permisos: solo('borrar'),
  },
  {
    id: 'intercesor',
    emoji: '🙏',
    titulo: 'Intercesor',
    detalle: 'Atiende las peticiones de oración.',
    permisos: solo('peticiones'),
  },
  {
    id: 'basico',
    emoji: '🌱',
    titulo: 'Sin permisos todavía',
    detalle: 'Lleva el distintivo, pero no puede hacer nada hasta que tú le des algo.',
    permisos: solo(),
  },
]

/** El papel que da justo esos permisos; «personal» si ninguno. */
export function rolDe(permisos: PermisosModerador): string {
  // All ten must agree, both the granted and the denied: `borrar` alone is «chat», but `borrar`
  // with `peticiones` matches no role. Two roles with equal permissions could not be told apart,
  // and the first in ROLES would win.
  const rol = ROLES.find(rol => TODOS_LOS_PERMISOS.every(id => rol.permisos[id] === permisos[id]))
  return rol?.id ?? 'personal'
}

/**
 * «personal» is not in ROLES, so it falls through to the general title, as does any unknown id.
 */
export const nombreDelRol = (rol: string) => ROLES.find(({ id }) => id === rol)?.titulo ?? 'A tu medida'

/**
 * Has to stay a function declaration: ROLES calls it while the module loads, before reaching this
 * point, and a const would not be ready yet.
 */
function solo(...permisos: Permiso[]): PermisosModerador {
  // With no arguments everything comes out false, which is how «basico» is made.
  return conEstos(id => permisos.includes(id))
}
