/*
 * Puts together what can be done with a recording kept on this phone: share, upload, summarise and
 * whatever the caller adds. A fresh recording gets the full-width upload button below the row
 * instead of the short one inside it. The reason for a failed upload goes underneath in both
 * cases.
 */
import type { ReactNode } from 'react'
import { compartirGrabacion } from '../../salas/motor/delTelefono.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { type Grabacion, textoDeGrabacion } from '../grabacion.ts'
import { Resumir } from '../resumen/Resumir.tsx'
import { SinSubir, SubirGrabacion } from './SubirGrabacion.tsx'
import './telefono.css'

interface Props {
  grabacion: Grabacion
  /** Recién hecha, sola en su hoja: subirla se dice entero. */
  recienHecha?: boolean
  /**
   * Goes last in the row; the list puts its delete button here.
   */
  children?: ReactNode
}

/** Lo que se hace con una grabación de este teléfono. */
export function Acciones({ grabacion, recienHecha, children }: Props) {
  const compartir = () =>
    compartirGrabacion(grabacion, textoDeGrabacion(grabacion)).catch(() =>
      mostrarAviso('No se pudo compartir.'),
    )
  return (
    <>
      <div className="con-la-grabada">
        <button type="button" className="palabra toque" onClick={compartir}>
          Compartir
        </button>
        {!recienHecha && <SubirGrabacion grabacion={grabacion} corto />}
        <Resumir grabacion={grabacion} />
        {children}
      </div>
      {recienHecha && <SubirGrabacion grabacion={grabacion} />}
      <SinSubir grabacion={grabacion} />
    </>
  )
}
