/*
 * Shows the day's challenge, the player's streak and either a button to play or a note that it is
 * done. The day comes from a clock that ticks by the minute, and that same day picks the
 * challenge, tells whether it is done and measures the streak, so the three change together at the
 * turn of the day.
 */
import './menu.css'
import Play from 'lucide-react/icons/play'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { NOMBRES_JUEGOS } from '../nucleo/catalogo.ts'
import { diaDeHoy, loQueQuedaDelDia } from '../nucleo/dias.ts'
import { diasSeguidos } from '../nucleo/lineaDeJuegos.ts'
import { type MisLogros, rachaVigente, retoHechoHoy } from '../nucleo/logros.ts'
import { type JuegoAbierto, retoDelDia } from '../nucleo/retos.ts'

interface Props {
  logros: MisLogros
  /** Sin cuenta no hay torneo al que sumar. */
  conCuenta: boolean
  onJugar: (juego: JuegoAbierto) => void
}

/**
 * Limit of past days drawn as sparks; one more mark for today follows them. A streak of 3 with
 * today done gives 2 sparks plus today's; still pending, it gives 3 plus the open mark. A streak
 * of 10 stops at 6 plus today.
 */
const SE_VEN = 6

/** Una cosa que hacer cada día, la misma para todos. */
export function TarjetaRetoDelDia({ logros, conCuenta, onJugar }: Props) {
  const { dia, quedan } = usarAhoraDeJuegos()
  const reto = retoDelDia(dia)
  // Uses the day taken from the clock, so a card left open offers the button again when the day
  // changes.
  const hecho = retoHechoHoy(logros, dia)
  const racha = rachaVigente(logros, dia)
  const torneo = conCuenta ? '+15 al torneo' : ''
  return (
    <section className="grupo reto-hoy">
      <p className="entre-dos">
        <span className="etiqueta">☀️ RETO DE HOY</span>
        <span className="nota">🔥 {racha === 0 ? 'empieza tu racha' : diasSeguidos(racha)}</span>
      </p>
      {racha > 0 && (
        <p className="seguidos" aria-hidden="true">
          {Array.from({ length: Math.min(hecho ? racha - 1 : racha, SE_VEN) }, (_, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: todas son iguales.
            <i key={i} className="chispa" />
          ))}
          <i className={hecho ? 'chispa' : 'hoy'} />
        </p>
      )}
      <h2 className="titulo">{reto.texto}</h2>
      <p className="nota">
        {NOMBRES_JUEGOS[reto.juego]} ·{' '}
        {hecho ? (
          <span className="vivo">{['✓ cumplido', torneo].filter(Boolean).join(', ')}</span>
        ) : (
          [torneo, `quedan ${quedan}`].filter(Boolean).join(' · ')
        )}
      </p>
      {hecho ? (
        <p className="titulo vivo">✓ ¡Cumplido! Mañana hay otro</p>
      ) : (
        <Boton
          ancho
          onClick={() => {
            hacerVibrar(8)
            onJugar(reto.juego)
          }}
        >
          <Play className="fill-current" />
          Ir al reto
        </Boton>
      )}
    </section>
  )
}

/** El día de los juegos y lo que le queda, al minuto. */
function usarAhoraDeJuegos() {
  const ahora = usarMinuto(minuto => minuto.getTime())
  // Rounded up, so the last seconds read as 1 min and not 0. With 3,660,001 ms left this gives 62,
  // shown as 1 h 2 min.
  const minutos = Math.ceil(loQueQuedaDelDia(ahora) / 60_000)
  const horas = Math.floor(minutos / 60)
  return { dia: diaDeHoy(ahora), quedan: horas > 0 ? `${horas} h ${minutos % 60} min` : `${minutos} min` }
}
