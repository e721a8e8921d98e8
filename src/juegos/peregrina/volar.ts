/*
 * Flies copies of the pressed cards from the hand to the lamp and calls alLlegar when the last one
 * lands. The copies live in a layer laid over the game, which stays there until the returned
 * function cancels the animations and takes it away. With no pressed card, no lamp or reduced
 * motion, alLlegar runs before the function returns, and the caller gets undefined.
 */
import { curvaDe, movimientoReducido } from '../../shell/movimiento/curvas.ts'

const VUELA_MS = 450
const CADA_MS = 60

/** Las cartas elegidas vuelan, una tras otra, a la lámpara. Devuelve cómo dejarlo. */
export function volarALaLampara(manos: HTMLElement, alLlegar: () => void) {
  const cartas = [...manos.querySelectorAll<HTMLElement>('[aria-pressed=true]')]
  const juego = manos.closest('.juego')!
  const lampara = juego.querySelector('.luz-y-puntos .chispa')?.getBoundingClientRect()
  if (cartas.length === 0 || !lampara || movimientoReducido()) {
    alLlegar()
    return
  }
  const marco = juego.getBoundingClientRect()
  // Vuelan copias, por encima de todo: la página recorta lo que se sale de ella.
  const cielo = document.createElement('div')
  cielo.className = 'cartas-de-virtud en-vuelo'
  cielo.setAttribute('aria-hidden', 'true')
  const vuelos = cartas.map((carta, i) => {
    const { left, top, width, height } = carta.getBoundingClientRect()
    const copia = carta.cloneNode(true) as HTMLElement
    Object.assign(copia.style, {
      left: `${left - marco.left}px`,
      top: `${top - marco.top}px`,
      width: `${width}px`,
      height: `${height}px`,
    })
    cielo.append(copia)
    // Moves the card's centre to 40px inside the lamp's left edge: lamp at 100, card at 20 and 60
    // wide, gives 100 + 40 - 20 - 30 = 90.
    const x = lampara.left + 40 - left - width / 2
    const y = lampara.top + lampara.height / 2 - top - height / 2
    return [copia, `translate(${x}px, ${y}px) scale(0.2)`, i * CADA_MS] as const
  })
  juego.append(cielo)
  const animaciones = vuelos.map(([copia, transform, delay]) =>
    copia.animate([{ transform: 'none' }, { transform, opacity: 0.3 }], {
      duration: VUELA_MS,
      delay,
      easing: curvaDe('brisel'),
      fill: 'both',
    }),
  )
  // Durations are equal and delays grow, so the last copy lands last: with three, at 120 + 450 =
  // 570 ms. A cancelled animation fires no finish.
  animaciones.at(-1)!.onfinish = alLlegar
  return () => {
    for (const animacion of animaciones) animacion.cancel()
    cielo.remove()
  }
}
