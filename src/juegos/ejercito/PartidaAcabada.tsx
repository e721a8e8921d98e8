/*
 * Ends a game with its total, the last level reached and, if the game came from a challenge, how
 * it compares with the other person's score. The record shown is the larger of the saved one and
 * this total, so it is right whether or not this game has been saved yet. Sharing is handled here;
 * playing again and leaving go back to the owner.
 */
import './ejercito.css'
import { compartirTexto } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { MarcoDibujado } from '../dibujos/MarcoDibujado.tsx'
import { ComoQuedo } from './ComoQuedo.tsx'
import { CITADOS } from './citados.ts'
import { type DesafioEjercito, deQuien } from './desafio.ts'
import { recordEjercito } from './guardado.ts'
import { type Partida, TITULO } from './partida.ts'
import { textoParaRetar } from './retar.ts'

interface Props {
  partida: Partida
  /**
   * Without a challenge the comparison is left out.
   */
  reto?: DesafioEjercito
  /** Quién reta, si tiene cuenta. */
  nombre?: string
  onOtraVez: () => void
  onSalir: () => void
}

/** Lo primero es lo conseguido. */
export function PartidaAcabada({ partida, reto, nombre, onOtraVez, onSalir }: Props) {
  const { total, batalla } = partida
  // The share is started and not waited for, so the screen stays usable meanwhile and its result
  // changes nothing here.
  function retar() {
    hacerVibrar(10)
    void compartirTexto(textoParaRetar(partida, nombre))
  }
  return (
    <MarcoDibujado
      titulo={TITULO}
      onSalir={onSalir}
      lamina={<ComoQuedo batalla={batalla} />}
      pie={
        <div className="grid gap-2.5">
          <Boton ancho onClick={retar}>
            📲 Retar a otros en este camino
          </Boton>
          <Boton variante="fuerte" ancho onClick={onOtraVez}>
            Otra vez
          </Boton>
          <Boton variante="fantasma" ancho onClick={onSalir}>
            Salir
          </Boton>
        </div>
      }
    >
      <div className="abajo llega-del-campo final final-de-batalla">
        <p className="puntuacion">
          <span className="signo" aria-hidden="true">
            🏆
          </span>
          {total} <small>{total === 1 ? 'punto' : 'puntos'}</small>
        </p>
        <p className="mt-2 text-balance">
          Llegaste al nivel {batalla.nivel} · juntaste {batalla.maxN} evangelistas · Tu récord:{' '}
          {Math.max(recordEjercito(), total)}
        </p>
        {reto && <FrenteAlReto reto={reto} total={total} />}
        <p className="escritura mt-3">
          <i>
            «{CITADOS.toda[0].texto.split(',')[0]}…» — {CITADOS.toda[0].fuente}
          </i>
        </p>
      </div>
    </MarcoDibujado>
  )
}

function FrenteAlReto({ reto, total }: { reto: DesafioEjercito; total: number }) {
  // A tie does not beat the challenge, hence the extra point. With a goal of 214, a total of 214
  // leaves 1 to go, and 215 gives 0, which counts as beaten.
  const faltaron = reto.meta - total + 1
  return faltaron <= 0 ? (
    <p className="paso bien">🎉 ¡Superaste a {deQuien(reto)}!</p>
  ) : (
    <p className="paso">
      {faltaron === 1 ? 'Te faltó 1 punto' : `Te faltaron ${faltaron}`} para superar a {deQuien(reto)}
    </p>
  )
}
