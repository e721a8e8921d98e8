import { Llama } from '../../shell/kit/luz.tsx'
import { insigniaDeDias } from '../actividad/insignias.ts'
import { Piedra } from '../actividad/Piedra.tsx'

interface Props {
  racha?: number
  mejor?: number
  grande?: boolean
  className?: string
}

/** La racha de alguien junto a su nombre, con la piedra más alta a la que llegó, aunque después la perdiera. */
export function InsigniaRacha({ racha, mejor = 0, grande, className = '' }: Props) {
  const dias = racha ?? 0
  const piedra = insigniaDeDias(Math.max(mejor, dias))
  if (!piedra && racha === undefined) return null
  // Perdida la racha, queda lo que valió la piedra.
  const cuentaLosDias = dias > 0 || !piedra
  const seguidos = dias === 1 ? '1 día seguido' : `${dias} días seguidos`
  return (
    <span
      role="img"
      aria-label={piedra ? `${seguidos}. Insignia de ${piedra.piedra}, ${piedra.dias} días` : seguidos}
      title={
        piedra ? `Insignia de ${piedra.piedra}: ${piedra.dias} días seguidos en el devocional` : undefined
      }
      className={`inline-flex items-center gap-1 align-middle font-medio ${grande ? 'text-fila' : 'text-nota'} ${className}`}
    >
      {piedra && <Piedra piedra={piedra} className="size-[1.4em]" />}
      {cuentaLosDias && <Llama className="size-[1em]" />}
      {cuentaLosDias ? dias : piedra.dias}
    </span>
  )
}
