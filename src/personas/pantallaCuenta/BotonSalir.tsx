/*
 * Draws the button that signs out, in the look its caller picks, and turns a failed exit into a
 * notice.
 */
import { type ComponentProps, useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { comoFallo } from '../cuenta/comoFallo.ts'
import { salir } from '../cuenta/entrar.ts'

export function BotonSalir(aspecto: Pick<ComponentProps<typeof Boton>, 'variante' | 'className'>) {
  const [saliendo, setSaliendo] = useState(false)

  async function irse() {
    if (saliendo) return
    setSaliendo(true)
    try {
      await salir()
    } catch (error) {
      mostrarAviso(comoFallo(error))
      // Only a failure frees the button: after a successful exit saliendo stays true and later
      // clicks are ignored.
      setSaliendo(false)
    }
  }

  return (
    <Boton {...aspecto} ancho aria-busy={saliendo} onClick={irse}>
      Salir de la cuenta
    </Boton>
  )
}
