/*
 * Shows the end of a game and offers to share it, play again or leave. Whether `partida.vidas` is
 * defined decides the layout: without hearts it is a group game and gets a ranking, with hearts it
 * is a solo game and gets the score against the record. A lost solo game also reveals the phrase
 * that was left unsolved, through a piece that is exported for use elsewhere.
 */
import './frase.css'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { COMO_FUE, compartirTexto } from '../../shell/compartir/compartir.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { Progreso } from '../../shell/kit/avance.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { Llamas } from '../piezas/luces.tsx'
import { Puestos } from '../piezas/Marcador.tsx'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { FRASES_POR_PARTIDA } from './frases.ts'
import { recordFrase } from './guardado.ts'
import { TITULO } from './Jugando.tsx'
import { clasificacion, fraseDeRonda, type PartidaFrase } from './partida.ts'
import { Tablero } from './Tablero.tsx'

interface Props {
  partida: PartidaFrase
  yo: string
  nombreDe?: (uid: string) => string
  /** Las letras que se veían antes de acabar. */
  antes: string
  onOtraVez: () => void
  onSalir: () => void
}

/**
 * The sign doesn't matter: 1 and -1 take the singular, while 0, 2 and -3 take the plural.
 */
const enPuntos = (cuantos: number) => (Math.abs(cuantos) === 1 ? 'punto' : 'puntos')

export function FinDeFrase({ partida, yo, nombreDe = () => 'Hermano', antes, onOtraVez, onSalir }: Props) {
  // Someone with no entry in the scores counts as zero.
  const puntos = partida.puntos[yo] ?? 0

  async function compartir() {
    hacerVibrar(10)
    const texto = `🔤 Jugué *La frase escondida* en Pradelo: ${puntos} ${enPuntos(puntos)} adivinando frases de la Biblia.\n\n¿Te animas a superarme? Juega aquí: ${configuracion.sitio}/app?jugar=frase`
    // The notice appears only when the text ended up copied; any other outcome passes without one.
    if ((await compartirTexto(texto)) === 'copiado') mostrarAviso(COMO_FUE.copiado)
  }
  function otraVez() {
    hacerVibrar(8)
    onOtraVez()
  }

  return (
    <MarcoDeJuego
      titulo={TITULO}
      volverA={partida.vidas === undefined ? 'Sala' : undefined}
      conSalir
      alVolver={onSalir}
      className="final"
      pie={
        <>
          <button type="button" className="palabra toque mb-2" onClick={compartir}>
            📲 Compartir y animar a otros
          </button>
          <div className="dos-botones">
            <Boton variante="fuerte" onClick={otraVez}>
              Otra vez
            </Boton>
            <Boton variante="fallo" onClick={onSalir}>
              Salir
            </Boton>
          </div>
        </>
      }
    >
      {partida.vidas === undefined ? (
        <>
          <h1 className="nombre mb-5">¡Las {FRASES_POR_PARTIDA} frases!</h1>
          <Puestos
            jugadores={clasificacion(partida).map(({ uid, puntos }) => ({
              uid,
              puntos,
              nombre: primerNombre(nombreDe(uid)),
              yo: uid === yo,
            }))}
          />
        </>
      ) : (
        <ASolas partida={partida} puntos={puntos} antes={antes} />
      )}
      <p className="nota mt-4 mb-1">«Tu palabra es una lámpara a mis pies» — Salmos 119:105</p>
    </MarcoDeJuego>
  )
}

/**
 * For solo games only. The score comes from the parent, already defaulted to zero.
 */
function ASolas({ partida, puntos, antes }: Pick<Props, 'partida' | 'antes'> & { puntos: number }) {
  // Taking the larger of the two means the record shown is never below the score just made,
  // whatever the stored value is.
  const record = Math.max(recordFrase(), puntos)
  // Zero hearts is the only sign of defeat used here. The bar below then shows score over record:
  // 30 points against 40 fill 0.75. It is left out when the record is 0, which avoids dividing by
  // zero, and a negative score is held at an empty bar.
  const perdida = partida.vidas === 0
  return (
    <>
      {perdida ? (
        <FraseQueFaltaba partida={partida} antes={antes} />
      ) : (
        <Llamas
          todas
          aciertos={Array(FRASES_POR_PARTIDA).fill(true)}
          total={FRASES_POR_PARTIDA}
          nombre={`Las ${FRASES_POR_PARTIDA} frases`}
        />
      )}
      <p className="puntuacion mt-9">
        {puntos} <small>{enPuntos(puntos)}</small>
      </p>
      <p className="mt-3 mb-3 text-fila">
        {perdida
          ? `Se acabaron los corazones en la ronda ${partida.ronda}`
          : `¡Las ${FRASES_POR_PARTIDA} frases!`}{' '}
        · Tu récord: {record}
      </p>
      {perdida && record > 0 && (
        <Progreso parte={Math.max(0, puntos / record)} nombre="Lo que llevas de tu récord" />
      )}
    </>
  )
}

/** Entera: en oro, las letras que no se hallaron. */
export function FraseQueFaltaba({ partida, antes }: Pick<Props, 'partida' | 'antes'>) {
  // A round may have no phrase to show, and then nothing is drawn. `antes` goes to the board
  // beside the current letters so it can tell which ones were already visible.
  const frase = fraseDeRonda(partida)
  if (!frase) return null
  return (
    <>
      <Tablero texto={frase.texto} letras={partida.letras} antes={antes} />
      <p className="nota mt-3">— {frase.cita}</p>
    </>
  )
}
