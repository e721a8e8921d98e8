/*
 * Draws one row of buttons for whatever is being shown without filling the room. The order comes
 * from usarDeArribaAbajo, and a tap hands the item to traer, which sets aside everything ahead of
 * it so that it comes to the front of that same list. Labels read the room and workshop stores,
 * and say more when there is a single button.
 */
import './plegadas.css'
import type { ReactNode } from 'react'
import { primerNombre } from '../personas/cuenta/nombreBonito.ts'
import { type EnSala, usarEnSala } from '../salas/enSala/estado.ts'
import { comoVa } from '../salas/juntos/reloj.ts'
import { lectorDe, seLee } from '../salas/lectura/quien.ts'
import { usarTaller } from '../taller/estado.ts'
import { type Cosa, traer, usarDeArribaAbajo } from './aLaVista.ts'

/** Lo que se enseña además de lo que llena la sala: todo en un renglón, y cada cosa se abre con un toque. */
export function Plegadas() {
  const [, ...cosas] = usarDeArribaAbajo()
  const sola = cosas.length === 1
  return (
    <nav className="plegadas" aria-label="También se enseña">
      {cosas.map(cosa => (
        <button key={cosa} type="button" className="toque" onClick={() => traer(cosa)}>
          <span>{cosa === 'taller' ? <ElTaller entero={sola} /> : <Nombre cosa={cosa} entero={sola} />}</span>
          {sola && <span className="nota">ver</span>}
        </button>
      ))}
    </nav>
  )
}

interface Props {
  cosa: Cosa
  /** Hay sitio para decirlo todo. */
  entero: boolean
}

const Nombre = ({ cosa, entero }: Props): ReactNode => usarEnSala(sala => nombreDe(cosa, entero, sala))

function nombreDe(cosa: Cosa, entero: boolean, sala: EnSala): string {
  const { pasaje, video } = sala.ficha ?? {}
  if (cosa === 'lectura') return `Lee ${primerNombre(lectorDe(sala)?.nombre ?? '') || 'alguien'}`
  if (cosa === 'pasaje') return `${seLee(sala) && entero ? 'Proyectado: ' : ''}${pasaje?.ref}`
  if (cosa === 'grupos') return 'Subgrupos'
  // Only the video gets this far: the workshop has its own component, and 'sala' can only be the
  // first entry, which Plegadas drops.
  return video?.titulo && entero ? `Vídeo: ${video.titulo}` : 'Vídeo'
}

function ElTaller({ entero }: Pick<Props, 'entero'>) {
  const numero = usarTaller(({ hay }) => hay?.actividad)
  // Selecting whole seconds spares a render while the number stays the same. Rounding up turns
  // 1200 ms into 2 s, and zero hides the countdown.
  const quedan = usarTaller(({ hay, ahora }) =>
    hay?.reloj ? Math.ceil(comoVa(hay.reloj, ahora).quedan / 1000) : 0,
  )
  return (
    <>
      Taller{entero && ` · ${numero ? `Actividad ${numero}` : 'Bienvenida'}`}
      {quedan > 0 && ` · ${quedan} s`}
    </>
  )
}
