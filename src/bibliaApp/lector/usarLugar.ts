import { type RefObject, useEffectEvent, useLayoutEffect } from 'react'
import { cuantoSeMovio, primeroPorLeer } from './reglas.ts'

/** A esta altura de la página están los ojos de quien lee. */
const LINEA = 100
const QUIETA_MS = 600

/** Lo que se desplaza: la página de la aplicación. */
export const paginaDe = (elemento: Element) =>
  elemento.closest('.pagina') ?? elemento.ownerDocument.documentElement

/** El número de un versículo pintado. */
export const numeroDe = (verso: Element) => Number(verso.id.slice(2))

interface Opciones {
  /** El versículo que se vino a ver: queda en el centro. */
  verso?: number
  /** El que se iba leyendo: queda arriba. */
  seguir?: number
  /** La página se ha quedado quieta en ese versículo. */
  alParar: (verso: number) => void
}

/**
 * Pone la página donde toca al abrirse el texto y, desde entonces, sabe por qué versículo se va leyendo. Ahí sigue
 * aunque el texto se recoloque: por otra letra, otra forma o el teléfono girado.
 */
export function usarLugar(texto: RefObject<HTMLElement | null>, { verso, seguir = 1, alParar }: Opciones) {
  const parar = useEffectEvent(alParar)

  useLayoutEffect(() => {
    const capitulo = texto.current
    if (!capitulo?.firstElementChild) return
    const pagina = paginaDe(capitulo)
    const versos = capitulo.getElementsByClassName('verso')
    const elemento = (verso = 0) => capitulo.querySelector(`#v-${verso}`)
    const medir = (elemento: Element) => {
      const { top, height } = elemento.getBoundingClientRect()
      const arriba = top - pagina.getBoundingClientRect().top
      return { elemento, top: arriba, height, bottom: arriba + height }
    }

    const buscado = elemento(verso)
    const empezado = seguir > 1 ? elemento(seguir) : null
    if (buscado) buscado.scrollIntoView({ block: 'center' })
    else if (empezado) empezado.scrollIntoView()
    else pagina.scrollTop = 0

    let lugar = medir(buscado ?? empezado ?? versos[0])
    // También lo mueve el título, si lo que dice ocupa otro renglón.
    const dondeAcaba = () => capitulo.offsetTop + capitulo.offsetHeight
    let final = dondeAcaba()
    // Donde la hemos puesto nosotros: que la página llegue ahí no es leer.
    let puesta = pagina.scrollTop
    let reloj: ReturnType<typeof setTimeout> | undefined

    const recolocar = () => {
      if (dondeAcaba() === final) return
      final = dondeAcaba()
      if (pagina.scrollTop > 0) pagina.scrollTop += cuantoSeMovio(lugar, medir(lugar.elemento), LINEA)
      puesta = pagina.scrollTop
      lugar = medir(lugar.elemento)
    }
    const avisar = () => {
      reloj = undefined
      parar(numeroDe(lugar.elemento))
    }
    const alDesplazar = () => {
      recolocar()
      if (Math.abs(pagina.scrollTop - puesta) < 2) return
      puesta = -2
      lugar = medir(versos[primeroPorLeer(versos.length, i => medir(versos[i]).bottom, LINEA)])
      clearTimeout(reloj)
      reloj = setTimeout(avisar, QUIETA_MS)
    }

    const tamano = new ResizeObserver(recolocar)
    tamano.observe(capitulo.parentElement!)
    pagina.addEventListener('scroll', alDesplazar, { passive: true })
    return () => {
      tamano.disconnect()
      pagina.removeEventListener('scroll', alDesplazar)
      if (reloj === undefined) return
      // Se va antes de que la página pare: su sitio también cuenta.
      clearTimeout(reloj)
      avisar()
    }
  }, [texto, verso, seguir])
}
