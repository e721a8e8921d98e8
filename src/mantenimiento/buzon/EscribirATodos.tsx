/*
 * Lets the owner write a notice to everyone, starting as a single button that unfolds into a form.
 * The draft, the importance mark and the sending phase live in this component, so folding the form
 * keeps them. Sending moves the phase from enviando to enviado or fallo, and the phase drives both
 * the submit button and the status line.
 */
import { useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto, ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { Casilla } from '../../shell/kit/encender.tsx'
import { escribirATodos } from './buzon.ts'

interface Props {
  /** Además del buzón, sale como notificación en los teléfonos. */
  push: boolean
  /**
   * Runs after a successful send; CampanaBuzon uses it to read the inbox again with zero validity,
   * so a recent copy is not reused.
   */
  onEnviado: () => void
}

/**
 * The phase outlives the send: enviado or fallo stays on screen until the next submit sets
 * enviando.
 */
type Fase = 'escribiendo' | 'enviando' | 'enviado' | 'fallo'

/** Quien lleva la aplicación avisa de algo a todos. */
export function EscribirATodos({ push, onEnviado }: Props) {
  // Cancelling just sets this back to false, so reopening shows the same title and text.
  const [abierto, setAbierto] = useState(false)
  const [titulo, setTitulo] = useState('')
  const [texto, setTexto] = useState('')
  const [importante, setImportante] = useState(true)
  const [fase, setFase] = useState<Fase>('escribiendo')

  async function enviar() {
    setFase('enviando')
    try {
      // Trimmed as in the button's check, so a title of three spaces counts as empty and cannot be
      // submitted from the button.
      await escribirATodos(titulo.trim(), texto.trim(), importante)
      // Cleared after the server accepts, never before: if the call fails, what was written is
      // still there to send again.
      setTitulo('')
      setTexto('')
      setFase('enviado')
      onEnviado()
    } catch {
      setFase('fallo')
    }
  }

  if (!abierto)
    return (
      <Boton ancho className="mt-5" onClick={() => setAbierto(true)}>
        <span>
          Escribir un aviso a todos <small className="nota">(sólo tú lo ves)</small>
        </span>
      </Boton>
    )
  return (
    <form
      className="mt-5 grid gap-4"
      onSubmit={evento => {
        // Without this the browser would submit the form itself and reload the page.
        evento.preventDefault()
        enviar()
      }}
    >
      <ConEtiqueta etiqueta={push ? 'Aviso a todos · buzón y notificación' : 'Aviso a todos · buzón'}>
        <Entrada
          maxLength={80}
          placeholder="Título (p. ej. Vigilia este viernes)"
          value={titulo}
          onInput={({ currentTarget }) => setTitulo(currentTarget.value)}
        />
      </ConEtiqueta>
      <AreaTexto
        rows={4}
        maxLength={1500}
        aria-label="El mensaje"
        placeholder="El mensaje"
        value={texto}
        onInput={({ currentTarget }) => setTexto(currentTarget.value)}
      />
      <Casilla checked={importante} onChange={({ currentTarget }) => setImportante(currentTarget.checked)}>
        <b>Importante</b>
        <small>
          {push ? 'Sale flotando en el teléfono y, al abrir la app,' : 'Al abrir la app, sale'} encima de todo
          hasta que toquen «Entendido». Para convocatorias y actualizaciones.
        </small>
      </Casilla>
      <div className="dos">
        <Boton onClick={() => setAbierto(false)}>Cancelar</Boton>
        <Boton
          tipo="submit"
          variante="fuerte"
          deshabilitado={fase === 'enviando' || !titulo.trim() || !texto.trim()}
        >
          {fase === 'enviando' ? 'Enviando…' : 'Enviar a todos'}
        </Boton>
      </div>
      <p role="status">
        {fase === 'enviado' && <span className="vivo">✓ Enviado</span>}
        {fase === 'fallo' && <span className="perdido">No se pudo</span>}
      </p>
    </form>
  )
}
