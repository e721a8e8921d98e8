const MANDOS = 'a[href], button, input, select, textarea, summary'

/** Lo último que se tocó o tuvo el foco: si desaparece, hay que buscarle sucesor. */
let ultimo: Element | null = null

/** Los diálogos abiertos, del primero al último. */
const abiertos: HTMLElement[] = []

/** Lo que cuelga de la página se tapa según su capa: la alarma que suena, a todo lo que se abra detrás. */
const capaDe = (elemento: Element) =>
  Number(getComputedStyle(elemento.closest('body > *') ?? elemento).zIndex) || 0

function dialogoDeDelante(): HTMLElement | undefined {
  return abiertos.toSorted((uno, otro) => capaDe(uno) - capaDe(otro)).at(-1)
}

/**
 * Con un diálogo abierto sólo se llega a él y a lo que se ve por encima, como un aviso con «Deshacer»; tampoco un
 * lector de pantalla pasa de ahí. Hay que llamarla cada vez que se cuelga algo de la página.
 */
export function apartarLoDeDetras() {
  const delante = dialogoDeDelante()
  const capa = delante && capaDe(delante)
  const hijos = [...document.body.children].filter(hijo => hijo instanceof HTMLElement)
  // Primero se mira todo y después se cambia: mirar entre dos cambios recalcula la página entera cada vez.
  const quedanDetras = hijos.map(
    hijo => capa !== undefined && !hijo.contains(delante!) && capaDe(hijo) <= capa,
  )
  hijos.forEach((hijo, i) => {
    if (hijo.inert !== quedanDetras[i]) hijo.inert = quedanDetras[i]
  })
}

/** Los iPhone que ya no se actualizan no saben decirlo. */
const seVe = (elemento: Element) => elemento.checkVisibility?.() ?? elemento.getClientRects().length > 0

/** El tabulador da la vuelta por lo que queda al alcance. */
function darLaVuelta(evento: KeyboardEvent) {
  if (evento.key !== 'Tab') return
  const paradas = [...document.querySelectorAll<HTMLElement>(`${MANDOS}, [tabindex]`)].filter(
    elemento =>
      elemento.tabIndex >= 0 &&
      !elemento.matches(':disabled') &&
      !elemento.closest('[inert]') &&
      seVe(elemento),
  )
  const aqui = document.activeElement
  const sale = evento.shiftKey
    ? aqui === paradas[0] || aqui === dialogoDeDelante()
    : aqui === paradas.at(-1) || paradas.length === 0
  if (!sale) return
  evento.preventDefault()
  paradas.at(evento.shiftKey ? -1 : 0)?.focus()
}

/**
 * Va en el `ref` de un diálogo, con `tabIndex={-1}`: el foco entra en él, no sale mientras está delante y, al cerrarse,
 * vuelve a donde estaba.
 */
export function retenerFoco(dialogo: HTMLElement | null) {
  if (!dialogo) return
  const antes = document.activeElement
  abiertos.push(dialogo)
  apartarLoDeDetras()
  // Si se abrió detrás de una alarma, ella se lo queda.
  dialogo.focus()
  document.addEventListener('keydown', darLaVuelta)

  return () => {
    const ahora = document.activeElement
    const loTenia = ahora === document.body || dialogo.contains(ahora)
    abiertos.splice(abiertos.indexOf(dialogo), 1)
    apartarLoDeDetras()
    if (abiertos.length === 0) document.removeEventListener('keydown', darLaVuelta)
    if (!loTenia) return
    if (antes instanceof HTMLElement) antes.focus({ preventScroll: true })
    if (document.activeElement === antes) return
    // Lo que se tocó para abrirlo ya no está, o se abrió otro diálogo entre los dos.
    if (antes !== document.body) ultimo = antes
    dialogoDeDelante()?.focus()
  }
}

/** Lo mismo, y se empieza escribiendo en el primer campo. */
export function retenerFocoEscribiendo(dialogo: HTMLElement | null) {
  const soltar = retenerFoco(dialogo)
  dialogo?.querySelector('input')?.focus()
  return soltar
}

/** Lo que se tocó para llegar se fue con su pantalla: el teclado y el lector de pantalla siguen desde la nueva. */
export function recogerFoco(nueva: HTMLElement) {
  if (document.activeElement !== document.body) return
  if (!nueva.hasAttribute('tabindex')) {
    nueva.tabIndex = -1
    // Sin él, el tabulador puede parar en la página cuando lo único que se puede hacer es desplazarla.
    nueva.addEventListener('blur', () => nueva.removeAttribute('tabindex'), { once: true })
  }
  nueva.focus({ preventScroll: true })
}

/**
 * Lo que se toca desaparece a menudo por haberlo tocado («Borrar», «Unirme»), y un lector de pantalla volvería a empezar
 * por arriba: el foco pasa a lo que ocupa su sitio, a lo que le seguía o a lo que lo contenía. Nunca a otro botón: quien
 * pulsa dos veces no ha leído lo que dice.
 */
export function cuidarFoco() {
  addEventListener('focusin', ({ target }) => {
    ultimo = target as Element
  })
  const tocar = ({ target }: Event) => {
    ultimo = (target as Element).closest(MANDOS)
  }
  addEventListener('pointerdown', tocar, { capture: true, passive: true })
  new MutationObserver(cambios => {
    if (document.activeElement !== document.body || !ultimo || ultimo.isConnected) return
    const cambio = cambios.find(({ removedNodes }) => [...removedNodes].some(nodo => nodo.contains(ultimo)))
    ultimo = null
    const sitio = cambio && sitioDe(cambio, cambios)
    recogerFoco(sitio ?? dialogoDeDelante() ?? document.querySelector('main') ?? document.body)
  }).observe(document.body, { childList: true, subtree: true })
}

/** Lo que se puso en su lugar, lo de al lado o lo que lo contenía. Lo que colgaba de la página no deja sitio. */
function sitioDe({ target, previousSibling, nextSibling }: MutationRecord, cambios: MutationRecord[]) {
  if (target === document.body) return
  const puestos = cambios.flatMap(cambio => (cambio.target === target ? [...cambio.addedNodes] : []))
  return [...puestos, nextSibling, previousSibling, target].find(
    (nodo): nodo is HTMLElement =>
      nodo instanceof HTMLElement &&
      nodo.isConnected &&
      !nodo.matches(MANDOS) &&
      !nodo.closest('[inert]') &&
      seVe(nodo),
  )
}
