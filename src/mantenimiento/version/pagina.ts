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
  const llega = registro?.installing
  if (llega) {
    await new Promise(listo => {
      // Deja de instalarse cuando está guardada entera, o cuando no se pudo.
      llega.addEventListener('statechange', listo, { once: true })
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
