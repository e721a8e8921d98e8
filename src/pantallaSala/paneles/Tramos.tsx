import type { CSSProperties } from 'react'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { seLee, totalDeTrozos } from '../../salas/lectura/quien.ts'
import { turnosDe } from '../../salas/turnos/misTurnos.ts'

const CABEN = 30
const POR_ACABAR_S = 30

/** La raya sobre el pie es la lectura: un tramo por turno, y los míos en dorado. */
export function Tramos() {
  const hay = usarEnSala(seLee)
  const total = usarEnSala(totalDeTrozos)
  const trozo = usarEnSala(({ ficha }) => ficha?.lectura?.trozo ?? 0)
  const mios = usarEnSala(sala =>
    turnosDe(sala)
      .filter(({ lector }) => lector?.uid === sala.yo.uid)
      .map(({ trozo }) => trozo),
  )
  const va = usarEnSala(({ inicios, ahora, ...sala }) => {
    const lleva = Math.max(0, ahora - (inicios?.trozos[trozo]?.en ?? ahora)) / 1000
    const queda = turnosDe({ inicios, ahora, ...sala })[1]?.empiezaEn ?? POR_ACABAR_S
    return Math.min(0.97, Math.max(0.06, lleva / Math.max(1, lleva + queda)))
  })
  if (!hay || total === 0) return null
  return (
    <div className="tramos" role="img" aria-label={`Trozo ${trozo + 1} de ${total}`}>
      {Array.from({ length: Math.min(total, CABEN) }, (_, i) => (
        <i
          // biome-ignore lint/suspicious/noArrayIndexKey: un tramo no tiene más nombre que su puesto.
          key={i}
          className={mios.includes(i) ? 'mio' : undefined}
          style={{ '--va': i < trozo ? 1 : i === trozo ? va : 0 } as CSSProperties}
        />
      ))}
    </div>
  )
}
