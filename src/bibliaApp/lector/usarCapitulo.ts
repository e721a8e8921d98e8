/*
 * Loads the whole book in the current translation and cuts out one chapter.
 */
import { useMemo } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { cargarLibroCompleto, libroQueLlego } from '../texto/cargar.ts'
import { usarVersionBiblia } from '../versiones.ts'
import type { Capitulo } from './reglas.ts'

/** El texto del capítulo en la traducción elegida. */
export function usarCapitulo(cod: string, cap: number) {
  const version = usarVersionBiblia()
  const { fase, repetir } = usarCarga(() => cargarLibroCompleto(cod, version), [cod, version])
  const libro = libroQueLlego(cod, version)
  // The object must stay the same between renders: LectorCapitulo's effect depends on it and
  // clears the selection whenever it changes.
  const capitulo = useMemo<Capitulo | undefined>(
    () => libro && { versos: libro.c[cap - 1] ?? [], unidos: libro.r.filter(([este]) => este === cap) },
    [libro, cap],
  )
  // A book already at hand counts as ready, whatever the load reports.
  return { capitulo, fase: libro ? 'lista' : fase, version, repetir }
}
