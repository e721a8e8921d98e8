import { sinTildes } from '../../shell/textos.ts'

/** Las letras, cifras y signos de un nombre de usuario: lo que queda de lo que alguien escribe. */
export function limpiarUsuario(escrito: string): string {
  return sinTildes(escrito)
    .replace(/[^a-z0-9._]/g, '')
    .slice(0, 20)
}

export function usuarioValido(usuario: string): boolean {
  return /^[a-z0-9._]{3,20}$/.test(usuario)
}
