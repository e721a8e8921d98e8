/*
 * Shows on the Hoy screen one row with the video to share, which opens the 'videos' layer. It
 * chooses from the same sources as the card: proposals for the owner, a shuffled list for the
 * rest.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import Clapperboard from 'lucide-react/icons/clapperboard'
import { usarVideosDePradelo } from '../salas/videos/usarVideosDePradelo.ts'
import { abrirCapa } from '../shell/estado/capas.ts'
import { usarSesion } from '../shell/estado/sesion.ts'
import { Fila } from '../shell/kit/Fila.tsx'
import { alAzar, hoyCaracas, proponer, publicadoHoy } from './elegir.ts'
import { usarMemoria } from './memoria.ts'

/** En Hoy, un renglón con el vídeo que toca. Mientras no haya ninguno, nada. */
export function VideosDeHoy() {
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const { videos } = usarVideosDePradelo(!esDueno)
  const memoria = usarMemoria()
  const hoy = hoyCaracas()
  // Only the first is wanted; an empty list leaves it undefined.
  const [este] = esDueno ? proponer(videos, memoria, hoy) : alAzar(videos)
  const yaHoy = esDueno && publicadoHoy(memoria, hoy)
  // An owner with no proposals left still sees the row if they shared today, with the promise of
  // another tomorrow as its detail.
  if (videos.length === 0 || (!este && !yaHoy)) return null
  return (
    <Fila
      margen={<Clapperboard />}
      nombre={yaHoy ? 'Hoy ya compartiste en tu Estado' : esDueno ? 'Hoy toca Estado' : 'Vídeos para ti'}
      detalle={este?.titulo ?? 'Mañana te propongo otro.'}
      acto={<ChevronRight className="flecha" />}
      onClick={() => abrirCapa('videos', true)}
    />
  )
}
