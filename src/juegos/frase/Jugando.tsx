/*
 * Draws one round, both while the phrase is being searched for and once it is revealed. The match
 * comes in from outside and is never changed here: each touch becomes a move that `hacer` hands to
 * the parent, and the result returns as a new match. Hearts mark a solo game; without them the
 * screen adds the ranking, whose turn it is and a burning fuse for the time. Only the open text
 * field and its draft are kept as local state.
 */
import './frase.css'
import Heart from 'lucide-react/icons/heart'
import { type ReactNode, useState } from 'react'
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import { aMiHora } from '../../nube/reloj.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { Estrella } from '../piezas/luces.tsx'
import { Marcador } from '../piezas/Marcador.tsx'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { Mecha } from '../piezas/Mecha.tsx'
import { Abecedario } from './Abecedario.tsx'
import { contarUltimo } from './contar.ts'
import { DecirFrase } from './DecirFrase.tsx'
import { FRASES_POR_PARTIDA } from './frases.ts'
import {
  clasificacion,
  decirFrase,
  decirLetra,
  fraseDeRonda,
  leToca,
  type Movimiento,
  type PartidaFrase,
  pedirPista,
  TURNO_MS,
  VIDAS_SOLO,
} from './partida.ts'
import { Tablero } from './Tablero.tsx'

/**
 * Exported so that the lobby and the ending screens carry the same heading.
 */
export const TITULO = '🔤 LA FRASE ESCONDIDA'

export interface PropsDePartida {
  /** Entre varios, como la ven todos: el teléfono sabe la frase, y sin red la iría descubriendo. */
  partida: PartidaFrase
  /** Lo que toqué y aún no saben los demás. Hasta que llega no se toca nada más. */
  enCamino?: NonNullable<PartidaFrase['ultimo']>
  /** Quién soy en ella. */
  yo: string
  /** Cómo se llaman los demás. */
  nombreDe?: (uid: string) => string
  /**
   * Receives a function that computes the next match, not the match itself, so the parent decides
   * which state and what time to apply it to.
   */
  mover: (movimiento: Movimiento) => void
  /** Cuántas frases se juegan. */
  total?: number
  /** Lo que se toca cuando la frase ya se ve. */
  alResolver: ReactNode
  onSalir: () => void
}

