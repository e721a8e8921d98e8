/** En la ventana flotante del teléfono, menos, si la llena. */
const ALTO_MINIMO = 100

/** La caja está a la vista, sin nada encima: de tres puntos suyos se ven dos. Un vídeo que no se ve no suena. */
export function seVe(caja: HTMLElement): boolean {
  const { top, height, left, width } = caja.getBoundingClientRect()
  if (document.hidden || height < Math.min(ALTO_MINIMO, innerHeight)) return false
  const alVerse = [0.25, 0.5, 0.75]
    .map(parte => top + height * parte)
    .filter(y => y >= 0 && y < innerHeight && caja.contains(document.elementFromPoint(left + width / 2, y)))
  return alVerse.length >= 2
}
