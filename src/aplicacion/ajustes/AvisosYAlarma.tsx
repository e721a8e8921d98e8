/*
 * Sets the alarm volume, the snooze minutes and the grace margin, and places the stopwatch card
 * under them. Each control reads its value from usarAjustes and writes a one-field change through
 * cambiarAjustes. The slider saves while it moves, but the sample bell waits until the pointer or
 * key is released, so dragging does not set off a string of rings.
 */
import { useRef } from 'react'
import { TarjetaCronometro } from '../../rutina/telefono/TarjetaCronometro.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { sonarTimbre } from '../../shell/sonido/timbre.ts'
import { cambiarAjustes, usarAjustes } from './usarAjustes.ts'

const MUESTRA_MS = 1800

export function AvisosYAlarma() {
  const { volumen, posponerMin, graciaMin } = usarAjustes()
  // Starts as a function that does nothing, so oir can call it before there has been any ring.
  const callar = useRef(() => {})

  /** Al soltarlo se oye cómo quedó. */
  function oir() {
    // Silences the previous sample first; otherwise quick adjustments would ring on top of each
    // other.
    callar.current()
    callar.current = sonarTimbre('campana', volumen)
    // The timer receives this ring's own function, so it keeps that one even if the ref has
    // changed by then.
    setTimeout(callar.current, MUESTRA_MS)
  }

  // Volume runs from 0 to 1, and rounding hides decimal noise: 0.55 * 100 is slightly over 55 and
  // shows as 55. Only keys that move a slider play the sample, so reaching it with Tab stays
  // silent.
  return (
    <>
      <label className="block">
        <span className="flex justify-between">
          Volumen <span>{Math.round(volumen * 100)} %</span>
        </span>
        <input
          type="range"
          min="0"
          max="1"
          step="0.05"
          value={volumen}
          onInput={({ currentTarget }) => cambiarAjustes({ volumen: Number(currentTarget.value) })}
          onPointerUp={oir}
          onKeyUp={({ key }) => /^(Arrow|Page|Home|End)/.test(key) && oir()}
        />
      </label>
      <div className="arriba">
        <Etiqueta>posponer</Etiqueta>
        <Opciones
          nombre="Posponer (min)"
          reparto="todo"
          opciones={[2, 5, 10, 15].map(minutos => ({ valor: minutos, texto: `${minutos} min` }))}
          valor={posponerMin}
          alElegir={minutos => cambiarAjustes({ posponerMin: minutos })}
        />
      </div>
      <div className="arriba">
        <Etiqueta>margen de gracia</Etiqueta>
        <Opciones
          nombre="Margen de gracia, en minutos"
          reparto="todo"
          opciones={[
            { valor: 0, texto: 'sin margen' },
            ...[10, 20, 30].map(minutos => ({ valor: minutos, texto: String(minutos) })),
            { valor: 60, texto: '60 min' },
          ]}
          valor={graciaMin}
          alElegir={minutos => cambiarAjustes({ graciaMin: minutos })}
        />
      </div>
      <TarjetaCronometro />
      <p className="nota mt-2">
        Pasado el margen, un bloque sin marcar cuenta como caída. Ponlo corto: el margen ancho es la puerta
        trasera de la disciplina.
      </p>
    </>
  )
}
