/*
 * Shows the room's shared video, or a small waiting bar while a reading is on. The video comes
 * from the room store; together with this phone's own on/off and volume state it feeds the player,
 * whose result goes to the film and whose notes go to the text below. The film stays mounted when
 * the person looks at another view and is only marked as covered, while the text and controls are
 * drawn only when the video is in sight. What is covered goes back to the store as videoTapado.
 */
import './video.css'
import { useEffect, useState } from 'react'
import { llevaElVideo } from '../../salas/direccion/quien.ts'
import { enSala, esAnfitrion, poner, usarEnSala } from '../../salas/enSala/estado.ts'
import { posicionDelVideo, videoAcabado } from '../../salas/enSala/video.ts'
import { meToca, seLee } from '../../salas/lectura/quien.ts'
import type { VideoDeSala } from '../../salas/tipos.ts'
import { ahorroActivo } from '../../shell/ahorro.ts'
import { cuentaAtras } from '../../shell/cuentaAtras.ts'
import { colorDePersona } from '../../shell/kit/Cara.tsx'
import { usarALaVista, usarLoDeTodos } from '../aLaVista.ts'
import { cerrarHoja } from '../hojas/hojas.ts'
import { usarSegundoDelServidor } from '../usarSegundoDelServidor.ts'
import { CompartirEsteVideo } from '../videoteca/CompartirEsteVideo.tsx'
import { MandosDelVideo, usarQuitar } from './MandosDelVideo.tsx'
import { Pelicula } from './Pelicula.tsx'
import { usarPantallaGrande } from './usarPantallaGrande.ts'
import { usarReproductor } from './usarReproductor.ts'

/** El vídeo que todos ven a la vez, cada uno en su teléfono, en el sitio del texto. Nunca suena sobre quien lee. */
export function VerJuntos() {
  const video = usarEnSala(({ ficha }) => ficha?.video)
  const leyendo = usarEnSala(seLee)
  if (!video) return null
  // Changing branch unmounts the other one, so after a reading the player is built anew and
  // encendido and volumen start again from their defaults.
  return leyendo ? <TrasLaLectura /> : <ElVideo video={video} />
}

function ElVideo({ video }: { video: VideoDeSala }) {
  // Worked out once, on mounting: with saving active only the host starts switched on. Later
  // changes of host or of saving do not touch it; from then on only the buttons do.
  const [encendido, setEncendido] = useState(() => !ahorroActivo() || esAnfitrion(enSala.getState()))
  const [volumen, setVolumen] = useState(80)
  const { id, aviso } = video
  // biome-ignore lint/correctness/useExhaustiveDependencies: se llama una vez a verlo, y después cada uno abre lo que quiera.
  useEffect(() => {
    if (aviso) cerrarHoja()
  }, [id, aviso])
  const reproductor = usarReproductor(video, { encendido, volumen })
  const pantalla = usarPantallaGrande(reproductor.caja)
  const nota = reproductor.vista.nota ?? pantalla.nota
  const seVe = usarALaVista() === 'video'
  const loVenTodos = usarLoDeTodos() === 'video'
  // Takes both to be elsewhere. If everyone is on the video and this person is not, the film is
  // covered here but videoTapado stays false.
  const tapado = !seVe && !loVenTodos
  useEffect(() => {
    poner({ videoTapado: tapado })
    // Also runs before each new value, so undefined is what remains once no video is mounted.
    return () => poner({ videoTapado: undefined })
  }, [tapado])
  return (
    <>
      <Pelicula
        {...reproductor}
        tapada={!seVe}
        alEncender={encendido ? undefined : () => setEncendido(true)}
        alSalir={pantalla.grande ? pantalla.alternar : undefined}
      />
      {seVe && (
        <div className="pagina del-video">
          <Presentes />
          <h1 className="titulo">{video.titulo ?? 'Ver juntos'}</h1>
          {/* Si no se pudo cargar, no hay a qué darle al play. */}
          {!reproductor.vista.fallo && <ComoVa video={video} />}
          <p className="nota" role="status">
            {nota}
          </p>
          <MandosDelVideo
            video={video}
            volumen={volumen}
            alCambiarVolumen={setVolumen}
            encendido={encendido}
            alAgrandar={pantalla.alternar}
            alApagar={() => setEncendido(false)}
          />
          <CompartirEsteVideo video={video} />
        </div>
      )}
    </>
  )
}

/** Más puntos no se distinguen: cuántos son lo dice la cabecera. */
const PUNTOS = 16

function Presentes() {
  const gente = usarEnSala(({ gente }) => gente.slice(0, PUNTOS).map(({ uid }) => uid))
  return (
    <p className="presentes" aria-hidden="true">
      {gente.map(uid => (
        <i key={uid} data-persona={colorDePersona(uid)} />
      ))}
    </p>
  )
}

function ComoVa({ video }: { video: VideoDeSala }) {
  const dirijo = usarEnSala(llevaElVideo)
  // The length the room knows wins; until then it is the one this phone's player measured and left
  // in duraVideo.
  const dur = usarEnSala(({ duraVideo }) => video.dur ?? duraVideo)
  const ahora = usarSegundoDelServidor()
  // A video that ran to its end may still say 'play' in the room, so it is treated like a paused
  // one and the leader is asked to press play again.
  if (video.estado === 'pausa' || videoAcabado(video, ahora, dur)) {
    return (
      <p className="nota">
        {dirijo
          ? 'Dale al play en el video: todos lo verán a la vez.'
          : 'Lo pone en marcha quien dirige: tú sólo míralo.'}
      </p>
    )
  }
  if (dirijo) {
    return (
      <p className="nota">
        Mientras suena, los micrófonos se cierran para que no haya eco. Para hablar, pausa.
      </p>
    )
  }
  // With dur 300 and the video at 240, queda is 60 and cuentaAtras gets 60000 ms. With no known
  // length queda is undefined and that part of the sentence is left out.
  const queda = dur && dur - posicionDelVideo(video, ahora)
  return (
    <p className="nota">Lo pone en marcha quien dirige{queda && ` · quedan ${cuentaAtras(queda * 1000)}`}</p>
  )
}

/** Si alguien lo puso mientras se lee, espera. */
function TrasLaLectura() {
  // Leading the video is not enough: whoever also has meToca gets no bar.
  const dirijo = usarEnSala(sala => llevaElVideo(sala) && !meToca(sala))
  const { quitar, fallo } = usarQuitar()
  if (!dirijo) return null
  return (
    <div className="tras-la-lectura">
      <span role="status">{fallo || 'El vídeo espera a que acabe la lectura'}</span>
      <button type="button" className="palabra toque" onClick={quitar}>
        Quitar<span className="oculto"> el vídeo</span>
      </button>
    </div>
  )
}
