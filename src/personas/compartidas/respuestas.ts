import { idTarea, type MisAlarmas, type MisRespuestas } from './misAlarmas.ts'
import type { AlarmaCompartida, EstadoRespuesta } from './registros.ts'

/** Lo que contestó a esa alarma; null si aún nada, y nada mientras no se sabe. La que creó, la aceptó al crearla. */
export function miEstado(
  { id, creador }: Pick<AlarmaCompartida, 'id' | 'creador'>,
  uid: string,
  respuestas: MisRespuestas,
): EstadoRespuesta | null | undefined {
  if (creador === uid) return 'aceptada'
  const mia = respuestas[id]
  return mia === null ? null : mia?.estado
}

/** Cuántas respuestas se siguen. Un hermano puede crear muchas alarmas, y el servidor no deja seguir más cosas a quien ya sigue mil. */
const SE_SIGUEN = 200

/** De cuáles hay que saber qué contestó: primero las que ya suenan aquí, y al final las de quien no quiere saber nada. */
export function queSeSiguen({ uid, alarmas = [], bloqueados }: MisAlarmas, puestas: string[]): string[] {
  const orden = ({ id, creador }: AlarmaCompartida) =>
    puestas.includes(idTarea(id)) ? 0 : bloqueados.includes(creador) ? 2 : 1
  return alarmas
    .filter(({ creador }) => creador !== uid)
    .sort((una, otra) => orden(una) - orden(otra))
    .slice(0, SE_SIGUEN)
    .map(({ id }) => id)
    .sort()
}

/** Las que le suenan, o le sonarían si estuvieran en marcha. */
export function aceptadasDe({ uid, alarmas = [], respuestas, bloqueados }: MisAlarmas) {
  return alarmas.filter(
    alarma => miEstado(alarma, uid, respuestas) === 'aceptada' && !bloqueados.includes(alarma.creador),
  )
}

/** Las que esperan su respuesta. */
export function invitacionesDe({ uid, alarmas = [], respuestas, bloqueados }: MisAlarmas) {
  return alarmas.filter(
    alarma =>
      alarma.activa && miEstado(alarma, uid, respuestas) === null && !bloqueados.includes(alarma.creador),
  )
}
