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
    avisar?.(esta !== undefined)
    esta?.addEventListener('release', () => esta === encendida && !fin.aborted && avisar?.(false))
  }
  const soltar = () => void encendida?.release()

  pedir()
  document.addEventListener('visibilitychange', pedir, { signal: fin })
  fin.addEventListener('abort', soltar)
}
