import { PegarElDeHoy } from '../../../devocional/pegar/PegarElDeHoy.tsx'
import { usarCuenta } from '../../../nube/sesion.ts'
import { elTextoQueToca } from './usarLoQueToca.ts'

/** El que se acaba de ofrecer: por la noche, el de mañana. */
export function PegarElQueToca({ onCerrar }: { onCerrar: () => void }) {
  const yo = usarCuenta(cuenta => cuenta?.uid) ?? ''
  const { carga } = elTextoQueToca.sabida(yo)
  return <PegarElDeHoy dia={carga.fase === 'lista' ? carga.valor.dia : undefined} onCerrar={onCerrar} />
}
