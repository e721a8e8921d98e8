/** Lo que comparte una clave, junto, en el orden en que aparece. */
export function agrupar<T>(cosas: T[], clave: (cosa: T) => string): [clave: string, cosas: T[]][] {
  const grupos = new Map<string, T[]>()
  for (const cosa of cosas) {
    const grupo = grupos.get(clave(cosa))
    if (grupo) grupo.push(cosa)
    else grupos.set(clave(cosa), [cosa])
  }
  return [...grupos]
}
