import { usarEnSala } from '../../salas/enSala/estado.ts'

/** Todos los de la sala juegan, estén en la llamada o mirando. */
export function usarQuienesJuegan() {
  const presentes = usarEnSala(({ yo, gente, enSala }) => [
    ...new Set([yo.uid, ...gente.map(({ uid }) => uid), ...enSala.map(({ uid }) => uid)]),
  ])
  const nombres = usarEnSala(({ yo, gente, enSala }) =>
    Object.fromEntries([...enSala, ...gente, yo].map(({ uid, nombre }) => [uid, nombre])),
  )
  return { presentes, nombreDe: (uid: string) => nombres[uid] || 'Hermano' }
}
