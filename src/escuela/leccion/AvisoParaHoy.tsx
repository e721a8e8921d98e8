import { abrirConIdea } from '../../rutina/ideas/abrirConIdea.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import type { LeccionEscuela } from '../contenido/formas.ts'

/** Lo pequeño que queda por hacer. Si se puede poner a una hora, la alarma llega ya escrita. */
export function AvisoParaHoy({ paraHoy: { texto, alarma } }: Pick<LeccionEscuela, 'paraHoy'>) {
  return (
    <div className="para-hoy corta">
      <div className="fila">
        <span className="margen signo" aria-hidden="true">
          {alarma?.icono ?? '⏰'}
        </span>
        <span className="cosa">
          <small>Para hoy</small>
          <b>{texto}</b>
        </span>
        {alarma && (
          <button
            type="button"
            className="acto toque"
            onClick={() => {
              darTacto('suave')
              abrirConIdea(alarma)
            }}
          >
            + Alarma
          </button>
        )}
      </div>
    </div>
  )
}
