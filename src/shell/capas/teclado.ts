/**
 * Va en el `ref` de lo que llena la pantalla: ocupa sólo lo que el teclado del teléfono deja a la vista, y lo que
 * se está escribiendo no queda debajo.
 */
export function sobreElTeclado(elemento: HTMLElement | null) {
  const vista = window.visualViewport
  if (!elemento || !vista) return
  const ajustar = () => {
    // Al ampliar la página con los dedos también se ve menos, pero no hay teclado que esquivar.
    if (vista.scale > 1) return
    elemento.style.height = `${vista.height}px`
    elemento.style.translate = `0 ${vista.offsetTop}px`
    if (elemento.contains(document.activeElement))
      document.activeElement?.scrollIntoView({ block: 'nearest' })
  }
  vista.addEventListener('resize', ajustar)
  vista.addEventListener('scroll', ajustar)
  return () => {
    vista.removeEventListener('resize', ajustar)
    vista.removeEventListener('scroll', ajustar)
  }
}
