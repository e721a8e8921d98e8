import { Casilla } from '../../shell/kit/encender.tsx'

interface Props {
  valor: boolean
  onCambiar: (valor: boolean) => void
}

/** Hay que marcarla para entrar con una cuenta. */
export function CasillaMayorEdad({ valor, onCambiar }: Props) {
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
