import MessageCircle from 'lucide-react/icons/message-circle'
import { useState } from 'react'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { ChatConHermano } from './ChatConHermano.tsx'
import { usarMisChats } from './misChats.ts'
import { type Alguien, usarPuedoEmpezarChats } from './privados.ts'

/** En la ficha de un hermano: abre lo que se escriben los dos. A quien no puede empezar, sólo si ya se escriben. */
export function EscribirEnPrivado({ otro }: { otro: Alguien }) {
  const yo = usarSesion(({ yo }) => yo)
  const puedo = usarPuedoEmpezarChats()
  const seEscriben = usarMisChats(({ chats }) => chats?.some(chat => chat.otro === otro.uid))
  const [abierto, setAbierto] = useState(false)
  if (!yo || !(puedo || seEscriben)) return null
  return (
    <>
      <Boton ancho className="arriba" onClick={() => setAbierto(true)}>
        <MessageCircle /> Escribir
      </Boton>
      {abierto && <ChatConHermano yo={yo} otro={otro} onCerrar={() => setAbierto(false)} />}
    </>
  )
}
