import { useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { CasillaMayorEdad } from '../cuenta/CasillaMayorEdad.tsx'
import { comoFallo } from '../cuenta/comoFallo.ts'
import { yaDijoSuEdad } from '../cuenta/edad.ts'
import { entrarSiendoMayor } from '../cuenta/entrarSiendoMayor.ts'
import { QueSube } from './QueSube.tsx'

export function TarjetaEntrar() {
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
      <Tarjeta>
        <Etiqueta como="h2">entrar</Etiqueta>
        <p className="my-2">
          Tus alarmas, la Biblia y tu diario funcionan sin cuenta, y van a seguir funcionando. Con ella entras
          en las salas a orar con los demás, y tus hermanos te encuentran.
        </p>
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
      </Tarjeta>
      <Tarjeta>
        <Etiqueta como="h2">qué sube y qué no</Etiqueta>
        <QueSube />
      </Tarjeta>
    </>
  )
}
