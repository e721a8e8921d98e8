/*
 * Shows this week's ranking and rewards last week's podium. Two loads run separately: the card
 * asks for last week's ranking, while the table asks for this week's together with the player's
 * own place. Without an account neither ranking is requested, and an invitation to sign in takes
 * the table's place. A player found in last week's top three gets the badges from an effect, and
 * the week kept in local storage stops the party from repeating.
 */
import './menu.css'
import { type CSSProperties, useEffect } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { cerrarCapa } from '../../shell/estado/capas.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { type EnElTorneo, miPuestoSemana, rankingSemana } from '../nucleo/copia.ts'
import { finDelTorneo, semanaPasada } from '../nucleo/dias.ts'
import { ganarInsignia } from '../nucleo/terminar.ts'
import { MEDALLAS } from '../piezas/puestos.ts'

/**
 * Holds the last week celebrated, not a yes or no, so a new week makes the stored value stale by
 * itself and one key is enough.
 */
const CLAVE_CELEBRADO = 'pradelo.torneo.celebrado'

/** Quién lleva más puntos esta semana. */
export function TarjetaTorneo({ yo }: { yo: Jugador | null }) {
  // The selector returns the finished text, which changes by the hour while a day or more remains
  // and by the minute after that.
  const termina = usarMinuto(ahora => queda(finDelTorneo(ahora.getTime()) - ahora.getTime()))
  const uid = yo?.uid
  // While loading, after a failure or without an account this is an empty list, so there is no
  // champion line and no podium to celebrate.
  const pasada = usarCarga(async () => (uid ? rankingSemana(semanaPasada()) : []), [uid]).valor ?? []
  const [campeon] = pasada
  // Zero-based place in last week's top three: 0 is the champion, and -1 covers both fourth or
  // lower and having no account.
  const mio = yo ? pasada.slice(0, 3).findIndex(({ uid }) => uid === yo.uid) : -1
  useEffect(() => {
    // The place is tested with >= 0 because the champion's is 0, which a plain truth test would
    // skip.
    if (yo && mio >= 0) celebrarPodio(yo, mio)
  }, [yo, mio])

  return (
    <section className="grupo torneo">
      <h2 className="entre-dos">
        <span className="etiqueta">🏆 TORNEO DE LA SEMANA</span>
        <span className="nota">⏳ termina en {termina}</span>
      </h2>
      {mio === 0 && (
        <p className="pista-torneo">🏆 ¡Ganaste el torneo de la semana pasada! Para la gloria de Dios.</p>
      )}
      {yo ? (
        <Clasificacion yo={yo} />
      ) : (
        <>
          <button type="button" className="palabra toque" onClick={irAMiCuenta}>
            Entra con tu cuenta para salir en el torneo
          </button>
          <p className="nota mb-4">Las cuentas son para quien tiene 18 años o más.</p>
        </>
      )}
      {campeon && mio !== 0 && (
        <p className="nota">
          Campeón de la semana pasada: <b>{primerNombre(campeon.nombre)}</b> · {campeon.puntos} puntos
        </p>
      )}
      <p className="nota">
        Suman todos los juegos y el reto de hoy (+15). Empieza de cero cada lunes; los tres primeros ganan su
        insignia.
      </p>
    </section>
  )
}

function irAMiCuenta() {
  cerrarCapa('juegos')
  irAPantalla('cuenta')
}

/** Las insignias se dan en cada teléfono donde se vea; la fiesta, una vez en cada uno. */
function celebrarPodio(yo: Jugador, puesto: number) {
  // Read before the next line overwrites it; the other way round the week would always look
  // celebrated and the party would never start.
  const celebrado = leerLocal(CLAVE_CELEBRADO) === semanaPasada()
  guardarLocal(CLAVE_CELEBRADO, semanaPasada())
  ganarInsignia('torneo-podio', yo)
  if (puesto === 0) ganarInsignia('torneo-campeon', yo)
  // Stands after the badges on purpose: they are asked for even when this device has already had
  // its party.
  if (celebrado) return
  celebrarDia()
  sonarEfecto('bien')
}

