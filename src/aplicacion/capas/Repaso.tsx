import type { PlanDisciplina } from '../../documento/tipos.ts'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { RepasoDelDia } from '../../rutina/planes/RepasoDelDia.tsx'
import { guardarRepaso } from '../acciones/planes.ts'

export function Repaso({ plan, onCerrar }: { plan: PlanDisciplina; onCerrar: () => void }) {
  return (
    <RepasoDelDia
      plan={plan}
      datos={usarDocumento(datos => datos)}
      onGuardar={(...repaso) => {
        guardarRepaso(plan, ...repaso)
        onCerrar()
      }}
      onCerrar={onCerrar}
    />
  )
}
