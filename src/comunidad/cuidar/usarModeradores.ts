import {
  cambiarPermisos,
  listarModeradores,
  type Moderador,
  nombrarModerador,
  quitarModerador,
} from '../../personas/cuenta/moderadores.ts'
import { usarDuenoDentro } from '../../personas/cuenta/moderar.ts'
import type { PermisosModerador } from '../../personas/cuenta/permisos.ts'
import { ROLES, rolDe } from '../../personas/cuenta/roles.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { leerFallo, sinPermiso } from '../../shell/errores.ts'

/** Sólo se contesta a quien lleva la aplicación: va su uid para no preguntar en nombre de los demás. */
const quienesModeran = pregunta((_dueno: string) => listarModeradores(), { dura: 30_000 })

/** Quién ayuda a llevar la comunidad, y cómo nombrarlo. A quien no lleva la aplicación no se le dice nada. */
export function usarModeradores() {
  const dueno = usarDuenoDentro()
  const { valor, perdida, repetir } = usarPregunta(quienesModeran, dueno)
  return {
    dueno,
    modera: dueno && valor ? { moderadores: valor, ...mandosDe(dueno) } : undefined,
    /** No se pudo preguntar: si hay lista, es la de antes. */
    perdida,
    repetir,
  }
}

export type MandosDeModeradores = ReturnType<typeof mandosDe>

function mandosDe(dueno: string) {
  const cambiar = (uid: string, cambio: (moderador: Moderador) => Moderador[]) => (todos: Moderador[]) =>
    todos.flatMap(moderador => (moderador.uid === uid ? cambio(moderador) : [moderador]))
  return {
    /** Sin permisos todavía: los que tendrá se eligen después. */
    nombrar: (usuario: string) =>
      quienesModeran.mientras(
        nombrarModerador(usuario, ROLES.find(({ id }) => id === 'basico')?.permisos),
        (todos, nuevo) => (nuevo ? [...todos, nuevo] : todos),
        dueno,
      ),
    dar: (uid: string, permisos: PermisosModerador) =>
      quienesModeran.mientras(
        cambiarPermisos(uid, permisos),
        cambiar(uid, moderador => [{ ...moderador, permisos, rol: rolDe(permisos) }]),
        dueno,
      ),
    quitar: async (uid: string) => {
      await quitarModerador(uid)
      await quienesModeran.mientras(
        Promise.resolve(),
        cambiar(uid, () => []),
        dueno,
      )
    },
  }
}

const PORQUES: Record<string, string> = {
  'no-existe': 'Nadie tiene ese usuario. Tiene que crear su perfil en Más → Mi cuenta.',
  'eres-tu': 'Ese eres tú: ya lo puedes todo.',
  'ya-modera': 'Ya está en la lista.',
  'sin-cuenta': 'Hace falta entrar con tu cuenta.',
}

export function porQueNoSeNombro(error: unknown): string {
  if (sinPermiso(error)) return 'El servidor no lo permitió. Sólo el dueño nombra.'
  return PORQUES[leerFallo(error).mensaje] ?? 'No se pudo. Mira tu conexión y vuelve a probar.'
}
