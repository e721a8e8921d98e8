import ChevronLeft from 'lucide-react/icons/chevron-left'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { type CSSProperties, type ReactNode, useState } from 'react'
import { claveDeFecha, fechaEnPalabras, sumarDiasAClave } from '../../shell/fechas.ts'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import { diaRelativo, saludoDe } from './cuentas.ts'

interface Props {
  fecha: string
  ahora: Date
  nombre?: string
  /** Sin él sólo se ve este día. */
  onCambiarDia?: (dias: number) => void
  /** Lo que va a la derecha cuando no se puede pasar de día. */
  children?: ReactNode
}

export function CabeceraHoy({ ahora, nombre, onCambiarDia, children, ...props }: Props) {
  /** Hacia dónde se pasa la hoja: 0 hasta que alguien cambia de día. */
  const [giro, setGiro] = useState(0)
  /** El día al que se pasa, mientras llega lo que hay en él. */
  const [destino, setDestino] = useState<string>()
  const fecha = destino ?? props.fecha
  const dia = fechaEnPalabras(fecha)

  function pasar(dias: number) {
    setGiro(dias)
    setDestino(sumarDiasAClave(fecha, dias))
    trasPintar(() => {
      setDestino(undefined)
      onCambiarDia?.(dias)
    })
  }

  return (
    <header className="cabeza">
      <div aria-live="polite">
        <p className="nota">{saludoDe(ahora, nombre)}</p>
        <h1
          key={fecha}
          className={giro ? 'pasa-hoja' : undefined}
          style={{ '--giro': giro } as CSSProperties}
        >
          {fecha === claveDeFecha(ahora) ? dia : `${diaRelativo(fecha, ahora)} · ${dia}`}
        </h1>
      </div>
      {onCambiarDia ? (
        <>
          <button
            type="button"
            className="solo toque text-tenue self-start"
            aria-label="Día anterior"
            onClick={() => pasar(-1)}
          >
            <ChevronLeft />
          </button>
          <button
            type="button"
            className="solo toque text-tenue -mr-3 self-start"
            aria-label="Día siguiente"
            onClick={() => pasar(1)}
          >
            <ChevronRight />
          </button>
        </>
      ) : (
        children
      )}
    </header>
  )
}
