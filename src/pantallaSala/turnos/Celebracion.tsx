import './celebracion.css'
import { type CSSProperties, useEffect, useState } from 'react'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { meToca } from '../../salas/lectura/quien.ts'
import { microCerrado } from '../../salas/voz/reglasMicro.ts'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'

const DURA_MS = 1300
/** Desde dónde cae cada papel, en tantos por ciento del ancho, y cuánto se aparta, en píxeles. */
const PAPELES = [
  [8, -20],
  [18, 30],
  [27, -10],
  [36, 25],
  [45, -30],
  [54, 20],
  [63, -15],
  [72, 35],
  [81, -25],
  [90, 10],
]

/** Me toca leer: cada trozo mío se celebra una vez, en un momento y sin tapar el texto. */
export function Celebracion() {
  const mio = usarEnSala(sala =>
    meToca(sala) && !microCerrado(sala) ? sala.ficha?.lectura?.trozo : undefined,
  )
  const [celebrado, setCelebrado] = useState<number>()
  useEffect(() => {
    const reloj = setTimeout(setCelebrado, DURA_MS, mio)
    return () => clearTimeout(reloj)
  }, [mio])
  if (mio === undefined || mio === celebrado || movimientoReducido()) return null
  return (
    <div key={mio} className="confeti" aria-hidden="true">
      {PAPELES.map(([desde, aparta]) => (
        <i key={desde} style={{ '--desde': `${desde}%`, '--aparta': `${aparta}px` } as CSSProperties} />
      ))}
    </div>
  )
}
