import { useState } from 'react'
import { usarSegundo } from '../../shell/estado/reloj.ts'
import { timbreMudo } from '../sonido/timbre.ts'

/** En minutos y segundos: «00:14». */
export function CuentaDesdeQueSuena() {
  const segundos = usarSegundos()
  const dosCifras = (numero: number) => String(numero).padStart(2, '0')
  return (
    <b className="text-texto">
      {dosCifras(Math.floor(segundos / 60))}:{dosCifras(segundos % 60)}
    </b>
  )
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
