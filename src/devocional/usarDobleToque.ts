import { type MouseEvent, type PointerEvent, useRef } from 'react'

/** Un toque dura poco y no arrastra; el segundo llega enseguida y al mismo versículo. */
const SE_MUEVE_PX = 10
const SE_DESPLAZA_PX = 2
const DURA_MS = 350
const ESPERA_MS = 400

interface Pulsado {
  verso: Element
  x: number
  y: number
  /** Dónde estaba en la pantalla: si cambia con el dedo puesto, se estaba pasando el texto. */
  alto: number
  cuando: number
}

/** Lo que se pone a un texto para saber qué `.verso` suyo se tocó dos veces, o sólo una. */
export function usarDobleToque(alTocar: (verso: Element) => void, alTocarUnaVez: (verso: Element) => void) {
  const pulsado = useRef<Pulsado | null>(null)
  const anterior = useRef<Pick<Pulsado, 'verso' | 'cuando'> | null>(null)

  /** Lo de un solo toque espera al segundo: lo que cambie en la página no se lo lleva a otro versículo. */
  const espera = useRef<ReturnType<typeof setTimeout>>(undefined)

  return {
    onPointerDown({ target, clientX, clientY, timeStamp }: PointerEvent) {
      const verso = (target as Element).closest('.verso')
      pulsado.current = verso && { verso, x: clientX, y: clientY, alto: altoDe(verso), cuando: timeStamp }
    },
    /** El navegador perdona más que nosotros a una mano que tiembla. */
    onClick({ detail, target }: MouseEvent) {
      const verso = (target as Element).closest('.verso')
      if (!verso) return
      // Un lector de pantalla activa el versículo con un clic sin dedo.
      if (detail === 0) alTocar(verso)
      else if (detail === 1) {
        clearTimeout(espera.current)
        espera.current = setTimeout(() => alTocarUnaVez(verso), ESPERA_MS)
      }
    },
    onPointerCancel() {
      pulsado.current = anterior.current = null
    },
    onPointerUp({ clientX, clientY, timeStamp }: PointerEvent) {
      const [ahora, antes] = [pulsado.current, anterior.current]
      pulsado.current = anterior.current = null
      if (!ahora) return
      const { verso, x, y, alto, cuando } = ahora
      const esToque =
        Math.hypot(clientX - x, clientY - y) < SE_MUEVE_PX &&
        Math.abs(altoDe(verso) - alto) < SE_DESPLAZA_PX &&
        timeStamp - cuando < DURA_MS
      if (!esToque) return
      if (antes?.verso === verso && timeStamp - antes.cuando < ESPERA_MS) {
        clearTimeout(espera.current)
        alTocar(verso)
      } else anterior.current = { verso, cuando: timeStamp }
    },
  }
}

const altoDe = (elemento: Element) => elemento.getBoundingClientRect().top
