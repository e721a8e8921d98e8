import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { nombreCorto } from '../nombres.ts'

/** Los de varios, en cuanto se saben. */
export function usarNombres(uids: string[]): string[] {
  const yo = usarEnSala(sala => sala.yo.uid)
  return usarEnSala(({ gente, ficha }) =>
    uids.flatMap(uid => {
      const nombre = gente.find(persona => persona.uid === uid)?.nombre || ficha?.subgrupos?.nombres[uid]
      return nombre ? nombreCorto({ uid, nombre }, yo) : []
    }),
  )
}

/** Cómo se llama uno de un grupo, esté aquí o ya en él. */
export function usarNombre(uid: string): string {
  const yo = usarEnSala(sala => sala.yo.uid)
  const aqui = usarEnSala(({ gente }) => gente.find(persona => persona.uid === uid)?.nombre)
  const enLaFicha = usarEnSala(({ ficha }) => ficha?.subgrupos?.nombres[uid])
  // Se pregunta aunque aún esté aquí: cuando se vaya ya se sabe.
  const { valor: perfil } = usarPregunta(leerPerfil, enLaFicha ? undefined : uid)
  return nombreCorto({ uid, nombre: aqui || enLaFicha || perfil?.nombre || 'alguien' }, yo)
}
