import { claveDeFecha, fechaEnPalabras } from '../../shell/fechas.ts'
import { Casilla } from '../../shell/kit/encender.tsx'
import { menorAquiHasta } from './menores.ts'

interface Props {
  valor: boolean
  onCambiar: (valor: boolean) => void
}

/** Hay que marcarla para entrar con una cuenta. */
export function CasillaMayorEdad({ valor, onCambiar }: Props) {
  const hasta = menorAquiHasta()
  if (hasta)
    return (
      <p>
        En este teléfono dijiste que tienes menos de 18, y las cuentas son para adultos. Te lo preguntamos
        otra vez el {fechaEnPalabras(claveDeFecha(new Date(hasta)))}. Si también lo usa un adulto, puede
        entrar con su cuenta, si en ella ya dijo que tiene 18 o más.
      </p>
    )
  return (
    <Casilla checked={valor} onChange={({ target }) => onCambiar(target.checked)}>
      Confirmo que tengo 18 años o más
      <small>
        La cuenta es para conectar con otros adultos. Si eres menor de edad, usa Pradelo sin cuenta: alarmas,
        Biblia y diario funcionan igual.
      </small>
    </Casilla>
  )
}
