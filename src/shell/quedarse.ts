import { esApple } from './aparato.ts'
import { enTelefono } from './enTelefono.ts'

let pedido = false

/**
 * Que el navegador no borre por su cuenta lo que guarda la página. A Firefox no se le pide: lo preguntaría con un cartel, y no
 * borra lo que no se visita.
 */
export async function pedirQueSeQuede() {
  if (pedido || /Firefox/.test(navigator.userAgent)) return
  pedido = true
  await navigator.storage?.persist?.().catch(() => {})
}

/** Safari borra lo de las páginas que nadie abre en siete días, salvo las de la pantalla de inicio. */
export const puedeBorrarse = () =>
  esApple && !enTelefono() && !matchMedia('(display-mode: standalone)').matches
