/** Las hojas abiertas que dejan a mano parte de la página, de la primera a la última. */
const velos: HTMLElement[] = []
let tapados: HTMLElement[] = []

/**
 * Lo que queda bajo una hoja que no es de toda la página: ni el teclado ni un lector de pantalla llegan a ello. Lo que
 * ella no tapa, y lo que sólo se oye, sigue a mano.
 */
export function taparLoDeDebajo(velo: HTMLElement) {
  velos.push(velo)
  const alMedir = new ResizeObserver(repasar)
  alMedir.observe(velo)
  // También lo que aparezca con ella abierta.
  const alCambiar = new MutationObserver(repasar)
  for (const parte of [velo.parentElement!, ...velo.parentElement!.children]) {
    if (parte !== velo) alCambiar.observe(parte, { childList: true })
  }
  repasar()
  return () => {
    alMedir.disconnect()
    alCambiar.disconnect()
    velos.splice(velos.indexOf(velo), 1)
    repasar()
  }
}

function repasar() {
  const velo = velos.at(-1)
  const ahora = velo ? loQueTapa(velo) : []
  for (const parte of tapados) if (!ahora.includes(parte)) parte.inert = false
  for (const parte of ahora) parte.inert = true
  tapados = ahora
}

function loQueTapa(velo: HTMLElement): HTMLElement[] {
  const { bottom } = velo.getBoundingClientRect()
  const capa = capaDe(velo)
  const asoma = (parte: Element) => parte.getBoundingClientRect().bottom > bottom + 1
  const partes = [...velo.parentElement!.children]
    .filter(parte => parte !== velo && !(detras(velo, parte) && capaDe(parte) >= capa))
    // De lo que asoma por debajo, cada cosa por su lado.
    .flatMap(parte => (asoma(parte) ? [...parte.children].filter(hija => !asoma(hija)) : parte))
  return partes.filter(
    (parte): parte is HTMLElement => parte instanceof HTMLElement && !parte.matches('.oculto'),
  )
}

const capaDe = (parte: Element) => Number(getComputedStyle(parte).zIndex) || 0

/** Se pinta después. */
const detras = (uno: Element, otro: Element) =>
  Boolean(uno.compareDocumentPosition(otro) & Node.DOCUMENT_POSITION_FOLLOWING)
