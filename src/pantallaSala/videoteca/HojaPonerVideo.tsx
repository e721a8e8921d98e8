/*
 * Takes someone from choosing a video to having it in the room. A pasted link, the saved list and
 * Pradelo's videos all fill `elegido`, and while it is set the question about calling the others
 * takes over; the answer goes to `poner`. `mira` says which picker replaces the main sheet.
 * `VideoDeCumple` goes to `poner` without the question, and the opening video is just stored.
 */
import GraduationCap from 'lucide-react/icons/graduation-cap'
import ListVideo from 'lucide-react/icons/list-video'
import { useState } from 'react'
import { avisarVideo } from '../../salas/avisoDeVideo.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { ponerVideo } from '../../salas/ficha.ts'
import type { VideoDeSala } from '../../salas/tipos.ts'
import { guardarApertura, horaDeApertura } from '../../salas/videos/apertura.ts'
import { asegurarEnVideoteca } from '../../salas/videos/listas.ts'
import { alPrincipio, dePradelo } from '../../salas/videos/poner.ts'
import { usarVideosDePradelo } from '../../salas/videos/usarVideosDePradelo.ts'
import { tituloDeYoutube } from '../../salas/videos/youtube.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { enLaMadrugada } from '../cumple/cumplenHoy.ts'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { cerrarHoja } from '../hojas/hojas.ts'
import { Apertura } from './Apertura.tsx'
import { AvisarATodos } from './AvisarATodos.tsx'
import { ElegirVideo } from './ElegirVideo.tsx'
import { PegarEnlace } from './PegarEnlace.tsx'
import { VideoDeCumple } from './VideoDeCumple.tsx'
import { Videoteca } from './Videoteca.tsx'

/**
 * What the choice itself knows; `alPrincipio` turns it into what the room is sent.
 */
type Elegido = Pick<VideoDeSala, 'id' | 'mp4' | 'titulo'>

/** Elegir el vídeo que verán todos. Antes de ponerlo se pregunta si se les avisa. */
export function HojaPonerVideo() {
  const canal = usarEnSala(({ canal }) => canal)
  const esDueno = usarEnSala(({ derechos }) => derechos.dueno)
  const esDevocional = usarEnSala(({ ficha }) => ficha?.tipo === 'devocional')
  const esDeMadrugada = usarEnSala(enLaMadrugada)
  // The same filter the picker gets, so its row isn't offered when the list would be empty.
  const hayDePradelo = usarVideosDePradelo(!esDueno).videos.length > 0
  const [mira, setMira] = useState<'lista' | 'de-pradelo' | 'apertura'>()
  const [elegido, setElegido] = useState<Elegido>()
  const volver = () => setMira(undefined)

  // Looked at before `mira`, which keeps its value: cancelling the question goes back to the
  // picker the video came from.
  if (elegido) {
    // Fuera de la sala se entera la comunidad de madrugada; el dueño la llama también a las demás reuniones.
    const salen = canal === DEVOCIONAL.canal || (esDueno && esDevocional && Boolean(elegido.mp4))
    // `salen` sets the wording and, together with a yes, whether the notice is sent. For a pasted
    // link in 'oracion-ayuno', a yes still marks the video with `aviso`, but no notice goes out.
    return (
      <AvisarATodos
        titulo={elegido.titulo}
        salen={salen}
        onResponder={aviso => poner(canal, elegido, aviso, aviso && salen)}
        onCancelar={() => setElegido(undefined)}
      />
    )
  }
  if (mira === 'lista') return <Videoteca onElegir={id => setElegido({ id })} onCerrar={volver} />
  if (mira === 'de-pradelo')
    return (
      <ElegirVideo
        titulo="Vídeos de Pradelo"
        soloAprobados={!esDueno}
        onElegir={video => setElegido(dePradelo(video))}
        onCerrar={volver}
      />
    )
  if (mira === 'apertura')
    return (
      <ElegirVideo
        titulo={`El vídeo de las ${horaDeApertura()}`}
        soloAprobados
        onElegir={video => {
          // Nothing is put in the room here. Going back mounts `Apertura` again, and it reads the
          // stored choice afresh.
          guardarApertura(video, new Date())
          volver()
        }}
        onCerrar={volver}
      />
    )
  return (
    <HojaSala nombre="Ver un vídeo juntos">
      <h2 className="titulo">Ver un vídeo juntos</h2>
      <p className="nota mt-3">
        Pega un enlace de YouTube y todos lo verán a la par, cada uno en su móvil. Tú lo pones en marcha, lo
        pausas o lo adelantas, y los demás te siguen.
      </p>
      <PegarEnlace
        accion="Poner"
        alPegar={id => {
          // The question appears without waiting for the title lookup or the saving that follows.
          setElegido({ id })
          guardarEnLaLista(id)
        }}
      />
      <div className="lista corta mt-4">
        <Fila margen={<ListVideo />} nombre="Elegir de mi lista de videos" onClick={() => setMira('lista')} />
        {hayDePradelo && (
          <Fila margen={<GraduationCap />} nombre="Vídeos de Pradelo" onClick={() => setMira('de-pradelo')} />
        )}
      </div>
      {esDueno && esDeMadrugada && <VideoDeCumple alProyectar={id => poner(canal, { id }, false, false)} />}
      {esDueno && esDevocional && <Apertura alElegir={() => setMira('apertura')} />}
    </HojaSala>
  )
}

/** El enlace que se pega queda en la lista, aunque al final no se ponga. */
function guardarEnLaLista(id: string) {
  // One async function, so that a failed lookup and a failed write reject the same promise.
  const guardar = async () => asegurarEnVideoteca({ id, titulo: await tituloDeYoutube(id) })
  void enSilencio(guardar(), 'videoteca')
}

/** Dice si se pudo. El vídeo se ve en la sala; a cuántos se avisó fuera de ella, se cuenta. */
async function poner(canal: string, elegido: Elegido, aviso: boolean, avisarFuera: boolean) {
  try {
    await ponerVideo(canal, alPrincipio(elegido, { aviso }))
  } catch {
    // The sheet is still open at this point, so `AvisarATodos` can show the failure and take
    // another answer.
    return false
  }
  // Closed once the video is in the room and before the notice, so a slow notice doesn't hold the
  // sheet open.
  cerrarHoja()
  if (avisarFuera) mostrarMensaje((await avisarVideo(canal, elegido.titulo ?? '')).texto)
  return true
}
