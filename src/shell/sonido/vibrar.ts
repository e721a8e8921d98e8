/** Milisegundos de vibración y de pausa, por turnos. Hasta que alguien toca la página no lo intenta. */
export function hacerVibrar(patron: number | number[]) {
  if (navigator.userActivation?.hasBeenActive === false) return
  try {
    navigator.vibrate?.(patron)
  } catch {}
}
