/*
 * Shows one station's page and, while it is being played, its game in place of the page. A game
 * hands its stars to acabar, which returns to the page and passes a win on to the parent; a loss
 * stays here as a message. What the page offers depends on both the result just obtained and the
 * best stars held by the parent. Stations of kind inicio or final have no game: their button calls
 * acabar directly.
 */
import Play from 'lucide-react/icons/play'
import { useState } from 'react'
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import { usarAtras } from '../../shell/capas/atras.ts'
import { compartirTexto } from '../../shell/compartir/compartir.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { Estrella, Estrellas } from '../piezas/luces.tsx'
import { unToqueBasta } from '../piezas/unToqueBasta.ts'
import { VideoHistoria } from '../piezas/VideoHistoria.tsx'
import { CITADOS } from './citados.ts'
import { ESCENAS, SALIDAS } from './escenas.ts'
import { ESTACIONES } from './estaciones.ts'
import { JuegoDeEstacion } from './JuegoDeEstacion.tsx'
import { MarcoDeEstacion } from './MarcoDeEstacion.tsx'

interface Props {
  /**
   * Position in ESTACIONES, counted from 0; SALIDAS and ESCENAS are read with the same number.
   */
  indice: number
  /** Lo mejor que se hizo en ella; 0, si aún no se pasó. */
  estrellas: number
  yo: Jugador | null
  /**
   * Called with 1 star or more, since acabar keeps a 0 to itself.
   */
  onSuperada: (estrellas: number) => void
  /** La última no lleva a otra. */
  onSiguiente?: () => void
  onMapa: () => void
}

/** Una estación: su historia, su versículo y su juego. */
export function EstacionDelCamino({ indice, estrellas, yo, onSuperada, onSiguiente, onMapa }: Props) {
  const { id, nombre, color, historia, motor, video } = ESTACIONES[indice]
  const [jugando, setJugando] = useState(false)
  /** Las estrellas de lo último que se jugó aquí. */
  const [resultado, setResultado] = useState<number>()
  const donde = { indice, onMapa }
  // Going back climbs one level at a time: from the game to the station's page, and from there to
  // the map. Leaving a game this way records no result.
  usarAtras(true, () => (jugando ? setJugando(false) : onMapa()))

  // Ends a go with the stars won, 0 meaning it was not passed. The game is closed and the result
  // set before the parent is told, so the page beneath the victory already shows the station as
  // passed.
  function acabar(ganadas: number) {
    // Quien venía tocando deprisa no toca sin querer lo que sale ahora.
    unToqueBasta(document.body)
    setJugando(false)
    setResultado(ganadas)
    // Lo ganado lo celebra la victoria, que se abre encima.
    if (ganadas > 0) return onSuperada(ganadas)
    // Reached with 0 stars alone: nothing is stored and the parent hears nothing.
    sonarEfecto('mal')
    hacerVibrar(60)
  }
  function jugar() {
    hacerVibrar(10)
    // Forgets the previous result, so that leaving halfway shows the page as it was before any go,
    // with the stored stars if there are any.
    setResultado(undefined)
    setJugando(true)
  }

  // This early return must stay below the hooks, which have to run in the same order on every
  // render.
  if (jugando)
    return (
      <JuegoDeEstacion motor={motor} donde={donde} yo={yo} onFin={acabar} onSalir={() => setJugando(false)} />
    )

  // False both for undefined, nothing played yet, and for 0, just lost. The markup below tells
  // those two apart by comparing resultado with 0 and undefined.
  const recienPasada = Boolean(resultado)
  // These give 3 stars at a touch and can't be repeated: once the parent passes estrellas above 0,
  // the button goes. Their way onward hangs on those stored stars, so it is still there on a later
  // visit, while a played station offers it just after a win.
  const deUnToque = motor.tipo === 'inicio' || motor.tipo === 'final'
  // Takes the first quotation, so CITADOS needs at least one entry for each station's id; with an
  // empty list verso.texto would throw.
  const [verso] = CITADOS[id]
  return (
    <MarcoDeEstacion
      donde={donde}
      escena={recienPasada ? SALIDAS[indice] : ESCENAS[indice]}
      pie={
        <div className="uno-sobre-otro">
          {!deUnToque ? (
            <Boton variante={recienPasada ? 'normal' : 'fuerte'} ancho onClick={jugar}>
              {estrellas || resultado !== undefined ? (
                '↻ Jugar otra vez'
              ) : (
                <>
                  <Play className="fill-current" />
                  Jugar
                </>
              )}
            </Boton>
          ) : !estrellas ? (
            <Boton variante="fuerte" ancho onClick={() => acabar(3)}>
              {motor.tipo === 'inicio' ? '🏃 ¡Huir hacia la luz!' : '👑 Entrar en la Ciudad'}
            </Boton>
          ) : (
            motor.tipo === 'final' && (
              <Boton variante="fuerte" ancho onClick={compartirLlegada}>
                📲 Compartir que llegué
              </Boton>
            )
          )}
          {onSiguiente && (deUnToque ? estrellas > 0 : recienPasada) && (
            <Boton variante="fuerte" ancho onClick={onSiguiente}>
              Siguiente estación ›
            </Boton>
          )}
        </div>
      }
    >
      <div className="abajo">
        {resultado ? (
          <>
            <Estrellas cuantas={resultado} />
            <p className="paso bien" role="status">
              ¡Estación superada!
            </p>
          </>
        ) : resultado === 0 ? (
          <p className="paso perdido" role="status">
            Casi… ¡inténtalo otra vez!
          </p>
        ) : (
          estrellas > 0 && (
            <p className="paso">
              {[1, 2, 3].slice(0, estrellas).map(puesto => (
                <Estrella key={puesto} />
              ))}{' '}
              Ya la superaste
            </p>
          )
        )}
        <h1 className="nombre" style={{ color }}>
          {nombre}
        </h1>
        {video && <VideoHistoria {...video} color={color} rotulo={`Ver «${video.titulo}»`} />}
        {!recienPasada && <p className="mt-2.5 text-pretty">{historia}</p>}
        <blockquote className="versiculo largo">
          <p>«{verso.texto}»</p>
          <cite>
            📖 {verso.fuente} · {VERSIONES.rv1909.corto}
          </cite>
        </blockquote>
      </div>
    </MarcoDeEstacion>
  )
}

/**
 * Builds the message out of three paragraphs, parted by blank lines: the news, the quotation of
 * the ciudad station and the invitation. The promise is not awaited, so the page doesn't wait for
 * the sharing to end.
 */
function compartirLlegada() {
  hacerVibrar(10)
  const { texto, fuente } = CITADOS.ciudad[0]
  void compartirTexto(
    [
      '👑 Llegué a la Ciudad Celestial en *El camino del peregrino* de Pradelo, acompañando a Cristiano por las 13 estaciones del camino.',
      `«${texto}» — ${fuente} (${VERSIONES.rv1909.corto})`,
      `¿Haces el camino tú también? ${configuracion.sitio}/app?jugar=peregrino`,
    ].join('\n\n'),
  )
}