/** Una frase, mientras se busca y cuando ya se ve. */
export function Jugando({
  partida,
  enCamino,
  antes,
  yo,
  nombreDe = () => 'Hermano',
  mover,
  total = FRASES_POR_PARTIDA,
  alResolver,
  onSalir,
}: PropsDePartida & { antes: string }) {
  // Kept apart from the draft: closing the field hides it but leaves the text, and opening it
  // again brings it back.
  const [escribe, setEscribe] = useState(false)
  const [intento, setIntento] = useState('')
  // `inicio` does double duty. As the fuse's key, a new value mounts a fresh fuse that burns from
  // the start, and after a failed move it is also what the board receives as `fallo`.
  const { ronda, letras, pista, vidas, turno, fase, ultimo, inicio, puntos, gano } = partida
  const frase = fraseDeRonda(partida)
  // Any phase other than playing shows the phrase as found. It also moves the progress light: in
  // round 3 of 5 it stands at 2/5 while searching and at 3/5 once solved.
  const resuelta = fase !== 'jugando'
  const meToca = leToca(partida, yo)
  // Undefined stands for oneself, and the account of the last move relies on it to speak in the
  // second person. The ranking fills it in with the full name instead.
  const comoSeLlama = (uid: string) => (uid === yo ? undefined : primerNombre(nombreDe(uid)))
  // The same sentence has one of three places: the footer in group play, the body in solo play, or
  // the result once solved. While the field is open it is not shown.
  const pasa = contarUltimo(partida, ultimo ? comoSeLlama(ultimo.uid) : undefined)

  function hacer(movimiento: Movimiento) {
    // One move at a time: until the previous one has reached the others, touches neither vibrate
    // nor send. The alphabet waits as well, and gets an empty string when the pending move isn't a
    // letter, so it waits without marking a key.
    if (enCamino) return
    hacerVibrar(8)
    mover(movimiento)
  }
  // Clearing the draft first is harmless, because `intento` keeps this render's value until the
  // next one and the move is built from it.
  function enviar() {
    setEscribe(false)
    setIntento('')
    hacer(decirFrase(yo, intento))
  }

  // The order of cases in the footer matters: once solved, the parent's button replaces
  // everything, including a field left open. Otherwise the field takes the place of the alphabet
  // and its two buttons, never beside them.
  return (
    <MarcoDeJuego
      titulo={TITULO}
      detalle={`Frase ${ronda}/${total}`}
      encendido={(ronda - (resuelta ? 0 : 1)) / total}
      volverA={vidas === undefined ? 'Sala' : undefined}
      conSalir
      alVolver={onSalir}
      pie={
        resuelta ? (
          alResolver
        ) : (
          <>
            {vidas === undefined && (
              <>
                {/* En el pie: por larga que sea la frase, se ve de quién es el turno. */}
                {!escribe && (
                  <div className="turno-frase">
                    <p className={ultimo?.bien ? 'vivo' : undefined} role="status">
                      {pasa}
                    </p>
                    <p className={meToca ? 'titulo ahora' : 'titulo'}>
                      {meToca ? '👆 ¡Te toca!' : `Turno de ${comoSeLlama(turno)}`}
                    </p>
                  </div>
                )}
                {/* Cada teléfono tiene su hora; la del turno es la del servidor. */}
                <Mecha key={inicio} ms={TURNO_MS} desde={aMiHora(inicio)} callada={!meToca} />
              </>
            )}
            {escribe ? (
              <DecirFrase
                texto={intento}
                alEscribir={setIntento}
                puedo={meToca && !enCamino}
                alEnviar={enviar}
                alCerrar={() => setEscribe(false)}
              />
            ) : (
              <>
                {frase && (
                  <Abecedario
                    texto={frase.texto}
                    letras={letras}
                    puedo={meToca}
                    enCamino={enCamino && (enCamino.letra || '')}
                    alDecir={letra => hacer(decirLetra(yo, letra))}
                  />
                )}
                <p className="acciones-frase">
                  <Boton deshabilitado={!meToca} onClick={() => setEscribe(true)}>
                    ✍️ ¡Sé la frase!
                  </Boton>
                  <Boton deshabilitado={!meToca || pista} onClick={() => hacer(pedirPista(yo))}>
                    💡 Pista (-2)
                  </Boton>
                </p>
              </>
            )}
          </>
        )
      }
    >
      {vidas === undefined ? (
        <Marcador
          turno={resuelta ? undefined : turno}
          jugadores={clasificacion(partida).map(({ uid, puntos }) => ({
            uid,
            puntos,
            nombre: comoSeLlama(uid) ?? nombreDe(uid),
            yo: uid === yo,
          }))}
        />
      ) : (
        <p className="flex items-center justify-between">
          <Corazones quedan={vidas} />
          <b className="text-fila">
            <Estrella /> {puntos[yo] ?? 0}
          </b>
        </p>
      )}
      {frase && (
        <div className="tablero">
          <Tablero
            texto={frase.texto}
            letras={letras}
            antes={antes}
            fallo={ultimo && !ultimo.bien ? inicio : undefined}
          />
        </div>
      )}
      {pista && frase && !resuelta && <p className="nota">💡 Está en {frase.nombreLibro}</p>}
      {resuelta ? (
        <div role="status">
          <p className="vivo text-fila">{pasa}</p>
          <p className="nombre">
            🎉 {gano === yo ? '¡La completaste!' : `${comoSeLlama(gano ?? '')} la completó`}
          </p>
          <p className="nota mt-2 mb-1">
            📖 {frase?.cita} · {VERSIONES.rv1909.corto}
          </p>
        </div>
      ) : escribe || vidas === undefined ? null : (
        <>
          <p className={ultimo?.bien ? 'paso bien' : 'paso'} role="status">
            {pasa}
          </p>
          <p className="nota">👆 Toca una letra, o di la frase entera</p>
        </>
      )}
    </MarcoDeJuego>
  )
}

/**
 * For solo games only, where the number of hearts is defined.
 */
function Corazones({ quedan }: { quedan: number }) {
  // The row keeps its full length and the lost hearts stay in place with another style. With 3
  // left out of 5, positions 0 to 2 are whole and 3 and 4 are gone. The label gives the count to
  // screen readers as a single image.
  return (
    <span className="corazones-frase" role="img" aria-label={`${quedan} de ${VIDAS_SOLO} corazones`}>
      {Array.from({ length: VIDAS_SOLO }, (_, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: cada uno es su sitio.
        <Heart key={i} className={i < quedan ? undefined : 'ido'} />
      ))}
    </span>
  )
}
