import './frase.css'
import X from 'lucide-react/icons/x'
import { usarAtras } from '../../shell/capas/atras.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'

interface Props {
  texto: string
  alEscribir: (texto: string) => void
  /** Es mi turno. */
  puedo: boolean
  alEnviar: () => void
  /** Vuelve a las letras sin decir nada, y lo escrito espera. */
  alCerrar: () => void
}

export function DecirFrase({ texto, alEscribir, puedo, alEnviar, alCerrar }: Props) {
  usarAtras(true, alCerrar)
  const vale = puedo && texto.trim() !== ''
  return (
    <form
      className="decir-frase"
      onSubmit={evento => {
        evento.preventDefault()
        if (vale) alEnviar()
      }}
    >
      <Entrada
        autoFocus
        value={texto}
        placeholder="Escribe la frase entera"
        aria-label="Escribe la frase entera"
        autoComplete="off"
        enterKeyHint="send"
        maxLength={120}
        onInput={evento => alEscribir(evento.currentTarget.value)}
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
