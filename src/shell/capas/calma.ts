/** Quien seguía haciendo algo ya lo habría hecho. */
const CALMA_MS = 4000

/**
 * Corre `hacer` una vez, en el primer descanso: la persona ya ha tocado algo, ha parado, y sigue donde `aqui` dice.
 * Después, `sigue` dice si continúa así. Devuelve cómo dejarlo.
 */
export function enCalma(hacer: (sigue: () => boolean) => void, aqui: () => boolean): () => void {
  const fin = new AbortController()
  let gestos = 0
  let hecho = false
  let espera: ReturnType<typeof setTimeout>

  function alHacerAlgo() {
    const este = ++gestos
    if (hecho) return
    const sigue = () => !fin.signal.aborted && gestos === este && aqui()
    clearTimeout(espera)
    espera = setTimeout(() => {
      if (!sigue()) return
      hecho = true
      hacer(sigue)
    }, CALMA_MS)
  }

  for (const gesto of ['pointerdown', 'keydown', 'wheel']) {
    addEventListener(gesto, alHacerAlgo, { capture: true, passive: true, signal: fin.signal })
  }
  return () => fin.abort()
}
