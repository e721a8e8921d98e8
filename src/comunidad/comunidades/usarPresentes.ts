import { useEffect, useState } from 'react'
import type { IdComunidad } from '../../shell/comunidades.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { type EntradaDePresencia, escucharPresencia, type Presente, presentesEn } from './presencia.ts'

export type Presentes = Partial<Record<IdComunidad, Presente[]>>

/** Quiénes hay ahora en las salas de esas comunidades; falta la que aún no se sabe. */
export function usarPresentes(comunidades: IdComunidad[]): Presentes {
  // Con una sala delante esto no se ve, y en ella llega un aviso por cada señal de vida de cada uno.
  const tapado = usarCapas(({ sala }) => sala !== undefined && !sala.minimizada)
  const [entradas, setEntradas] = useState<Partial<Record<IdComunidad, EntradaDePresencia[]>>>({})

  // biome-ignore lint/correctness/useExhaustiveDependencies: la lista es otra cada vez, con las mismas.
  useEffect(() => {
    if (tapado) return
    const soltar = comunidades.map(id =>
      escucharPresencia(id, suyas => setEntradas(antes => ({ ...antes, [id]: suyas }))),
    )
    return () => {
      for (const dejar of soltar) dejar()
    }
  }, [comunidades.join(), tapado])

  return Object.fromEntries(Object.entries(entradas).map(([id, suyas]) => [id, presentesEn(suyas)]))
}
