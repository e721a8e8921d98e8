/*
 * A strip that sums up in two short texts what is going on in the room while another page is open;
 * tapping it opens the large view. Banda reads what is in view and passes it with the room state
 * to loQuePasa, which picks the title and the detail.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { quienComenta } from '../../salas/comentario/quien.ts'
import { type EnSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { hayLectura, lectorDe, totalDeTrozos } from '../../salas/lectura/quien.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { type Cosa, usarALaVista } from '../aLaVista.ts'
import { LaLuz } from '../BarraDeRegreso.tsx'
import { lineaDeLlamada } from '../frases.ts'
import { nombreCorto } from '../nombres.ts'
import { loQueLePasa } from '../paneles/PanelLectura.tsx'
import { loDeHoy } from '../paneles/PanelReunion.tsx'
import { verEnGrande } from './paginas.ts'

/** Lo que pasa en la sala mientras se mira una página: se toca, y llena la pantalla. */
export function Banda() {
  const aLaVista = usarALaVista()
  const [que, detalle] = usarEnSala(sala => loQuePasa(sala, aLaVista))
  return (
    <button type="button" className="banda toque" onClick={() => verEnGrande(true)}>
      <LaLuz />
      <span className="cosa">
        <b>{que}</b>
        <small>{detalle}</small>
      </span>
      <ChevronRight />
    </button>
  )
}

/**
 * The cases run from specific to general: first what is in view, then a finished reading, then
 * today's reading, and last the call line. The first match wins, so moving one changes what the
 * strip says.
 */
function loQuePasa(sala: EnSala, aLaVista: Cosa): [que: string, detalle: string] {
  const { ficha, dia, yo } = sala
  if (aLaVista === 'lectura') {
    // The assertions rely on 'lectura' being in view only while the record holds a reading.
    const trozo = ficha!.lectura!.trozo
    const total = totalDeTrozos(sala)
    // trozo counts from zero and people count from one: trozo 2 with a total of 5 reads «3 de 5».
    // A missing reference or a total of 0 leaves a falsy entry, which filter removes before
    // joining. This text is used when loQueLePasa has nothing to say.
    const porDondeVa = [dia?.trozos[trozo]?.ref, total > 0 && `${trozo + 1} de ${total}`]
    return [
      `Lee ${primerNombre(lectorDe(sala)?.nombre ?? '…')}`,
      loQueLePasa(sala) || porDondeVa.filter(Boolean).join(' · '),
    ]
  }
  if (aLaVista === 'taller') return ['Taller Conversaciones', 'toca para volver a él']
  if (aLaVista === 'grupos') return ['Subgrupos en marcha', 'toca para volver a verlos']
  if (aLaVista === 'video') return ['Se está proyectando un video', 'toca para verlo']
  if (aLaVista === 'pasaje') return [ficha?.pasaje?.ref ?? '', 'proyectado a todos']
  if (terminada(ficha?.lectura)) {
    const comenta = quienComenta(sala)
    return [
      'Terminó la lectura',
      comenta ? `comenta ${nombreCorto(comenta, yo.uid)}` : 'toca para volver a verla',
    ]
  }
  // Without the day's data this case is skipped and the call line below is used.
  if (hayLectura(sala) && dia) return ['Lectura de hoy', loDeHoy(dia)]
  return ['Ver la sala', apartarSigno(lineaDeLlamada(sala))[1]]
}
