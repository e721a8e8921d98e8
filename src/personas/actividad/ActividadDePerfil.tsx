export function ActividadDePerfil(_: { uid: string; foto?: string }) {
  return null
}
