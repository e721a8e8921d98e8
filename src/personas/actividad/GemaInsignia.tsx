import { useId } from 'react'
import { insigniaDeDias } from './insignias.ts'

/** La piedra que se alcanza con esos días, y los días que pide. */
export function GemaInsignia({ dias }: { dias?: number }) {
  const luz = useId()
  const insignia = insigniaDeDias(dias)
  if (!insignia) return null
  return (
    <figure className="grid w-20 justify-items-center gap-1 py-1">
      <svg viewBox="0 0 80 80" className="size-20" role="img" aria-label={insignia.piedra}>
        <radialGradient id={luz} cx=".32" cy=".28" r=".85">
          <stop stopColor={insignia.brillo} />
          <stop offset="1" stopColor={insignia.color} />
        </radialGradient>
        <circle cx="40" cy="40" r="40" fill={`url(#${luz})`} />
        <path
          d="M31.7 20H48.3L60 31.7V48.3L48.3 60H31.7L20 48.3V31.7Z"
          fill="none"
          stroke="#fff"
          strokeWidth="2.5"
          strokeLinejoin="round"
        />
      </svg>
      <figcaption className="font-medio">{insignia.dias}</figcaption>
    </figure>
  )
}
