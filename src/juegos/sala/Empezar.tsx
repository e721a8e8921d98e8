import { type ReactNode, useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'

/** Empieza algo para todos. Si no se pudo, se puede otra vez. */
export function Empezar({ onEmpezar, children }: { onEmpezar: () => Promise<unknown>; children: ReactNode }) {
  const [empieza, setEmpieza] = useState(false)
  async function empezar() {
    setEmpieza(true)
    await onEmpezar().catch(() => {})
    setEmpieza(false)
  }
  return (
    <Boton variante="fuerte" ancho deshabilitado={empieza} onClick={empezar}>
      {empieza ? 'Empezando…' : children}
    </Boton>
  )
}
