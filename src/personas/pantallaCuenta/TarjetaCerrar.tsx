import type { PerfilUsuario } from '../cuenta/perfil.ts'
export function TarjetaCerrar(_: { perfil: PerfilUsuario; onFuera: () => void }) {
  return null
}
