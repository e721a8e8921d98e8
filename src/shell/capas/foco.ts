const ENFOCABLES = 'a[href], button, input, select, textarea, summary, [tabindex]'

/** Los diálogos abiertos, del primero al último. */
const abiertos: HTMLElement[] = []

/** Sólo se llega a lo último que se abrió, también con un lector de pantalla. Lo que se anuncia solo sigue oyéndose. */
function apartarLoDeDetras() {
  const ultimo = abiertos.at(-1)
  for (const hijo of document.body.children)
    if (hijo instanceof HTMLElement && !hijo.matches('[role=status]'))
      hijo.inert = ultimo !== undefined && !hijo.contains(ultimo)
}

/**
 * Va en el `ref` de un diálogo, con `tabIndex={-1}`: el foco entra en él, el tabulador da la vuelta dentro y, al
 * cerrarse, el foco vuelve a donde estaba.
 */
export function retenerFoco(dialogo: HTMLElement | null) {
  if (!dialogo) return
  const antes = document.activeElement

  dialogo.addEventListener('keydown', evento => {
    if (evento.key !== 'Tab') return
    const paradas = [...dialogo.querySelectorAll<HTMLElement>(ENFOCABLES)].filter(
      elemento => elemento.tabIndex >= 0 && !elemento.matches(':disabled') && elemento.checkVisibility(),
    )
    const aqui = document.activeElement
    const sale = evento.shiftKey ? aqui === paradas[0] || aqui === dialogo : aqui === paradas.at(-1)
    if (!sale && paradas.length > 0) return
    evento.preventDefault()
    paradas.at(evento.shiftKey ? -1 : 0)?.focus()
  })
  dialogo.focus()
  abiertos.push(dialogo)
  apartarLoDeDetras()

  return () => {
    // Una alarma que suena encima se queda con él aunque el diálogo se cierre detrás.
    const ahora = document.activeElement
    const sigueAqui = ahora === document.body || dialogo.contains(ahora)
    abiertos.splice(abiertos.indexOf(dialogo), 1)
    apartarLoDeDetras()
    if (sigueAqui && antes instanceof HTMLElement) antes.focus({ preventScroll: true })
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
  nueva.tabIndex = -1
  nueva.focus({ preventScroll: true })
  // Sin él, el tabulador puede parar en la página cuando lo único que se puede hacer es desplazarla.
  nueva.addEventListener('blur', () => nueva.removeAttribute('tabindex'), { once: true })
}
