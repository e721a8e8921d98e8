/*
 * Shows a signed-out person two cards, first the sign-in button and then what the account uploads,
 * so that the terms can be read on the same screen before deciding.
 */
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { BotonEntrar } from '../cuenta/BotonEntrar.tsx'
import { QueSube } from './QueSube.tsx'

export function TarjetaEntrar() {
  return (
    <>
      <Tarjeta>
        <Etiqueta como="h2">entrar</Etiqueta>
        <p className="my-2">
          Tus alarmas, la Biblia y tu diario funcionan sin cuenta, y van a seguir funcionando. Con ella entras
          en las salas a orar con los demás, y tus hermanos te encuentran.
        </p>
        <BotonEntrar />
      </Tarjeta>
      <Tarjeta>
        <Etiqueta como="h2">qué sube y qué no</Etiqueta>
        <QueSube />
      </Tarjeta>
    </>
  )
}
