/*
 * Takes over the main room while groups are running. The host gets a board with all the groups and
 * the button to reunite them; anybody else with a group gets a sheet that takes them there when a
 * short countdown ends. Closing that sheet calls dejarGrupo, and a channel found in usarDejados is
 * not called again. Both views resolve names through nombresDe, and the countdown moves only while
 * its button can be seen.
 */
import './subgrupos.css'
import { type CSSProperties, useEffect, useRef, useState } from 'react'
import { type EnSala, enSala, esAnfitrion, usarEnSala } from '../../salas/enSala/estado.ts'
import { cerrarSubgrupos } from '../../salas/subgrupos/abrir.ts'
import { dejarGrupo, irAlGrupo, usarDejados } from '../../salas/subgrupos/ir.ts'
import { grupoDe, gruposEnMarcha, nombreDeGrupo } from '../../salas/subgrupos/quien.ts'
import type { Subgrupo, SubgruposEnMarcha } from '../../salas/tipos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { usarSegundoDelServidor } from '../comentario/usarSegundoDelServidor.ts'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { nombreCorto } from '../nombres.ts'
import { minutosYSegundos } from './reparto.ts'

/** La sala principal mientras la gente está en sus grupos: quien los abrió los lleva, y a cada uno se le llama al suyo. */
export function SubgruposDeSala() {
  const grupos = usarEnSala(gruposEnMarcha)
  const losLlevo = usarEnSala(esAnfitrion)
  const mio = usarEnSala(sala => grupoDe(sala.yo.uid, sala.ficha?.subgrupos))
  // mio is undefined for somebody without a group, so it is tested before its channel is looked
  // up.
  const dejado = usarDejados(dejados => mio !== undefined && dejados.includes(mio.canal))
  if (!grupos) return null
  // Goes before the call, so a host who belongs to a group is not carried off by the countdown;
  // the board offers a button to go instead.
  if (losLlevo) return <EnMarcha grupos={grupos} mio={mio} />
  // The key is the channel: being moved to another group mounts a new sheet, and its countdown
  // starts again from five.
  return mio && !dejado && <MiGrupo key={mio.canal} mio={mio} grupos={grupos} />
}

interface PropsEnMarcha {
  grupos: SubgruposEnMarcha
  mio?: Subgrupo
}

/** Quién está en cada grupo, cuánto les queda, y cómo reunirlos antes. */
function EnMarcha({ grupos: activos, mio }: PropsEnMarcha) {
  const { desde, hasta, grupos } = activos
  const queda = hasta - usarSegundoDelServidor()
  // One joined text per group, in the same order as grupos, because the list below picks them by
  // index.
  const nombres = usarEnSala(sala => grupos.map(({ miembros }) => nombresDe(miembros, sala).join(', ')))
  const [reuniendo, setReuniendo] = useState(false)
  const [fallo, setFallo] = useState(false)
  // Kept between 0 and 1 for the candle: 12 minutes left of 30 gives 0.4. Without an end time the
  // candle stays full.
  const parte = hasta ? Math.min(1, Math.max(0, queda / (hasta - desde))) : 1

  async function reunir() {
    darTacto()
    setReuniendo(true)
    setFallo(false)
    // The catch turns a rejection into the flag for the message, so the next line still runs and
    // the button can be pressed again. The flag was lowered before the attempt, so an old message
    // does not stay up during a retry.
    await cerrarSubgrupos(enSala.getState().canal, activos).catch(() => setFallo(true))
    setReuniendo(false)
  }
  return (
    <div className="pagina reunion comentando en-grupos">
      <ul className="lista corta">
        {grupos.map((grupo, i) => (
          <li key={grupo.canal}>
            <Fila
              margen={grupo.letra}
              nombre={nombreDeGrupo(grupo)}
              detalle={nombres[i]}
              acto="Entrar"
              onClick={() => irAlGrupo(grupo)}
            />
          </li>
        ))}
      </ul>
      <section className="turno" style={{ '--queda': parte } as CSSProperties}>
        <p className="etiqueta ahora">Subgrupos en marcha</p>
        <h2 className="nombre" role="timer" aria-live="off">
          {hasta ? `Quedan ${minutosYSegundos(queda)}` : 'Hasta que los reúnas'}
        </h2>
        {fallo && (
          <p className="perdido" role="alert">
            No se pudo cerrar. Mira tu conexión.
          </p>
        )}
        <Vela queda={parte} />
        {mio && (
          <Boton variante="fuerte" onClick={() => irAlGrupo(mio)}>
            Ir a mi grupo ({mio.letra})
          </Boton>
        )}
        <Boton deshabilitado={reuniendo} onClick={reunir}>
          {reuniendo ? 'Reuniéndolos…' : 'Reunir a todos en la sala principal'}
        </Boton>
      </section>
    </div>
  )
}

