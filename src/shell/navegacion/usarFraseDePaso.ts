import { useEffect } from 'react'
import { cerrarCapa, usarCapas } from '../estado/capas.ts'
import { usarNavegacion } from '../estado/navegacion.ts'

/** La marca que se hace desde la alarma lleva a Hoy: su frase es la única que cambia de pantalla. */
const RECIEN_PUESTA_MS = 500

/** La frase de una marca se queda en la pantalla en la que salió. */
export function usarFraseDePaso() {
  useEffect(() => {
    let puesta = 0
    const soltarCapas = usarCapas.subscribe(({ frase }, antes) => {
      if (frase && frase !== antes.frase) puesta = performance.now()
    })
    const soltarNavegacion = usarNavegacion.subscribe(({ pantalla }, antes) => {
      if (pantalla !== antes.pantalla && performance.now() - puesta >= RECIEN_PUESTA_MS) cerrarCapa('frase')
    })
    return () => {
      soltarCapas()
      soltarNavegacion()
    }
  }, [])
}
