import { fechaDeClave, fechaEnPalabras, LETRAS_DIAS } from '../../shell/fechas.ts'
import { type Decisiones, enDoce, type SemanaCampana } from './calendario.ts'
import type { EstadoDecision } from './pedir.ts'

const COMO_VA: Record<EstadoDecision, string> = {
  aprobada: 'aprobada',
  cambiar: 'con cambios',
  pendiente: 'por revisar',
}

interface Props {
  semana: SemanaCampana
  decisiones?: Decisiones
  elegida?: string
  alTocar: (id: string) => void
}

/** Una luz por publicación: llena, aprobada; con borde de oro, se pidió un cambio; hueca, por revisar. */
export function LucesSemana({ semana: { publicaciones }, decisiones, elegida, alTocar }: Props) {
  const dias = [...new Set(publicaciones.map(({ fecha }) => fecha))].sort()
  const horas = [...new Set(publicaciones.map(({ hora }) => hora))].sort()
  return (
    <div className="luces-semana nota" style={{ gridTemplateColumns: `auto repeat(${dias.length}, 1fr)` }}>
      <span />
      {dias.map(dia => (
        <span key={dia} aria-hidden="true">
          {LETRAS_DIAS[fechaDeClave(dia).getDay()]}
        </span>
      ))}
      {horas.map(hora => [
        <span key={hora} className="hora" aria-hidden="true">
          {enDoce(hora).replace(':00', '')}
        </span>,
        ...dias.map(dia => {
          const publicacion = publicaciones.find(({ fecha, hora: suya }) => fecha === dia && suya === hora)
          if (!publicacion) return <span key={dia + hora} />
          const { id } = publicacion
          const estado = decisiones?.[id]?.estado ?? 'pendiente'
          return (
            <button
              key={id}
              type="button"
              className="toque"
              aria-label={`${fechaEnPalabras(dia)}, ${enDoce(hora)}${decisiones ? `: ${COMO_VA[estado]}` : ''}`}
              aria-pressed={id === elegida}
              onClick={() => alTocar(id)}
            >
              <i data-va={estado} />
            </button>
          )
        }),
      ])}
    </div>
  )
}
