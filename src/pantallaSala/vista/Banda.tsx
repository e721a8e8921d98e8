import ChevronRight from 'lucide-react/icons/chevron-right'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { quienComenta } from '../../salas/comentario/quien.ts'
import { type EnSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { hayLectura, lectorDe, seLee, totalDeTrozos } from '../../salas/lectura/quien.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import { gruposEnMarcha } from '../../salas/subgrupos/quien.ts'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { tallerALaVista, usarTaller } from '../../taller/estado.ts'
import { LaLuz } from '../BarraDeRegreso.tsx'
import { lineaDeLlamada } from '../frases.ts'
import { nombreCorto } from '../nombres.ts'
import { loQueLePasa } from '../paneles/PanelLectura.tsx'
import { loDeHoy } from '../paneles/PanelReunion.tsx'
import { verEnGrande } from './paginas.ts'

/** Lo que pasa en la sala mientras se mira una página: se toca, y llena la pantalla. */
export function Banda() {
  const enTaller = usarTaller(tallerALaVista)
  const [que, detalle] = usarEnSala(sala =>
    enTaller && !seLee(sala) ? ['Taller Conversaciones', 'toca para volver a él'] : loQuePasa(sala),
  )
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

function loQuePasa(sala: EnSala): [que: string, detalle: string] {
  const { ficha, dia, yo } = sala
  if (seLee(sala)) {
    const trozo = ficha!.lectura!.trozo
    const total = totalDeTrozos(sala)
    const porDondeVa = [dia?.trozos[trozo]?.ref, total > 0 && `${trozo + 1} de ${total}`]
    return [
      `Lee ${primerNombre(lectorDe(sala)?.nombre ?? '…')}`,
      loQueLePasa(sala) || porDondeVa.filter(Boolean).join(' · '),
    ]
  }
  if (gruposEnMarcha(sala)) return ['Subgrupos en marcha', 'toca para volver a verlos']
  if (ficha?.video) return ['Se está proyectando un video', 'toca para verlo']
  if (ficha?.pasaje) return [ficha.pasaje.ref, 'proyectado a todos']
  if (terminada(ficha?.lectura)) {
    const comenta = quienComenta(sala)
    return [
      'Terminó la lectura',
      comenta ? `comenta ${nombreCorto(comenta, yo.uid)}` : 'toca para volver a verla',
    ]
  }
  if (hayLectura(sala) && dia) return ['Lectura de hoy', loDeHoy(dia)]
  return ['Ver la sala', apartarSigno(lineaDeLlamada(sala))[1]]
}
