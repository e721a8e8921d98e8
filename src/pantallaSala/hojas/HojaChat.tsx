import { Conversacion } from '../../comunidad/chat/Conversacion.tsx'
import { NuevosDe } from '../../comunidad/chat/Nuevos.tsx'
import { MisPuntos } from '../../comunidad/chat/PaginaDeGrupo.tsx'
import { comunidadDe, usarEnSala } from '../../salas/enSala/estado.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import { HojaSala } from './HojaSala.tsx'

/** El chat de la comunidad, con la sala detrás. Notas de voz no: taparían a quien habla. */
export function HojaChat() {
  const com = usarEnSala(sala => comunidadDe(sala).id)
  return (
    <HojaSala nombre="Chat">
      <h2 className="titulo">Chat</h2>
      <MisPuntos com={com} />
      <ChatDeSala />
    </HojaSala>
  )
}

export function ChatDeSala() {
  const com = usarEnSala(sala => comunidadDe(sala).id)
  const yaSeLeyo = usarEnSala(({ diaLeido, ficha }) => diaLeido !== undefined || terminada(ficha?.lectura))
  return <Conversacion com={com} sinVoz invitarReflexion={yaSeLeyo} />
}

/** Cuántos mensajes hay sin ver en él. */
export const NuevosEnElChat = () => <NuevosDe com={usarEnSala(sala => comunidadDe(sala).id)} />
