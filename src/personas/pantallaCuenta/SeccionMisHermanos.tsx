/*
 * Renders nothing: the profile it receives is ignored.
 */
import type { PerfilUsuario } from '../cuenta/perfil.ts'
export function SeccionMisHermanos(_: { yo: PerfilUsuario }) {
  return null
}
