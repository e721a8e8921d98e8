/*
 * Shows one streak as a row with its candle, its count and a line of encouragement, and opens its
 * detail on a tap. Everything but `aunSePuede` passes untouched to `DetalleRacha`, which is
 * mounted only while `abierto` is true.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Velita } from '../../shell/kit/luz.tsx'
import { AREAS_DE_RACHA, contados } from './areas.ts'
import { DetalleRacha, type Racha } from './DetalleRacha.tsx'

interface Props extends Racha {
  /** Aún se está a tiempo de que hoy cuente. */
  aunSePuede?: boolean
}

export function BotonRachaGrande({ aunSePuede = true, ...racha }: Props) {
  const [abierto, setAbierto] = useState(false)
  const { id, n, hoy } = racha
  const { titulo, semana } = AREAS_DE_RACHA[id]
  const seguidos = contados(n, id, 'seguido')
  // An empty `semana` means that every day counts. With `[5]`, a Wednesday asks for nothing and
  // the row just invites to open the calendar. This matters only while `hoy` is false.
  const cuentaHoy = semana.length === 0 || semana.includes(new Date().getDay())
  const falta = cuentaHoy && aunSePuede ? 'Hoy todavía te falta. ¡Vamos!' : 'Toca para ver tu calendario.'
  return (
    <>
      <Fila
        className="corta"
        margen={<Velita encendida={hoy} />}
        nombre={titulo}
        detalle={
          <>
            {n > 0 && (
              <>
                {seguidos}
                <br />
              </>
            )}
            {hoy ? 'Hoy ya cuenta. Toca para ver tu calendario.' : falta}
          </>
        }
        acto={<ChevronRight className="flecha" />}
        onClick={() => setAbierto(true)}
      />
      {abierto && <DetalleRacha {...racha} alCerrar={() => setAbierto(false)} />}
    </>
  )
}
