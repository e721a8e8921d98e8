import Check from 'lucide-react/icons/check'
import X from 'lucide-react/icons/x'
import { useId } from 'react'
import { PuntoCategoria, TrazoCheck } from '../../shell/kit/marcas.tsx'
import { usarDestelloHecho } from '../../shell/movimiento/destellos.ts'
import type { faseDeItem } from '../fases.ts'
import type { SucesoAgenda } from '../tipos.ts'

interface Props {
  /** El día que se enseña. */
  fecha: string
  suceso: SucesoAgenda
  fase: ReturnType<typeof faseDeItem>
  /** Es lo que toca ahora o lo que viene. */
  destacado: boolean
  vencido: boolean
  /** Recibe dónde está la marca: de ahí nace la fiesta. */
  onCumplir: (desde: DOMRect) => void
  onSaltar: () => void
  onDeshacer: () => void
  onAbrir: () => void
}

/** Una cosa del día: su hora, su nombre, que abre el editor, y qué pasó con ella. */
export function FilaDelDia({ fecha, suceso, fase, destacado, vencido, ...acciones }: Props) {
  const { nombre, hora, categoria, registro } = suceso
  const estado = registro?.estado ?? (destacado ? 'destacado' : fase)
  const nota = registro?.excusa || (vencido && 'se pasó la hora')
  const idNota = useId()
  const recienHecho = usarDestelloHecho(registro?.estado === 'cumplido', fecha)
  return (
    <li className="fila" data-estado={estado}>
      <span className="margen">
        {hora ?? '—'}
        <PuntoCategoria categoria={categoria} />
      </span>
      <button
        type="button"
        className="cosa toque"
        aria-label={`Editar ${nombre}`}
        aria-describedby={nota ? idNota : undefined}
        onClick={acciones.onAbrir}
      >
        <b className="line-clamp-2">{nombre}</b>
        {nota ? (
          <small id={idNota} className={vencido ? 'perdido' : undefined}>
            {nota}
          </small>
        ) : (
          destacado && <small>✎ Editar</small>
        )}
      </button>
      {registro ? (
        <button
          type="button"
          className="acto toque"
          aria-label={`${nombre}, ${registro.estado === 'saltado' ? 'saltado' : 'hecho'}: deshacer`}
          onClick={acciones.onDeshacer}
        >
          {registro.estado === 'saltado' ? (
            'saltado'
          ) : (
            <>
              hecho
              <span className={recienHecho ? 'snap-ok' : undefined}>
                <TrazoCheck />
              </span>
            </>
          )}
        </button>
      ) : (
        <span className="marcas">
          <button
            type="button"
            className="solo toque"
            aria-label={`Marcar ${nombre} como cumplido`}
            onClick={({ currentTarget }) => acciones.onCumplir(currentTarget.getBoundingClientRect())}
          >
            <Check />
          </button>
          <button
            type="button"
            className="solo toque text-tenue"
            aria-label={`Saltar ${nombre}`}
            onClick={acciones.onSaltar}
          >
            <X />
          </button>
        </span>
      )}
    </li>
  )
}
