/*
 * Tells how the test went and what each character put into it. A success shows the stars and the
 * station's verse, anything else what was missing and some words from Natán. Below, in both cases,
 * come the cards, read from the saved resultado and not from the current choice.
 */
import type { CSSProperties } from 'react'
import { Estrellas } from '../piezas/luces.tsx'
import { Quien } from './Dibujito.tsx'
import { CARTAS, PERSONAJES } from './estaciones.ts'
import { estacionDe } from './loPuesto.ts'
import type { PartidaPeregrina } from './partida.ts'
import { VersoDeEstacion } from './VersoDeEstacion.tsx'

/**
 * Chosen by paso plus intento, wrapped round the length: at paso 2, attempt 1 gives the fourth and
 * attempt 2 the first. A repeated attempt thus changes the phrase, and phrases can be added
 * freely.
 */
const ANIMOS_NATAN = [
  '¡Ánimo! El Señor va con nosotros. Intentémoslo otra vez.',
  'No nos rendimos: juntos y con fe, lo lograremos.',
  'El camino es estrecho, pero no vamos solos. ¡Otra vez!',
  'Dios nos da fuerzas nuevas. Sigamos.',
]

/** Cómo salió la prueba, y qué puso cada uno. */
export function Resultado({ partida }: { partida: PartidaPeregrina }) {
  // resultado may be missing or incomplete. Without ok it is drawn as a failure lacking 1, and a
  // success without its stars shows one.
  const { resultado, paso, intento, estrellas, grupo } = partida
  return (
    <div className="abajo">
      {resultado?.ok ? (
        <>
          <Estrellas cuantas={estrellas[paso] ?? 1} />
          <h1 className="nombre" role="status">
            🎉 ¡Lo lograron juntos!
          </h1>
          <VersoDeEstacion id={estacionDe(partida).id} />
        </>
      ) : (
        <>
          <h1 className="nombre" role="status">
            🪔 Faltó {resultado?.falta || 1}…
          </h1>
          <p className="mt-2 text-pretty">
            La lámpara perdió luz. Natán: «{ANIMOS_NATAN[(paso + intento) % ANIMOS_NATAN.length]}»
          </p>
        </>
      )}
      <ul className="lo-que-puso">
        {grupo.map(personaje => {
          // A character absent from puestas is treated as having put nothing: a dash on screen and
          // «Nada» for screen readers.
          const puestas = resultado?.puestas[personaje] ?? []
          return (
            <li key={personaje}>
              <Quien quien={personaje} />
              <b>{PERSONAJES[personaje].nombre}</b>
              <span role="img" aria-label={puestas.map(carta => CARTAS[carta].nombre).join(', ') || 'Nada'}>
                {puestas.length === 0
                  ? '—'
                  : puestas.map((carta, i) => (
                      // biome-ignore lint/suspicious/noArrayIndexKey: cada carta es su puesto.
                      <i key={i} style={{ '--v': CARTAS[carta].color } as CSSProperties}>
                        {CARTAS[carta].icono}
                      </i>
                    ))}
              </span>
            </li>
          )
        })}
      </ul>
    </div>
  )
}
