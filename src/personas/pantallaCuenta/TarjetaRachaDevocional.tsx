export function TarjetaRachaDevocional() {
  return null
}
