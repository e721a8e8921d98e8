import './lacre.css'

type Cara = [trazo: string, color: string, alfa?: number]

/** La cera, en un cuadrado de 100: el borde, sus caras desde la de arriba a la derecha, según les da la luz, y el hueco del signo. */
export const CERA: Cara[] = [
  [
    'M62.6 4.7L79 16.9L94.2 31.2L95 52.1L90.5 71.9L78.7 89.7L57.8 93.3L37.4 95.3L20.3 83.8L5.8 68.8L6 48L9.5 28.1L21.3 10.3L42 5.7Z',
    '#d99a48',
  ],
  ['M62.6 4.7L79 16.9L72.4 24.4L59.1 17.2Z', '#fff', 0.22],
  ['M94.2 31.2L95 52.1L84 51.6L81.3 36.7Z', '#3a1e04', 0.17],
  ['M95 52.1L90.5 71.9L79.9 66.2L84 51.6Z', '#3a1e04', 0.3],
  ['M90.5 71.9L78.7 89.7L69.9 77.5L79.9 66.2Z', '#3a1e04', 0.37],
  ['M78.7 89.7L57.8 93.3L56 83.5L69.9 77.5Z', '#3a1e04', 0.37],
  ['M57.8 93.3L37.4 95.3L40.9 82.8L56 83.5Z', '#3a1e04', 0.3],
  ['M37.4 95.3L20.3 83.8L27.6 75.6L40.9 82.8Z', '#3a1e04', 0.16],
  ['M5.8 68.8L6 48L16 48.4L18.7 63.3Z', '#fff', 0.22],
  ['M6 48L9.5 28.1L20.1 33.8L16 48.4Z', '#fff', 0.39],
  ['M9.5 28.1L21.3 10.3L30.1 22.5L20.1 33.8Z', '#fff', 0.49],
  ['M21.3 10.3L42 5.7L44 16.5L30.1 22.5Z', '#fff', 0.49],
  ['M42 5.7L62.6 4.7L59.1 17.2L44 16.5Z', '#fff', 0.39],
  [
    'M59.1 17.2L72.4 24.4L81.3 36.7L84 51.6L79.9 66.2L69.9 77.5L56 83.5L40.9 82.8L27.6 75.6L18.7 63.3L16 48.4L20.1 33.8L30.1 22.5L44 16.5Z',
    '#e8b564',
  ],
]
/** La raya que rodea el signo. */
export const ARO =
  'M58 21.1L69.8 27.4L77.6 38.3L80 51.4L76.4 64.3L67.6 74.3L55.3 79.5L42 78.9L30.2 72.6L22.4 61.7L20 48.6L23.6 35.7L32.4 25.7L44.7 20.5Z'

/** El sello de un módulo, de la cera de la vela, con su signo. Sin ganar es sólo su sitio. */
export function Lacre({ signo, ganado = true }: { signo: string; ganado?: boolean }) {
  return (
    <span className={ganado ? 'lacre' : 'lacre sin'} aria-hidden="true">
      {ganado && (
        <svg viewBox="0 0 100 100" aria-hidden="true">
          {CERA.map(([trazo, color, alfa]) => (
            <path key={trazo} d={trazo} fill={color} opacity={alfa} />
          ))}
          <path d={ARO} fill="none" stroke="#3a1e04" strokeOpacity=".28" />
        </svg>
      )}
      <span className="signo">{signo}</span>
    </span>
  )
}
