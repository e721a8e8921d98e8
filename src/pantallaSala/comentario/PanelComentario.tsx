/*
 * Shows who comments on today's reading and how much of their time is left, and offers the
 * controls each viewer is entitled to. The panel derives the remaining time once from the limit
 * and the server clock, then hands it to the text, the candle and the styling so that they agree.
 * Below them, each control reads the room state for itself and renders nothing when it does not
 * apply.
 */
import { type ComponentType, type CSSProperties, useState } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { darMasTiempo, loHagoYo, volverALaRueda } from '../../salas/comentario/mandos.ts'
import {
  cambioDeHoy,
  comentoYo,
  limiteDeHoy,
  puedeElegirQuienComenta,
  quienComenta,
} from '../../salas/comentario/quien.ts'
import { darPalabra } from '../../salas/direccion/decidir.ts'
import { ordenaMicros } from '../../salas/direccion/quien.ts'
import { type EnSala, estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { microAbierto } from '../../salas/voz/reglasMicro.ts'
import { cuentaAtras } from '../../shell/cuentaAtras.ts'
import { Vela } from '../../shell/kit/luz.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { usarSegundoDelServidor } from '../usarSegundoDelServidor.ts'

/** Quien comenta la lectura, con su tiempo: la vela se gasta con él. */
export function PanelComentario() {
  const limite = usarEnSala(limiteDeHoy)
  const inicio = usarEnSala(({ ficha }) => ficha?.lectura?.desde ?? 0)
  const comenta = usarEnSala(quienComenta)
  const soyYo = usarEnSala(comentoYo)
  // De quien comenta sólo saben los de la comunidad.
  const noSeSabe = usarEnSala(({ orden }) => orden === undefined)
  const sinAbrir = usarEnSala(sala => comentoYo(sala) && sala.habla && !microAbierto(sala))
  // Absence is only claimed once the list has loaded; before that, a commenter who is present
  // could be announced as missing.
  const falta = usarEnSala(
    ({ listaCargada, gente }) => listaCargada && comenta && !gente.some(({ uid }) => uid === comenta.uid),
  )
  const ahora = usarSegundoDelServidor()
  // Without a limit there is no panel. The check sits below the hooks because their order must be
  // the same on every render.
  if (!limite) return null
  const queda = limite.hasta - ahora
  // The share of time left, kept between 0 and 1. With 20 minutes from start to limit and 5
  // remaining it is 0.25. The one-minute floor prevents division by zero or a negative span, and
  // the clamp covers time already overrun.
  const parte = Math.min(1, Math.max(0, queda / Math.max(60_000, limite.hasta - inicio)))
  return (
    <section
      className={queda > 0 ? 'turno comentario' : 'turno comentario apagado'}
      style={{ '--queda': parte } as CSSProperties}
    >
      <p className="etiqueta ahora">
        {!comenta ? 'Comentarios' : falta ? 'Comenta hoy · no está en la llamada' : 'Comenta'}
      </p>
      <h2 className="nombre">
        {soyYo
          ? 'Comentas tú'
          : (comenta?.nombre ??
            (noSeSabe ? 'Se comenta lo que se leyó' : 'Hoy no hay quien comente en la rueda.'))}
      </h2>
      <Tiempo
        queda={queda}
        hasta={limite.hasta}
        prorroga={limite.prorroga}
        quien={soyYo ? undefined : comenta?.nombre}
      />
      {sinAbrir && queda > 0 && <p className="nota">Abre tu micro cuando quieras.</p>}
      <Vela queda={queda > 0 ? parte : undefined} />
      <div className="palabras-de-comentario">
        {ACTOS.map(([nombre, Acto]) => (
          <Acto key={nombre} />
        ))}
      </div>
    </section>
  )
}

/**
 * The first two are milliseconds, while prorroga is in minutes because it is printed as it comes.
 */
interface PropsTiempo {
  queda: number
  hasta: number
  prorroga: number
  /** Falta si comento yo. */
  quien?: string
}

/**
 * The limit is inclusive: at exactly 120,000 ms the countdown is already highlighted.
 */
const ULTIMOS_MS = 120_000

function Tiempo({ queda, hasta, prorroga, quien }: PropsTiempo) {
  if (queda <= 0) {
    return (
      <p className="perdido" role="alert">
        Tiempo cumplido{quien ? ` para ${primerNombre(quien)}.` : ': cierra tu comentario, por favor.'}
      </p>
    )
  }
  return (
    <p className="nota" role="timer" aria-live="off">
      hasta las {horaDe(hasta)}
      {prorroga > 0 && ` (+${prorroga} min)`} · quedan{' '}
      <span className={queda <= ULTIMOS_MS ? 'ahora' : undefined}>{cuentaAtras(queda)}</span>
    </p>
  )
}

/**
 * This table is built while the module loads, and works because function declarations are hoisted.
 * Turning these components into const arrows below it would throw at load. The strings serve only
 * as React keys.
 */
const ACTOS: [string, ComponentType][] = [
  ['la palabra', DarleLaPalabra],
  ['más tiempo', MasTiempo],
  ['quién', QuienComenta],
]

/** Con los micrófonos con permiso, o si antes se le calló, quien comenta no se oye hasta que se la dan. */
function DarleLaPalabra() {
  const persona = usarEnSala(calladoPorPermiso)
  if (!persona) return null
  return (
    <button type="button" className="palabra ahora toque" onClick={() => darPalabra(persona)}>
      Darle la palabra a {primerNombre(persona.nombre)} para el comentario
    </button>
  )
}

/**
 * Finds the commenter only if they are in the room, lack the word, and are either silenced or in a
 * room without free microphones. With micLibre on and callado false, nobody is returned. The host
 * is excluded, so is never offered the word here.
 */
function calladoPorPermiso(sala: EnSala) {
  if (!estaDentro(sala) || !ordenaMicros(sala)) return undefined
  const comenta = quienComenta(sala)?.uid
  if (comenta === sala.ficha?.anfitrion) return undefined
  return sala.gente.find(
    ({ uid, palabra, callado }) => uid === comenta && !palabra && (callado || !sala.ficha?.micLibre),
  )
}

function MasTiempo() {
  const puedo = usarEnSala(({ derechos }) => derechos.dueno)
  const [dando, setDando] = useState(false)
  if (!puedo) return null
  // Both buttons share one flag, so while a request is pending neither +5 nor +10 can be tapped
  // again.
  async function dar(minutos: number) {
    setDando(true)
    await darMasTiempo(minutos)
    setDando(false)
  }
  return [5, 10].map(minutos => (
    <button
      key={minutos}
      type="button"
      className="palabra toque"
      disabled={dando}
      onClick={() => dar(minutos)}
    >
      +{minutos} min
    </button>
  ))
}

function QuienComenta() {
  const elijo = usarEnSala(puedeElegirQuienComenta)
  const soyYo = usarEnSala(comentoYo)
  const cambiado = usarEnSala(cambioDeHoy)
  if (!elijo) return null
  return (
    <>
      {!soyYo && (
        <button type="button" className="palabra toque" onClick={loHagoYo}>
          Lo hago yo
        </button>
      )}
      {cambiado && (
        <button type="button" className="palabra toque" onClick={volverALaRueda}>
          Volver a la rueda
        </button>
      )}
    </>
  )
}
