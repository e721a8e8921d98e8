import { useEffect } from 'react'
import { apuntarVistoEnMisCelulas } from '../../comunidad/celulas/celulas.ts'
import { revisarRecordatoriosDeEventos } from '../../comunidad/eventos/eventos.ts'
import { enSilencio } from '../../shell/fallos.ts'

/** Una vez al día, y sin prisa: que entré, en mis células, y que lo que el teléfono recordará sigue en pie. */
export function usarGrupos() {
  useEffect(() => {
    const reloj = setTimeout(() => {
      enSilencio(apuntarVistoEnMisCelulas(), 'células')
      revisarRecordatoriosDeEventos()
    }, 8000)
    return () => clearTimeout(reloj)
  }, [])
}
