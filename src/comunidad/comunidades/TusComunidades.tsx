import type { Reunion } from './reuniones.ts'
export function TusComunidades(_: {
  reuniones: Reunion[]
  ahora: Date
  onIrACuenta: () => void
  onPonerEnRutina: (reunion: Reunion) => void
  /** Sin él, todavía no hay sala en la que entrar. */
  onEntrar?: (canal: string, nombre: string, fin: string) => void
}) {
  return null
}
