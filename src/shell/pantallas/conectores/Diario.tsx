import { MiDiario } from '../../../rutina/diario/MiDiario.tsx'
import { usarDocumento } from '../../estado/documento.ts'

export function Diario() {
  return <MiDiario notas={usarDocumento(({ notas }) => notas)} />
}
