/*
 * Holds the games page and the celebrations of what is won. Window events bring victories and
 * badges into local state, so they can be seen even with the games closed; badges queue behind the
 * victory, and both wait out an alarm or a call. The page itself depends on the layer store, and a
 * link in the address or an event opens it by writing there.
 */
import { useEffect, useState } from 'react'
import { desafioDeEnlace } from '../../juegos/ejercito/desafio.ts'
import { juegoEnTexto } from '../../juegos/nucleo/codigos.ts'
import {
  type DetalleVictoria,
  EMPIEZA_OTRA,
  LOGRO,
  type LogroNuevo,
  VICTORIA,
} from '../../juegos/nucleo/eventos.ts'
import { sonDe } from '../../juegos/nucleo/logros.ts'
import { codigoDeEnlace, modoDeEnlace } from '../../juegos/pantalla/modos.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { ABRIR_BIBLIA } from '../../shell/estado/abrirBiblia.ts'
import { abrirCapa, cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { alAbrirPuerta } from '../cerradura/puerta.ts'
import { usarLlamadaALaVista } from './CapaLlamada.tsx'
import { PaginaAparte } from './PaginaAparte.tsx'

const PantallaJuegos = aparte(
  async () => (await import('../../juegos/pantalla/PantallaJuegos.tsx')).PantallaJuegos,
)
const Victoria = aparte(
  async () => (await import('../../juegos/pantalla/Victoria.tsx')).Victoria,
  () => null,
)
const AvisoDeLogro = aparte(
  async () => (await import('../../juegos/pantalla/AvisoDeLogro.tsx')).AvisoDeLogro,
  () => null,
)

/** Los que esperan a verse. De una vez se ganan pocos: de más, quedan los últimos. */
const ESPERAN = 6

/** Los juegos, y lo que se gana en ellos, que se celebra sobre cualquier pantalla: si suena una alarma o llaman, después. */
export function CapaJuegos() {
  const juegos = usarCapas(({ juegos }) => juegos)
  const yo = usarSesion(({ yo }) => yo)
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  const llaman = usarLlamadaALaVista() !== undefined
  const [victoria, setVictoria] = useState<DetalleVictoria>()
  // The first in the queue is the one in view, and `onVisto` removes it. Its key is the queue's
  // length, so going from 3 to 2 mounts a fresh notice even if both badges are alike.
  const [logros, setLogros] = useState<LogroNuevo[]>([])

  useEffect(() => {
    // The controller is passed whole as the listener options: `addEventListener` reads its
    // `signal`, so a single `abort()` removes all five listeners.
    const fin = new AbortController()
    // With 5 waiting and 3 new, the 8 are cut to the last 6 and the two oldest are lost.
    const alGanar = ({ detail }: CustomEvent<LogroNuevo[]>) =>
      setLogros(antes => [...antes, ...detail].slice(-ESPERAN))
    addEventListener(LOGRO, alGanar as EventListener, fin)
    addEventListener(VICTORIA, (({ detail }: CustomEvent) => setVictoria(detail)) as EventListener, fin)
    // Only the victory is dropped; badges already queued stay.
    addEventListener(EMPIEZA_OTRA, () => setVictoria(undefined), fin)
    // Un juego puede llevar a su versículo, que se abre debajo.
    addEventListener(ABRIR_BIBLIA, () => cerrarCapa('juegos'), fin)
    // A different game asked for while one is open changes `enlace`, which is the key of
    // PantallaJuegos, so that screen starts over.
    addEventListener(
      'pradelo:abrir-juego',
      ({ detail }) => abrirCapa('juegos', { enlace: `?juego=${detail}` }),
      fin,
    )
    return () => fin.abort()
  }, [])

  useEffect(() => {
    if (yo) sonDe(yo.uid)
  }, [yo])

  useEffect(() => {
    // Kept before the address is rewritten, because the callback below needs the query after it
    // has gone from there.
    const enlace = location.search
    if (!modoDeEnlace(enlace)) return
    // Without the query, a reload doesn't open the same game again. The history state is passed
    // back unchanged so that this replacement doesn't erase it.
    history.replaceState(history.state, '', location.pathname)
    alAbrirPuerta(() => abrirCapa('juegos', { enlace }))
  }, [])

  return (
    <>
      {juegos && (
        <PaginaAparte capa="juegos">
          <PantallaJuegos
            key={juegos.enlace}
            yo={yo}
            inicio={modoDeEnlace(juegos.enlace)}
            reto={desafioDeEnlace(juegos.enlace)}
            codigo={codigoDeEnlace(juegos.enlace)}
            enSala={juegoEnTexto(juegos.enlace ?? '')}
            onCerrar={() => cerrarCapa('juegos')}
          />
        </PaginaAparte>
      )}
      {!suena &&
        !llaman &&
        (victoria ? (
          <Victoria detalle={victoria} onCerrar={() => setVictoria(undefined)} />
        ) : (
          // Las insignias esperan a que se cierre la victoria: debajo no se verían.
          logros[0] && (
            <AvisoDeLogro
              key={logros.length}
              logro={logros[0]}
              conCuenta={yo !== null}
              enJuegos={juegos !== undefined}
              onVisto={() => setLogros(([, ...quedan]) => quedan)}
            />
          )
        ))}
    </>
  )
}
