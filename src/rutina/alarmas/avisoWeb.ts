import type { Disparo } from '../../documento/tipos.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { textoDeAlarma } from './porSonar.ts'

export function avisoWebDeDisparo(disparo: Disparo) {
  const { clave, suceso, tipo } = disparo
  // Con la aplicación cerrada con código no se enseña fuera lo que la persona escribió para sí.
  const porque = usarCapas.getState().cerradura ? '' : suceso.porque
  return avisarFuera({ ...textoDeAlarma({ tipo, suceso: { ...suceso, porque } }), clave })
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
