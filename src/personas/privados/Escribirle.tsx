/*
 * Picks the channel by which a message reaches someone and carries a proposed text into it.
 * Escribirle requires a session, and EnSuSitio waits for the friendship state before choosing.
 * Friends get their shared chat with the text left as a draft; anyone else gets a sheet that sends
 * it through dejarPalabra.
 */
import { useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarSesion, type Yo } from '../../shell/estado/sesion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { usarVinculos } from '../actividad/usarVinculos.ts'
import { leerBorrador, ponerBorrador } from '../chat/borradores.ts'
import { primerNombre } from '../cuenta/nombreBonito.ts'
import { ChatConHermano } from './ChatConHermano.tsx'
import { dejarPalabra, porQueNoLlego } from './palabra.ts'
import type { Alguien } from './privados.ts'
import { claveDeBorrador } from './registros.ts'

interface Props {
  otro: Alguien
  /** Lo que ya va escrito. Quien escribe puede cambiarlo. */
  mensaje?: string
  alEnviar?: () => void
  onCerrar: () => void
}

/** Para escribir a alguien: en el chat de los dos, si son amigos; si no, le llega a su campana. */
export function Escribirle(props: Props) {
  const yo = usarSesion(({ yo }) => yo)
  return yo && <EnSuSitio {...props} yo={yo} />
}

/**
 * Separate from Escribirle because usarVinculos needs a uid and a hook cannot be called
 * conditionally: this is mounted only when there is a session.
 */
function EnSuSitio({ yo, otro, mensaje = '', ...props }: Props & { yo: Yo }) {
  const { fase, estadoCon } = usarVinculos(yo.uid)
  // Choosing before the state is known could show a friend the sheet and then swap it for the
  // chat, losing what was typed.
  if (fase === 'cargando') return null
  return estadoCon(otro.uid) === 'aceptada' ? (
    <EnElChat {...props} yo={yo} otro={otro} mensaje={mensaje} />
  ) : (
    <EnSuCampana {...props} otro={otro} mensaje={mensaje} />
  )
}

function EnElChat({ yo, otro, mensaje, alEnviar, onCerrar }: Props & { yo: Yo; mensaje: string }) {
  // Lo que dejó a medias vale más que lo que se le propone.
  useState(() => {
    // The useState initializer runs on the first render, before ChatConHermano is rendered below,
    // so the draft is already there when its writing line mounts. Later renders do not touch it.
    const clave = claveDeBorrador(yo.uid, otro.uid)
    if (!leerBorrador(clave)) ponerBorrador(clave, mensaje)
  })
  return <ChatConHermano yo={yo} otro={otro} alEnviar={alEnviar} onCerrar={onCerrar} />
}

function EnSuCampana({ otro, mensaje, alEnviar, onCerrar }: Props & { mensaje: string }) {
  // The proposal is only the starting value; a later change of the prop does not overwrite what is
  // being edited.
  const [texto, setTexto] = useState(mensaje)
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')
  const nombre = primerNombre(otro.nombre)

  async function enviar() {
    setEnviando(true)
    setFallo('')
    try {
      await dejarPalabra(otro.uid, texto)
      mostrarAviso(`Está en la campana de ${nombre}: lo leerá al abrir Pradelo.`)
      alEnviar?.()
      onCerrar()
    } catch (error) {
      setFallo(porQueNoLlego(error))
      // Cleared only on failure, with the text kept for another try. After a success it stays
      // true, so the button cannot send again while the sheet closes.
      setEnviando(false)
    }
  }

  return (
    <Hoja nombre={`Escribir a ${nombre}`} alCerrar={onCerrar}>
      <h2 className="titulo">Escribir a {nombre}</h2>
      <p className="nota">Aún no son amigos en Pradelo: le llega a su campana, y te puede contestar.</p>
      <AreaTexto
        className="gente mt-4"
        rows={5}
        maxLength={500}
        aria-label="Tu mensaje"
        value={texto}
        onChange={({ currentTarget }) => setTexto(currentTarget.value)}
      />
      <AyudaSi texto={texto} />
      {fallo && <Perdido>{fallo}</Perdido>}
      <Boton
        variante="fuerte"
        ancho
        className="mt-4"
        deshabilitado={enviando || (!texto.trim() && 'Escribe antes algo.')}
        onClick={enviar}
      >
        {enviando ? 'Enviando…' : 'Enviar'}
      </Boton>
    </Hoja>
  )
}
