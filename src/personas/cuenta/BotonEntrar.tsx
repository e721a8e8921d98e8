import { useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { CasillaMayorEdad } from './CasillaMayorEdad.tsx'
import { comoFallo } from './comoFallo.ts'
import { yaDijoSuEdad } from './edad.ts'
import { entrarSiendoMayor } from './entrarSiendoMayor.ts'

/** Para quien no tiene cuenta: la casilla de la edad y el botón. Al entrar, la pantalla enseña otra cosa. */
export function BotonEntrar() {
  const [mayor, setMayor] = useState(yaDijoSuEdad)
  const [entrando, setEntrando] = useState(false)
  const [fallo, setFallo] = useState('')

  async function entrar() {
    if (entrando) return
    setEntrando(true)
    setFallo('')
    try {
      await entrarSiendoMayor()
    } catch (error) {
      setFallo(comoFallo(error))
      setEntrando(false)
    }
  }

  return (
    <>
      <CasillaMayorEdad valor={mayor} onCambiar={setMayor} />
      {/* Mientras se entra sigue habilitado: al cerrar la hoja de las cuentas, el foco vuelve aquí. */}
      <Boton
        variante="fuerte"
        ancho
        className="arriba"
        deshabilitado={!mayor && 'Las cuentas son para quien tiene 18 años o más.'}
        aria-busy={entrando}
        onClick={entrar}
      >
        {entrando ? 'Entrando…' : 'Entrar con Google'}
      </Boton>
      {fallo && <Perdido>{fallo}</Perdido>}
    </>
  )
}
