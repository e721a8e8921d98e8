import { useEffect, useRef } from 'react'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { usarDestelloHecho } from '../../shell/movimiento/destellos.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import type { SucesoAgenda } from '../agenda.ts'
import { celebrarBloque, celebrarDia } from '../frases/celebrar.ts'

interface Dia {
  fecha: string
  /** Hoy aún no le ha llegado su hora. */
  faltaSuHora: (suceso: SucesoAgenda) => boolean
  completo: boolean
  /** Sólo falta una cosa por cumplir. */
  faltaUna: boolean
  onCumplir: (suceso: SucesoAgenda) => void
}

/** Cumplir con su fiesta: la pequeña nace del botón de un bloque; la grande, de la marca que completa el día. */
export function usarCumplir({ fecha, faltaSuHora, completo, faltaUna, onCumplir }: Dia) {
  const ultimaMarca = useRef<DOMRect>(undefined)
  const recienCompleto = usarDestelloHecho(completo, fecha, 1400)

  useEffect(() => {
    if (recienCompleto) celebrarDia(ultimaMarca.current)
  }, [recienCompleto])

  /** La marca de una fila. */
  async function cumplir(suceso: SucesoAgenda, desde: DOMRect) {
    if (faltaSuHora(suceso) && !(await yaLoHizo())) return
    darTacto('exito')
    anotar(suceso, desde)
  }

  function anotar(suceso: SucesoAgenda, desde: DOMRect) {
    ultimaMarca.current = desde
    onCumplir(suceso)
  }

  function cumplirBloque(suceso: SucesoAgenda, desde: DOMRect) {
    if (!faltaUna) trasPintar(() => celebrarBloque(desde))
    // La marca llega con el sello ya visto, o en cuanto se deja de ver la página: puede no haber un después.
    const entregar = () => {
      clearTimeout(espera)
      document.removeEventListener('visibilitychange', entregar)
      anotar(suceso, desde)
    }
    const espera = setTimeout(entregar, movimientoReducido() ? 500 : 650)
    document.addEventListener('visibilitychange', entregar)
  }

  return { recienCompleto, cumplir, cumplirBloque }
}

/** Antes de su hora, la marca se toma por un «todo en orden»: que nadie se quede sin alarma por eso. */
export function yaLoHizo(): Promise<boolean> {
  return pedirConfirmacion('¿Ya lo hiciste? Entonces no sonará.', { si: 'Ya lo hice', peligro: false })
}
