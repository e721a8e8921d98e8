export function CasillaMayorEdad(_: { valor: boolean; onCambiar: (valor: boolean) => void }) {
  return null
}
