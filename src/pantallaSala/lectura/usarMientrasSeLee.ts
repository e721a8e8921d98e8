import { useEffect, useRef } from 'react'
import { contarLecturaBiblica } from '../../bibliaApp/lecturaBiblica.ts'
import { anotarFallo } from '../../shell/fallos.ts'

/** Tras seguir un rato la lectura, hoy se leyó la Biblia. Y la página se marca, para que nada la tape. */
export function usarMarcaDeLectura(leyendo: boolean) {
  useEffect(() => {
    if (!leyendo) return
    const { dataset } = document.documentElement
    dataset.leyendo = '1'
    const reloj = setTimeout(contarLecturaBiblica, 30_000)
    return () => {
      delete dataset.leyendo
      clearTimeout(reloj)
    }
  }, [leyendo])
}

/** Si se lee y el texto no llega en un rato, se apunta una vez. `estado` dice en qué quedó, y si cambia se espera otra vez. */
export function usarAvisoSinTexto(estado: string) {
  const apuntado = useRef(false)
  useEffect(() => {
    if (!estado || apuntado.current) return
    const reloj = setTimeout(() => {
      apuntado.current = true
      anotarFallo(new Error(`lectura sin texto 15 s · ${estado}`), 'sala-lectura')
    }, 15_000)
    return () => clearTimeout(reloj)
  }, [estado])
}
