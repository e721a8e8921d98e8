/*
 * Puts the whole lesson on a single scrolling page, with its text size under the reader's control.
 * The size is local state that reaches the styles through the --letra property. Whether this page
 * is open, and which step follows it, is decided by the parent through the three callbacks.
 */
import './lectura.css'
import ChevronLeft from 'lucide-react/icons/chevron-left'
import { type CSSProperties, Fragment, useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import type { LeccionEscuela, ModuloEscuela } from '../contenido/formas.ts'
import { AvisoParaHoy } from './AvisoParaHoy.tsx'
import { Paso } from './Clase.tsx'
import { cambiarLetra, LETRA_MAX, LETRA_MIN, leerLetra } from './letra.ts'
import { IdeaClave, NotaIglesia, Versiculo } from './piezas.tsx'

interface Props {
  leccion: LeccionEscuela
  modulo: ModuloEscuela
  /**
   * When absent, Paso restores the saved scroll position instead of taking the focus, so someone
   * returning from the Bible lands where they were reading.
   */
  direccion?: number
  onVolver: () => void
  onVideo: () => void
  onPreguntas: () => void
}

/** La lección de corrido, para quien prefiere leer. */
export function LecturaCompleta({ leccion, modulo, direccion, onVolver, onVideo, onPreguntas }: Props) {
  const { id, titulo, imagen, video, lectura, versiculos, ideaClave, nota, paraHoy } = leccion
  // leerLetra is passed, not called, so React runs it for the first render only; later sizes come
  // from what cambiarLetra returns.
  const [letra, setLetra] = useState(leerLetra)
  return (
    <>
      <Paso nombre="Lección completa" direccion={direccion}>
        <header className="cabeza-lectura">
          <button type="button" className="palabra toque" onClick={onVolver}>
            <ChevronLeft /> Volver
          </button>
          <button
            type="button"
            className="solo toque"
            aria-label="Letra más pequeña"
            aria-disabled={letra <= LETRA_MIN}
            onClick={() => setLetra(cambiarLetra(letra, -1))}
          >
            A−
          </button>
          <button
            type="button"
            className="solo toque mas-grande"
            aria-label="Letra más grande"
            aria-disabled={letra >= LETRA_MAX}
            onClick={() => setLetra(cambiarLetra(letra, 1))}
          >
            A+
          </button>
        </header>
        <p className="etiqueta">
          Lección {id} · {modulo.titulo}
        </p>
        <h1 className="nombre">{titulo}</h1>
        <button type="button" className="fila al-video corta toque" onClick={onVideo}>
          <span className="margen signo" aria-hidden="true">
            {imagen ? <img src={imagen} alt="" /> : '🎬'}
          </span>
          <span className="cosa">
            <b>Vídeo de la lección</b>
            <small>{video ? 'Tócalo para verlo' : 'Muy pronto, con Cristiano'}</small>
          </span>
        </button>
        <div className="leccion-entera" style={{ '--letra': letra } as CSSProperties}>
          <div className="ensena">
            {lectura.map((parrafo, i) => (
              <Fragment key={parrafo}>
                <p>{parrafo}</p>
                {versiculos[i] && <Versiculo {...versiculos[i]} dentro />}
              </Fragment>
            ))}
          </div>
          <IdeaClave>{ideaClave}</IdeaClave>
          <NotaIglesia>{nota}</NotaIglesia>
          <AvisoParaHoy paraHoy={paraHoy} />
        </div>
      </Paso>
      <footer className="pie">
        <Boton variante="fuerte" ancho onClick={onPreguntas}>
          Responder 3 minipreguntas
        </Boton>
      </footer>
    </>
  )
}
