/*
 * Lists the private conversations and opens one of them from the same page. The rows come from the
 * usarMisChats store, which is kept current elsewhere, so this page only reads it. Tapping a row
 * puts that person in `abierto`, which mounts the chat, and closing it clears the value.
 */
import './privados.css'
import { useState } from 'react'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { fechaCorta } from '../../shell/hace.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Espera, Perdido, Vacio } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { usarFoto } from '../cuenta/fotos.ts'
import { usarNombre } from '../cuenta/nombres.ts'
import { usarBloqueados } from '../muro/convivencia.ts'
import { ChatConHermano } from './ChatConHermano.tsx'
import { usarMisChats } from './misChats.ts'
import type { Alguien } from './privados.ts'
import type { ResumenChat } from './registros.ts'

interface Props {
  yo: Alguien
  volverA: string
  onCerrar: () => void
}

/** Con quiénes se escribe, y qué falta por leer. */
export function MensajesPrivados({ yo, volverA, onCerrar }: Props) {
  // Missing chats means still waiting or failed, and an empty list means there are none. A failure
  // is shown only when there is no list; one already received stays on screen.
  const { chats, fallo } = usarMisChats()
  const [abierto, setAbierto] = useState<Alguien>()
  return (
    <PaginaConVuelta titulo="Mensajes privados" volverA={volverA} alCerrar={onCerrar}>
      {!chats && !fallo && <Espera />}
      {!chats && fallo && <Perdido>No se pudieron traer. Mira tu conexión.</Perdido>}
      {chats?.length === 0 && (
        <Vacio>
          Aún no tienes mensajes. Entra al perfil de un amigo y toca «Escribir». Solo se escriben los que son
          amigos.
        </Vacio>
      )}
      <ul className="lista mensajes-privados">
        {chats?.map(chat => (
          <li key={chat.par}>
            <FilaChat
              chat={chat}
              yo={yo.uid}
              onAbrir={() => setAbierto({ uid: chat.otro, nombre: chat.nombreOtro })}
            />
          </li>
        ))}
      </ul>
      {abierto && <ChatConHermano yo={yo} otro={abierto} onCerrar={() => setAbierto(undefined)} />}
    </PaginaConVuelta>
  )
}

/**
 * A component of its own because each row calls hooks for name, photo and blocks; inside the map
 * their number would change with the list.
 */
function FilaChat({ chat, yo, onAbrir }: { chat: ResumenChat; yo: string; onAbrir: () => void }) {
  const { otro, ultimo, cuando } = chat
  const nombreOtro = usarNombre(otro, chat.nombreOtro)
  const bloqueados = usarBloqueados()
  // A conversation with someone blocked stays in the list but loses its unread mark, in line with
  // usarSinLeer, which leaves it out of the count.
  const sinLeer = chat.sinLeer && !bloqueados.includes(otro)
  // Compared with the day of the last activity: the same day shows the time, any other the short
  // date.
  const hoy = usarMinuto(claveDeFecha)
  const momento = new Date(cuando)
  return (
    <Fila
      className={sinLeer ? 'nuevo' : ''}
      margen={<Cara uid={otro} nombre={nombreOtro} foto={usarFoto(otro)} />}
      nombre={nombreOtro}
      detalle={ultimo ? `${ultimo.uid === yo ? 'Tú: ' : ''}${ultimo.texto}` : '…'}
      acto={
        <>
          <time>{claveDeFecha(momento) === hoy ? horaDe(momento) : fechaCorta(cuando)}</time>
          {sinLeer && <i role="img" aria-label="sin leer" />}
        </>
      }
      onClick={onAbrir}
    />
  )
}
