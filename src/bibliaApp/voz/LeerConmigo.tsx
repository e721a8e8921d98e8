import type { IdVersion } from '../versiones.ts'

export interface PropsLeerConmigo {
  cod: string
  cap: number
  /** El del libro. */
  nombre: string
  versos: readonly string[]
  version: IdVersion
  onCerrar: () => void
}

/** Un versículo cada vez, grande, mientras la voz lo lee. */
export function LeerConmigo(_props: PropsLeerConmigo) {
  return null
}
