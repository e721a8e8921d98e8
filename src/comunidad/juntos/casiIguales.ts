/** Si basta con poner, quitar o cambiar una letra para que sean iguales: «maria» y «marias». */
export function casiIguales(uno: string, otro: string): boolean {
  let igual = 0
  while (igual < uno.length && uno[igual] === otro[igual]) igual++
  const resto = (texto: string, desde: number) => texto.slice(desde)
  return (
    uno === otro ||
    resto(uno, igual + 1) === resto(otro, igual + 1) ||
    resto(uno, igual + 1) === resto(otro, igual) ||
    resto(uno, igual) === resto(otro, igual + 1)
  )
}
