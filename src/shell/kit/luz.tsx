import { useId } from 'react'

/** Los trazos de la marca, en un cuadrado de 100: `pequena` es su dibujo para menos de 40 px. */
export const TRAZOS_GEMA = {
  entera: 'M57 3L81 43L79 74L50 97L21 74L18 49ZM50 62H70',
  facetas: 'M50 62L57 3M50 62L81 43M50 62L79 74M50 62L50 97M50 62L21 74M50 62L18 49',
  pequena: 'M57 3L81 43L79 74L50 97L21 74L18 49ZM50 62H68',
}

export function Gema({ pequena, className }: { pequena?: boolean; className?: string }) {
  const oro = useId()
  return (
    <svg viewBox="0 0 100 100" className={className} aria-hidden="true">
      <linearGradient id={oro} x1="4" y1="4" x2="96" y2="96" gradientUnits="userSpaceOnUse">
        <stop stopColor="#e9c878" />
        <stop offset=".5" stopColor="#c08e2e" />
        <stop offset="1" stopColor="#5e8fd6" />
      </linearGradient>
      <g fill="none" stroke={`url(#${oro})`} strokeLinecap="round" strokeLinejoin="round">
        {pequena ? (
          <path d={TRAZOS_GEMA.pequena} strokeWidth="11" />
        ) : (
          <>
            <path d={TRAZOS_GEMA.facetas} strokeWidth="1.3" />
            <path d={TRAZOS_GEMA.entera} strokeWidth="6" />
          </>
        )}
      </g>
    </svg>
  )
}

/** La llama es la gema encendida: comparten contorno, y no se redibuja una sin la otra. */
const LLAMA = (
  <>
    <path
      d="M57 3L81 43L79 74L50 97L21 74L18 49Z"
      fill="var(--color-llama)"
      stroke="var(--color-llama)"
      strokeWidth="1"
    />
    <path d="M50 62L18 49L57 3ZM50 62L21 74L18 49Z" fill="var(--color-llama-clara)" />
    <path d="M50 62L21 74L18 49Z" fill="var(--color-llama)" opacity=".35" />
    <path d="M50 62L57 3L81 43Z" fill="var(--color-llama-clara)" opacity=".5" />
    <path d="M50 62L79 74L50 97Z" fill="var(--color-llama-honda)" />
    <path d="M50 62L50 97L21 74Z" fill="var(--color-llama-honda)" opacity=".55" />
    <path d="M50 62L81 43L79 74Z" fill="var(--color-llama-honda)" opacity=".28" />
  </>
)

export function Llama({ className }: { className?: string }) {
  return (
    <svg viewBox="0 0 100 100" className={className} aria-hidden="true">
      {LLAMA}
    </svg>
  )
}

const [CONTORNO] = TRAZOS_GEMA.entera.split('Z')

/** La llama que ya no se gasta. De la que se apagó queda el contorno, para encenderla otra vez. */
export function Horizonte({ encendido }: { encendido: boolean }) {
  return (
    <div className={encendido ? 'horizonte' : 'horizonte apagado'} aria-hidden="true">
      {encendido ? (
        <Llama />
      ) : (
        <svg viewBox="0 0 100 100" aria-hidden="true">
          <path
            d={`${CONTORNO}Z${TRAZOS_GEMA.facetas}`}
            fill="none"
            stroke="var(--color-trazo)"
            strokeWidth="1.3"
            strokeLinejoin="round"
          />
        </svg>
      )}
    </div>
  )
}

/** La vela de lo que está pasando. `queda` baja de 1 a 0 con su tiempo; sin él está por encender. */
export function Vela({ queda }: { queda?: number }) {
  if (queda === undefined) {
    return (
      <svg viewBox="0 0 64 200" className="vela" aria-hidden="true">
        <path d="M17 69 24 65H40L47 69V210H17Z" fill="var(--color-cera-fria)" />
        <path d="M24 73H40V210H24Z" opacity=".12" />
        <path d="M40 73 47 69V210H40Z" opacity=".28" />
        <path d="M17 69 24 65H40L47 69 40 73H24Z" fill="#fff" opacity=".14" />
        <path d="M32 69V58" stroke="var(--color-tenue)" strokeWidth="2.5" strokeLinecap="round" />
      </svg>
    )
  }
  return (
    <svg viewBox="0 0 64 200" className="vela" aria-hidden="true">
      <g transform={`translate(0 ${(1 - queda) * 128})`}>
        <path d="M17 69 24 73V210H17ZM24 73H40V210H24Z" fill="var(--color-cera)" />
        <path d="M24 73H40V210H24Z" fill="var(--color-cera-sombra)" opacity=".28" />
        <path d="M40 73 47 69V210H40Z" fill="var(--color-cera-sombra)" />
        <path d="M17 69 24 65H40L47 69 40 73H24Z" fill="var(--color-llama-clara)" />
        <path d="M32 70V52" stroke="var(--color-llama-honda)" strokeWidth="2.5" strokeLinecap="round" />
        <g transform="translate(4) scale(.56)">{LLAMA}</g>
      </g>
    </svg>
  )
}

/** La vela de una racha: encendida sólo si hoy ya cuenta. */
export function Velita({ encendida }: { encendida?: boolean }) {
  return (
    <svg viewBox="0 0 20 41" className="velita" aria-hidden="true">
      {encendida ? (
        <>
          <path d="M4 27 7 29H13V41H4Z" fill="var(--color-cera)" />
          <path d="M13 29 16 27V41H13Z" fill="var(--color-cera-sombra)" />
          <path d="M4 27 7 25H13L16 27 13 29H7Z" fill="var(--color-llama-clara)" />
          <path d="M10 27V21" stroke="var(--color-llama-honda)" strokeWidth="1.5" />
          <g transform="translate(-1.5) scale(.23)">{LLAMA}</g>
        </>
      ) : (
        <>
          <path d="M4 27 7 25H13L16 27V41H4Z" fill="var(--color-cera-fria)" />
          <path d="M10 26V20" stroke="var(--color-tenue)" strokeWidth="1.5" strokeLinecap="round" />
        </>
      )}
    </svg>
  )
}
