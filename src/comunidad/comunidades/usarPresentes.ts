import { useEffect, useState } from 'react'
import {
  type EntradaDePresencia,
  escucharPresencia,
  type Presente,
  presentesEn,
} from '../../salas/presencia.ts'
import type { IdComunidad } from './comunidades.ts'

export type Presentes = Partial<Record<IdComunidad, Presente[]>>

/** Quiénes hay ahora en las salas de esas comunidades; falta la que aún no se sabe. */
export function usarPresentes(comunidades: IdComunidad[]): Presentes {
  const [entradas, setEntradas] = useState<Partial<Record<IdComunidad, EntradaDePresencia[]>>>({})

  // biome-ignore lint/correctness/useExhaustiveDependencies: la lista es otra cada vez, con las mismas.
  useEffect(() => {
    const soltar = comunidades.map(id =>
      escucharPresencia(id, suyas => setEntradas(antes => ({ ...antes, [id]: suyas }))),
    )
    return () => {
      for (const dejar of soltar) dejar()
    }
  }, [comunidades.join()])

  return Object.fromEntries(Object.entries(entradas).map(([id, suyas]) => [id, presentesEn(suyas)]))
}
