import { Anillo } from '../../shell/kit/avance.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { usarDestello } from '../../shell/movimiento/destellos.ts'

interface Props {
  hechos: number
  total: number
  texto: string
  suma: boolean
  completo: boolean
  onTocar: () => void
}

export function AnilloDia({ hechos, total, texto, suma, completo, onTocar }: Props) {
  const late = usarDestello(hechos)
  return (
    <Fila
      margen={
        <span aria-hidden="true" className={late ? 'late' : undefined}>
          <Anillo parte={total && hechos / total}>{total ? `${hechos}/${total}` : '—'}</Anillo>
        </span>
      }
      nombre={completo ? '¡Día cumplido! 🎉' : 'Tu día'}
      detalle={
        <>
          {hechos > 0 && <span className="oculto">{`${hechos} de ${total} cumplidos. `}</span>}
          {texto}
        </>
      }
      tono={suma ? 'vivo' : undefined}
      onClick={onTocar}
    />
  )
}
