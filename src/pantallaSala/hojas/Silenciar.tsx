import { callarA } from '../../salas/direccion/decidir.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'

/** Le cierra el micrófono a una persona, que puede volver a abrirlo. */
export function Silenciar({ persona }: { persona: PersonaEnSala }) {
  const { armado, tocar } = usarDosToques(() => callarA(persona))
  return (
    <button type="button" className={armado ? 'palabra peligro toque' : 'palabra toque'} onClick={tocar}>
      {armado ? '¿Seguro?' : 'Silenciar'}
      <span className="oculto">
        {armado && ' Toca otra vez para silenciar'} a {persona.nombre}
      </span>
    </button>
  )
}
