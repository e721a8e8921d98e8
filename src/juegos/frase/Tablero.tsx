import './frase.css'
import { type CSSProperties, useLayoutEffect, useRef } from 'react'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { letraDe, ocultas } from './frases.ts'

interface Props {
  texto: string
  /** Las dichas. */
  letras: string
  /** Las que ya se veían: las demás caen ahora en su sitio. */
  antes: string
  /** Cambia con cada fallo, y el tablero se sacude. */
  fallo?: number
}

/** La ola no espera más por muy larga que sea la frase. */
const OLA_MAX = 40

const SACUDIDA = [0, -7, 7, -7, 7, 0].map(x => ({ transform: `translateX(${x}px)` }))

/** La frase, con una casilla por letra. */
export function Tablero({ texto, letras, antes, fallo }: Props) {
  const caja = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    if (fallo && !movimientoReducido()) caja.current?.animate(SACUDIDA, 420)
  }, [fallo])
  const entera = ocultas(texto, letras) === 0
  const palabras = texto.split(' ')
  const masLarga = Math.max(...palabras.map(palabra => palabra.length))
  let casilla = 0
  let recien = 0
  return (
    <div
      ref={caja}
      className={`casillas ${entera ? 'entera' : ''} ${texto.length > 40 ? 'larga' : ''}`}
      style={{ '--letras': masLarga } as CSSProperties}
      role="img"
      aria-label={entera ? texto : `La frase escondida: ${comoSeOye(texto, letras)}`}
    >
      {palabras.map((palabra, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: cada una es su sitio.
        <span key={i}>
          {[...palabra].map(signo => {
            const letra = letraDe(signo)
            if (!letra) return signo
            const seVe = letras.includes(letra)
            const cae = seVe && !antes.includes(letra)
            const turno = entera ? Math.min(casilla, OLA_MAX) : recien
            casilla++
            if (cae) recien++
            return (
              <i
                key={casilla}
                className={cae ? 'recien' : undefined}
                style={{ '--n': turno } as CSSProperties}
              >
                {seVe && signo.toUpperCase()}
              </i>
            )
          })}
        </span>
      ))}
    </div>
  )
}

/** «Yo, soy, E hueco, …»: por el oído también se sabe qué falta, y dónde. */
export const comoSeOye = (texto: string, letras: string) =>
  texto
    .replaceAll(',', '')
    .split(' ')
    .map(palabra => {
      if (ocultas(palabra, letras) === 0) return palabra
      const tramos = [...palabra]
        .map(signo => (letras.includes(letraDe(signo)!) ? signo.toUpperCase() : '_'))
        .join('')
      return tramos
        .replace(/_+/g, ({ length }) => (length === 1 ? ' hueco ' : ` ${length} huecos `))
        .replace(/\s+/g, ' ')
        .trim()
    })
    .join(', ')
