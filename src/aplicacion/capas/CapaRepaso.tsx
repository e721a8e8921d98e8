/*
 * Opens the review of the plan whose id the layer store holds. With no id, or one that no plan in
 * the document has, `find` gives undefined and nothing is drawn.
 */
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { PaginaAparte } from './PaginaAparte.tsx'

const Repaso = aparte(async () => (await import('./Repaso.tsx')).Repaso)

export function CapaRepaso() {
  const id = usarCapas(({ repaso }) => repaso?.plan)
  const plan = usarDocumento(({ planes }) => planes.find(plan => plan.id === id))
  return (
    plan && (
      <PaginaAparte capa="repaso">
        <Repaso key={plan.id} plan={plan} onCerrar={() => cerrarCapa('repaso')} />
      </PaginaAparte>
    )
  )
}
