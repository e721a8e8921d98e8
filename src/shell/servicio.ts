import { enTelefono } from './enTelefono.ts'

/** La próxima vez, la página se pide a la red. */
export async function olvidarPagina() {
  for (const nombre of await caches.keys()) {
    if (nombre.startsWith('pradelo')) await (await caches.open(nombre)).delete('/')
  }
}

/**
 * En el navegador, la página queda guardada para abrirse al momento y sin red (publico/servicio.js). La aplicación
 * del teléfono ya lleva la suya, y a quien programa una copia vieja le taparía la nueva.
 */
export async function guardarPagina() {
  if (!navigator.serviceWorker) return
  if (import.meta.env.PROD && !enTelefono()) {
    await navigator.serviceWorker.register('/servicio.js')
    return
  }
  for (const servicio of await navigator.serviceWorker.getRegistrations()) await servicio.unregister()
}
