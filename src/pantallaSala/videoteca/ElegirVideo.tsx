/*
 * Sheet that lists Pradelo's videos and hands the tapped one to `onElegir`. Typed text comes first
 * and gives a flat list of matches; without it, `soloAprobados` gives a flat list of what was
 * loaded, and otherwise the videos come in groups with at most one open. The three ways draw their
 * rows with `lista`.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import ChevronUp from 'lucide-react/icons/chevron-up'
import { useState } from 'react'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { APROBADOS, buscarVideos, gruposDeVideos, type VideoDePradelo } from '../../salas/videos/dePradelo.ts'
import { FilaVideo } from '../../salas/videos/FilaVideo.tsx'
import type { VideoElegido } from '../../salas/videos/poner.ts'
import { aprobar, usarVideosDePradelo } from '../../salas/videos/usarVideosDePradelo.ts'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'

/**
 * The most search results drawn at once: of 45 matches, the first 30. The groups and the approved
 * list aren't cut.
 */
const CABEN = 30

interface Props {
  titulo: string
  soloAprobados: boolean
  onElegir: (video: VideoElegido) => void
  onCerrar: () => void
}

/** Elegir un vídeo de Pradelo. */
export function ElegirVideo({ titulo, soloAprobados, onElegir, onCerrar }: Props) {
  const { fase, videos, aprobados } = usarVideosDePradelo(soloAprobados)
  // Even the owner gets no approve buttons when the sheet is limited to approved videos, as when
  // choosing the opening one.
  const aprueba = usarEnSala(({ derechos }) => derechos.dueno) && !soloAprobados
  const [buscado, setBuscado] = useState('')
  // The name of the open group. Opening another replaces it, and tapping the open one leaves them
  // all closed.
  const [abierto, setAbierto] = useState(APROBADOS)

  // `etiqueta` and `tema` are taken out of each video, so `onElegir` receives the rest without
  // them.
  const lista = (suyos: VideoDePradelo[]) => (
    <ul className="lista videos">
      {suyos.map(({ etiqueta, tema, ...video }) => {
        // Read from the hook's list on each render and not kept here; the button asks for the
        // opposite of what it shows.
        const esDeTodos = aprobados.includes(video.clave)
        return (
          <FilaVideo
            key={video.clave}
            imagen={video.portada}
            titulo={video.titulo}
            detalle={etiqueta}
            alTocar={() => onElegir(video)}
          >
            {aprueba && (
              <button
                type="button"
                className={`palabra toque ${esDeTodos ? 'vivo' : ''}`}
                aria-pressed={esDeTodos}
                onClick={() => aprobar(video.clave, !esDeTodos)}
              >
                {esDeTodos && '✓ '}Para todos
              </button>
            )}
          </FilaVideo>
        )
      })}
    </ul>
  )
  const hallados = buscarVideos(videos, buscado).slice(0, CABEN)
  return (
    <HojaSala nombre={titulo} alCerrar={onCerrar}>
      <h2 className="titulo">{titulo}</h2>
      <Entrada
        className="mt-3"
        aria-label="Buscar un vídeo"
        placeholder="Buscar por título o tema…"
        enterKeyHint="search"
        autoComplete="off"
        value={buscado}
        onChange={({ currentTarget }) => setBuscado(currentTarget.value)}
      />
      {fase === 'cargando' && <Espera>Cargando los vídeos…</Espera>}
      {buscado.trim() ? (
        hallados.length > 0 ? (
          lista(hallados)
        ) : (
          <p className="nota mt-3">Ningún vídeo con esas palabras.</p>
        )
      ) : soloAprobados ? (
        lista(videos)
      ) : (
        gruposDeVideos(videos, aprobados).map(([nombre, suyos]) => (
          <section key={nombre} className="corta">
            <Fila
              nombre={nombre}
              margen={abierto === nombre ? <ChevronUp /> : <ChevronDown />}
              acto={suyos.length}
              aria-expanded={abierto === nombre}
              onClick={() => setAbierto(abierto === nombre ? '' : nombre)}
            />
            {abierto === nombre && lista(suyos)}
          </section>
        ))
      )}
    </HojaSala>
  )
}
