/*
 * Draws the badge collection as a grid of buttons, with a progress bar above and an explanation of
 * the chosen badge below. Everything comes from crossing the badge catalogue with the badges
 * already won; the local state holds only whether the grid is unfolded and which badge is chosen.
 */
import './menu.css'
import { useState } from 'react'
import { Progreso } from '../../shell/kit/avance.tsx'
import { INSIGNIAS } from '../nucleo/insignias.ts'
import type { MisLogros } from '../nucleo/logros.ts'

const PLEGADAS = 8
/**
 * The abbreviated month may end in a period, so the render strips a final one before adding its
 * own and the sentence never ends in two.
 */
const DIA_Y_MES = new Intl.DateTimeFormat('es', { day: 'numeric', month: 'short' })

/** Cada una es una gema; sin ganar, su hueco. La que se toca se explica al pie, siempre a la vista. */
export function TarjetaInsignias({ ganadas }: { ganadas: MisLogros['insignias'] }) {
  const [todas, setTodas] = useState(false)
  const [elegida, setElegida] = useState<string>()
  // Keeps catalogue order inside each group; `in` binds tighter than `===`, so the test reads as
  // (id in ganadas) === si.
  const [tengo, faltan] = [true, false].map(si => INSIGNIAS.filter(({ id }) => id in ganadas === si))
  // Folded, won badges come first: with 3 won, the eight places show those 3 and 5 locked ones.
  // Unfolded, the catalogue order returns.
  const aLaVista = todas ? INSIGNIAS : [...tengo, ...faltan].slice(0, PLEGADAS)
  // Searched in the whole catalogue, so the explanation stays even if folding hides its gem.
  const esta = INSIGNIAS.find(({ id }) => id === elegida)
  return (
    <section className="grupo insignias">
      <h2 className="entre-dos">
        <span className="etiqueta">🏅 MIS INSIGNIAS</span>
        <span className="nota">
          {tengo.length} de {INSIGNIAS.length}
        </span>
      </h2>
      <Progreso parte={tengo.length / INSIGNIAS.length} nombre="Insignias ganadas" />
      <ul className="piedras">
        {aLaVista.map(({ id, icono, nombre }) => (
          <li key={id}>
            <button
              type="button"
              className={id in ganadas ? 'ganada toque' : 'toque'}
              aria-pressed={id === elegida}
              onClick={() => setElegida(id === elegida ? undefined : id)}
            >
              <span className="piedra" aria-hidden="true">
                {id in ganadas ? icono.replace('\uFE0F', '') : '🔒'}
              </span>
              <span>{nombre}</span>
              {!(id in ganadas) && <span className="oculto">, sin ganar</span>}
            </button>
          </li>
        ))}
      </ul>
      {esta && (
        <p className="esta-insignia" role="status">
          {esta.icono} <b>{esta.nombre}</b>: {esta.como}.
          {esta.id in ganadas && ` Ganada el ${DIA_Y_MES.format(ganadas[esta.id]).replace(/\.?$/, '.')}`}
        </p>
      )}
      <button type="button" className="palabra toque" aria-expanded={todas} onClick={() => setTodas(!todas)}>
        {todas ? 'Ver menos ▲' : `Ver las ${INSIGNIAS.length} ▼`}
      </button>
    </section>
  )
}
