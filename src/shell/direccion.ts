/** Nada, si el texto no es una dirección. `URL.canParse` no está en los iPhone que ya no se actualizan. */
export function direccionDe(texto: string): URL | undefined {
  try {
    return new URL(texto)
  } catch {
    return undefined
  }
}
