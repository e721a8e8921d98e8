/*
 * Draws the streak and the state of each weekday from a racha already worked out by the caller. It
 * calculates no dates itself; hoyCuenta arrives separately and only lights the small candle.
 */
import './inicio.css'
import { LETRAS_DIAS } from '../../shell/fechas.ts'
import { Velita } from '../../shell/kit/luz.tsx'
import type { RachaEscuela } from '../progreso/racha.ts'

/**
 * Spoken label for each state a day can have. The same state is also used as the CSS class of its
 * list item, so renaming one touches the styles too.
 */
const COMO = {
  hecho: 'hecho',
  protegido: 'lo cubrió el protector',
  hoy: 'hoy',
  falta: 'sin hacer',
  viene: 'todavía no',
}

/** Los días seguidos con lección, y cómo va la semana. */
export function Seguidos({ racha, hoyCuenta }: { racha: RachaEscuela; hoyCuenta: boolean }) {
  // semana starts on Monday, while the letters are read one place further on: position 0 takes
  // LETRAS_DIAS[1]. At zero days, the invitation depends on whether the week contains a day marked
  // 'hoy'; if not, it points to Monday.
  const { n, protectorLibre, semana } = racha
  return (
    <section className="grupo seguidos-escuela">
      <div>
        <p className="etiqueta">Días seguidos</p>
        <p className="cuantos-dias">
          <Velita encendida={hoyCuenta} />
          {n > 0 ? (
            <>
              <b>{n}</b>
              <span>{n === 1 ? 'día' : 'días'}</span>
            </>
          ) : (
            <span>
              {semana.includes('hoy') ? 'Hoy puede ser el primero' : 'El lunes puede ser el primero'}
            </span>
          )}
        </p>
      </div>
      <ol className="semana-escuela" aria-label="Esta semana, de lunes a viernes">
        {semana.map((como, i) => (
          <li key={LETRAS_DIAS[i + 1]} className={como} aria-label={COMO[como]}>
            <i>{como === 'protegido' && <span className="signo">🛡</span>}</i>
            {LETRAS_DIAS[i + 1]}
          </li>
        ))}
      </ol>
      <p className="nota">
        Sábado y domingo: repaso
        <br />
        <span className="signo" aria-hidden="true">
          🛡
        </span>{' '}
        Protector {protectorLibre ? 'listo' : 'usado'} esta semana
      </p>
    </section>
  )
}
