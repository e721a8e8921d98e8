import MessageCircle from 'lucide-react/icons/message-circle'
import { useState } from 'react'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { ChatConHermano } from './ChatConHermano.tsx'
import { Escribirle } from './Escribirle.tsx'
import { usarMisChats } from './misChats.ts'
import { type Alguien, usarPuedoEmpezarChats } from './privados.ts'

interface Props {
  otro: Alguien
  /** Lo que se le quiere decir. */
  mensaje?: string
  alEnviar?: () => void
}

/** En la ficha de un hermano: abre lo que se escriben los dos. A quien no puede empezar, sólo si ya se escriben. */
export function EscribirEnPrivado({ otro, mensaje, alEnviar }: Props) {
  const yo = usarSesion(({ yo }) => yo)
  const puedo = usarPuedoEmpezarChats()
  const seEscriben = usarMisChats(({ chats }) => chats?.some(chat => chat.otro === otro.uid))
  const [abierto, setAbierto] = useState(false)
  if (!yo || !(puedo || seEscriben || mensaje)) return null
  const cerrar = () => setAbierto(false)
  return (
    <>
      <Boton
        variante={mensaje ? 'fuerte' : 'normal'}
        ancho
        className="arriba"
        onClick={() => setAbierto(true)}
      >
        <MessageCircle /> {mensaje ? 'Escribirle' : 'Escribir'}
      </Boton>
      {abierto &&
        (mensaje ? (
          <Escribirle otro={otro} mensaje={mensaje} alEnviar={alEnviar} onCerrar={cerrar} />
        ) : (
          <ChatConHermano yo={yo} otro={otro} onCerrar={cerrar} />
        ))}
    </>
  )
}
