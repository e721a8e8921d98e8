/*
 * Draws one person whose birthday is today, with a phrase ready, and sends it. Both ways of
 * sending go through mandar, which gets the text from enviar and hands it to the function it was
 * given: felicitar tries WhatsApp and then sharing, and llevarAlChat copies the text and goes to
 * the community. The second button appears only when the phone gives no WhatsApp link.
 */
import { useState } from 'react'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { compartirTexto, copiar } from '../../shell/compartir/compartir.ts'
import { enlaceWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { irACumplir } from '../../shell/estado/irACumplir.ts'
import { AvatarHermano } from './AvatarHermano.tsx'
import { FilaDeCumple } from './FilaDeCumple.tsx'
import type { CumpleDeHoy } from './usarCumples.ts'
import { usarFelicitacion } from './usarFelicitacion.ts'

interface Props {
  c: CumpleDeHoy
  /** La suya, vacía si no tiene; sin valor, mientras no se sabe. */
  cuenta?: string
}

/** Alguien que cumple años hoy, y una bendición lista para mandarle. */
export function FelicitarCumple({ c, cuenta }: Props) {
  const { vista, otra, enviar } = usarFelicitacion(c, cuenta)
  const [enviando, setEnviando] = useState(false)
  const nombre = nombreBonito(c.nombre)
  // Built without a text just to learn whether this phone gives a link at all; the link that is
  // opened is made in felicitar.
  const sinChat = !enlaceWhatsapp(c.telefono)

  async function mandar(como: (texto: string) => Promise<unknown>) {
    // The button is marked busy but not disabled, so this is what stops a second tap from sending
    // again.
    if (enviando) return
    setEnviando(true)
    await como(await enviar())
    setEnviando(false)
  }

  async function felicitar(texto: string) {
    const chat = enlaceWhatsapp(c.telefono, texto)
    // With no link, abrirEnlace is not called and the text goes straight to sharing. With one,
    // sharing is the fallback for when it could not be opened.
    if (!chat || !(await abrirEnlace(chat))) await compartirTexto(texto, `Feliz cumpleaños, ${nombre}`, false)
  }

  async function llevarAlChat(texto: string) {
    // A failed copy only warns: the move to the community happens either way.
    if ((await copiar(texto)) === 'fallo') mostrarAviso('No se pudo copiar el mensaje.')
    irACumplir(DEVOCIONAL.id)
  }

  return (
    <FilaDeCumple
      margen={<AvatarHermano nombre={nombre} cuenta={cuenta} />}
      titulo={`${nombre} ${c.emoji || '🎉'}`}
      detalle={
        <span aria-live="polite" className="line-clamp-3">
          {vista.frase} {vista.fuente}
        </span>
      }
    >
      <span className="flex flex-wrap gap-x-6">
        <button
          type="button"
          className="palabra ahora toque"
          aria-busy={enviando}
          onClick={() => mandar(felicitar)}
        >
          Felicitar
        </button>
        <button type="button" className="palabra toque text-tenue" onClick={otra}>
          🔄 Otra<span className="oculto"> felicitación</span>
        </button>
      </span>
      {sinChat && (
        <button
          type="button"
          className="palabra toque text-left text-tenue"
          onClick={() => mandar(llevarAlChat)}
        >
          💬 Felicitar en el chat de la sala (el mensaje queda copiado)
        </button>
      )}
    </FilaDeCumple>
  )
}
