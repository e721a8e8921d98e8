/*
 * Invites someone who has finished the day's reading to pass it on, with one button for the
 * teachings sheet and a second for verses saved that day. Nothing appears until the room state
 * holds a read day, and the second button needs at least one saved verse.
 */
import { usarVersosDeHoy } from '../../devocional/versosDeHoy.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { abrirHoja } from '../hojas/hojas.ts'

/** Leído y comentado el día, lo que uno se lleva es también para otros. */
export function LlamadaACompartir() {
  const dia = usarEnSala(({ diaLeido }) => diaLeido)
  // The hook has to run on every render, so the missing day is handled after it. The 0 only fills
  // the argument, since that count is never shown.
  const guardados = usarVersosDeHoy(dia ?? 0).lista.length
  if (dia === undefined) return null
  return (
    <section className="grupo">
      <h2 className="titulo">¡Comparte lo que Dios te habló hoy!</h2>
      <p>
        Jesús nos mandó: «Id por todo el mundo; predicad el evangelio a toda criatura» (Marcos&nbsp;16:15).
      </p>
      <Boton className="mt-5" ancho onClick={() => abrirHoja('ensenanzas')}>
        Enseñanzas para compartir
      </Boton>
      {guardados > 0 && (
        <Boton className="mt-3" ancho onClick={() => abrirHoja('versos')}>
          {guardados === 1 ? 'Compartir mi versículo de hoy' : `Compartir mis ${guardados} versículos de hoy`}
        </Boton>
      )}
    </section>
  )
}
