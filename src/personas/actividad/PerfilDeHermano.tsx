export function PerfilDeHermano(_: { uid: string; onCerrar: () => void; mensaje?: string }) {
  return null
}
