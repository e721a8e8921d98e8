/*
 * Draws a badge's stone as a decorative SVG, hidden from screen readers: filled facets when a
 * piedra is given, two bare outlines when not.
 */
import type { PiedraInsignia } from './insignias.ts'

/**
 * Outer edge and inner table share the centre 50,50. The facets below repeat their corners as
 * literal numbers, so moving a corner here means moving it there too.
 */
const CONTORNO = 'M50 4 82 16 96 50 82 84 50 96 18 84 4 50 18 16Z'
const MESA = 'M50 24 68 31 76 50 68 69 50 76 32 69 24 50 32 31Z'

/** Una piedra tallada, con la luz arriba a la izquierda; en contorno, la que aún no se alcanza. */
export function Piedra({ piedra, className }: { piedra?: PiedraInsignia; className?: string }) {
  return (
    <svg viewBox="0 0 100 100" className={className} aria-hidden="true">
      {piedra ? (
        <>
          <path d={CONTORNO} fill={piedra.color} />
          <path d="M4 50 18 16 50 4V24L32 31 24 50Z" fill={piedra.brillo} opacity=".7" />
          <path d="M18 16 50 4V24L32 31Z" fill={piedra.brillo} />
          <path d="M96 50 82 84 50 96V76L68 69 76 50Z" opacity=".28" />
          <path d={MESA} fill={piedra.brillo} opacity=".45" />
        </>
      ) : (
        <g fill="none" stroke="var(--color-trazo)" strokeWidth="3" strokeLinejoin="round" opacity=".6">
          <path d={CONTORNO} />
          <path d={MESA} />
        </g>
      )}
    </svg>
  )
}
