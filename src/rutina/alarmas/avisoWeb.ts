import type { Disparo } from '../../documento/tipos.ts'
import { textoDeAlarma } from './porSonar.ts'

export function avisoWebDeDisparo(disparo: Disparo) {
  return avisarFuera({ ...textoDeAlarma(disparo), clave: disparo.clave })
}

interface AvisoDeFuera {
  titulo: string
  cuerpo: string
  /** Otro con la misma lo sustituye. */
  clave: string
}

/** Avisa fuera de la página, en los navegadores a los que la persona se lo permitió. */
export async function avisarFuera({ titulo, cuerpo, clave }: AvisoDeFuera) {
  if (!('Notification' in window) || Notification.permission !== 'granted') return
  const opciones: NotificationOptions = {
    body: cuerpo,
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
