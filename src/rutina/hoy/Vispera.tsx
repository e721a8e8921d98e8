import type { ReactNode } from 'react'
import { enHorasYMinutos } from '../../shell/cuentaAtras.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { Vela } from '../../shell/kit/luz.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { timbreDeAqui } from '../../shell/sonido/timbres.ts'
import { cuandoEmpieza, type Disparo, diaDeAlarma } from '../alarmas/porSonar.ts'
import { EN_NAVEGADOR } from './loProximo.ts'
import { NombreQueSeToca } from './NombreQueSeToca.tsx'

export interface PropsVispera {
  alarma: Disparo
  ahora: Date
  /** Lo que se dice antes de hablar de mañana. */
  antes?: string
  /** Los que se levantan con ella, alrededor de la vela; sin ellos, la vela espera apoyada en una raya. */
  corro?: ReactNode
  onAbrir?: () => void
}

/** Lo próximo que suena, cuando hoy ya no queda nada: la vela espera sin encender, y no hay nada que tocar. */
export function Vispera({ alarma, ahora, antes, corro, onAbrir }: PropsVispera) {
  const cuando = cuandoEmpieza(alarma)
  const { suceso } = alarma
  const suena = timbreDeAqui(suceso.timbre) === 'ninguno' ? 'Vibra' : 'Suena'
  return (
    <>
      {corro}
      <section className={corro ? 'turno apagado' : 'turno apagado en-la-raya'} data-area={suceso.categoria}>
        {antes && <p className="nota">{antes}</p>}
        <p className="etiqueta ahora">
          {diaDeAlarma(cuando, ahora)} · {horaDe(cuando)}
        </p>
        <NombreQueSeToca nombre={suceso.nombre} onAbrir={onAbrir} />
        <p>
          {suena} dentro de {enHorasYMinutos(Math.ceil((cuando.getTime() - ahora.getTime()) / 60_000))}
          {!enTelefono() && `, ${EN_NAVEGADOR}`}
        </p>
        {!corro && <Vela />}
      </section>
    </>
  )
}
