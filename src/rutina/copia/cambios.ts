type Mapa = Record<string, unknown>

/**
 * Lo que hay que escribir sobre un documento de la base para que quede como otro; `quitar` va donde algo ya no está.
 * Nada, si dicen lo mismo. Las listas van enteras.
 */
export function cambiosEntre(antes: object, ahora: object, quitar: unknown): Mapa | undefined {
  const [viejo, nuevo] = [antes as Mapa, ahora as Mapa]
  const cambios: Mapa = {}
  for (const clave in nuevo) {
    const [tenia, tiene] = [viejo[clave], nuevo[clave]]
    if (tiene === tenia || tiene === undefined) continue
    if (esMapa(tiene) && esMapa(tenia)) {
      const dentro = cambiosEntre(tenia, tiene, quitar)
      if (dentro) cambios[clave] = dentro
    } else if (!dicenLoMismo(tenia, tiene)) cambios[clave] = tiene
  }
  for (const clave in viejo) {
    if (nuevo[clave] === undefined && viejo[clave] !== undefined) cambios[clave] = quitar
  }
  for (const _ in cambios) return cambios
}

/** Sin mirar el orden de los campos, que la base no guarda. */
export function dicenLoMismo(uno: unknown, otro: unknown): boolean {
  if (uno === otro) return true
  if (Array.isArray(uno) && Array.isArray(otro))
    return uno.length === otro.length && uno.every((valor, i) => dicenLoMismo(valor, otro[i]))
  return esMapa(uno) && esMapa(otro) && !cambiosEntre(uno, otro, null)
}

/** Unos octetos o una fecha también son objetos, pero valen enteros. */
function esMapa(valor: unknown): valor is Mapa {
  return typeof valor === 'object' && valor !== null && Object.getPrototypeOf(valor) === Object.prototype
}
