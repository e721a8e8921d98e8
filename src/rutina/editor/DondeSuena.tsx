import { Capacitor } from '@capacitor/core'
import { Casilla } from '../../shell/kit/encender.tsx'
import { ponerEnRelojPorDefecto } from './enReloj.ts'

interface Props {
  valor: boolean
  onCambiar: (enReloj: boolean) => void
}

/** En el teléfono, la alarma puede ir también a su reloj. Un navegador no llega a él ni suena cerrado, y se dice. */
export function DondeSuena({ valor, onCambiar }: Props) {
  if (!Capacitor.isNativePlatform())
    return (
      <p className="nota mt-3">
        Aquí suena con Pradelo abierto y la pantalla encendida. De noche, en Hoy, toca «Dejarla velando».
      </p>
    )
  return (
    <Casilla
      checked={valor}
      onChange={({ target }) => {
        onCambiar(target.checked)
        ponerEnRelojPorDefecto(target.checked)
      }}
    >
      También en el reloj del móvil
      <small>
        Una sola alarma en el reloj del sistema, que se repite los mismos días y que ningún ahorro de batería
        apaga. Pradelo te deja un aviso fijo hasta que confirmes que lo hiciste.
      </small>
    </Casilla>
  )
}
