/*
 * Draws one bank message as a row that chooses it, with a save button beside it. The two are
 * siblings, so saving does not also trigger onElegir. The theme goes to the save button even when
 * conTema hides it.
 */
import { BotonGuardar } from '../../shell/kit/BotonGuardar.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { type MensajeDelBanco, textoMensaje } from './banco.ts'

interface Props {
  mensaje: MensajeDelBanco
  /** También de qué trata. */
  conTema?: boolean
  onElegir: (mensaje: MensajeDelBanco) => void
}

export function FilaMensaje({ mensaje, conTema, onElegir }: Props) {
  const { emoji, titulo, tema } = mensaje
  return (
    <li className="con-palabra">
      <Fila
        margen={<span className="gente">{emoji}</span>}
        nombre={titulo}
        detalle={conTema && tema}
        onClick={() => onElegir(mensaje)}
      />
      <BotonGuardar texto={textoMensaje(mensaje)} tema={tema} nombre="Guardar este mensaje" />
    </li>
  )
}
