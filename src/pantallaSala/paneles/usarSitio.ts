import { type RefObject, useLayoutEffect } from 'react'
import { seguirLugar } from '../../bibliaApp/lector/seguirLugar.ts'
import type { TrozoDeLectura } from '../../devocional/dias.ts'

/** A esta altura de la página están los ojos de quien lee. */
const LINEA = 60

/** El texto se coloca en lo que se lee, y se sigue viendo lo mismo aunque se mueva. */
export function usarSitio(
  texto: RefObject<HTMLElement | null>,
  trozos: TrozoDeLectura[],
  actual: number | undefined,
  solo?: boolean,
) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: con otros trozos, son otros elementos.
  useLayoutEffect(() => {
    const lista = texto.current
    const partes = [...(lista?.querySelectorAll('h2, .verso, p') ?? [])]
    if (!lista || partes.length === 0) return
    lista.querySelector('[aria-current]')?.scrollIntoView()
    return seguirLugar(lista, { partes, linea: LINEA })
  }, [texto, trozos, actual, solo])
}
