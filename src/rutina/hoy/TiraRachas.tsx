import { Velita } from '../../shell/kit/luz.tsx'
import { Rodillo } from '../../shell/kit/Rodillo.tsx'
import { usarDestello } from '../../shell/movimiento/destellos.ts'

interface Props {
  /** Las que faltan se están contando: su sitio las espera. */
  tareas?: number
  tareasHoy: boolean
  biblia?: number
  bibliaHoy?: boolean
  devocional?: number
  devocionalHoy?: boolean
}

export function TiraRachas({ tareas, tareasHoy, biblia, bibliaHoy = false, ...props }: Props) {
  const { devocional = 0, devocionalHoy = false } = props
  return (
    <section className="grupo" aria-label="Tus rachas">
      <ul className="rachas">
        {tareas !== undefined && (
          <Racha titulo="Racha de tus alarmas y tareas" nombre="Tareas" dias={tareas} hoy={tareasHoy} />
        )}
        {biblia !== undefined && (
          <Racha titulo="Racha de la Biblia" nombre="Biblia" dias={biblia} hoy={bibliaHoy} />
        )}
        {devocional > 0 && (
          <Racha titulo="Racha del devocional" nombre="Devocional" dias={devocional} hoy={devocionalHoy} />
        )}
      </ul>
    </section>
  )
}

interface PropsRacha {
  titulo: string
  nombre: string
  dias: number
  /** El día de hoy ya cuenta. */
  hoy: boolean
}

function Racha({ titulo, nombre, dias, hoy }: PropsRacha) {
  const sube = usarDestello(dias, 1400)
  return (
    <li className={hoy ? 'hoy asoma' : 'asoma'}>
      <span className="oculto">
        {titulo}: {dias} {dias === 1 ? 'día' : 'días'}, {hoy ? 'hoy ya cumplida' : 'hoy todavía no'}
      </span>
      <span className={sube ? 'late' : undefined}>
        <Velita encendida={hoy} />
      </span>
      <b aria-hidden="true">
        <Rodillo valor={dias} />
      </b>
      <span aria-hidden="true" className="rotulo">
        {nombre}
      </span>
    </li>
  )
}
