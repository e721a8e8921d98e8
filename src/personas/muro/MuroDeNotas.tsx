export function MuroDeNotas() {
  return null
}
