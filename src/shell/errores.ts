/** Lo que un fallo dice de sí: su código («permission-denied») y su mensaje; vacíos si no los trae. */
export function leerFallo(fallo: unknown): { codigo: string; mensaje: string } {
  if (typeof fallo !== 'object' || fallo === null) return { codigo: '', mensaje: String(fallo ?? '') }
  const { code = '', message = '' } = fallo as { code?: unknown; message?: unknown }
  return { codigo: String(code), mensaje: String(message) }
}

/** La base respondió que no: no es lo mismo que no haber podido preguntar. */
export function sinPermiso(fallo: unknown): boolean {
  return leerFallo(fallo).codigo.includes('permission-denied')
}

/**
 * La frase para la persona. Cada pantalla trae las suyas por código, y gana la primera cuyo código está en el
 * fallo; `otra` sirve para todo lo demás.
 */
export function fraseDeFallo(fallo: unknown, frases: Record<string, string>, otra: string): string {
  const { codigo, mensaje } = leerFallo(fallo)
  const clave = Object.keys(frases).find(clave => codigo.includes(clave) || mensaje.includes(clave))
  return clave === undefined ? otra : frases[clave]
}
