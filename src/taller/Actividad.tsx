/*
 * Draws the activity the room is on, chosen by `taller.actividad`, with its steps, its tool and
 * its verses. Whoever leads also sees the guide, the button that ends the workshop and the
 * controls. Those act through `usarDirigir` and change nothing here directly: the screen moves on
 * when a new `taller` comes in. The clock is worked out from the shared `reloj` and the `ahora` of
 * `usarTaller`.
 */
import Minus from 'lucide-react/icons/minus'
import X from 'lucide-react/icons/x'
import type { CSSProperties, ReactNode } from 'react'
import { LETRA_POR_DEFECTO, usarLetraBiblia } from '../bibliaApp/aspecto/letra.ts'
import { VERSIONES } from '../bibliaApp/versiones.ts'
import { comoVa, type RelojDeTodos } from '../salas/juntos/reloj.ts'
import { cuentaEnMinutos } from '../shell/cuentaAtras.ts'
import { Anuncio } from '../shell/kit/Anuncio.tsx'
import { Progreso } from '../shell/kit/avance.tsx'
import { Desplegable } from '../shell/kit/Desplegable.tsx'
import { ACTIVIDADES_TALLER, type ActividadTaller, VERSOS_TALLER } from './actividades.ts'
import { usarCuaderno } from './cuaderno/cuaderno.ts'
import { HerramientaTaller } from './cuaderno/HerramientaTaller.tsx'
import { type TallerSala, ULTIMA } from './documento.ts'
import { usarTaller } from './estado.ts'
import { usarDirigir } from './usarDirigir.tsx'

interface Props {
  taller: TallerSala
  /** La lleva este teléfono. */
  dirijo: boolean
  /**
   * Goes inside the block keyed by `numero`, so it is mounted again with each activity.
   */
  quienes: ReactNode
  alMinimizar: () => void
}

/** La actividad que está haciendo toda la sala. */
export function Actividad({ taller, dirijo, quienes, alMinimizar }: Props) {
  // The number is used as an index, so it must be a position in the list; outside it, the next
  // line would fail.
  const actividad = ACTIVIDADES_TALLER[taller.actividad]
  const { numero, icono, titulo, objetivo, pasos, guia, versos } = actividad
  // Asked for here, above the block keyed by `numero`, so that what the hook holds in this
  // component isn't lost on changing activity.
  const cuaderno = usarCuaderno()
  // Called for everyone, since a hook can't hang on a condition; `dirijo` decides what is shown.
  // The close button and Mandos share this one call.
  const dirigir = usarDirigir()
  // Con «A+», aquí crece todo.
  const letra = usarLetraBiblia()
  return (
    <>
      <div className="cabecera-del-taller">
        <p className="etiqueta">🎓 TALLER · {numero ? `ACTIVIDAD ${numero} DE ${ULTIMA}` : 'BIENVENIDA'}</p>
        <button type="button" className="solo toque" aria-label="Minimizar" onClick={alMinimizar}>
          <Minus />
        </button>
        {dirijo && (
          <button
            type="button"
            className="solo toque"
            aria-label="Terminar el taller"
            onClick={dirigir.terminar}
          >
            <X />
          </button>
        )}
        <span className="tramos-del-taller" aria-hidden="true">
          {ACTIVIDADES_TALLER.map(otra => (
            <i key={otra.numero} className={comoEsta(otra.numero, numero)} />
          ))}
        </span>
        {taller.reloj && <Reloj reloj={taller.reloj} texto={actividad.reloj.texto} />}
      </div>
      {/* Con cada actividad se empieza desde arriba. */}
      <div
        key={numero}
        className="pagina taller"
        style={{ '--crece': 1 + (letra - LETRA_POR_DEFECTO) / 34 } as CSSProperties}
      >
        {quienes}
        <h1 className="titulo">
          <span className="signo" aria-hidden="true">
            {icono}
          </span>{' '}
          {titulo}
        </h1>
        <p className="objetivo">{objetivo}</p>
        {dirijo && (
          <div className="guia-del-taller">
            <Desplegable id="guia-del-taller" titulo="📋 PARA QUIEN DIRIGE" abierta suelta>
              <ul>
                {guia.map(renglon => (
                  <li key={renglon}>{renglon}</li>
                ))}
              </ul>
            </Desplegable>
          </div>
        )}
        <ol className="pasos-del-taller">
          {pasos.map(paso => (
            <li key={paso}>{paso}</li>
          ))}
        </ol>
        <HerramientaTaller actividad={actividad} {...cuaderno} />
        {versos.map(clave => (
          <Verso key={clave} {...VERSOS_TALLER[clave][0]} />
        ))}
      </div>
      {dirijo && <Mandos actividad={actividad} reloj={taller.reloj} {...dirigir} />}
      <Anuncio>{`Taller: ${titulo}`}</Anuncio>
    </>
  )
}

