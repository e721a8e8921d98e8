import { useState } from 'react'
import { usarSegundo } from '../../shell/estado/reloj.ts'
import { timbreMudo } from '../../shell/sonido/timbre.ts'

/** Lo que hay que hacer para oír lo que debería estar sonando. */
export function AvisoMudo() {
  // El sonido tarda un momento en arrancar: hasta el primer segundo no se sabe si el navegador lo deja.
  const mudo = usarSegundos() > 0 && timbreMudo()
  return (
    <p className="mudo" role="status">
      {mudo && 'Toca la pantalla para que suene el timbre.'}
    </p>
  )
}

/** Los que lleva en pantalla quien lo llama, o los que pasaron desde entonces. */
export function usarSegundos(desde?: number): number {
  const [alAparecer] = useState(Date.now)
  return usarSegundo(ahora => Math.max(0, Math.floor((ahora.getTime() - (desde ?? alAparecer)) / 1000)))
}
