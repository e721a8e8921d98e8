/*
 * Turns a sideways swipe on the page into a change of tab. touchstart saves the starting point
 * only if the gesture is allowed there; touchend compares it with the final point, gets a
 * direction and goes to the neighbouring tab. The starting point is the only state between events,
 * and undefined means there is no swipe under way.
 */
import { usarAbiertos } from '../../shell/capas/atras.ts'
import {
  type IdPantalla,
  irAPantalla,
  ORDEN_PESTANAS,
  usarNavegacion,
} from '../../shell/estado/navegacion.ts'

/** Junto a los bordes el gesto es del teléfono. */
const MARGEN_BORDE_PX = 28
const DESLIZAR_MIN_PX = 70

/** Lo que ya usa el dedo para otra cosa. */
const CON_GESTO_PROPIO = '[data-desliza], [role=dialog], input, textarea, select'

interface Punto {
  x: number
  y: number
  /** En milisegundos. */
  t: number
}

export function puedeDeslizarDesde(tocado: EventTarget | null, x: number, ancho: number): boolean {
  if (x < MARGEN_BORDE_PX || x > ancho - MARGEN_BORDE_PX) return false
  let elemento = tocado instanceof Element ? tocado : null
  // Climbs through the ancestors because the finger often lands on a child of what really scrolls
  // or is edited.
  while (elemento && elemento !== document.body) {
    if (elemento.matches(CON_GESTO_PROPIO) || seEscribe(elemento) || seDesplazaDeLado(elemento)) return false
    elemento = elemento.parentElement
  }
  return true
}

const seEscribe = (elemento: Element) => elemento instanceof HTMLElement && elemento.isContentEditable

/**
 * An overflow of up to 2 px does not count, and the computed style is only asked for when there is
 * more.
 */
const seDesplazaDeLado = (elemento: Element) =>
  elemento.scrollWidth > elemento.clientWidth + 2 && /auto|scroll/.test(getComputedStyle(elemento).overflowX)

/** 1 hacia la pestaña siguiente, −1 hacia la anterior, 0 si no fue un cambio de pestaña. */
export function sentidoDeDeslizar(inicio: Punto, fin: Punto): number {
  const dx = fin.x - inicio.x
  const recorrido = Math.abs(dx)
  // Too steep to be a swipe: 100 px across allow up to 50 down or up.
  if (Math.abs(fin.y - inicio.y) > 0.5 * recorrido) return 0
  // A short flick counts if it passes 45 px and 0.5 px/ms. The minimum of 1 ms avoids dividing by
  // zero.
  const rapido = recorrido > 45 && recorrido / Math.max(1, fin.t - inicio.t) > 0.5
  // The sign is inverted: a finger going left has a negative dx and brings the next tab, 1.
  return rapido || recorrido >= DESLIZAR_MIN_PX ? -Math.sign(dx) : 0
}

export function pestanaVecina(lista: IdPantalla[], actual: IdPantalla, sentido: number): IdPantalla | null {
  const indice = lista.indexOf(actual)
  // Without the index check, a screen outside the list would reach the first tab, since −1 + 1 is
  // 0. Beyond either end the result is null, and a sentido of 0 returns actual itself.
  return (indice >= 0 && lista[indice + sentido]) || null
}

/** Arrastrar la página de lado cambia de pestaña. Devuelve cómo dejar de hacerlo. */
export function deslizarEntrePestanas(pagina: HTMLElement) {
  const fin = new AbortController()
  // The handlers never call preventDefault, so scrolling need not wait for them. The shared signal
  // lets one abort remove all three.
  const escuchar = { passive: true, signal: fin.signal }
  let inicio: Punto | undefined

  const empezar = ({ target, touches, timeStamp }: TouchEvent) => {
    const [{ clientX, clientY }] = touches
    // Con la página ampliada, el dedo la recorre.
    const entera = (visualViewport?.scale ?? 1) <= 1
    // A second finger fires touchstart again with two touches, which discards the swipe already
    // begun.
    const vale = touches.length === 1 && entera && puedeDeslizarDesde(target, clientX, innerWidth)
    inicio = vale ? { x: clientX, y: clientY, t: timeStamp } : undefined
  }
  const soltar = ({ changedTouches: [{ clientX, clientY }], timeStamp }: TouchEvent) => {
    const desde = inicio
    // Cleared before any exit, so lifting another finger later cannot reuse this start.
    inicio = undefined
    if (!desde || usarAbiertos.getState().length > 0) return
    const sentido = sentidoDeDeslizar(desde, { x: clientX, y: clientY, t: timeStamp })
    const vecina = pestanaVecina(ORDEN_PESTANAS, usarNavegacion.getState().pantalla, sentido)
    if (vecina) irAPantalla(vecina)
  }
  const olvidar = () => {
    inicio = undefined
  }

  pagina.addEventListener('touchstart', empezar, escuchar)
  pagina.addEventListener('touchend', soltar, escuchar)
  pagina.addEventListener('touchcancel', olvidar, escuchar)
  return () => fin.abort()
}
