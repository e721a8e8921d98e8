/*
 * Offers a button that asks someone for something through the channel the two already use. If
 * usarMisChats has a conversation with that person and there is a session, it opens the chat;
 * otherwise it opens WhatsApp with a greeting and the request written.
 */
import MessageCircle from 'lucide-react/icons/message-circle'
import { useState } from 'react'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { chatDeWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { primerNombre } from '../cuenta/nombreBonito.ts'
import { ChatConHermano } from './ChatConHermano.tsx'
import { usarMisChats } from './misChats.ts'
import type { Alguien } from './privados.ts'

/** Para pedirle algo a alguien: donde ya se escriben o, si no, en WhatsApp, que pregunta a quién mandarlo. */
export function EscribirleA({ otro, pide }: { otro: Alguien; pide: string }) {
  const yo = usarSesion(({ yo }) => yo)
  // While the list is unknown this is undefined and counts as no conversation: both the label and
  // the tap go to WhatsApp.
  const seEscriben = usarMisChats(({ chats }) => chats?.some(chat => chat.otro === otro.uid))
  const [abierto, setAbierto] = useState(false)
  const nombre = primerNombre(otro.nombre)
  const escribirle = () =>
    yo && seEscriben ? setAbierto(true) : abrirEnlace(chatDeWhatsapp('', `Hola, ${nombre}. ${pide}`))
  return (
    <>
      <button type="button" className="palabra toque" onClick={escribirle}>
        <MessageCircle /> Escribir a {nombre} {!seEscriben && 'por WhatsApp'}
      </button>
      {yo && abierto && <ChatConHermano yo={yo} otro={otro} onCerrar={() => setAbierto(false)} />}
    </>
  )
}
