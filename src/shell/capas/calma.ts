/** Lo que se tarda en mirar la pantalla que se ha abierto. Quien venía a hacer algo ya ha empezado. */
const CALMA_MS = 4000

/**
 * Corre `hacer` cuando la pantalla lleva un rato quieta y el teléfono está ocioso, si la persona aún no ha hecho nada;
 * luego, `sigue` dice si continúa así. Devuelve cómo dejarlo.
 */
export function enCalma(hacer: (sigue: () => boolean) => void): () => void {
  const fin = new AbortController()
  const romper = () => fin.abort()
  const sigue = () => !fin.signal.aborted
  for (const gesto of ['pointerdown', 'keydown', 'wheel']) {
    addEventListener(gesto, romper, { capture: true, passive: true, signal: fin.signal })
  }
  setTimeout(() => {
    if (sigue()) (self.requestIdleCallback ?? setTimeout)(() => sigue() && hacer(sigue))
  }, CALMA_MS)
  return romper
}
