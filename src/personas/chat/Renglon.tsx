import './chat.css'
import Send from 'lucide-react/icons/send'
import type { KeyboardEvent, ReactNode, Ref } from 'react'
import { crecer } from '../../shell/kit/crecer.ts'
import { Gema } from '../../shell/kit/luz.tsx'

interface Props {
  texto: string
  alEscribir: (texto: string) => void
  alEnviar: () => void
  /** Cómo lo anuncia un lector de pantalla, si no basta la pista. */
  nombre?: string
  pista: string
  tope: number
  /** Lo que hace el botón. */
  verbo?: string
  /** Así no se puede enviar. */
  noVale?: boolean
  /** Está saliendo: hasta que llegue no se cambia. */
  enviando?: boolean
  /** Aquí no se puede escribir. */
  apagado?: boolean
  /** Intro envía también en un teléfono; si no, ahí hace otro renglón. */
  introEnvia?: boolean
  /** Se quiso borrar, y no había nada escrito. */
  alBorrarNada?: () => void
  /** A la izquierda de lo que se escribe. */
  antes?: ReactNode
  /** En el sitio de «Enviar» mientras no hay nada escrito. */
  sinTexto?: ReactNode
  campo?: Ref<HTMLTextAreaElement>
}

/** Un renglón que crece con lo que se escribe, y su botón. */
export function Renglon(props: Props) {
  const { texto, alEscribir, alEnviar, pista, verbo = 'Enviar', noVale, enviando, antes, sinTexto } = props
  const hayTexto = texto.trim() !== ''

  function enviar() {
    if (hayTexto && !enviando) alEnviar()
  }

  function alPulsar(evento: KeyboardEvent) {
    if (evento.key === 'Backspace' && texto === '') props.alBorrarNada?.()
    const envia = props.introEnvia || matchMedia('(pointer: fine)').matches
    if (evento.key !== 'Enter' || evento.shiftKey || evento.nativeEvent.isComposing || !envia) return
    evento.preventDefault()
    enviar()
  }

  return (
    <form
      className="escribir"
      onSubmit={evento => {
        evento.preventDefault()
        enviar()
      }}
    >
      {antes}
      <textarea
        className="gente"
        rows={1}
        maxLength={props.tope}
        aria-label={props.nombre ?? pista}
        placeholder={pista}
        disabled={props.apagado}
        readOnly={enviando}
        value={texto}
        ref={campo => {
          crecer(campo)
          if (typeof props.campo === 'function') props.campo(campo)
          else if (props.campo) props.campo.current = campo
        }}
        onInput={({ currentTarget }) => alEscribir(currentTarget.value)}
        onKeyDown={alPulsar}
      />
      {hayTexto || !sinTexto ? (
        // Tocarlo no le quita el foco a lo que se escribe: el teclado del teléfono sigue abierto.
        <button
          type="submit"
          className="solo toque ahora"
          aria-label={verbo}
          aria-busy={enviando}
          disabled={!hayTexto || noVale || enviando}
          onPointerDown={evento => evento.preventDefault()}
        >
          {enviando ? <Gema pequena className="i respira" /> : <Send />}
        </button>
      ) : (
        sinTexto
      )}
    </form>
  )
}
