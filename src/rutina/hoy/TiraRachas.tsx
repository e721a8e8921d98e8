import { irACumplir, type PorCumplir } from '../../shell/estado/irACumplir.ts'
import { Velita } from '../../shell/kit/luz.tsx'
import { Rodillo } from '../../shell/kit/Rodillo.tsx'
import { usarDestello } from '../../shell/movimiento/destellos.ts'

export interface RachaDeHoy {
  /** Donde se cumple: tocarla lleva allí. */
  id: PorCumplir
  titulo: string
  nombre: string
  dias: number
  /** El día de hoy ya cuenta. */
  hoy: boolean
  /** Lo que se cuenta, si no son días: «viernes». */
  unidad?: string
}

/** Las que faltan se están contando: su sitio las espera. */
export function TiraRachas({ rachas }: { rachas: RachaDeHoy[] }) {
  return (
    <section className="grupo" aria-label="Tus rachas">
      <ul className="rachas">
        {rachas.map(racha => (
          <Racha key={racha.id} {...racha} />
        ))}
      </ul>
    </section>
  )
}

function Racha({ id, titulo, nombre, dias, hoy, unidad = dias === 1 ? 'día' : 'días' }: RachaDeHoy) {
  const sube = usarDestello(dias, 1400)
  return (
    <li className={hoy ? 'hoy asoma' : 'asoma'}>
      <button type="button" className="toque" onClick={() => irACumplir(id)}>
        <span className="oculto">
          {titulo}: {dias} {unidad}, {hoy ? 'hoy ya cumplida' : 'hoy todavía no'}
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
      </button>
    </li>
  )
}
