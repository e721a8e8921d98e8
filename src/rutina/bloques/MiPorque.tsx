import type { MotivoPorque } from '../tipos.ts'

interface Props {
  motivos: MotivoPorque[]
  onCambiar: (motivos: MotivoPorque[]) => void
}

export function MiPorque(_props: Props) {
  return <h1 className="titulo">Mi porqué</h1>
}
