import type { DatosLocales } from './tipos.ts'

type Guardado = Partial<DatosLocales>

/**
 * Cuando el documento cambia de forma, aquí se añade el paso que trae lo guardado con la anterior: el primero lleva de
 * la versión 1 a la 2. Un campo nuevo que puede faltar no cambia la forma.
 */
const PASOS: ((guardado: Guardado) => Guardado)[] = []

export const VERSION_DATOS = PASOS.length + 1

/** Lo que guardó una aplicación más nueva se queda como está: lo que aquí no se entiende, no se toca. */
export function conFormaDeAhora(guardado: Guardado, pasos = PASOS): Guardado {
  const version = versionDe(guardado)
  if (version > pasos.length) return guardado
  return {
    ...pasos.slice(version - 1).reduce((datos, paso) => paso(datos), guardado),
    version: pasos.length + 1,
  }
}

/** Las primeras copias no la llevaban. */
export function versionDe({ version }: Guardado): number {
  return Number.isInteger(version) && version! > 0 ? version! : 1
}
