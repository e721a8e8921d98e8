import './taller.css'
import { type ReactNode, useEffect } from 'react'
import { usarEnSala } from '../salas/enSala/estado.ts'
import { aparte } from '../shell/pantallas/aparte.tsx'
import { usarTaller } from './estado.ts'
import { comoVa } from './reloj.ts'
import { seguirTaller } from './seguir.ts'

// Todos escuchan si hay taller; lo que trae llega cuando se empieza uno.
const Nada = () => null
const Actividad = aparte(async () => (await import('./Actividad.tsx')).Actividad, Nada)
const Invitacion = aparte(async () => (await import('./Invitacion.tsx')).Invitacion, Nada)

/** El taller que hace toda la sala a la vez, en el sitio del texto. `quienes` son las personas, que van sobre él. */
export function TallerConversaciones({ quienes }: { quienes: ReactNode }) {
  const taller = usarTaller(({ taller }) => taller)
  const plegado = usarTaller(({ plegado }) => plegado)
  const pedido = usarTaller(({ pedido }) => pedido)
  const dirijo = usarEnSala(({ derechos }) => derechos.dueno)
  useEffect(seguirTaller, [])
  if (!taller) return dirijo && pedido && <Invitacion />
  return plegado ? <Plegado /> : <Actividad taller={taller} dirijo={dirijo} quienes={quienes} />
}

/** El renglón que queda del taller mientras se ve lo demás de la sala. */
function Plegado() {
  const numero = usarTaller(({ taller }) => taller?.actividad)
  const quedan = usarTaller(({ taller, ahora }) =>
    taller?.reloj ? Math.ceil(comoVa(taller.reloj, ahora).quedan / 1000) : 0,
  )
  return (
    <button
      type="button"
      className="taller-plegado toque"
      aria-label="Abrir el taller"
      onClick={() => usarTaller.setState({ plegado: false })}
    >
      <span>
        🎓 Taller · <b>{numero ? `Actividad ${numero}` : 'Bienvenida'}</b>
        {quedan > 0 && ` · ${quedan} s`}
      </span>
      <span className="nota">ver</span>
    </button>
  )
}
