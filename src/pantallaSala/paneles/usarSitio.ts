import { type RefObject, useLayoutEffect } from 'react'
import { cuantoSeMovio, primeroPorLeer } from '../../bibliaApp/lector/reglas.ts'
import { paginaDe } from '../../bibliaApp/lector/usarLugar.ts'
import type { TrozoDeLectura } from '../../devocional/dias.ts'

/** A esta altura de la página están los ojos de quien lee. */
const LINEA = 60

/**
 * El texto se coloca en lo que se lee, y se sigue viendo lo mismo aunque se mueva: por otra letra, el teléfono girado o
 * más gente encima.
 */
export function usarSitio(
  texto: RefObject<HTMLElement | null>,
  trozos: TrozoDeLectura[],
  actual: number | undefined,
) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: con otros trozos, son otros elementos.
  useLayoutEffect(() => {
    const lista = texto.current
    const partes = [...(lista?.querySelectorAll('h2, .verso, p') ?? [])]
    if (!lista || partes.length === 0) return
    const pagina = paginaDe(lista)
    const medir = (elemento: Element) => {
      const { top, height } = elemento.getBoundingClientRect()
      const arriba = top - pagina.getBoundingClientRect().top
      return { elemento, top: arriba, height, bottom: arriba + height }
    }
    const porDonde = () => medir(partes[primeroPorLeer(partes.length, i => medir(partes[i]).bottom, LINEA)])

    lista.querySelector('[aria-current]')?.scrollIntoView()
    let lugar = porDonde()
    const alDesplazar = () => {
      lugar = porDonde()
    }
    const recolocar = () => {
      if (pagina.scrollTop > 0) pagina.scrollTop += cuantoSeMovio(lugar, medir(lugar.elemento), LINEA)
      lugar = porDonde()
    }

    const tamano = new ResizeObserver(recolocar)
    for (const parte of pagina.children) tamano.observe(parte)
    pagina.addEventListener('scroll', alDesplazar, { passive: true })
    return () => {
      tamano.disconnect()
      pagina.removeEventListener('scroll', alDesplazar)
    }
  }, [texto, trozos, actual])
}
