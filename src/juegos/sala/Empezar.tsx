import { type ReactNode, useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'

/** Lo que cambia algo para todos y no llegó: que no parezca que el botón no hace nada. */
export const decirQueNoSePudo = () => mostrarAviso('No se pudo. Mira tu conexión.')

/** Empieza algo para todos. Si no se pudo, se puede otra vez. */
export function Empezar({ onEmpezar, children }: { onEmpezar: () => Promise<unknown>; children: ReactNode }) {
  const [empieza, setEmpieza] = useState(false)
  async function empezar() {
    setEmpieza(true)
    await onEmpezar().catch(decirQueNoSePudo)
    setEmpieza(false)
  }
  return (
    <Boton variante="fuerte" ancho deshabilitado={empieza} onClick={empezar}>
      {empieza ? 'Empezando…' : children}
    </Boton>
  )
}
