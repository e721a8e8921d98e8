import { useEffect, useState } from 'react'
import type { Amigo } from '../../cuenta/amigos.ts'
import { amigosEnComun } from '../../cuenta/amigosEnComun.ts'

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
    preguntar(siguiente, mios)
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

/** Lo ya preguntado desde que se abrió la página: vale mientras mis hermanos sean los mismos. */
let preguntado = { quienes: '', respuestas: new Map<string, Promise<Amigo[]>>() }

function preguntar(uid: string, mios: Amigo[]): Promise<Amigo[]> {
  const quienes = mios.map(mio => mio.uid).join()
  if (preguntado.quienes !== quienes) preguntado = { quienes, respuestas: new Map() }
  const { respuestas } = preguntado
  const respuesta = respuestas.get(uid) ?? amigosEnComun(uid, mios, false)
  respuestas.set(uid, respuesta)
  respuesta.catch(() => respuestas.delete(uid))
  return respuesta
}