/**
 * Looks for each name first among those present in the room, then in the names stored with the
 * groups, which still cover people who have already left for theirs. An empty or missing result
 * becomes 'alguien', and nombreCorto receives one's own uid along with it.
 */
function nombresDe(uids: string[], { gente, ficha, yo }: EnSala): string[] {
  return uids.map(uid => {
    const nombre = gente.find(persona => persona.uid === uid)?.nombre ?? ficha?.subgrupos?.nombres[uid]
    return nombreCorto({ uid, nombre: nombre || 'alguien' }, yo.uid)
  })
}

/**
 * Seconds in view before being taken to the group, since the interval below takes one off per
 * second.
 */
const CUENTA = 5

interface PropsMiGrupo {
  mio: Subgrupo
  grupos: SubgruposEnMarcha
}

/** A cada uno se le dice con quién va, y se le lleva. Quien cierra la hoja se queda. */
function MiGrupo({ mio, grupos: { desde, hasta } }: PropsMiGrupo) {
  const companeros = usarEnSala(sala => mio.miembros.filter(uid => uid !== sala.yo.uid))
  const nombres = usarEnSala(sala => nombresDe(companeros, sala))
  const faltan = usarCuentaALaVista(() => irAlGrupo(mio))
  // Milliseconds to whole minutes: 600,000 gives 10 and 90,000 rounds up to 2. Without an end time
  // the figure means nothing, so the label tests hasta before showing it.
  const minutos = Math.round((hasta - desde) / 60_000)
  return (
    <HojaSala nombre={`Tu grupo: ${nombreDeGrupo(mio)}`} alCerrar={() => dejarGrupo(mio.canal)}>
      <p className="etiqueta">
        Tu grupo{hasta > 0 && ` · ${minutos === 1 ? '1 minuto' : `${minutos} minutos`}`}
      </p>
      <h2 className="nombre">{nombreDeGrupo(mio)}</h2>
      {companeros.length > 0 ? (
        <ul className="con-quien-voy" aria-label="Con">
          {companeros.map((uid, i) => (
            <li key={uid}>
              <CaraConFoto uid={uid} nombre={nombres[i]} />
              <span>{nombres[i]}</span>
            </li>
          ))}
        </ul>
      ) : (
        <p>Tú solo, por ahora.</p>
      )}
      <p className="nota">
        Hablan todos: abre tu micrófono cuando quieras. {hasta > 0 && 'Al acabar, vuelves solo.'}
      </p>
      <div className="me-voy" ref={faltan.aLaVista}>
        <Boton variante="fuerte" ancho className="mt-5" onClick={() => irAlGrupo(mio)}>
          <span>
            Ir ahora<span aria-hidden="true"> · {faltan.segundos}</span>
          </span>
        </Boton>
      </div>
    </HojaSala>
  )
}

/** Nadie se encuentra en otra sala sin haber visto que se iba: sólo cuentan los segundos en que se ve. */
function usarCuentaALaVista(alAcabar: () => void) {
  // Attached to the box around the button, so what must be in view is the very thing that
  // announces the departure.
  const aLaVista = useRef<HTMLDivElement>(null)
  const [segundos, setSegundos] = useState(CUENTA)
  useEffect(() => {
    // Ticks every second but subtracts only when the checks pass. If the page is hidden with 3
    // left, it still says 3 on return, however long that took.
    const reloj = setInterval(() => {
      // Looked up on every tick, because what is on top can change during the countdown. An inert
      // ancestor means the sheet cannot be used at that moment, so the second does not count.
      const sitio = aLaVista.current
      // Delante puede haber una alarma, un aviso o el código que cierra la aplicación.
      if (document.hidden || !sitio || sitio.closest('[inert]')) return
      // visibilityProperty makes visibility: hidden count as not visible too, besides elements
      // that have no box. The updater form is needed because this closure was created on the first
      // render and would always see 5.
      if (sitio.checkVisibility({ visibilityProperty: true })) setSegundos(quedan => quedan - 1)
    }, 1000)
    // Going early or closing the sheet unmounts it, and clearing the interval then keeps the
    // countdown from reaching zero afterwards.
    return () => clearInterval(reloj)
  }, [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: se va una vez, al llegar a cero.
  useEffect(() => {
    // Must be an exact comparison: the interval keeps going, and if the sheet is still mounted the
    // count passes to -1 and -2, which with <= would call alAcabar again each second.
    if (segundos === 0) alAcabar()
  }, [segundos])
  // Hides those values below zero, so the button stays at 0 while the move is under way.
  return { aLaVista, segundos: Math.max(0, segundos) }
}
