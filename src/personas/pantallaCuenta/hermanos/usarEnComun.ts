import { useEffect, useState } from 'react'
import { type Amigo, amigosEnComun } from '../../cuenta/amigos.ts'

/**
 * Los hermanos que tengo en común con cada una de esas personas, por su uid. Se pregunta por una cada vez, y una sola
 * vez por cada una: con muchos hermanos son muchas lecturas.
 */
export function usarEnComun(
  personas: { uid: string }[],
  mios: Amigo[],
  aFondo = false,
): Record<string, Amigo[] | undefined> {
  const [comunes, setComunes] = useState<Record<string, Amigo[]>>({})
  const siguiente = mios.length > 0 ? personas.find(({ uid }) => !(uid in comunes))?.uid : undefined

  // biome-ignore lint/correctness/useExhaustiveDependencies: que cambie mi lista no es motivo para preguntar otra vez.
  useEffect(() => {
    if (!siguiente) return
    let vivo = true
    amigosEnComun(siguiente, mios, aFondo)
      .catch(() => [])
      .then(lista => {
        if (vivo) setComunes(comunes => ({ ...comunes, [siguiente]: lista }))
      })
    return () => {
      vivo = false
    }
  }, [siguiente])

  return comunes
}
