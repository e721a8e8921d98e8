/*
 * Shows the field for typing the whole phrase, with a button to go back and another to send. The
 * text lives in the parent, which is why it survives closing the field. Enter and the submit
 * button both end in the same check before the parent is told.
 */
import './frase.css'
import X from 'lucide-react/icons/x'
import type { KeyboardEvent } from 'react'
import { usarAtras } from '../../shell/capas/atras.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'

interface Props {
  texto: string
  alEscribir: (texto: string) => void
  /** Es mi turno. */
  puedo: boolean
  alEnviar: () => void
  /** Vuelve a las letras sin decir nada, y lo escrito espera. */
  alCerrar: () => void
}

/** Una frase entera no cabe en un renglón: el campo crece con ella. */
export function DecirFrase({ texto, alEscribir, puedo, alEnviar, alCerrar }: Props) {
  usarAtras(true, alCerrar)
  // Blank text or someone else's turn blocks sending, whether by key or by button.
  const vale = puedo && texto.trim() !== ''
  const enviar = () => vale && alEnviar()
  function alPulsar(evento: KeyboardEvent) {
    // An Enter that only confirms a composed character must not send. Any other Enter is stopped
    // before it adds a line break to the text area.
    if (evento.key !== 'Enter' || evento.nativeEvent.isComposing) return
    evento.preventDefault()
    enviar()
  }
  return (
    <form
      ref={aEscribir}
      className="decir-frase"
      onSubmit={evento => {
        evento.preventDefault()
        enviar()
      }}
    >
      <AreaTexto
        className="field-sizing-content"
        value={texto}
        placeholder="Escribe la frase entera"
        aria-label="Escribe la frase entera"
        autoComplete="off"
        enterKeyHint="send"
        maxLength={120}
        onInput={evento => alEscribir(evento.currentTarget.value)}
        onKeyDown={alPulsar}
      />
      <button type="button" className="solo toque" aria-label="Volver a las letras" onClick={alCerrar}>
        <X />
      </button>
      <Boton tipo="submit" variante="fuerte" deshabilitado={!vale}>
        Enviar
      </Boton>
    </form>
  )
}

/**
 * Kept outside the component so the ref stays the same function between renders. Created inline,
 * it would run again on each render and pull the focus back to the field.
 */
const aEscribir = (formulario: HTMLFormElement | null) => formulario?.querySelector('textarea')?.focus()
