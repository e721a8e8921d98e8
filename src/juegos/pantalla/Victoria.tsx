/*
 * Shows the result of a finished game: stars, points, experience gained and the move from the old
 * level to the new one. The detail brings the state before and after, and comparing the two
 * decides the level message and the light's colour. On opening, an effect plays the sound,
 * vibration and celebration, then moves the experience bar once a short wait is over.
 */
import '../piezas/juegos.css'
import './victoria.css'
import { type CSSProperties, useEffect, useState } from 'react'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import type { Jugada } from '../nucleo/catalogo.ts'
import type { DetalleVictoria } from '../nucleo/eventos.ts'
import { Estrellas } from '../piezas/luces.tsx'
import { EmblemaRango, Experiencia, Retrato } from './Heroe.tsx'

/**
 * The bar rests at its starting point this long, so its advance is seen as a movement.
 */
const SUBE_LA_BARRA_MS = 650

/** Cómo acabó un juego, sobre cualquier pantalla. Sólo al ganar se abre la luz. */
export function Victoria({ detalle, onCerrar }: { detalle: DetalleVictoria; onCerrar: () => void }) {
  const { j, xp, antes, despues, yo } = detalle
  const subio = despues.nivel > antes.nivel
  // Compared by name, apart from the level: many levels may share a rank, and a level can rise
  // without changing the colour.
  const nuevoRango = despues.rango.nombre !== antes.rango.nombre
  // Un rango nuevo presta su color a la luz.
  const luz = nuevoRango ? ({ '--color-luz': tresNumeros(despues.rango.color) } as CSSProperties) : undefined
  // A game can end below zero; -3 becomes 0, so no negative gain is shown and it doesn't count as
  // a win.
  const puntos = Math.max(0, j.puntos ?? 0)
  // Winning, completing or scoring at least something is enough; otherwise the title is the
  // gentler one and the burst of light is left out.
  const gano = Boolean(j.gano || j.completo || puntos > 0)
  const nombre = (yo?.nombre.trim().split(/\s+/)[0] || 'Hermano').toLocaleUpperCase('es')
  // After a level up it starts empty: going from 0.8 of one level to 0.1 of the next would
  // otherwise make the bar run backwards.
  const [parte, setParte] = useState(subio ? 0 : antes.parte)

  useEffect(() => {
    sonarEfecto('palabra')
    hacerVibrar([20, 40, 20])
    celebrarDia()
    // The third argument is what `setTimeout` hands to `setParte`, so the bar jumps to its final
    // share without a wrapper function.
    const reloj = setTimeout(setParte, SUBE_LA_BARRA_MS, despues.parte)
    // Cancels the pending move if the page closes before the wait ends.
    return () => clearTimeout(reloj)
  }, [despues.parte])

  return (
    <PaginaEncima
      nombre={gano ? 'Victoria' : 'Bien jugado'}
      className="juego victoria asoma"
      deNoche
      alCerrar={onCerrar}
    >
      {gano && (
        <div className="destello" style={luz}>
          <i />
          <i />
        </div>
      )}
      <div className="gana" style={luz}>
        <h1>{gano ? 'VICTORIA' : '¡BIEN JUGADO!'}</h1>
        <Estrellas cuantas={estrellasDe(j)} />
        <Retrato yo={yo} />
        <p className="placa">{j.gano && j.grupo ? `MVP · ${nombre}` : nombre}</p>
        <p className="ganancia">
          {puntos > 0 && (
            <span className="ahora">
              +{puntos} {puntos === 1 ? 'punto' : 'puntos'}
            </span>
          )}
          <span>+{xp} XP</span>
        </p>
        <p className="subida">
          <span>NV {despues.nivel}</span>
          <Experiencia parte={parte} rango={despues.rango} />
          <EmblemaRango rango={despues.rango}>{despues.rango.nombre}</EmblemaRango>
        </p>
        {subio && (
          <p className="subio">
            ¡SUBISTE AL NIVEL {despues.nivel}!{nuevoRango && ` Ahora eres ${despues.rango.nombre}.`}
          </p>
        )}
      </div>
      <footer className="pie">
        <p className="nota">«Todo lo puedo en Cristo que me da fortaleza» — Filipenses 4:13 (NBV)</p>
        <Boton
          variante="fuerte"
          ancho
          onClick={() => {
            hacerVibrar(8)
            onCerrar()
          }}
        >
          CONTINUAR
        </Boton>
      </footer>
    </PaginaEncima>
  )
}

/** Si el juego no las dice, salen de los puntos. */
export function estrellasDe({ estrellas, gano, completo, puntos = 0 }: Jugada): number {
  // Stars given by the game win, even an explicit 0, because `??` only replaces null or undefined.
  // Otherwise 7 points give 2 stars, 10 give 3, and a win or a completed game gives 3 whatever the
  // points.
  const suyas = estrellas ?? (gano || completo || puntos >= 10 ? 3 : puntos >= 5 ? 2 : puntos > 0 ? 1 : 0)
  // Holds the game's own figure within 0 to 3 too, so a 5 becomes 3.
  return Math.min(3, Math.max(0, suyas))
}

/** «#4fe0a6» como `--color-luz`: «79 224 166». */
const tresNumeros = (color: string) =>
  [1, 3, 5].map(desde => Number.parseInt(color.slice(desde, desde + 2), 16)).join(' ')
