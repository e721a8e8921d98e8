export function MuroDeHermanos(_: { onIrACuenta?: () => void }) {
  return null
}
