import type { Hallazgo } from './buscar.ts'

interface Props {
  inicial: string
  alAbrir: (hallazgo: Hallazgo) => void
  alVolver: () => void
}

export function BusquedaBiblia(_props: Props) {
  return null
}
