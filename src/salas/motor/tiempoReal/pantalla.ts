/** Mantiene la pantalla encendida hasta el `fin`. Al cambiar de ventana el navegador deja de hacerlo: se pide al volver. */
export function mantenerPantalla(fin: AbortSignal) {
  let encendida: WakeLockSentinel | undefined

  async function pedir() {
    if (document.hidden) return
    encendida = await navigator.wakeLock?.request('screen').catch(() => undefined)
    if (fin.aborted) soltar()
  }
  const soltar = () => void encendida?.release()

  pedir()
  document.addEventListener('visibilitychange', pedir, { signal: fin })
  fin.addEventListener('abort', soltar)
}
