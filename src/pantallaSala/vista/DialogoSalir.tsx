/*
 * Asks what to do on leaving: go alone, end the reading, or finish the room for all. The last two
 * appear only to those allowed to do them, and ending the reading also needs one in progress. Both
 * take two taps, with the label and colour changing after the first.
 */
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import type { LecturaViva, SalaViva } from '../tipos.ts'
import { usarDosToques } from './usarDosToques.ts'

interface Props {
  sala: SalaViva
  lectura: LecturaViva
  onSalir: () => void
  onCerrar: () => void
}

/** Quien puede terminar algo para todos elige qué deja: la sala él solo, la lectura o la reunión entera. */
export function DialogoSalir({ sala, lectura, onSalir, onCerrar }: Props) {
  // Each action has its own usarDosToques, so arming one does not confirm the other. Ending the
  // reading also closes the dialog, since the person stays in the room.
  const quitarLectura = usarDosToques(() => {
    lectura.quitar()
    onCerrar()
  })
  const finalizar = usarDosToques(sala.finalizar)
  return (
    <Hoja nombre="Salir de la sala" alCerrar={onCerrar}>
      <h2 className="titulo">¿Qué quieres hacer?</h2>
      <div className="mt-5 grid gap-3">
        <Boton onClick={onSalir}>
          <span>
            Salir yo <span className="nota">· la sala sigue para los demás</span>
          </span>
        </Boton>
        {lectura.enMarcha && lectura.puedeQuitar && (
          <Boton variante={quitarLectura.armado ? 'borra' : 'normal'} onClick={quitarLectura.tocar}>
            {quitarLectura.armado ? '¿Terminar la lectura? Toca otra vez' : 'Terminar la lectura'}
          </Boton>
        )}
        {sala.puedeTerminar && (
          <Boton
            variante={finalizar.armado ? 'borra' : 'normal'}
            className={finalizar.armado ? '' : 'peligro'}
            onClick={finalizar.tocar}
          >
            {finalizar.armado ? '¿Finalizar para todos? Toca otra vez' : 'Finalizar para todos'}
          </Boton>
        )}
        <Boton variante="fantasma" onClick={onCerrar}>
          Cancelar
        </Boton>
      </div>
    </Hoja>
  )
}
