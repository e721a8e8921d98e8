/*
 * Looks for a game invitation among the user's private chats and offers to join it. Chats with
 * blocked people are removed first; `invitacionEntre` then chooses from the rest, given the closed
 * invitations and the current minute. Both answers close the invitation, and joining also marks
 * the chat as read and opens the games layer with a link.
 */
import { useState } from 'react'
import {
  cerrarInvitacion,
  type Invitacion,
  invitacionEntre,
  invitacionesCerradas,
} from '../../juegos/sala/invitacion.ts'
import { usarBloqueados } from '../../personas/muro/convivencia.ts'
import { usarMisChats } from '../../personas/privados/misChats.ts'
import { marcarLeido } from '../../personas/privados/privados.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { abrirCapa, usarCapas } from '../../shell/estado/capas.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { usarLlamadaALaVista } from './CapaLlamada.tsx'

const InvitacionAJugar = aparte(
  async () => (await import('../../juegos/sala/InvitacionAJugar.tsx')).InvitacionAJugar,
  () => null,
)

/** Llega un mensaje con una sala de juegos. Espera si suena una alarma, si llaman, en una sala de oración o jugando. */
export function CapaInvitacionAJugar() {
  const yo = usarSesion(({ yo }) => yo?.uid)
  const chats = usarMisChats(({ chats }) => chats)
  const bloqueados = usarBloqueados()
  // The clock makes the choice run again as minutes pass, without any new message.
  const ahora = usarMinuto(minuto => minuto.getTime())
  const [cerradas, setCerradas] = useState(invitacionesCerradas)
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  const llaman = usarLlamadaALaVista() !== undefined
  const ocupado = usarCapas(({ sala, juegos, cerradura }) => Boolean(sala || juegos || cerradura))
  // Waiting uses nothing up: the invitation is looked for again in the chats once the alarm, the
  // call or the layer has gone.
  if (!yo || !chats || suena || llaman || ocupado) return null

  const deFiar = chats.filter(({ otro }) => !bloqueados.includes(otro))
  const invitacion = invitacionEntre(deFiar, yo, cerradas, ahora)
  if (!invitacion) return null
  // `cerrarInvitacion` returns the updated closed list; putting it in state is what renders this
  // again without the card.
  const cerrar = () => setCerradas(cerrarInvitacion(invitacion.clave))
  return (
    <InvitacionAJugar
      invitacion={invitacion}
      onAhoraNo={cerrar}
      onUnirme={() => {
        cerrar()
        // Not awaited, so the games open without waiting for the chat.
        void marcarLeido(invitacion.chat, yo)
        abrirCapa('juegos', { enlace: enlaceDe(invitacion) })
      }}
    />
  )
}

/**
 * With `codigo` 'ABC' and `juego` 'frase' it gives '?juego=ABC&j=frase'; without `juego`, just
 * '?juego=ABC'.
 */
const enlaceDe = ({ codigo, juego }: Invitacion) => `?juego=${codigo}${juego ? `&j=${juego}` : ''}`
