import { usarSesion } from '../../shell/estado/sesion.ts'
import { PerfilDeHermano } from '../actividad/PerfilDeHermano.tsx'
import { primerNombre } from '../cuenta/nombreBonito.ts'
import { ChatConHermano } from './ChatConHermano.tsx'
import type { Alguien } from './privados.ts'

interface Props {
  persona: Alguien
  por: 'chat' | 'perfil'
  onCerrar: () => void
}

/** A quien pidió ayuda se le escribe aunque no sean hermanos, y en su perfil está cómo llamarle. */
export function Acompanar({ persona, por, onCerrar }: Props) {
  const yo = usarSesion(({ yo }) => yo)
  if (!yo) return null
  if (por === 'chat') return <ChatConHermano yo={yo} otro={persona} onCerrar={onCerrar} />
  // Sin decir por qué: puede leerlo otra persona.
  const mensaje = `Hola, ${primerNombre(persona.nombre)}. Aquí estoy. ¿Te llamo ahora?`
  return <PerfilDeHermano uid={persona.uid} mensaje={mensaje} porFuera onCerrar={onCerrar} />
}
