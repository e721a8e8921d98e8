import Check from 'lucide-react/icons/check'
import UserRoundPlus from 'lucide-react/icons/user-round-plus'
import { usarVinculos } from '../../personas/actividad/usarVinculos.ts'
import { usarBloqueados } from '../../personas/muro/convivencia.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import { Fila } from '../../shell/kit/Fila.tsx'

/** A quien aún no es mi amigo, pedírselo o aceptar lo que él pidió. */
export function Amistad({ persona }: { persona: PersonaEnSala }) {
  const yo = usarEnSala(({ yo }) => yo.uid)
  const { fase, estadoCon, agregar } = usarVinculos(yo)
  const bloqueada = usarBloqueados().includes(persona.uid)
  const estado = estadoCon(persona.uid)
  if (fase !== 'lista' || bloqueada || estado === 'aceptada' || persona.uid === yo) return null
  return (
    <li>
      {estado === 'enviada' ? (
        <Fila margen={<Check />} nombre="Solicitud enviada" />
      ) : (
        <Fila
          margen={<UserRoundPlus />}
          nombre={estado === 'recibida' ? 'Aceptar su solicitud' : 'Añadir a mis amigos'}
          onClick={() => agregar(persona)}
        />
      )}
    </li>
  )
}
