import './enVivo.css'
import { useEffect } from 'react'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { Portal } from '../../shell/capas/Portal.tsx'
import { enTelefono } from '../../shell/enTelefono.ts'
import { dejarDeTransmitir, usarEnVivo } from './estado.ts'
import { InstruccionesEnVivo } from './InstruccionesEnVivo.tsx'
import { VistaEnVivo } from './VistaEnVivo.tsx'

/** El directo de la sala, que acaba con ella. */
export function EnVivo() {
  const canal = usarEnSala(({ canal }) => canal)
  const { abierto, transmite } = usarEnVivo()
  // biome-ignore lint/correctness/useExhaustiveDependencies: en otra sala no sigue el directo de ésta.
  useEffect(() => dejarDeTransmitir, [canal])
  return (
    <>
      {transmite && <BarraEnVivo />}
      {abierto && (enTelefono() ? <InstruccionesEnVivo /> : <VistaEnVivo />)}
    </>
  )
}

/** También sobre la aplicación: quien se olvida de que sigue en vivo enseña lo que no quería. */
function BarraEnVivo() {
  return (
    <Portal>
      <div className="barra-en-vivo" role="status">
        <i className="latido" /> En vivo en TikTok
        <button type="button" className="palabra toque" onClick={dejarDeTransmitir}>
          Terminar
        </button>
      </div>
    </Portal>
  )
}
