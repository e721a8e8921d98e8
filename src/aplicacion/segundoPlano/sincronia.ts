import { dicenLoMismo } from '../../documento/parche.ts'

interface Opciones {
  /** De qué depende lo que se entrega. */
  partes: () => unknown[]
  /** Si falla, se vuelve a intentar. */
  pasar: () => Promise<void>
}

/** Los cambios que llegan seguidos se entregan juntos. */
const JUNTOS_MS = 1200
const REINTENTO_MS = 15_000
const REINTENTO_MAXIMO_MS = 600_000

/** Mantiene al día a otro con lo que cambia aquí: una pasada cada vez, y ninguna si no ha cambiado nada. */
export function crearSincronia({ partes, pasar }: Opciones) {
  let espera: ReturnType<typeof setTimeout> | undefined
  let corriendo = false
  let otra = false
  let forzar = false
  let entregadas: unknown[] | undefined
  let ultima = 0
  let reintento = REINTENTO_MS

  function pedir({ forzada = false, ya = false } = {}) {
    forzar ||= forzada
    esperar(ya ? 0 : JUNTOS_MS)
  }

  function esperar(ms: number) {
    clearTimeout(espera)
    espera = setTimeout(intentar, ms)
  }

  async function intentar() {
    if (corriendo) {
      otra = true
      return
    }
    const nuevas = partes()
    if (!forzar && entregadas && dicenLoMismo(nuevas, entregadas)) return
    forzar = false
    corriendo = true
    try {
      await pasar()
      entregadas = nuevas
      ultima = Date.now()
      reintento = REINTENTO_MS
    } catch {
      entregadas = undefined
      esperar(reintento)
      reintento = Math.min(2 * reintento, REINTENTO_MAXIMO_MS)
    }
    corriendo = false
    if (otra) pedir()
    otra = false
  }

  return {
    pedir,
    /** Cuánto hace de la última pasada buena. */
    hace: () => Date.now() - ultima,
    parar: () => clearTimeout(espera),
  }
}
