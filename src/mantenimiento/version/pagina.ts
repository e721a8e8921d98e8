import { fechaWeb } from '../identidad.ts'

/**
 * En el navegador la versión nueva no se baja aquí: la guarda publico/servicio.js, y es la que se abre la próxima vez.
 * Esto sabe si ya está, para recargar cuando no estorba.
 */

const PLAZO_MS = 60_000

/** Pregunta si se ha publicado otra y, si la hay, espera a que esté guardada entera. Falla si no se pudo preguntar. */
export async function traerOtraPagina(): Promise<boolean> {
  const registro = await navigator.serviceWorker?.getRegistration()
  await registro?.update()
  const llega = registro?.installing ?? registro?.waiting
  if (llega) {
    await new Promise<void>(listo => {
      const mirar = () => {
        // Chromium deja a veces esperando al que ya pidió pasar: se le dice que lo pida otra vez.
        if (llega.state === 'installed') llega.postMessage('pasa')
        if (['activated', 'redundant'].includes(llega.state)) listo()
      }
      llega.addEventListener('statechange', mirar)
      mirar()
      setTimeout(listo, PLAZO_MS)
    })
  }
  return hayOtraPagina()
}

/** La que se abriría ahora es más nueva que ésta. */
export async function hayOtraPagina(): Promise<boolean> {
  // Algún navegador no las tiene, o las niega en una ventana privada.
  const pagina = await globalThis.caches?.match('/').catch(() => undefined)
  const guardada = await pagina?.text()
  const fecha = /"fecha":"([^"]+)"/.exec(guardada ?? '')?.[1]
  return Date.parse(fecha ?? '') > fechaWeb
}
