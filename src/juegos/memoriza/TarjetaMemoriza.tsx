/*
 * Shows the weekly verse as one large button that opens the game, with a label for how the
 * practice is going: done today, days so far, or new.
 */
import '../pantalla/menu.css'
import { cuantosDias, hoyTambien, leerProgresoMemoria } from './progreso.ts'
import { usarVersiculoSemana } from './usarVersiculoSemana.ts'

/** En el menú de los juegos: el versículo de la semana, entero se toca. */
export function TarjetaMemoriza({ onJugar }: { onJugar: () => void }) {
  const { semana, nombre, texto } = usarVersiculoSemana()
  // Draws nothing while the chosen translation is on its way. The hook has already run by this
  // point, so the order of hooks is the same on each render.
  if (!texto) return null
  // Read from storage on each render rather than kept in state, so it picks up what the exercises
  // saved in the meantime.
  const progreso = leerProgresoMemoria(semana)
  return (
    <section className="grupo">
      <button type="button" className="verso-semana toque" onClick={onJugar}>
        <span className="entre-dos">
          <span className="etiqueta">🧠 VERSÍCULO DE LA SEMANA</span>
          {hoyTambien(progreso) ? (
            <span className="nota vivo">✓ Hoy</span>
          ) : (
            <span className="nota">{progreso.dias.length > 0 ? cuantosDias(progreso) : 'Nuevo'}</span>
          )}
        </span>
        <span className="escritura">«{texto}»</span>
        <span className="entre-dos">
          <span className="nota">{nombre}</span>
          <span className="palabra">🧠 Memorizar jugando</span>
        </span>
      </button>
    </section>
  )
}
