/*
 * Draws one conversation with its editable reply and the actions that fit its state. The text
 * belongs to the parent: typing goes up through alCorregir and comes back as texto. Sending opens
 * WhatsApp and leaves the state alone, so the person marks the reply as sent with a separate
 * button, which goes through ponerEstado.
 */
import { useState } from 'react'
import { dondeEstaElPortero } from '../../../nube/portero.ts'
import { abrirEnlace } from '../../../shell/compartir/abrirEnlace.ts'
import { copiar } from '../../../shell/compartir/compartir.ts'
import { chatDeWhatsapp } from '../../../shell/compartir/whatsapp.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { AreaTexto, ConEtiqueta } from '../../../shell/kit/campos.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { haceRato } from '../../cifras/hace.ts'
import type { EstadoRespuesta, RespuestaPropuesta } from './pedir.ts'

/**
 * An account that is not listed here is shown by its raw name.
 */
const CUENTAS: Record<string, string> = {
  empresa: '💼 Pradelo Host',
  personal: '🙋 Personal',
  instagram: '📸 Instagram',
  facebook: '📘 Facebook',
  tiktok: '🎵 TikTok',
}
/**
 * The empty text for pendiente is dropped from the detail line by filter(Boolean), so no loose
 * separator is left.
 */
const COMO_ACABO = { pendiente: '', enviada: '✅ enviada', descartada: '🗑️ descartada' }
/**
 * Used to guess the height of the field, kept between 3 and 10 rows: 20 letters give 3, 200 give 6
 * and 500 stop at 10.
 */
const LETRAS_POR_RENGLON = 38

interface Props {
  respuesta: RespuestaPropuesta
  esLaPrimera: boolean
  /** La propuesta, con lo que se haya corregido. */
  texto: string
  alCorregir: (texto: string) => void
  /**
   * Nothing is awaited or returned, so the card learns the outcome from the estado it receives
   * next.
   */
  ponerEstado: (id: string, estado: EstadoRespuesta, propuesta?: string) => void
}

/** Una conversación, y lo que se le podría contestar. */
export function TarjetaRespuesta({ respuesta, esLaPrimera, texto, alCorregir, ponerEstado }: Props) {
  // The default for telefono lets enviar strip it without checking whether there is one.
  const { id, n, chat, cuenta, grupo, telefono = '', creada, estado, contexto, img, propuesta } = respuesta
  const [dicho, setDicho] = useState('')
  const pendiente = estado === 'pendiente'
  // The text travels only if it differs from the proposal. After a corrected reply is saved the
  // two are equal, so later changes leave it out.
  const resolver = (estado: EstadoRespuesta) =>
    ponerEstado(id, estado, texto === propuesta ? undefined : texto)

  async function enviar() {
    // Keeps just the digits. A group, or a phone with no digits in it, leaves '' and so leads to
    // copying the text.
    const numero = grupo ? '' : telefono.replace(/\D/g, '')
    // Un enlace no abre un grupo: el texto va copiado, para pegarlo en él.
    const copiado = !numero && (await copiar(texto)) === 'copiado'
    // If copying fails the notice stays blank, but the link still opens with the text in it.
    setDicho(copiado ? '📋 Copiado: elige el grupo y pega.' : '')
    await abrirEnlace(chatDeWhatsapp(numero, texto))
  }

  // A pending card offers sending, marking and discarding; a resolved one can only go back. Going
  // back sends no text, so a correction made meanwhile stays with the parent and is not saved by
  // that step.
  return (
    <article className={pendiente ? 'grupo' : 'grupo text-tenue'} aria-label={chat}>
      <Fila
        className="corta"
        margen={<span className="text-titulo">{n}</span>}
        nombre={chat}
        detalle={[CUENTAS[cuenta] ?? cuenta, grupo && 'grupo', haceRato(creada), COMO_ACABO[estado]]
          .filter(Boolean)
          .join(' · ')}
      />
      {contexto && <p className="gente mt-2">{contexto}</p>}
      {img && <Captura chat={chat} direccion={dondeEstaElPortero() + img} />}
      <div className="mt-4">
        <ConEtiqueta etiqueta="Respuesta propuesta">
          <AreaTexto
            className="gente text-normal"
            rows={Math.min(10, Math.max(3, Math.ceil(texto.length / LETRAS_POR_RENGLON)))}
            value={texto}
            onChange={({ currentTarget }) => alCorregir(currentTarget.value)}
          />
        </ConEtiqueta>
      </div>
      {pendiente ? (
        <>
          <Boton ancho variante={esLaPrimera ? 'fuerte' : 'normal'} className="arriba" onClick={enviar}>
            Enviar desde mi WhatsApp
          </Boton>
          <p className="nota" role="status">
            {dicho}
          </p>
          <div className="dos">
            <Boton variante="fantasma" onClick={() => resolver('enviada')}>
              ✓ Ya la envié
            </Boton>
            <Boton variante="fantasma" onClick={() => resolver('descartada')}>
              Descartar
            </Boton>
          </div>
        </>
      ) : (
        <Boton variante="fantasma" ancho onClick={() => ponerEstado(id, 'pendiente')}>
          Volver a pendientes
        </Boton>
      )}
    </article>
  )
}

/** Lo último que se dijeron, que es lo de abajo; al tocarla, entera. */
function Captura({ chat, direccion }: { chat: string; direccion: string }) {
  // While closed, the image is cropped to a limited height and anchored at its bottom edge, which
  // keeps the end of the conversation in sight.
  const [entera, setEntera] = useState(false)
  return (
    <button
      type="button"
      className="toque mt-3 block w-full"
      aria-label="Ver la captura en grande"
      aria-pressed={entera}
      onClick={() => setEntera(!entera)}
    >
      <img
        className={entera ? 'w-full' : 'max-h-64 w-full object-cover object-bottom'}
        alt={`Conversación con ${chat}`}
        loading="lazy"
        src={direccion}
      />
    </button>
  )
}
