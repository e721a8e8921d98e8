import ArrowDown from 'lucide-react/icons/arrow-down'
import { memo, type ReactNode, useEffect, useRef, useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { alAcercarse } from '../../shell/cargar/alAcercarse.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { type Hilo, type Mensaje, POR_TANDA } from './hilo.ts'
import { diaDeMensaje } from './horas.ts'
import './chat.css'

/** Lo que se sabe de un mensaje por los que tiene al lado y por quién mira. */
export interface Puesto {
  esMio: boolean
  /** Es del mismo que el anterior, y de seguido: va junto a él. */
  sigue: boolean
  /** El día que es hoy, para decir su hora. */
  hoy: string
}

/** Cómo se ve un mensaje. Tiene que ser siempre la misma función: con otra se pintan todos otra vez. */
export type Pintar<M> = (mensaje: M, puesto: Puesto) => ReactNode

interface Props<M> {
  hilo: Hilo<M>
  pintar: Pintar<M>
  /** Va encima del primero, y se va con él al subir. */
  arriba?: ReactNode
  /** Lo que se ve mientras no hay ninguno. */
  vacio: ReactNode
}

/**
 * Los mensajes de un chat, por el final. Se desplaza ella sola, y al subir trae los de antes: como crece hacia arriba, lo
 * que se está leyendo no se mueve.
 */
export function ListaMensajes<M extends Mensaje>({ hilo, pintar, arriba, vacio }: Props<M>) {
  const { mensajes, antes, mas } = hilo
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const hoy = usarMinuto(claveDeFecha)
  const [primero] = useState(mensajes[0]?.cuando ?? 0)
  const lista = useRef<HTMLDivElement>(null)
  const ultimo = mensajes.at(-1)
  const [lejos, setLejos] = useState(false)
  const [visto, setVisto] = useState(ultimo?.id)

  const irAlFinal = () => lista.current?.scrollTo({ top: 0 })
  // biome-ignore lint/correctness/useExhaustiveDependencies: sólo cuando llega otro.
  useEffect(() => {
    if (ultimo?.uid === yo) irAlFinal()
  }, [ultimo?.id])
  useEffect(() => {
    if (!lejos) setVisto(ultimo?.id)
  }, [ultimo?.id, lejos])

  return (
    <div className="relative flex min-h-0 flex-1 flex-col">
      <div
        className="pagina hilo"
        role="log"
        aria-label="Mensajes"
        ref={lista}
        // Dentro de una hoja, arrastrar los mensajes no la cierra.
        onTouchStart={evento => evento.stopPropagation()}
        onScroll={({ currentTarget }) => setLejos(currentTarget.scrollTop < -120)}
      >
        <div>
          {antes === 'mas' && <i key={mensajes[0].id} ref={alAcercarse(mas, '500px')} />}
          {arriba}
          {mensajes.length === 0 && vacio}
          {enTandas(mensajes, primero).map(({ clave, desde, hasta }) => (
            <Tanda
              key={clave}
              mensajes={mensajes.slice(desde, hasta)}
              anterior={mensajes[desde - 1]}
              yo={yo}
              hoy={hoy}
              pintar={pintar as Pintar<Mensaje>}
            />
          ))}
        </div>
      </div>
      {lejos && visto !== ultimo?.id && (
        <button type="button" className="al-final toque" onClick={irAlFinal}>
          Mensajes nuevos <ArrowDown />
        </button>
      )}
    </div>
  )
}

/** Se cuentan desde el que era el primero al abrir: los que llegan por arriba no cambian los grupos de abajo. */
function enTandas(mensajes: Mensaje[], primero: number) {
  const inicio = Math.max(
    0,
    mensajes.findIndex(({ cuando }) => cuando >= primero),
  )
  const tandas = []
  for (let desde = 0; desde < mensajes.length; ) {
    const clave = Math.floor((desde - inicio) / POR_TANDA)
    const hasta = inicio + (clave + 1) * POR_TANDA
    tandas.push({ clave, desde, hasta })
    desde = hasta
  }
  return tandas
}

interface PropsTanda {
  mensajes: Mensaje[]
  anterior?: Mensaje
  yo?: string
  hoy: string
  pintar: Pintar<Mensaje>
}

/** Un grupo de mensajes. Sólo se pinta otra vez si cambia alguno, y el navegador descansa del que no se ve. */
const Tanda = memo(function Tanda({ mensajes, anterior, yo, hoy, pintar }: PropsTanda) {
  return (
    <ol className="tanda">
      {mensajes.map((mensaje, i) => {
        const previo = mensajes[i - 1] ?? anterior
        const dia = diaDeMensaje(mensaje.cuando, hoy)
        const otroDia = !previo || diaDeMensaje(previo.cuando, hoy) !== dia
        const sigue = !otroDia && previo.uid === mensaje.uid && mensaje.cuando - previo.cuando < 120_000
        return (
          <li key={mensaje.id} data-mensaje={mensaje.id} className={sigue ? 'sigue' : undefined}>
            {otroDia && <p className="nota dia">{dia}</p>}
            {pintar(mensaje, { esMio: mensaje.uid === yo, sigue, hoy })}
          </li>
        )
      })}
    </ol>
  )
}, sonLosMismos)

function sonLosMismos(antes: PropsTanda, ahora: PropsTanda): boolean {
  return (
    antes.mensajes.length === ahora.mensajes.length &&
    antes.mensajes.every((mensaje, i) => mensaje === ahora.mensajes[i]) &&
    antes.anterior === ahora.anterior &&
    antes.yo === ahora.yo &&
    antes.hoy === ahora.hoy &&
    antes.pintar === ahora.pintar
  )
}
