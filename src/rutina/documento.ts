import type { DatosLocales } from './tipos.ts'

/** Hasta ocho letras y cifras. */
export function idAlAzar(): string {
  return Math.random().toString(36).slice(2, 10)
}

/** Si la persona ya tiene alguna alarma que suene, sin contar la de prueba. */
export function tieneAlarmaPropia({ rutina, tareas }: DatosLocales): boolean {
  return (
    rutina.some(({ activo, timbre }) => activo && timbre !== 'ninguno') ||
    tareas.some(({ id, hora, timbre }) => hora !== null && timbre !== 'ninguno' && id !== 'alarma-de-prueba')
  )
}
