/*
 * Shows the meeting outside the reading by turns: the people in the call, and below them today's
 * text if there is any. The people are always drawn; the text, or the notice that it could not be
 * loaded, depends on lectura.
 */
import { Cara } from '../shell/kit/Cara.tsx'
import { nombreCorto } from './nombres.ts'
import { SinTexto } from './SinTexto.tsx'
import { Trozos } from './Trozos.tsx'
import type { LecturaViva, ModeloSala } from './tipos.ts'

/**
 * Places in the grid, counting the one for "más".
 */
const CABEN = 10

/** La sala mientras no se lee por turnos: las personas, como luces, y el texto de hoy para quien quiera leerlo. */
export function PanelReunion({ sala, voz, lectura }: ModeloSala) {
  // When a reading exists but its day is neither loaded nor failed, only the people are shown.
  return (
    <div className="pagina reunion">
      <Luces sala={sala} voz={voz} />
      {lectura.hay && lectura.dia && <LecturaDeHoy lectura={lectura} trozos={lectura.dia.trozos} />}
      {lectura.hay && !lectura.dia && lectura.falloDia && (
        <section className="grupo">
          <SinTexto lectura={lectura} />
        </section>
      )}
    </div>
  )
}

function Luces({ sala, voz }: Pick<ModeloSala, 'sala' | 'voz'>) {
  const { gente, yo } = sala
  // Ten people all fit. With eleven, nine are shown and the tenth place says "+2", so the counter
  // never stands for a single person.
  const aLaVista = gente.length > CABEN ? gente.slice(0, CABEN - 1) : gente
  return (
    <ul className="luces" aria-label="En la llamada">
      {aLaVista.map(persona => (
        <li key={persona.uid}>
          <Cara {...persona} habla={voz.hablan.includes(persona.uid)}>
            {persona.mano && '✋'}
          </Cara>
          <span>{nombreCorto(persona, yo.uid)}</span>
        </li>
      ))}
      {gente.length > CABEN && (
        <li>
          <span className="cara apagada">+{gente.length - aLaVista.length}</span>
          <span>más</span>
        </li>
      )}
    </ul>
  )
}

interface PropsLectura {
  lectura: LecturaViva
  /**
   * Passed apart from lectura because the parent has already checked that dia exists; here it
   * needs no further test.
   */
  trozos: NonNullable<LecturaViva['dia']>['trozos']
}

/**
 * terminada changes only the heading and the note; the text below is the same before and after.
 */
function LecturaDeHoy({ lectura: { terminada, versosDe }, trozos }: PropsLectura) {
  return (
    <section className="grupo">
      <h1 className="titulo">
        {terminada
          ? '✓ Terminó la lectura'
          : `Lectura de hoy · ${trozos.length} ${trozos.length === 1 ? 'parte' : 'partes'}`}
      </h1>
      <p className="nota">
        {terminada
          ? 'La lectura ya terminó: aquí la tienes para volver a leerla.'
          : 'La lectura por turnos aún no empieza: puedes ir leyéndola.'}
      </p>
      <Trozos trozos={trozos} versosDe={versosDe} />
    </section>
  )
}
