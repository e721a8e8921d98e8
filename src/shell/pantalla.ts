/**
 * Mantiene la pantalla encendida hasta el `fin`. Al cambiar de ventana el navegador deja de hacerlo: se pide al volver. Con poca
 * batería se niega, o la suelta cuando quiere: `avisar` dice cómo va.
 */
export function mantenerPantalla(fin: AbortSignal, avisar?: (encendida: boolean) => void) {
  let encendida: WakeLockSentinel | undefined

  async function pedir() {
    if (document.hidden) return
    const esta = await navigator.wakeLock?.request('screen').catch(() => undefined)
    encendida = esta
    if (fin.aborted) return soltar()
    avisar?.(esta !== undefined && !enVano())
    esta?.addEventListener('release', () => esta === encendida && !fin.aborted && avisar?.(false))
  }
  const soltar = () => void encendida?.release()

  pedir()
  document.addEventListener('visibilitychange', pedir, { signal: fin })
  fin.addEventListener('abort', soltar)
}

/** Antes de iOS 18.4, lo que se abre desde la pantalla de inicio no la mantiene encendida, diga lo que diga. */
function enVano(): boolean {
  const [, mayor, menor] = /iPhone OS (\d+)_(\d+)/.exec(navigator.userAgent) ?? []
  const viejo = Number(mayor) < 18 || (mayor === '18' && Number(menor) < 4)
  return viejo && matchMedia('(display-mode: standalone)').matches
}
