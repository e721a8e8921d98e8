import Check from 'lucide-react/icons/check'
import X from 'lucide-react/icons/x'
import { useId, useState } from 'react'
import type { RegistroDia, SucesoAgenda } from '../../documento/tipos.ts'
import { PuntoCategoria, TrazoCheck } from '../../shell/kit/marcas.tsx'
import { usarDestelloHecho } from '../../shell/movimiento/destellos.ts'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import type { faseDeItem } from '../fases.ts'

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
  const { nombre, hora, categoria } = suceso
  // Lo que se acaba de tocar se ve en su fila mientras el resto de la pantalla se entera.
  const [tocado, setTocado] = useState<RegistroDia | null>()
  const registro = tocado === undefined ? suceso.registro : tocado
  const estado = registro?.estado ?? (destacado ? 'destacado' : fase)
  const nota = registro?.excusa || (vencido && 'se pasó la hora')
  const idNota = useId()
  const recienHecho = usarDestelloHecho(registro?.estado === 'cumplido', fecha)

  function tocar(boton: HTMLElement) {
    setTocado(registro ? null : { estado: 'cumplido', momento: Date.now() })
    trasPintar(() => {
      setTocado(undefined)
      if (registro) acciones.onDeshacer()
      else acciones.onCumplir(boton.getBoundingClientRect())
    })
  }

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
      <span className={registro ? 'flex' : 'marcas'}>
        {/* El mismo botón marca y deshace: quien usa el teclado no pierde su sitio, y un toque doble es uno. */}
        <button
          type="button"
          className={registro ? 'acto toque' : 'solo toque'}
          aria-label={
            registro
              ? `${nombre}, ${registro.estado === 'saltado' ? 'saltado' : 'hecho'}: deshacer`
              : `Marcar ${nombre} como cumplido`
          }
          onClick={({ detail, currentTarget }) => detail < 2 && tocar(currentTarget)}
        >
          {!registro && <Check />}
          {registro?.estado === 'saltado' && 'saltado'}
          {registro?.estado === 'cumplido' && (
            <>
              hecho
              <span className={recienHecho ? 'snap-ok' : undefined}>
                <TrazoCheck />
              </span>
            </>
          )}
        </button>
        {!registro && (
          <button
            type="button"
            className="solo toque text-tenue"
            aria-label={`Saltar ${nombre}`}
            onClick={acciones.onSaltar}
          >
            <X />
          </button>
        )}
      </span>
    </li>
  )
}
