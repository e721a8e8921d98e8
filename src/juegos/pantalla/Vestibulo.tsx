/*
 * Draws the entrance to the games: the player's figure, name, level and streak, then a list of
 * modes and the main play button. It keeps no state of its own; level, rank and stars are worked
 * out from the experience in the achievements on each render, and taps go back to the caller
 * through two callbacks.
 */
import './menu.css'
import type { Jugador } from '../nucleo/catalogo.ts'
import { type MisLogros, rachaVigente } from '../nucleo/logros.ts'
import { nivelDe } from '../nucleo/niveles.ts'
import { EmblemaRango, Experiencia, Retrato } from './Heroe.tsx'
import { imagenHeroe } from './heroe.ts'

/**
 * The id type is a parameter so that a caller with a closed set of modes gets that same set back
 * in `onModo`, with no cast and no unknown ids.
 */
export interface ModoDeJuego<Id extends string = string> {
  id: Id
  icono: string
  nombre: string
  detalle: string
}

interface Props<Id extends string> {
  /**
   * Null when playing without an account. The greeting then falls back to a generic word, as it
   * does for a blank name; otherwise only the first word is shown, so "Ana María" reads ANA.
   */
  yo: Jugador | null
  logros: MisLogros
  /**
   * Drawn in the order given, and each id doubles as the list key, so ids must not repeat.
   */
  modos: ModoDeJuego<Id>[]
  onModo: (id: Id) => void
  onJugar: () => void
}

/** Lo primero que se ve de los juegos: quién juega, por dónde va, y a qué. */
export function Vestibulo<Id extends string>({ yo, logros, modos, onModo, onJugar }: Props<Id>) {
  // `nivel` is the level already reached, and `falta` is announced as what remains for `nivel +
  // 1`.
  const { nivel, rango, estrellas, parte, xp, falta } = nivelDe(logros.xp)
  const racha = rachaVigente(logros)
  return (
    <section className="vestibulo" aria-label="Tu vestíbulo de juegos">
      <span className="resplandor" />
      <img className="figura" src={imagenHeroe(yo)} alt="" />
      <span className="suelo" />
      <div className="yo-juego">
        <span className="cara">
          <Retrato yo={yo} />
          <em>NV {nivel}</em>
        </span>
        <div>
          <b>{(yo?.nombre.trim().split(/\s+/)[0] || 'Hermano').toLocaleUpperCase('es')}</b>
          <EmblemaRango rango={rango}>
            {`${rango.nombre.toLocaleUpperCase('es')} ${'★'.repeat(estrellas)}`}
          </EmblemaRango>
          <Experiencia parte={parte} rango={rango} />
          <span className="oculto">
            Faltan {falta} de experiencia para el nivel {nivel + 1}
          </span>
        </div>
        <p className="tengo">
          <span>
            <i className="chispa azul" />
            {xp.toLocaleString('es', { useGrouping: 'always' })} XP
          </span>
          <span>
            <span aria-hidden="true">🔥</span>
            {racha} {racha === 1 ? 'día' : 'días'}
          </span>
        </p>
      </div>
      <h1>
        Aprende
        <br />
        jugando
      </h1>
      <ul className="modos">
        {modos.map(({ id, icono, nombre, detalle }) => (
          <li key={id}>
            <button type="button" className="toque" onClick={() => onModo(id)}>
              <span className="signo" aria-hidden="true">
                {icono}
              </span>
              <span className="cosa">
                <b>{nombre}</b>
                <small className="explica">{detalle}</small>
              </span>
            </button>
          </li>
        ))}
      </ul>
      <button type="button" className="boton fuerte ancho toque jugar" onClick={onJugar}>
        JUGAR
        <small>CON TUS HERMANOS</small>
      </button>
    </section>
  )
}
