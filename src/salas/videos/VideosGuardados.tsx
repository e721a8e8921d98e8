/*
 * Shows the list kept under 'verLuego' in one of four states: waiting, failed with a way to retry,
 * empty with a hint, or one row per video. Touching a row opens the video in YouTube, and its
 * button takes it off the list.
 */
import Trash from 'lucide-react/icons/trash'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { leerFallo } from '../../shell/errores.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { FilaVideo } from './FilaVideo.tsx'
import { listarVideos, quitarVideo } from './listas.ts'
import { enlaceYoutube, miniaturaYoutube } from './youtube.ts'

/** Los que uno guardó de las salas. Se ven en YouTube. */
export function VideosGuardados() {
  const { repetir, ...lista } = usarPregunta(listarVideos, 'verLuego')
  const videos = lista.valor ?? []
  if (lista.fase === 'cargando') return <Espera />
  // A 'sin-cuenta' failure is let through on purpose: it brings no list, so `videos` is empty and
  // the hint below is shown instead of blaming the connection.
  if (lista.fase === 'fallo' && leerFallo(lista.error).mensaje !== 'sin-cuenta')
    return (
      <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
        No se pudo abrir la lista. Mira tu conexión.
      </Perdido>
    )
  if (videos.length === 0)
    return (
      <p className="nota">
        Cuando en una sala proyecten un vídeo, toca «Guardar para ver luego» y aparecerá aquí.
      </p>
    )
  return (
    <ul className="lista videos">
      {videos.map(({ id, titulo }) => (
        <FilaVideo key={id} imagen={miniaturaYoutube(id)} titulo={titulo} alTocar={() => ver(id)}>
          <button
            type="button"
            className="solo toque"
            aria-label={`Quitar de guardados: ${titulo}`}
            onClick={() => quitar(id)}
          >
            <Trash />
          </button>
        </FilaVideo>
      ))}
    </ul>
  )
}

async function ver(id: string) {
  // abrirEnlace reports by its result whether the link opened, so that has to be awaited before
  // deciding on the notice.
  if (!(await abrirEnlace(enlaceYoutube(id)))) mostrarAviso('No se pudo abrir YouTube.')
}

const quitar = (id: string) =>
  quitarVideo('verLuego', id).catch(() => mostrarAviso('No se pudo quitar. Mira tu conexión.'))
