import { useEffect, useState } from 'react'
import { pregunta } from '../../../shell/cargar/pregunta.ts'
import type { Amigo } from '../../cuenta/amigos.ts'
import { cualesEnComun } from '../../cuenta/amigosEnComun.ts'

/** Vale mientras mis hermanos sean los mismos. */
const enComunCon = pregunta((uid: string, ...mios: string[]) => cualesEnComun(uid, mios, false), {
  dura: Infinity,
})

/**
 * Los hermanos que tengo en común con cada una de esas personas, por su uid. Se pregunta por una cada vez: con muchos
 * hermanos son muchas lecturas.
 */
export function usarEnComun(personas: { uid: string }[], mios: Amigo[]): Record<string, Amigo[] | undefined> {
  const [comunes, setComunes] = useState<Record<string, Amigo[]>>({})
  const siguiente = mios.length > 0 ? personas.find(({ uid }) => !(uid in comunes))?.uid : undefined

  // biome-ignore lint/correctness/useExhaustiveDependencies: que cambie mi lista no es motivo para preguntar otra vez.
  useEffect(() => {
    if (!siguiente) return
    let vivo = true
    enComunCon(siguiente, ...mios.map(({ uid }) => uid))
      .catch((): string[] => [])
      .then(uids => {
        const lista = mios.filter(({ uid }) => uids.includes(uid))
        if (vivo) setComunes(comunes => ({ ...comunes, [siguiente]: lista }))
      })
    return () => {
      vivo = false
    }
  }, [siguiente])

  return comunes
}
