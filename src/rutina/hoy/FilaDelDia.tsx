import Check from 'lucide-react/icons/check'
import X from 'lucide-react/icons/x'
import { type ReactNode, useState } from 'react'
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
  /** Contestó «Empiezo ahora», y su tiempo corre. */
  haciendose: boolean
  /** Hoy aún no le ha llegado su hora: antes de marcarla se pregunta. */
  conPregunta: boolean
  /** Es de un día por venir: no hay nada que marcar, y sólo se puede quitar de ese día. */
  porVenir: boolean
  /** Lo que otros ponen bajo su nombre. */
  debajo?: ReactNode
  /** Recibe dónde está la marca: de ahí nace la fiesta. */
  onCumplir: (desde: DOMRect) => void
  onSaltar: () => void
  onQuitar: () => void
  onDeshacer: () => void
  onAbrir: () => void
}

/** Una cosa del día: su hora, su nombre, que abre el editor, y qué pasó con ella. */
export function FilaDelDia({
  fecha,
  suceso,
  fase,
  destacado,
  vencido,
  haciendose,
  conPregunta,
  porVenir,
  debajo,
  ...acciones
}: Props) {
  const { nombre, hora, categoria } = suceso
  // Lo que se acaba de tocar se ve en su fila mientras el resto de la pantalla se entera.
  const [tocado, setTocado] = useState<RegistroDia | null>()
  const registro = tocado === undefined ? suceso.registro : tocado
  const estado = (!haciendose && registro?.estado) || (destacado ? 'destacado' : fase)
  const loHecho = haciendose ? 'en marcha' : 'hecho'
  const loSaltado = porVenir ? 'no sonará' : 'saltado'
  const nota = registro?.excusa || (vencido && 'se pasó la hora')
  const recienHecho = usarDestelloHecho(registro?.estado === 'cumplido', fecha)

  function tocar(boton: HTMLElement) {
    if (conPregunta && !registro) return acciones.onCumplir(boton.getBoundingClientRect())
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
      <button type="button" className="cosa toque" onClick={acciones.onAbrir}>
        <span className="oculto">Editar </span>
        <b className="line-clamp-2">{nombre}</b>
        {nota ? (
          <small className={vencido ? 'perdido' : undefined}>{nota}</small>
        ) : (
          destacado && <small aria-hidden="true">✎ Editar</small>
        )}
        {debajo}
      </button>
      {porVenir && !registro ? (
        hora && (
          <button type="button" className="acto toque text-tenue" onClick={acciones.onQuitar}>
            Este día no<span className="oculto">: {nombre}</span>
          </button>
        )
      ) : (
        <span className={registro ? 'flex' : 'marcas'}>
          {/* El mismo botón marca y deshace: quien usa el teclado no pierde su sitio, y un toque doble es uno. */}
          <button
            type="button"
            className={registro ? 'acto toque' : 'solo toque'}
            aria-label={
              registro
                ? `${nombre}, ${registro.estado === 'saltado' ? loSaltado : loHecho}: deshacer`
                : `Marcar ${nombre} como cumplido`
            }
            onClick={({ detail, currentTarget }) => detail < 2 && tocar(currentTarget)}
          >
            {!registro && <Check />}
            {registro?.estado === 'saltado' && loSaltado}
            {registro?.estado === 'cumplido' && (
              <>
                {loHecho}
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
      )}
    </li>
  )
}
