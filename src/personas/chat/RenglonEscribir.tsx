import Send from 'lucide-react/icons/send'
import { type KeyboardEvent, type ReactNode, type Ref, useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { crecer } from '../../shell/kit/crecer.ts'
import { Perdido } from '../../shell/kit/estados.tsx'
import { leerBorrador, ponerBorrador, usarBorrador } from './borradores.ts'
import { TOPE_MENSAJE } from './hilo.ts'

interface Props {
  /** Bajo ella se guarda lo que queda a medio escribir: la de ese chat. */
  clave: string
  placeholder?: string
  /** Cumple cuando el servidor lo tiene. Mientras, ya está en la lista y se puede escribir otro. */
  alEnviar: (texto: string) => Promise<unknown>
  /** Lo que se dice si el servidor no lo quiso: el texto vuelve al renglón. */
  siNo: string
  /** Intro envía también en un teléfono; si no, ahí hace otro renglón. */
  introEnvia?: boolean
  /** A la izquierda de lo que se escribe. */
  antes?: ReactNode
  /** En el sitio de «Enviar» mientras no hay nada escrito. */
  sinTexto?: ReactNode
  campo?: Ref<HTMLTextAreaElement>
  /** Quien contesta ofrece él mismo la ayuda. */
  sinAyuda?: boolean
}

/** Donde se escribe en un chat. */
export function RenglonEscribir(props: Props) {
  const { clave, placeholder = 'Escribe un mensaje', alEnviar, siNo, introEnvia, antes, sinTexto } = props
  const [texto, ponerTexto] = usarBorrador(clave)
  const [fallo, setFallo] = useState(false)
  const hayTexto = texto.trim() !== ''

  async function enviar() {
    if (!hayTexto) return
    setFallo(false)
    ponerTexto('')
    try {
      await alEnviar(texto.trim())
    } catch {
      // Lo que haya escrito mientras tanto va detrás.
      ponerBorrador(clave, [texto, leerBorrador(clave)].filter(Boolean).join('\n'))
      setFallo(true)
    }
  }

  function alPulsar(evento: KeyboardEvent) {
    const envia = introEnvia || matchMedia('(pointer: fine)').matches
    if (evento.key !== 'Enter' || evento.shiftKey || evento.nativeEvent.isComposing || !envia) return
    evento.preventDefault()
    enviar()
  }

  return (
    <>
      {fallo && <Perdido>{siNo}</Perdido>}
      {!props.sinAyuda && <AyudaSi texto={texto} />}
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
          maxLength={TOPE_MENSAJE}
          aria-label={placeholder}
          placeholder={placeholder}
          value={texto}
          ref={campo => {
            crecer(campo)
            if (typeof props.campo === 'function') props.campo(campo)
            else if (props.campo) props.campo.current = campo
          }}
          onInput={({ currentTarget }) => ponerTexto(currentTarget.value)}
          onKeyDown={alPulsar}
        />
        {hayTexto || !sinTexto ? (
          // Tocarlo no le quita el foco a lo que se escribe: el teclado del teléfono sigue abierto.
          <button
            type="submit"
            className="solo toque ahora"
            aria-label="Enviar"
            disabled={!hayTexto}
            onPointerDown={evento => evento.preventDefault()}
          >
            <Send />
          </button>
        ) : (
          sinTexto
        )}
      </form>
    </>
  )
}
