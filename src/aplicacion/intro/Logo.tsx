/*
 * Draws the gem, the name and the motto, and sets inline when each piece starts moving, while the
 * stylesheet holds the movements themselves. The letters start from 850 ms on, one every 60 ms,
 * and the sparks between 1150 and 1350 ms, each taking its target and size from CSS variables.
 */
import { type CSSProperties, useId } from 'react'
import { configuracion } from '../../shell/configuracion.ts'
import { TRAZOS_GEMA } from '../../shell/kit/luz.tsx'

/**
 * Each letter is also its React key, so the name cannot repeat one. With these seven the P starts
 * at 850 ms and the last o at 850 + 60 × 6 = 1210 ms.
 */
const LETRAS = [...'Pradelo']

/** Adónde vuela cada una desde el centro de la gema, cuándo sale y de qué tamaño es. */
const CHISPAS = [
  [-46, -70, 1150, 1],
  [40, -82, 1200, 0.8],
  [-70, -24, 1240, 0.7],
  [72, -36, 1180, 1],
  [-18, -96, 1300, 0.6],
  [22, -58, 1350, 0.9],
  [-58, 26, 1280, 0.6],
  [60, 18, 1330, 0.7],
]

/** La gema que se traza sola, el nombre letra a letra y el lema. */
export function Logo({ lema = configuracion.lema }: { lema?: string }) {
  // The gradient is found by id across the whole document, so each logo needs its own for two of
  // them to coexist.
  const oro = useId()
  return (
    <div className="logo">
      <div className="gema">
        <svg viewBox="0 0 100 100" aria-hidden="true">
          <linearGradient id={oro} x1="4" y1="4" x2="96" y2="96" gradientUnits="userSpaceOnUse">
            <stop stopColor="#e9c878" />
            <stop offset=".5" stopColor="#c08e2e" />
            <stop offset="1" stopColor="#5e8fd6" />
          </linearGradient>
          <g fill="none" stroke={`url(#${oro})`} strokeLinecap="round" strokeLinejoin="round">
            <path className="facetas" d={TRAZOS_GEMA.facetas} pathLength="1" strokeWidth="1.3" />
            <path className="contorno" d={TRAZOS_GEMA.entera} pathLength="1" strokeWidth="6" />
          </g>
        </svg>
        {CHISPAS.map(([x, y, espera, tamano]) => (
          <i
            key={espera}
            style={
              {
                '--x': `${x}px`,
                '--y': `${y}px`,
                '--t': tamano,
                animationDelay: `${espera}ms`,
              } as CSSProperties
            }
          />
        ))}
      </div>
      <p className="marca">
        {LETRAS.map((letra, i) => (
          <span key={letra} style={{ animationDelay: `${850 + 60 * i}ms` }}>
            {letra}
          </span>
        ))}
      </p>
      <p className="lema">{lema}</p>
    </div>
  )
}
