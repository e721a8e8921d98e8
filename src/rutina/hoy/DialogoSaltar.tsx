import { useState } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto, ConEtiqueta } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import type { SucesoAgenda } from '../agenda.ts'

// Sólo hace falta al escribir, y Hoy no lo espera.
const AyudaSi = aparte(
  async () => (await import('../../shell/ayuda/AyudaSi.tsx')).AyudaSi,
  () => null,
)

interface Props {
  suceso: SucesoAgenda
  /** El motivo principal de la persona. */
  motivo?: string
  onCumplir: (desde: DOMRect) => void
  onSaltar: (excusa: string) => void
  onCerrar: () => void
}

/** Antes de saltar algo se recuerda para qué era, y se escribe qué lo impidió. */
export function DialogoSaltar({ suceso, motivo, onCerrar, ...marcar }: Props) {
  // Si da la medianoche mientras escribe, la marca sigue siendo del día en que lo abrió.
  const [{ onCumplir, onSaltar }] = useState(marcar)
  const [excusa, setExcusa] = useState('')
  return (
    <Hoja nombre="Antes de saltarlo" alCerrar={onCerrar}>
      <Etiqueta>antes de saltarlo</Etiqueta>
      <h2 className="titulo">{suceso.nombre}</h2>
      {suceso.porque && <blockquote className="mt-2">{suceso.porque}</blockquote>}
      {motivo && <p className="nota mt-1.5">{motivo}</p>}
      <div className="arriba">
        <AyudaSi texto={excusa} />
        <ConEtiqueta etiqueta="¿qué te lo impidió?">
          <AreaTexto
            rows={2}
            placeholder="Escríbelo. Mañana lo vas a leer."
            value={excusa}
            onChange={({ target }) => setExcusa(target.value)}
          />
        </ConEtiqueta>
      </div>
      <Boton
        variante="fuerte"
        ancho
        className="arriba"
        onClick={({ currentTarget }) => {
          onCerrar()
          onCumplir(currentTarget.getBoundingClientRect())
        }}
      >
        Mejor lo hago
      </Boton>
      <div className="dos">
        <Boton
          variante="fallo"
          onClick={() => {
            onCerrar()
            onSaltar(excusa.trim())
          }}
        >
          Saltarlo
        </Boton>
        <Boton variante="fantasma" onClick={onCerrar}>
          Cancelar
        </Boton>
      </div>
    </Hoja>
  )
}
