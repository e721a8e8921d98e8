/** El versículo que toda la comunidad aprende esta semana. */
export function TarjetaVersiculoSemana() {
  return null
}
