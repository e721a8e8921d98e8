/** Lo hace cuando lo que acaba de cambiar ya está pintado: quien toca algo ve antes su respuesta que el resto. */
export function trasPintar(hacer: () => void) {
  // Una página escondida no pinta.
  if (document.hidden) hacer()
  else requestAnimationFrame(() => setTimeout(hacer))
}
