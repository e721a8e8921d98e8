/** Lo que el teléfono guarda por su cuenta. Sin sitio o sin permiso, se sigue como si no hubiera nada. */

export function leerLocal(clave: string): string | null {
  try {
    return localStorage.getItem(clave)
  } catch {
    return null
  }
}

/** Lo que se guardó como JSON; `otro`, si no hay nada o no se puede leer. */
export function leerLocalJson<T>(clave: string, otro: T): T {
  try {
    return JSON.parse(leerLocal(clave) ?? 'null') ?? otro
  } catch {
    return otro
  }
}

/** Lo mismo, cuando se guardó por claves; vacío, si hay otra cosa. */
export function leerLocalMapa<T = unknown>(clave: string): Record<string, T> {
  const mapa = leerLocalJson<unknown>(clave, {})
  return typeof mapa === 'object' && !Array.isArray(mapa) ? (mapa as Record<string, T>) : {}
}

/** `null` lo borra. Dice si se pudo. */
export function guardarLocal(clave: string, valor: string | null): boolean {
  try {
    if (valor === null) localStorage.removeItem(clave)
    else localStorage.setItem(clave, valor)
    return true
  } catch {
    return false
  }
}
