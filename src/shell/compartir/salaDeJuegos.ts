/** El código de una sala de juegos, dentro de lo que se escribe la gente. */

declare global {
  interface WindowEventMap {
    'pradelo:abrir-juego': CustomEvent<string>
  }
}

/** Como quiera que se escriba: «ab-c d9» es ABCD9. */
export const limpiarCodigo = (texto: string) =>
  texto
    .toUpperCase()
    .replace(/[^A-Z0-9]/g, '')
    .slice(0, 8)

/** El que lleva un enlace dentro de un mensaje. */
export function codigoEnTexto(texto: string): string | undefined {
  const codigo = /[?&]juego=([a-z\d]{4,8})/i.exec(texto)?.[1]
  return codigo && limpiarCodigo(codigo)
}

/** Lleva a esa sala. Lo oye la raíz. */
export const irALaSalaDeJuegos = (codigo: string) =>
  dispatchEvent(new CustomEvent('pradelo:abrir-juego', { detail: codigo }))
