import { useEffect } from 'react'
import { leerDia } from '../../devocional/dias.ts'
import { diaDelPlan } from '../../devocional/plan.ts'
import { usarCuenta } from '../../nube/sesion.ts'

/** Tiene en el teléfono el texto de hoy, para que la sala lo enseñe aunque a las 5 no haya red. */
export function usarDevocionalDeHoy() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  useEffect(() => {
    if (!yo) return
    const traer = () => {
      if (!document.hidden) leerDia(diaDelPlan()).catch(() => {})
    }
    const reloj = setTimeout(traer, 4000)
    document.addEventListener('visibilitychange', traer)
    return () => {
      clearTimeout(reloj)
      document.removeEventListener('visibilitychange', traer)
    }
  }, [yo])
}
