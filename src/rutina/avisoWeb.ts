import type { Disparo } from './tipos.ts'

/** Avisa fuera de la página, en los navegadores a los que la persona se lo permitió. */
export async function avisoWebDeDisparo({ suceso, tipo, clave }: Disparo) {
  if (!('Notification' in window) || Notification.permission !== 'granted') return
  const previo = tipo === 'previo'
  const titulo = previo ? `En unos minutos: ${suceso.nombre}` : suceso.nombre
  const opciones: NotificationOptions = {
    body: suceso.porque || (previo ? 'Ve terminando lo que tienes entre manos.' : 'Es la hora. Empieza.'),
    tag: clave,
    icon: '/icono-192.png',
    badge: '/icono-192.png',
    requireInteraction: true,
    silent: false,
    data: { clave },
  }
  try {
    const registro = await navigator.serviceWorker?.getRegistration()
    if (registro) await registro.showNotification(titulo, opciones)
    else new Notification(titulo, opciones).onclick = () => focus()
  } catch {}
}
