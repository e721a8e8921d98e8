import { PegarElDeHoy } from '../../../devocional/pegar/PegarElDeHoy.tsx'
import { elTextoQueToca } from '../../../devocional/textoQueToca.ts'
import { usarCuenta } from '../../../nube/sesion.ts'

/** El que se acaba de ofrecer: por la noche, el de mañana. */
export function PegarElQueToca({ onCerrar }: { onCerrar: () => void }) {
  const yo = usarCuenta(cuenta => cuenta?.uid) ?? ''
  const { carga } = elTextoQueToca.sabida(yo)
  return <PegarElDeHoy dia={carga.fase === 'lista' ? carga.valor.dia : undefined} onCerrar={onCerrar} />
}
