/** Lo que puede hacer quien modera; `roles.ts` dice cómo se llama cada cosa. */
export const TODOS_LOS_PERMISOS = [
  'llamar',
  'sala',
  'terminar',
  'micros',
  'borrar',
  'miembros',
  'peticiones',
  'crear',
  'informes',
  'proyectar5',
] as const

export type Permiso = (typeof TODOS_LOS_PERMISOS)[number]
export type PermisosModerador = Record<Permiso, boolean>

export function conEstos(tiene: (permiso: Permiso) => boolean): PermisosModerador {
  return Object.fromEntries(TODOS_LOS_PERMISOS.map(id => [id, tiene(id)])) as PermisosModerador
}

/** Los de una ficha de `moderadores`; null si no la hay. Una ficha sin lista los tiene todos menos dos. */
export function permisosDeFicha(ficha?: Record<string, unknown>): PermisosModerador | null {
  if (!ficha) return null
  if (ficha.dueno === true) return conEstos(() => true)
  const { permisos } = ficha
  if (typeof permisos !== 'object' || permisos === null || Array.isArray(permisos)) {
    return conEstos(id => id !== 'terminar' && id !== 'proyectar5')
  }
  return conEstos(id => (permisos as Record<string, unknown>)[id] === true)
}

export function cuantos(permisos: PermisosModerador): number {
  return TODOS_LOS_PERMISOS.filter(id => permisos[id]).length
}
