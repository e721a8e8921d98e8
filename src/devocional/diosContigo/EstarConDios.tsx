/*
 * Shows a full page for breathing slowly beside a verse, with an optional background sound. One
 * clock flips `inhala`, and that single value drives both the words on screen and the swell of the
 * sound, so the two stay together. `conSonido` decides whether a sound exists at all, and
 * `presencia` holds the one in use between renders. From the footer the reader can close, go to
 * the verse in the Bible, or send it as an image, which keeps its own progress and message.
 */
import './diosContigo.css'
import Music from 'lucide-react/icons/music'
import { useEffect, useRef, useState } from 'react'
import { leerReferencia } from '../../bibliaApp/citas/citas.ts'
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { conFirma } from '../../shell/compartir/firma.ts'
import { compartirImagen, dibujarVersiculo } from '../../shell/compartir/imagen.ts'
import { abrirBiblia } from '../../shell/estado/abrirBiblia.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Llama } from '../../shell/kit/luz.tsx'
import {
  encenderPresencia,
  type Presencia,
  ponerSonidoPresencia,
  sonidoPresenciaActivo,
} from './presencia.ts'
import type { VersiculoCorto } from './versiculos.ts'

/**
 * Half a breath, in or out. It matches `RESPIRO_S` in `presencia.ts`, which shapes the sound's
 * curves: change both together.
 */
const RESPIRO_MS = 4000

/** Un momento de quietud: se respira con la luz, y se lee un versículo. */
export function EstarConDios({ versiculo, alCerrar }: { versiculo: VersiculoCorto; alCerrar: () => void }) {
  const [inhala, setInhala] = useState(true)
  // The function itself is passed, so React reads the stored choice on the first render and not on
  // later ones.
  const [conSonido, setConSonido] = useState(sonidoPresenciaActivo)
  const presencia = useRef<Presencia>(undefined)

  useEffect(() => {
    const reloj = setInterval(() => setInhala(inhala => !inhala), RESPIRO_MS)
    return () => clearInterval(reloj)
  }, [])
  // Must stay before the next effect: React runs them in order, and that one needs the new sound
  // already in the ref to give it the current half of the breath.
  useEffect(() => {
    if (!conSonido) return
    const suena = encenderPresencia()
    presencia.current = suena
    // As the cleanup, `apagar` runs both when the sound is switched off and when the page closes.
    return suena.apagar
  }, [conSonido])
  // biome-ignore lint/correctness/useExhaustiveDependencies: el que se acaba de encender también se acompasa.
  useEffect(() => presencia.current?.respirar(inhala), [inhala, conSonido])

  function leer() {
    // A reference that cannot be parsed still closes the page, but opens nothing.
    const cita = leerReferencia(versiculo.ref)
    alCerrar()
    if (cita) abrirBiblia({ cod: cita.libro.cod, cap: cita.cap, v: cita.v })
  }

  return (
    <PaginaEncima nombre="Estar con Dios" className="asoma" deNoche alCerrar={alCerrar}>
      <div className="pagina quietud">
        <header className="cabeza">
          <p className="etiqueta ahora">Estar con Dios</p>
          <button
            type="button"
            className="palabra toque text-tenue"
            aria-pressed={conSonido}
            onClick={() => {
              // The choice is stored for the next visit; the state is what starts or stops the
              // sound now.
              ponerSonidoPresencia(!conSonido)
              setConSonido(!conSonido)
            }}
          >
            <Music /> <span className="oculto">Sonido de fondo: </span>
            {conSonido ? '963 Hz' : 'Sin sonido'}
          </button>
        </header>
        <div className="aliento" aria-hidden="true">
          <i />
          <i />
          <i />
          <Llama />
        </div>
        <h1 className="nombre mb-2">Dios está aquí.</h1>
        <p className="nota" aria-live="polite">
          {inhala ? 'Inhala despacio…' : 'Exhala…'}
        </p>
        <figure>
          <blockquote className="escritura">«{versiculo.texto}»</blockquote>
          <figcaption className="nota">{versiculo.ref}</figcaption>
        </figure>
      </div>
      <footer className="pie">
        <Boton variante="fuerte" ancho onClick={alCerrar}>
          Amén
        </Boton>
        <div className="col-span-full flex justify-between">
          <button type="button" className="palabra toque" onClick={leer}>
            Leer el capítulo
          </button>
          <EnviarComoImagen {...versiculo} />
        </div>
      </footer>
    </PaginaEncima>
  )
}

function EnviarComoImagen({ texto, ref }: VersiculoCorto) {
  const [creando, setCreando] = useState(false)
  const [dicho, setDicho] = useState('')

  async function enviar() {
    setCreando(true)
    // Any failure while drawing or sharing becomes 'fallo', a key of `DICHO`, so the lines below
    // still run and the button is enabled again.
    const resultado = await crearYCompartir(texto, ref).catch(() => 'fallo' as const)
    setDicho(DICHO[resultado])
    setCreando(false)
  }

  return (
    <span className="text-right">
      <button type="button" className="palabra toque" disabled={creando} onClick={enviar}>
        {creando ? 'Creando…' : 'Enviar como imagen'}
      </button>
      <span className="nota block empty:hidden" role="status">
        {dicho}
      </span>
    </span>
  )
}

/**
 * Sharing needs no message: the empty text leaves the status line empty, and its style then hides
 * it.
 */
const DICHO = { compartido: '', descarga: 'Imagen descargada.', fallo: 'No se pudo crear la imagen.' }

async function crearYCompartir(texto: string, cita: string) {
  // The version's name goes inside the picture, while the accompanying text carries just the
  // reference.
  const imagen = await dibujarVersiculo(texto, `${cita} (${VERSIONES.rv1909.nombre})`, { noche: true })
  const pie = conFirma(`Dios está aquí 💛 ${cita}`)
  return compartirImagen(imagen, `dios-contigo-${Date.now()}.jpg`, 'Dios contigo', pie)
}
