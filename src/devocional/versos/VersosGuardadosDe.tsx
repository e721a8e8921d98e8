/*
 * Joins the counting button to the sheet it opens for one day; both read the same stored list, so
 * the count follows removals made inside the sheet.
 */
import { useState } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarVersosDeHoy } from '../versosDeHoy.ts'
import { BotonVersosDeHoy } from './BotonVersosDeHoy.tsx'
import { tituloDeVersos, VersosDelDia } from './VersosDelDia.tsx'

/** Los versículos que se guardaron ese día en la sala, también fuera de ella. */
export function VersosGuardadosDe({ dia }: { dia: number }) {
  const { lista } = usarVersosDeHoy(dia)
  const [abierta, setAbierta] = useState(false)
  // The sheet is mounted only while open, so a sharing message from last time is gone on
  // reopening.
  return (
    <>
      <BotonVersosDeHoy n={lista.length} onAbrir={() => setAbierta(true)} />
      {abierta && <HojaVersosDeHoy dia={dia} onCerrar={() => setAbierta(false)} />}
    </>
  )
}

function HojaVersosDeHoy({ dia, onCerrar }: { dia: number; onCerrar: () => void }) {
  return (
    <Hoja nombre={tituloDeVersos(dia)} alCerrar={onCerrar}>
      <VersosDelDia dia={dia} />
    </Hoja>
  )
}
