import './llamaModulo.css'
import type { CSSProperties } from 'react'

/** Las de la llama, en el orden en que se encienden. */
const CARAS = [
  ['M50 62L21 74L50 97Z', 'color-mix(in srgb, var(--color-llama-honda) 55%, var(--color-llama))'],
  ['M50 62L50 97L79 74Z', 'var(--color-llama-honda)'],
  ['M50 62L18 49L21 74Z', 'color-mix(in srgb, var(--color-llama) 35%, var(--color-llama-clara))'],
  ['M50 62L79 74L81 43Z', 'color-mix(in srgb, var(--color-llama-honda) 28%, var(--color-llama))'],
  ['M50 62L57 3L81 43Z', 'color-mix(in srgb, var(--color-llama-clara) 50%, var(--color-llama))'],
  ['M50 62L57 3L18 49Z', 'var(--color-llama-clara)'],
]

/** Cuántas de las seis están encendidas: la última lección enciende las que falten. */
export const carasEncendidas = (hechas: number, lecciones: number) =>
  lecciones === 0 ? 0 : Math.floor((CARAS.length * hechas) / lecciones)

/** La llama de un módulo: cada lección le enciende una cara; entera, gana el sello. */
export function LlamaModulo({ hechas, lecciones }: { hechas: number; lecciones: number }) {
  return (
    <svg
      viewBox="0 0 100 100"
      className="llama-modulo"
      style={{ '--van': carasEncendidas(hechas, lecciones) } as CSSProperties}
      aria-hidden="true"
    >
      <path d={CARAS.map(([trazo]) => trazo).join('')} className="contorno" />
      {CARAS.map(([trazo, color], i) => (
        <path key={trazo} d={trazo} style={{ '--desde': i, fill: color, stroke: color } as CSSProperties} />
      ))}
    </svg>
  )
}
