/*
 * Lists the controls for the room's video. Volume, full screen and switching it off act on one's
 * own phone, while changing or removing it acts on everyone's and is offered only to whoever runs
 * it. The volume belongs to the parent, which passes the value and the callback; here only the
 * level to go back to is kept. Removing goes through usarQuitar, which also holds the error text.
 */
import ListVideo from 'lucide-react/icons/list-video'
import Maximize from 'lucide-react/icons/maximize-2'
import Pause from 'lucide-react/icons/pause'
import Volume from 'lucide-react/icons/volume-2'
import VolumeX from 'lucide-react/icons/volume-x'
import X from 'lucide-react/icons/x'
import { useEffect, useState } from 'react'
import { llevaElVideo } from '../../salas/direccion/quien.ts'
import { enSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { ponerVideo } from '../../salas/ficha.ts'
import { volumenMultimedia } from '../../salas/motor/delTelefono.ts'
import type { VideoDeSala } from '../../salas/tipos.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { abrirHoja } from '../hojas/hojas.ts'
import { BotonVerLuego } from '../videoteca/BotonVerLuego.tsx'

interface Props extends PropsVolumen {
  video: VideoDeSala
  /** En este teléfono se ve. */
  encendido: boolean
  alAgrandar: () => void
  alApagar: () => void
}

/** Lo de cada uno con el vídeo y, para quien dirige, lo que cambia el de todos. */
export function MandosDelVideo({ video, encendido, alAgrandar, alApagar, ...volumen }: Props) {
  // Chooses between the two endings of the list: «Poner otro» and «Quitar» for whoever runs the
  // video, or «Dejar de ver» for the rest while it is on in this phone.
  const dirijo = usarEnSala(llevaElVideo)
  return (
    <ul className="lista corta">
      {encendido && (
        <>
          <SinVolumen suena={video.estado === 'play'} />
          <Volumen {...volumen} />
          <li>
            <Fila margen={<Maximize />} nombre="Pantalla grande" onClick={alAgrandar} />
          </li>
        </>
      )}
      {dirijo ? (
        <>
          <li>
            <Fila margen={<ListVideo />} nombre="Poner otro" onClick={() => abrirHoja('poner-video')} />
          </li>
          <li>
            <Quitar />
          </li>
        </>
      ) : (
        encendido && (
          <li>
            <Fila
              margen={<Pause />}
              nombre="Dejar de ver"
              acto={<span className="nota">ahorra datos</span>}
              onClick={alApagar}
            />
          </li>
        )
      )}
      {!video.mp4 && (
        <li>
          <BotonVerLuego key={video.id} id={video.id} />
        </li>
      )}
    </ul>
  )
}

function Quitar() {
  const { quitar, fallo } = usarQuitar()
  return <Fila margen={<X />} nombre="Quitar el video" detalle={fallo} tono="perdido" onClick={quitar} />
}

/** Lo quita para todos. */
export function usarQuitar() {
  const [fallo, setFallo] = useState('')
  async function quitar() {
    // Clears the previous failure, so a retry does not start with the old message on show.
    setFallo('')
    // null in place of a video is what removes it. The catch turns a rejection into text on the
    // row, so quitar itself does not reject.
    await ponerVideo(enSala.getState().canal, null).catch(() =>
      setFallo('No se pudo quitar. Mira tu conexión.'),
    )
  }
  return { quitar, fallo }
}

interface PropsVolumen {
  /** De 0 a 100. */
  volumen: number
  alCambiarVolumen: (volumen: number) => void
}

function Volumen({ volumen, alCambiarVolumen }: PropsVolumen) {
  /** El que había antes de silenciarlo. */
  const [antes, setAntes] = useState(volumen)
  const callado = volumen === 0
  function alternar() {
    // The new value of antes arrives with the next render; the line below still reads the old one.
    // From 60, the first tap stores 60 and asks for 0; the second stores 0 but asks for the 60 of
    // its own render. If antes is 0, as when it was mounted silent, it goes to 80.
    setAntes(volumen)
    alCambiarVolumen(callado ? antes || 80 : 0)
  }
  return (
    <li className="fila">
      <button
        type="button"
        className="margen toque"
        aria-label={callado ? 'Quitar silencio' : 'Silenciar'}
        onClick={alternar}
      >
        {callado ? <VolumeX /> : <Volume />}
      </button>
      <input
        type="range"
        aria-label="Volumen del video"
        min={0}
        max={100}
        value={volumen}
        onInput={({ currentTarget }) => alCambiarVolumen(Number(currentTarget.value))}
      />
      <span className="acto">{volumen} %</span>
    </li>
  )
}

/** Con el volumen del teléfono a cero no se oye ningún vídeo, y no se ve por qué. */
function SinVolumen({ suena }: { suena: boolean }) {
  // Refers to the phone's multimedia volume, separate from the slider, which governs the video.
  const [aCero, setACero] = useState(false)
  useEffect(() => {
    // Asked only when the video is playing, and again each time it starts.
    if (!suena) return
    // The answer comes later; once the cleanup has run, this keeps a stale one from changing the
    // state.
    let sigue = true
    // If no volume comes back, nivel is undefined and not 0, so no warning appears.
    void volumenMultimedia().then(volumen => sigue && setACero(volumen?.nivel === 0))
    return () => {
      sigue = false
    }
  }, [suena])
  if (!aCero) return null
  async function subir() {
    // With an argument the same function sets the level. The row goes away after the wait, without
    // reading the volume again.
    await volumenMultimedia(0.6)
    setACero(false)
  }
  return (
    <li>
      <Fila
        margen={<VolumeX />}
        nombre="El volumen multimedia de tu móvil está a cero: el video no se oye."
        acto="Subirlo"
        onClick={subir}
      />
    </li>
  )
}
