/** FNV-1a de 32 bits: el mismo texto da siempre el mismo número entero, en todos los teléfonos. */
export function huella(texto: string): number {
  let suma = 2166136261 | 0
  for (let i = 0; i < texto.length; i++) suma = Math.imul(suma ^ texto.charCodeAt(i), 16777619)
  return suma
}
