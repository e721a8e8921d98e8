import ChevronRight from 'lucide-react/icons/chevron-right'
import MessageCircle from 'lucide-react/icons/message-circle'
import { useState } from 'react'
import { leerBorrador, ponerBorrador } from '../../personas/chat/borradores.ts'
import { usarMisChats } from '../../personas/privados/misChats.ts'
import type { ResumenChat } from '../../personas/privados/registros.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { compartirTexto } from '../../shell/compartir/compartir.ts'
import { chatDeWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { usarDecirselo } from './decirselo.ts'

const ChatConHermano = aparte(
  async () => (await import('../../personas/privados/ChatConHermano.tsx')).ChatConHermano,
)

/** Lo lee alguien a quien quizá nunca se le pidió nada: dice qué pasa y qué hacer. */
const MENSAJE = 'Hola. Lo estoy pasando muy mal y no quiero quedarme a solas. ¿Me llamas en cuanto leas esto?'
/** Con los que ya se escribe en Pradelo, los últimos. */
const CERCANOS = 2

/** Un mensaje ya escrito, a quien la persona elija. */
export function DeConfianza() {
  const yo = usarSesion(({ yo }) => yo)
  // A quien lleva la aplicación le escriben quienes le pidieron ayuda: no son a quien acudir.
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const chats = usarMisChats(({ chats }) => (esDueno ? undefined : chats))
  const quien = usarDecirselo(({ quien }) => quien?.uid)
  const [con, setCon] = useState<ResumenChat>()

  function escribirA(chat: ResumenChat) {
    const clave = `privado:${chat.par}`
    // Lo que ya tenía a medias es suyo.
    if (!leerBorrador(clave)) ponerBorrador(clave, MENSAJE)
    setCon(chat)
  }

  return (
    <>
      <Fila
        margen={<MessageCircle />}
        nombre="Escribir a alguien de confianza"
        detalle="El mensaje ya va escrito"
        acto={<ChevronRight className="flecha" />}
        onClick={escribirFuera}
      />
      {yo &&
        chats
          ?.filter(({ otro }) => otro !== quien)
          .slice(0, CERCANOS)
          .map(chat => (
            <Fila
              key={chat.par}
              margen={<MessageCircle />}
              nombre={`Escribir a ${chat.nombreOtro}`}
              acto={<ChevronRight className="flecha" />}
              onClick={() => escribirA(chat)}
            />
          ))}
      {yo && con && (
        <ChatConHermano
          yo={yo}
          otro={{ uid: con.otro, nombre: con.nombreOtro }}
          onCerrar={() => setCon(undefined)}
        />
      )}
    </>
  )
}

async function escribirFuera() {
  const porWhatsapp = () => abrirEnlace(chatDeWhatsapp('', MENSAJE))
  if (!enTelefono() && !('share' in navigator) && (await porWhatsapp())) return
  const como = await compartirTexto(MENSAJE, 'Escribir a alguien de confianza', false)
  if (como === 'compartido') return
  const frase =
    como === 'copiado' ? 'El mensaje está copiado: pégalo en el chat de quien quieras.' : 'No se pudo abrir.'
  mostrarAviso(frase, { accion: 'WhatsApp', hacer: porWhatsapp })
}
