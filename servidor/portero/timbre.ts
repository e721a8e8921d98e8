import { canalValido } from '../../src/salas/canales.ts'
import { COMUNIDADES } from '../../src/shell/comunidades.ts'
import type { Base } from '../tipos.ts'
import { puede } from './admision.ts'
import { Negativa } from './negativa.ts'
import type { Visita } from './portero.ts'

/** Llamar a una comunidad, para que sus teléfonos suenen aunque tengan la aplicación cerrada. */
export function peticionesDelTimbre(base: Pick<Base, 'leer' | 'listar'>) {
  return {
    /** Sin un servicio que despierte teléfonos no suena ninguno: se dice de cada uno, y nadie espera a quien no se enteró. */
    '/llamar'(cuerpo: Record<string, unknown>, _llegada: number, { persona }: Visita) {
      if (!persona) throw new Negativa(401, 'sin-cuenta', 'Hace falta entrar con tu cuenta.')
      if (!puede(base, persona.uid, 'llamar'))
        throw new Negativa(403, 'sin-permiso', 'A la comunidad la llama quien tiene permiso para ello.')
      const comunidad = COMUNIDADES.find(({ id }) => id === cuerpo.comunidad)
      if (!comunidad) throw new Negativa(404, 'no-existe', 'Esa comunidad no existe.')

      const yaEsta = (uid: string) => {
        const ficha = canalValido(cuerpo.canal) && base.leer(`salas/${cuerpo.canal}/dentro/${uid}`)
        return Boolean(ficha) && Object(ficha).ausente !== true
      }
      const solo = new Set(Array.isArray(cuerpo.solo) ? cuerpo.solo : [])
      const resultados = base
        .listar(`comunidad/${comunidad.id}/miembros`)
        .filter(({ id }) => id !== persona.uid && !yaEsta(id) && (!solo.size || solo.has(id)))
        .map(({ id, datos }) => ({
          uid: id,
          nombre: String(datos.nombre ?? ''),
          estado: datos.token ? 'fallo' : 'sin-token',
        }))
      return { llamada: '', resultados, vuelta: false, tema: false }
    },
  }
}
