/*
 * Two selects, day and month, whose values belong to the caller. Each change reports a whole date,
 * joining the new value to the other one as it stood.
 */
import { NOMBRES_MESES } from '../../shell/fechas.ts'
import { Selector } from '../../shell/kit/campos.tsx'

interface Fecha {
  dia: number
  /**
   * Counts from 1: the first of NOMBRES_MESES goes out as 1, while Date.getMonth would call it 0.
   */
  mes: number
}

/**
 * The index runs from 0 to 30, hence the + 1.
 */
const DIAS = Array.from({ length: 31 }, (_, i) => i + 1)

/** Un día del año, sin el año. */
export function ElegirDia({ dia, mes, alElegir }: Fecha & { alElegir: (fecha: Fecha) => void }) {
  return (
    <div className="dos">
      <Selector
        aria-label="Día"
        value={dia}
        onChange={({ currentTarget }) => alElegir({ dia: Number(currentTarget.value), mes })}
      >
        {DIAS.map(dia => (
          <option key={dia} value={dia}>
            {dia}
          </option>
        ))}
      </Selector>
      <Selector
        aria-label="Mes"
        value={mes}
        onChange={({ currentTarget }) => alElegir({ dia, mes: Number(currentTarget.value) })}
      >
        {NOMBRES_MESES.map((nombre, i) => (
          <option key={nombre} value={i + 1}>
            {nombre}
          </option>
        ))}
      </Selector>
    </div>
  )
}
