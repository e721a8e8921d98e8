import { callarA, ponerCandado } from '../../salas/direccion/decidir.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'

/** Le cierra el micrófono a una persona al primer toque: mientras se preguntara, el ruido seguiría. */
export const Silenciar = ({ persona }: { persona: PersonaEnSala }) => (
  <button type="button" className="palabra toque" onClick={() => callarA(persona)}>
    Silenciar<span className="oculto"> a {persona.nombre}</span>
  </button>
)

/** Para quien volvería a abrirlo. Se ofrece junto a lo que se acaba de hacer con él. */
export function QueNoLoAbra() {
  const callado = usarEnSala(({ decidido, avisos }) =>
    avisos.includes('decidido') && decidido?.que === 'callado' ? decidido : undefined,
  )
  if (!callado) return null
  return (
    <button type="button" className="palabra toque" onClick={() => ponerCandado(callado, true)}>
      Que no pueda abrirlo
    </button>
  )
}
