/*
 * Shows the tray of emojis and phrases for reacting in the room, with a switch to hide other
 * people's. Taps go to reaccionar and ocultar, and the tray reads back from the same store whether
 * reactions are hidden and whether one's own went out. It closes itself after a quiet spell.
 */
import './reacciones.css'
import { useEffect, useState } from 'react'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { EMOJIS_REACCION, FRASES_REACCION } from '../../salas/etiquetas.ts'
import { usarAtras } from '../../shell/capas/atras.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { enLaMadrugada } from '../cumple/cumplenHoy.ts'
import { FelicitarDesdeLaBandeja } from '../cumple/Felicitar.tsx'
import { cerrarHoja } from '../hojas/hojas.ts'
import { ocultar, reaccionar, usarReacciones } from './reacciones.ts'

const SE_CIERRA_MS = 10_000
/** Las demás llegan de quien está en el salón. */
const FRASES = FRASES_REACCION.slice(0, 7)

/** Con qué responder a lo que pasa. Se queda abierta mientras se usa. */
export function Bandeja() {
  const ocultas = usarReacciones(({ ocultas }) => ocultas)
  const salieron = usarReacciones(({ salieron }) => salieron)
  const conCumples = usarEnSala(enLaMadrugada)
  const [toques, setToques] = useState(0)
  // The back gesture closes the tray instead of leaving the room.
  usarAtras(true, cerrarHoja)
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada toque le da otro rato.
  useEffect(() => {
    // Each tap changes toques, so the old timer is cleared and a new one starts: a tap at second 7
    // moves the closing to second 17.
    const reloj = setTimeout(cerrarHoja, SE_CIERRA_MS)
    return () => clearTimeout(reloj)
  }, [toques])

  // etiqueta is what gets sent and also the key, so it must not repeat within a list; nombre is
  // only for screen readers.
  const boton = (etiqueta: string, nombre: string) => (
    <button
      key={etiqueta}
      type="button"
      className="toque"
      aria-label={`Reaccionar con ${nombre}`}
      onClick={() => {
        darTacto('suave')
        reaccionar(etiqueta)
      }}
    >
      {etiqueta}
    </button>
  )
  // Listening in the capture phase counts taps on any child, the birthday button included, even if
  // that child stops the event.
  return (
    <div
      className="bandeja asoma"
      role="toolbar"
      aria-label="Reacciones"
      onClickCapture={() => setToques(toques => toques + 1)}
    >
      {conCumples && <FelicitarDesdeLaBandeja />}
      <div className="emojis gente">{EMOJIS_REACCION.map(emoji => boton(emoji, emoji))}</div>
      <div className="dichos">
        {FRASES.map(frase => boton(frase, `«${frase}»`))}
        <button
          type="button"
          className="nota toque"
          aria-pressed={ocultas}
          onClick={() => {
            darTacto('suave')
            ocultar(!ocultas)
          }}
        >
          {ocultas ? 'Mostrar reacciones' : 'Ocultar reacciones'}
        </button>
      </div>
      {ocultas && (
        <p className="nota" role="status">
          {salieron
            ? '✓ Les llegó a todos en la sala'
            : 'Están ocultas sólo para ti. Tus reacciones sí les llegan a los demás.'}
        </p>
      )}
    </div>
  )
}