function Clasificacion({ yo }: { yo: Jugador }) {
  // Both answers are awaited together, so the table and the player's own row appear at once; if
  // either request fails, the whole load fails.
  const carga = usarCarga(() => Promise.all([rankingSemana(), miPuestoSemana(yo.uid)]), [yo.uid])
  // Tested before the missing value, or a failed load without data would read as still loading.
  if (carga.fase === 'fallo') {
    return (
      <p className="pista-torneo">Para ver cómo va hace falta conexión. Lo que ganes se suma al volver.</p>
    )
  }
  if (!carga.valor) return <p className="nota">Cargando…</p>
  const [diez, mio] = carga.valor
  if (diez.length === 0) return <p className="titulo my-3">Todavía nadie esta semana. ¡Sé el primero!</p>
  const comoSeLee = ({ uid, nombre }: EnElTorneo) => (uid === yo.uid ? 'Tú' : primerNombre(nombre))
  // True when the player has a place but is not in the list; the row is then added at the end with
  // its real number, such as 14 after the tenth. With no place yet, no row is added.
  const fuera = mio && !diez.some(({ uid }) => uid === yo.uid)
  return (
    <>
      <ol className="podio" aria-label="Podio">
        {[1, 0, 2].map(puesto => (
          <EnElPodio
            key={puesto}
            puesto={puesto}
            quien={diez[puesto]}
            nombre={diez[puesto] ? comoSeLee(diez[puesto]) : '—'}
            yo={diez[puesto]?.uid === yo.uid}
          />
        ))}
      </ol>
      <ol className="lista corta" start={4}>
        {diez.slice(3).map((quien, i) => (
          <Puesto
            key={quien.uid}
            puesto={i + 4}
            nombre={comoSeLee(quien)}
            puntos={quien.puntos}
            yo={quien.uid === yo.uid}
          />
        ))}
        {fuera && <Puesto puesto={mio.puesto} nombre="Tú" puntos={mio.puntos} yo />}
      </ol>
      <p className="pista-torneo">{pista(diez, mio, yo.uid)}</p>
    </>
  )
}

/**
 * Indexed by zero-based place. The podium is drawn second, first, third, so the heights run 96,
 * 136, 64 from one side to the other.
 */
const ALTOS = [136, 96, 64]

interface PropsPodio {
  puesto: number
  quien?: EnElTorneo
  nombre: string
  yo: boolean
}

/** Cada puesto es una vela, y la persona es su llama. */
function EnElPodio({ puesto, quien, nombre, yo }: PropsPodio) {
  // An empty step gets `nadie` and never `campeon`, even the first one.
  const clases = [puesto === 0 && quien && 'campeon', !quien && 'nadie', yo && 'yo'].filter(Boolean).join(' ')
  return (
    <li
      className={clases}
      style={{ '--alto': `${ALTOS[puesto]}px`, '--tras': `${puesto * 0.15}s` } as CSSProperties}
    >
      {quien && <Cara uid={quien.uid} nombre={quien.nombre} />}
      <i>{puesto + 1}</i>
      <b>{nombre}</b>
      {quien && (
        <span>
          {MEDALLAS[puesto]} {quien.puntos}
        </span>
      )}
    </li>
  )
}

function Puesto({
  puesto,
  nombre,
  puntos,
  yo,
}: {
  puesto: number
  nombre: string
  puntos: number
  yo: boolean
}) {
  return (
    <li className={yo ? 'fila yo' : 'fila'}>
      <span className="margen">{puesto}</span>
      <span className="cosa">
        <b>{nombre}</b>
      </span>
      <span className="acto">{puntos}</span>
    </li>
  )
}

/** Lo que falta para subir un puesto, si se sabe. */
export function pista(
  diez: EnElTorneo[],
  mio: { puesto: number; puntos: number } | null,
  uid: string,
): string {
  if (!mio) return 'Juega cualquier juego para entrar en el torneo.'
  if (mio.puesto === 1) return '¡Vas primero! Sigue así.'
  // Places count from 1 and the list from 0, so the person ahead of place 4 is at index 2. Further
  // down than one past the end of the list there is nobody to compare with, and no hint is given.
  const delante = diez[mio.puesto - 2]
  if (!delante) return ''
  // The extra point is for passing, not tying: 40 ahead against 37 gives 4.
  const faltan = delante.puntos - mio.puntos + 1
  const cuantos = faltan === 1 ? 'falta 1 punto' : `faltan ${faltan} puntos`
  return `Vas ${mio.puesto}.º: te ${cuantos} para pasar a ${delante.uid === uid ? 'otro' : primerNombre(delante.nombre)}.`
}

/**
 * Drops the smaller unit when a day or more remains: 90,000,000 ms is 25 hours and reads 1 d 1 h,
 * while 5,400,000 ms reads 1 h 30 min.
 */
function queda(ms: number): string {
  const horas = Math.floor(ms / 3_600_000)
  if (horas >= 24) return `${Math.floor(horas / 24)} d ${horas % 24} h`
  return `${horas} h ${Math.floor((ms / 60_000) % 60)} min`
}
