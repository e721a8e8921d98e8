import type { DecisionCampana } from './pedir.ts'

/** Lo que se decidió de una publicación, en un renglón. */
export function LoDecidido({ decision }: { decision?: DecisionCampana }) {
  if (decision?.estado === 'aprobada') return <span className="block text-logro">Aprobada por ti</span>
  if (decision?.estado === 'cambiar')
    return <span className="block text-acento-tinta">Pediste: {decision.nota}</span>
  return decision?.nota ? <span className="block text-logro">🔁 {decision.nota}</span> : null
}
