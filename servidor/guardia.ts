import type { IncomingMessage } from 'node:http'

/**
 * Si una petición viene de la propia página. El servidor sólo escucha en esta máquina, pero cualquier web que
 * se visite puede pedirle cosas a localhost: se la reconoce por el origen, y a la que se disfraza de dominio
 * propio (rebinding), por el nombre con que nos llama.
 */
export function esDeCasa(peticion: IncomingMessage): boolean {
  const { host, origin } = peticion.headers
  if (!host || !/^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/i.test(host)) return false
  if (origin !== undefined) return origin.toLowerCase() === `http://${host.toLowerCase()}`
  // Sin origen llegan las visitas y lo que otra web incrusta. Entrar por un enlace de fuera sí se puede.
  const sitio = peticion.headers['sec-fetch-site']
  return sitio !== 'cross-site' || peticion.headers['sec-fetch-mode'] === 'navigate'
}
