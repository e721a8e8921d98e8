import { useEffect, useRef } from 'react'
import type { SucesoAgenda } from '../../documento/tipos.ts'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { usarDestelloHecho } from '../../shell/movimiento/destellos.ts'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import { celebrarBloque, celebrarDia } from '../frases/celebrar.ts'

interface Dia {
  fecha: string
  completo: boolean
  /** Sólo falta una cosa por cumplir. */
  faltaUna: boolean
  onCumplir: (suceso: SucesoAgenda) => void
}

/** Cumplir con su fiesta: la pequeña nace del botón de un bloque; la grande, de la marca que completa el día. */
export function usarCumplir({ fecha, completo, faltaUna, onCumplir }: Dia) {
  const ultimaMarca = useRef<DOMRect>(undefined)
  const recienCompleto = usarDestelloHecho(completo, fecha, 1400)

  useEffect(() => {
    if (recienCompleto) celebrarDia(ultimaMarca.current)
  }, [recienCompleto])

  function cumplir(suceso: SucesoAgenda, desde: DOMRect) {
    ultimaMarca.current = desde
    onCumplir(suceso)
  }

  function cumplirBloque(suceso: SucesoAgenda, desde: DOMRect) {
    if (!faltaUna) trasPintar(() => celebrarBloque(desde))
    // La marca llega con el sello ya visto, o en cuanto se deja de ver la página: puede no haber un después.
    const entregar = () => {
      clearTimeout(espera)
      document.removeEventListener('visibilitychange', entregar)
      cumplir(suceso, desde)
    }
    const espera = setTimeout(entregar, movimientoReducido() ? 500 : 650)
    document.addEventListener('visibilitychange', entregar)
  }

  return { recienCompleto, cumplir, cumplirBloque }
}
