import type { ReactNode } from 'react'
import type { Ajustes } from '../../documento/tipos.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Horizonte } from '../../shell/kit/luz.tsx'
import { horaDeMinutos } from '../../shell/minutos.ts'
import type { SucesoAgenda } from '../agenda.ts'
import type { Disparo } from '../alarmas/porSonar.ts'
import { finDeItem } from '../fases.ts'
import { loProximo, siSuena } from './loProximo.ts'
import type { Momento } from './momento.ts'
import { TarjetaFin } from './TarjetaFin.tsx'
import { Vispera } from './Vispera.tsx'

/** Lo que la reunión pone en Hoy. */
export interface DeLaReunion {
  /** Los del devocional, alrededor de la vela o, si ya oraron, de la llama. */
  corro: (encendido: boolean) => ReactNode
  /** «con Marta, Samuel y 9 más» */
  conQuien?: string
  /** Para quien no pudo ir: leer ahora lo que leyeron. */
  leer: ReactNode
  onEntrar: (suceso: SucesoAgenda) => void
  /** Desde cuándo se entra, si no es lo de siempre: quien dirige va antes. */
  puertaMin?: number
  /** Quien mira la dirige, y en la llamada aún no hay nadie. */
  porAbrir?: boolean
  /** Ya está en la sala, que sigue detrás de la aplicación. */
  estaDentro?: boolean
  /** La que se reúne ya y no está entre sus alarmas: se entra o se deja, y no hay nada que marcar. */
  sinAlarma?: SucesoAgenda
  onAhoraNo: (suceso: SucesoAgenda) => void
}

interface Props {
  momento: Exclude<Momento, { es: 'bloque' }>
  fecha: string
  ahora: Date
  ajustes: Ajustes
  alarma: Disparo | null
  algoHecho: boolean
  /** Hay cosas sin hora que todavía se pueden hacer. */
  quedaSinHora: boolean
  /** Algún plan preguntará, o pregunta ya, cómo fue el día. */
  quedaRepaso?: boolean
  recienCompleto: boolean
  /** Dejarla velando; sólo va aquí si el día se acabó. */
  velar: ReactNode
  /** Hace días que no se sabía de ella: se le dice antes de hablar de mañana. */
  saludo?: string
  reunion?: DeLaReunion
  onCumplir: (suceso: SucesoAgenda, desde: DOMRect) => void
  /** Para cambiar la de mañana, si abajo no está la lista. */
  onAbrir?: (suceso: SucesoAgenda) => void
}

/** Lo que Hoy cuenta cuando no corre ni viene nada: cómo fue, o lo que suena mañana. */
export function TarjetaMomento({ momento, reunion, onCumplir, ...props }: Props) {
  const { ahora, alarma, quedaSinHora, recienCompleto } = props
  const corroDe = (suceso?: SucesoAgenda, encendido = false) =>
    suceso?.sala === DEVOCIONAL.canal ? reunion?.corro(encendido) : undefined
  const deManana = alarma && {
    alarma,
    ahora,
    antes: props.saludo,
    corro: corroDe(alarma.suceso),
    onAbrir: props.onAbrir && (() => props.onAbrir?.(alarma.suceso)),
  }
  const proximo = (salvo?: string) => alarma && `${loProximo(alarma, ahora, salvo)} · ${siSuena()}`

  switch (momento.es) {
    case 'libre':
      return null
    case 'vispera':
      return deManana && <Vispera {...deManana} />
    case 'completo':
    case 'terminado':
      return <TarjetaFin {...props} completo={momento.es === 'completo'} deManana={deManana} />
    case 'descansa': {
      const { suceso } = momento
      return (
        <section className="ganado">
          <Horizonte encendido={false} />
          <p className="etiqueta">
            {suceso.nombre} · hasta las {horaDeMinutos(finDeItem(suceso))}
          </p>
          <h2 className="nombre">Descansa. Aún es hoy.</h2>
          <p>Lo que lean te espera aquí, a la hora que quieras.</p>
          <Boton ancho className="arriba" onClick={() => reunion?.onEntrar(suceso)}>
            {reunion?.estaDentro ? 'Volver a la sala' : 'Entrar aunque sea un rato'}
          </Boton>
        </section>
      )
    }
    case 'oraste':
      return (
        <>
          {corroDe(momento.suceso, true)}
          <section className="turno apagado" data-area="fe">
            {reunion?.conQuien && <p className="etiqueta vivo">{reunion.conQuien}</p>}
            <h2 className="nombre">Hoy ya oraste</h2>
            <p className="nota">{proximo(momento.suceso.id)}</p>
          </section>
        </>
      )
    case 'leiste':
      return (
        <section className="ganado">
          <Horizonte encendido />
          <h2 className="nombre">Hoy ya abriste la Biblia</h2>
        </section>
      )
    case 'hecho':
      return (
        <section className={recienCompleto ? 'ganado recien' : 'ganado'}>
          <Horizonte encendido={!quedaSinHora} />
          <h2 className="nombre">{quedaSinHora ? 'Ya hiciste lo que tenía hora' : 'Ya hiciste lo de hoy'}</h2>
          <p className="nota">{proximo()}</p>
        </section>
      )
    case 'aunEsHoy':
      return (
        <AunEsHoy
          suceso={momento.suceso}
          proxima={alarma?.suceso.id === momento.suceso.id ? loProximo(alarma, ahora, alarma.suceso.id) : ''}
          leer={reunion?.leer}
          onCumplir={onCumplir}
        />
      )
  }
}

interface PropsAunEsHoy extends Pick<Props, 'onCumplir'> {
  suceso: SucesoAgenda
  /** «Mañana a las 05:00» */
  proxima: string
  leer: ReactNode
}

/** Pasó la hora de algo, y el día no ha acabado: se puede orar y leer, o hacerlo ahora. */
function AunEsHoy({ suceso, proxima, leer, onCumplir }: PropsAunEsHoy) {
  const { nombre, minuto, categoria, registro, sala, seCerro } = suceso
  const conDios = categoria === 'fe'
  const laDeHoy = ['La de hoy ya terminó', proxima.toLocaleLowerCase('es')].filter(Boolean).join(' · ')
  return (
    <section className="ganado">
      <Horizonte encendido={false} />
      <p className="etiqueta">
        {seCerro ? laDeHoy : `${nombre} · ${(minuto ?? 0) < 12 * 60 ? 'esta mañana' : 'esta tarde'}`}
      </p>
      <h2 className="nombre">Aún es hoy</h2>
      {conDios ? leer : !registro && <p>Puedes hacerlo a la hora que quieras.</p>}
      {/* Quien oró a su hora lejos del teléfono lo dice aquí; a una reunión se sabe si vino. */}
      {!registro && !(conDios && sala) && (
        <Boton
          variante={conDios ? 'fantasma' : 'fuerte'}
          ancho
          className={conDios ? 'mt-3' : 'arriba'}
          onClick={({ currentTarget }) => onCumplir(suceso, currentTarget.getBoundingClientRect())}
        >
          Cumplido
        </Boton>
      )}
    </section>
  )
}
