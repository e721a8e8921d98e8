/*
 * Button that opens the summary sheet; the sheet is mounted only while open, so each opening runs
 * its request for the summary again.
 */
import { useState } from 'react'
import type { Grabacion } from '../grabacion.ts'
import { HojaResumen } from './HojaResumen.tsx'

export function Resumir({ grabacion }: { grabacion: Grabacion }) {
  const [abierto, setAbierto] = useState(false)
  return (
    <>
      <button type="button" className="palabra toque" onClick={() => setAbierto(true)}>
        ✨ Resumen
      </button>
      {abierto && <HojaResumen grabacion={grabacion} alCerrar={() => setAbierto(false)} />}
    </>
  )
}
