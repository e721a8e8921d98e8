/** Un iPhone no deja que una página lo haga vibrar; muchas computadoras no tienen con qué. */
export const sabeVibrar = () => 'vibrate' in navigator

/** Milisegundos de vibración y de pausa, por turnos. Hasta que alguien toca la página no lo intenta. */
export function hacerVibrar(patron: number | number[]) {
  if (navigator.userActivation?.hasBeenActive === false) return
  try {
    navigator.vibrate?.(patron)
  } catch {}
}