/**
 * In activity 3, segments 0 to 2 are `ya`, 3 is `esta`, and 4 to 6 get no class.
 */
const comoEsta = (otra: number, esta: number) => (otra < esta ? 'ya' : otra === esta ? 'esta' : undefined)

/**
 * What is said when `toca` isn't `sigue`. That case is missing because its text comes from the
 * activity.
 */
const DICE = {
  cambio: { texto: '🔄 ¡Cambien! Ahora cuenta el otro', tono: 'ahora' },
  fin: { texto: '✓ ¡Tiempo!', tono: 'vivo' },
}

function Reloj({ reloj, texto }: { reloj: RelojDeTodos; texto: string }) {
  const { quedan, toca, parte } = comoVa(
    reloj,
    usarTaller(({ ahora }) => ahora),
  )
  const dice = toca === 'sigue' ? { texto: `⏱️ ${texto}`, tono: '' } : DICE[toca]
  // With no time left, the figures and the bar go and the message stays. The announcement carries
  // only the message, so the countdown isn't read out at each change.
  return (
    <div className={`reloj-del-taller ${dice.tono}`}>
      <p>{dice.texto}</p>
      {quedan > 0 && (
        <>
          <b>{cuentaEnMinutos(quedan)}</b>
          <Progreso parte={parte} nombre="Tiempo que queda" />
        </>
      )}
      <Anuncio>{dice.texto}</Anuncio>
    </div>
  )
}

/**
 * The version under the quote is fixed, so `texto` has to come from that one.
 */
function Verso({ texto, fuente }: { texto: string; fuente: string }) {
  return (
    <figure className="verso-del-taller">
      <blockquote className="escritura">«{texto}»</blockquote>
      <figcaption className="nota">
        📖 {fuente} · {VERSIONES.rv1909.nombre}
      </figcaption>
    </figure>
  )
}

/**
 * Takes all that `usarDirigir` returns, so a new action there arrives without touching these
 * props.
 */
interface PropsMandos extends ReturnType<typeof usarDirigir> {
  actividad: ActividadTaller
  reloj: RelojDeTodos | null
}

/** Quien dirige lleva a todos, bajo el pulgar. */
function Mandos({ actividad, reloj, fallo, irA, ponerReloj, terminarDeFiesta }: PropsMandos) {
  const { numero } = actividad
  // Gives a yes or no, not the time. Without a clock it is false, and also at the very instant of
  // `hasta`.
  const corre = usarTaller(({ ahora }) => reloj !== null && ahora < reloj.hasta)
  // 300 seconds show as 5 min and 90 as 2; anything under a minute still shows 1.
  const minutos = Math.max(1, Math.round(actividad.reloj.seg / 60))
  // On the last one the button calls `terminarDeFiesta` and never asks for `numero + 1`.
  const esLaUltima = numero === ULTIMA
  return (
    <div className="mandos-del-taller">
      {fallo}
      <button type="button" className="palabra toque" disabled={numero === 0} onClick={() => irA(numero - 1)}>
        ‹ Anterior
      </button>
      <button type="button" className="palabra pone-el-reloj toque" onClick={ponerReloj}>
        ⏱️ {corre ? 'Reiniciar' : 'Empezar'} el reloj · {minutos} min
      </button>
      <button
        type="button"
        className="palabra toque"
        onClick={() => (esLaUltima ? terminarDeFiesta() : irA(numero + 1))}
      >
        {esLaUltima ? '🎉 Terminar' : 'Siguiente ›'}
      </button>
    </div>
  )
}
