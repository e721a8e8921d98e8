import type { MarcaBiblia } from '../../rutina/tipos.ts'

interface Props {
  marcas: readonly MarcaBiblia[]
  alAbrir: (marca: MarcaBiblia) => void
  alQuitar: (marca: MarcaBiblia) => void
  alVolver: () => void
}

export function MisVersiculos(_props: Props) {
  return null
}
