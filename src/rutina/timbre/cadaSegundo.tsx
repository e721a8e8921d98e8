import { useState } from 'react'
import { usarSegundo } from '../../shell/estado/reloj.ts'
import { minutosYSegundos } from '../../shell/minutos.ts'
import { timbreMudo } from '../../shell/sonido/timbre.ts'

export function CuentaDesdeQueSuena() {
  return <b className="text-texto">{minutosYSegundos(usarSegundos())}</b>
}

export function AvisoMudo() {
  // El sonido tarda un momento en arrancar: hasta el primer segundo no se sabe si el navegador lo deja.
  const mudo = usarSegundos() > 0 && timbreMudo()
  return (
    <p className="mudo" role="status">
      {mudo && 'Toca la pantalla para que suene el timbre.'}
    </p>
  )
}

/** Los que lleva en pantalla quien lo llama. */
function usarSegundos(): number {
  const [desde] = useState(Date.now)
  return usarSegundo(ahora => Math.max(0, Math.floor((ahora.getTime() - desde) / 1000)))
}
