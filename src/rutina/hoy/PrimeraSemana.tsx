/*
 * Renders one weekday letter per entry received, in the given order, with the class `si` on the
 * marked ones; it holds no state.
 */
import './semana.css'
import { fechaDeClave, LETRAS_DIAS } from '../../shell/fechas.ts'
import type { Camino } from './crece.ts'

/** Al séptimo día, siete luces en vez de un número. */
export function PrimeraSemana({ dias }: { dias: Camino['semana'] }) {
  const cuantas = dias.filter(({ si }) => si).length
  // The img role makes screen readers announce the label, such as "5 de 7 días", instead of loose
  // letters; its 7 is literal and assumes seven entries.
  return (
    <section className="grupo">
      <h2 className="etiqueta">tu primera semana</h2>
      <div className="semana-luces" role="img" aria-label={`${cuantas} de 7 días`}>
        {dias.map(({ fecha, si }) => (
          <span key={fecha} className={si ? 'si' : undefined}>
            {LETRAS_DIAS[fechaDeClave(fecha).getDay()]}
          </span>
        ))}
      </div>
    </section>
  )
}
