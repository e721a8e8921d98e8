/*
 * The room's top bar: its name with the head count and a recording mark, optional letter-size
 * buttons, and a button to go to the app without leaving the room. It keeps no state; everything
 * comes from sala and the callbacks.
 */
import Minimize2 from 'lucide-react/icons/minimize-2'
import { BotonesDeLetra } from '../../bibliaApp/aspecto/BotonesDeLetra.tsx'
import { nombreDeSala } from '../estancia/nombres.ts'
import type { SalaViva } from '../tipos.ts'

interface Props {
  sala: SalaViva
  /** Hay texto que leer, y su letra se puede cambiar. */
  conLetra: boolean
  alVerGente: () => void
  onMinimizar: () => void
}

export function Cabecera({ sala, conLetra, alVerGente, onMinimizar }: Props) {
  // Until the list has loaded the count is «…», not a misleading 0. A loaded list can still be out
  // of date, and then the number stays with ⚠ in place of 👥.
  const cuantos = sala.listaCargada ? sala.gente.length : '…'
  // The button's aria-label replaces its inner text for screen readers, so the recording mark is
  // repeated in aria-description.
  const seGraba = sala.ficha?.grabando
  return (
    <header className="cabecera-sala">
      <button
        type="button"
        className="palabra toque"
        aria-label={`Ver quién está en la sala: ${cuantos}`}
        aria-description={seGraba ? 'Se está grabando para los que no pudieron venir' : undefined}
        onClick={alVerGente}
      >
        <span>
          <b>{nombreDeSala(sala)}</b>{' '}
          <span className="cuantos">
            {sala.listaAlDia ? '👥' : '⚠'} {cuantos}
          </span>{' '}
          {seGraba && <span className="cuantos perdido">● Se está grabando</span>}
        </span>
      </button>
      {conLetra && <BotonesDeLetra compacto />}
      <button
        type="button"
        className="solo toque"
        aria-label="Ir a la app sin salir de la sala"
        onClick={onMinimizar}
      >
        <Minimize2 />
      </button>
    </header>
  )
}
