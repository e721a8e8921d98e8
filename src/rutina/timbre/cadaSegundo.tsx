import { useState } from 'react'
import { usarSegundo } from '../../shell/estado/reloj.ts'
import { minutosYSegundos } from '../../shell/minutos.ts'
import { seOyeElTimbre, timbreMudo } from '../../shell/sonido/timbre.ts'
import { hayDespertador } from '../alarmas/despertador.ts'

/** «sonando 00:07», o sólo el tiempo que lleva si no se oye nada. */
export function Sonando({ desde }: { desde?: number }) {
  const segundos = usarSegundos(desde)
  // En el teléfono suena su despertador, y no la página.
  const seOye = hayDespertador() || seOyeElTimbre()
  return (
    <>
      {seOye ? 'sonando' : 'sin sonido'} <b className="text-texto">{minutosYSegundos(segundos)}</b>
    </>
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

/** Los que lleva en pantalla quien lo llama, o los que pasaron desde entonces. */
function usarSegundos(desde?: number): number {
  const [alAparecer] = useState(Date.now)
  return usarSegundo(ahora => Math.max(0, Math.floor((ahora.getTime() - (desde ?? alAparecer)) / 1000)))
}
