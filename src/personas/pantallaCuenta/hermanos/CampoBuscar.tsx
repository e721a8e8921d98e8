import type { Ref } from 'react'
import { Entrada } from '../../../shell/kit/campos.tsx'

const MINIMO = 3

interface Props {
  nombre: string
  placeholder: string
  texto: string
  ocupado: boolean
  alEscribir: (texto: string) => void
  onBuscar: () => void
  ref?: Ref<HTMLFormElement>
}

/** Donde se escribe a quién se busca. Con menos letras no se busca nada. */
export function CampoBuscar({ nombre, placeholder, texto, ocupado, alEscribir, onBuscar, ref }: Props) {
  const sePuede = !ocupado && texto.trim().length >= MINIMO
  return (
    <form
      ref={ref}
      className="con-palabra scroll-mt-7"
      onSubmit={evento => {
        evento.preventDefault()
        if (sePuede) onBuscar()
      }}
    >
      <Entrada
        aria-label={nombre}
        placeholder={placeholder}
        autoComplete="off"
        autoCapitalize="none"
        autoCorrect="off"
        spellCheck={false}
        enterKeyHint="search"
        value={texto}
        onChange={({ currentTarget }) => alEscribir(currentTarget.value)}
      />
      {/* No es el botón de enviar: apagado, la tecla Intro dejaría de buscar. */}
      <button type="button" className="palabra toque justify-end" disabled={!sePuede} onClick={onBuscar}>
        {ocupado ? '…' : 'Buscar'}
      </button>
    </form>
  )
}
