import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { candidatos, marcarParaTodos, verificados } from './dePradelo.ts'

/** Los vídeos de Pradelo que se le ofrecen a uno: todos al dueño, y a los demás los que él aprobó. */
export function usarVideosDePradelo(soloAprobados: boolean) {
  const { fase, valor: todos = [] } = usarPregunta(candidatos)
  const { fase: aprobando, valor: aprobados = [] } = usarPregunta(verificados)
  const videos = soloAprobados ? todos.filter(({ clave }) => aprobados.includes(clave)) : todos
  return { fase: soloAprobados && fase === 'lista' ? aprobando : fase, videos, aprobados }
}

/** Lo hace el dueño. Se ve hecho desde ya; si no se puede guardar, vuelve a estar como estaba. */
export const aprobar = (clave: string, si: boolean) =>
  marcarParaTodos(clave, si).catch(() => mostrarAviso('No se pudo. Mira tu conexión.'))
