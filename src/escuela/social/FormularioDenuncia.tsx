/*
 * Asks for an optional reason and detail and sends a report about one comment. Both values live
 * here and are lost when the form closes. The parent does the sending and answers with a string:
 * empty for success, otherwise the explanation shown above the buttons. The form doesn't close
 * itself after sending; the parent has to remove it.
 */
import { useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { type ComentarioEscuela, MAX_DETALLE, MOTIVOS, type MotivoDenuncia } from './tipos.ts'

interface Props {
  c: ComentarioEscuela
  /**
   * Called by the cancel button and by the sheet itself, not after a report is sent.
   */
  onCerrar: () => void
  /** Responde por qué no se pudo; nada, si se envió. */
  onEnviar: (motivo: MotivoDenuncia | '', detalle: string) => Promise<string>
}

/** Nadie tiene que explicarse: el motivo y el detalle son «si quieres». */
export function FormularioDenuncia({ c, onCerrar, onEnviar }: Props) {
  // The empty string means no reason chosen, and it can be sent like that.
  const [motivo, setMotivo] = useState<MotivoDenuncia | ''>('')
  const [detalle, setDetalle] = useState('')
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')

  async function enviar() {
    // Turns the send button off until the answer comes, so a second tap can't send the report
    // twice.
    setEnviando(true)
    // One string decides everything below: text gives the warning vibration and shows the failure,
    // while an empty one gives the success vibration and clears it. A rejected promise would skip
    // those steps and leave the button disabled, so the parent must turn failures into text.
    const porque = await onEnviar(motivo, detalle)
    darTacto(porque ? 'aviso' : 'exito')
    setFallo(porque)
    setEnviando(false)
  }

  return (
    <Hoja nombre="Denunciar este comentario" rol="alertdialog" alCerrar={onCerrar}>
      <h2 className="titulo">🚩 Denunciar este comentario</h2>
      <p className="cita-de-denuncia gente">
        {c.nombre}: {c.texto}
      </p>
      <Etiqueta>¿Por qué? (si quieres)</Etiqueta>
      {/* biome-ignore lint/a11y/useSemanticElements: se puede no elegir ninguno. */}
      <div className="motivos-de-denuncia" role="group" aria-label="¿Por qué?">
        {MOTIVOS.map(({ clave, texto, emoji }) => (
          <button
            key={clave}
            type="button"
            className="toque"
            aria-pressed={clave === motivo}
            onClick={() => {
              darTacto('suave')
              // Tapping the chosen reason again takes it off, which is why these are toggle
              // buttons and not radio buttons, where one can't be unselected.
              setMotivo(clave === motivo ? '' : clave)
            }}
          >
            <span className="signo" aria-hidden="true">
              {emoji}
            </span>
            {texto}
          </button>
        ))}
      </div>
      <AyudaSi texto={detalle} />
      <Entrada
        aria-label="Detalle de la denuncia (opcional)"
        placeholder="Cuéntanos algo más (opcional)"
        maxLength={MAX_DETALLE}
        value={detalle}
        onInput={({ currentTarget }) => {
          setDetalle(currentTarget.value)
          // A change to the detail hides the old failure; a change of reason leaves it in view.
          setFallo('')
        }}
      />
      {fallo && <Perdido>{fallo}</Perdido>}
      <p className="nota arriba">Dejarás de verlo al momento. Nadie sabrá que fuiste tú.</p>
      <Boton variante="fuerte" ancho className="arriba" deshabilitado={enviando} onClick={enviar}>
        {enviando ? 'Enviando…' : 'Enviar denuncia'}
      </Boton>
      <Boton variante="fantasma" ancho onClick={onCerrar}>
        Cancelar
      </Boton>
    </Hoja>
  )
}
