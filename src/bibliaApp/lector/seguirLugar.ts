import { cuantoSeMovio, primeroPorLeer } from './reglas.ts'

/** Lo que se desplaza: la página de la aplicación. */
export const paginaDe = (elemento: Element) =>
  elemento.closest('.pagina') ?? elemento.ownerDocument.documentElement

interface Opciones {
  /** Lo que se lee, de arriba abajo. */
  partes: ArrayLike<Element>
  /** A esta altura de la página están los ojos de quien lee. */
  linea: number
  /** Por donde se empieza; sin él, lo que haya en la línea. */
  desde?: Element
  /** Alguien ha movido la página, y va por ahí. */
  alLeer?: (parte: Element) => void
}

/**
 * Desde que se coloca la página, sabe por dónde se va leyendo, y ahí sigue aunque el texto se recoloque: por otra letra,
 * otra forma, el teléfono girado o algo más encima. Devuelve cómo dejarlo.
 */
export function seguirLugar(texto: HTMLElement, { partes, linea, desde, alLeer }: Opciones) {
  const pagina = paginaDe(texto)
  const medir = (elemento: Element) => {
    const { top, height } = elemento.getBoundingClientRect()
    const arriba = top - pagina.getBoundingClientRect().top
    return { elemento, top: arriba, height, bottom: arriba + height }
  }
  const porDonde = () => medir(partes[primeroPorLeer(partes.length, i => medir(partes[i]).bottom, linea)])
  // También lo mueve lo de encima, si ocupa otro renglón.
  const dondeAcaba = () => medir(texto).bottom + pagina.scrollTop

  let lugar = desde ? medir(desde) : porDonde()
  let final = dondeAcaba()
  // Donde la hemos puesto nosotros: que la página llegue ahí no es leer.
  let puesta = pagina.scrollTop

  const recolocar = () => {
    // Al desplazarse, la cuenta baila menos de un píxel.
    if (Math.abs(dondeAcaba() - final) < 2) return
    final = dondeAcaba()
    if (pagina.scrollTop > 0) pagina.scrollTop += cuantoSeMovio(lugar, medir(lugar.elemento), linea)
    puesta = pagina.scrollTop
    lugar = medir(lugar.elemento)
  }
  const alDesplazar = () => {
    recolocar()
    if (Math.abs(pagina.scrollTop - puesta) < 2) return
    puesta = -2
    lugar = porDonde()
    alLeer?.(lugar.elemento)
  }

  const tamano = new ResizeObserver(recolocar)
  for (const parte of pagina.children) tamano.observe(parte)
  pagina.addEventListener('scroll', alDesplazar, { passive: true })
  return () => {
    tamano.disconnect()
    pagina.removeEventListener('scroll', alDesplazar)
  }
}
