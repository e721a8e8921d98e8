/*
 * Counts quick taps against a countdown, in one of two modes. With alterno unset, a button laid
 * over the scene counts each tap; with it set, two foot buttons or the side arrows must be used in
 * turn. The number of taps drives the rest: whose turn it is, the progress bar and how far the
 * door or the climb has got. The round ends through onFin, either from the tap that reaches the
 * goal or from the countdown.
 */
import { useState } from 'react'
import { sonarEfecto } from '../../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../../shell/sonido/vibrar.ts'
import { brillo, figura, forma, type Pincel, raya } from '../../dibujos/gestos.ts'
import { HORIZONTE } from '../../dibujos/lamina.ts'
import { LUGARES } from '../../dibujos/lugares.ts'
import { apagarSuelo } from '../../dibujos/paisaje.ts'
import { cristiano } from '../../dibujos/peregrino.ts'
import { type Escena, FONDOS } from '../escenas.ts'
import { type Donde, MarcoDeEstacion } from '../MarcoDeEstacion.tsx'
import { Avance } from './Avance.tsx'
import { alTocar } from './alTocar.ts'
import { estrellasPorTiempo, type Pie, pieQueToca } from './pasos.ts'
import { usarCuentaRegresiva } from './usarCuentaRegresiva.ts'
import { usarFlechas } from './usarFlechas.ts'

interface Props {
  donde: Donde
  meta: number
  segundos: number
  /** Con un pie y luego con el otro. */
  alterno: boolean
  texto: string
  onFin: (estrellas: number) => void
}

/** Tocar deprisa: una puerta, o los dos pies por turnos. */
export function MotorToques({ donde, meta, segundos, alterno, texto, onFin }: Props) {
  const [toques, setToques] = useState(0)
  // Running out of time gives 0 stars, while reaching the goal gives at least 1.
  const quedan = usarCuentaRegresiva(segundos, () => onFin(0))
  const parte = toques / meta

  function contar() {
    hacerVibrar([6])
    // Sounds on taps 1, 5, 9 and so on, while the vibration comes with each tap.
    if (toques % 4 === 0) sonarEfecto('tic', 0.12)
    setToques(toques + 1)
    // Uses toques + 1 because the state just set shows up only in the next render.
    if (toques + 1 < meta) return
    sonarEfecto('bien')
    // Stars depend on the fraction of time left: 3.7 s of 9 is 0.41, above the 0.4 needed for
    // three.
    onFin(estrellasPorTiempo(quedan / segundos))
  }
  // The wrong foot only gives a longer buzz; the count and the turn stay as they were.
  const pisar = (pie: Pie) => (pie === pieQueToca(toques) ? contar() : hacerVibrar([30]))

  usarFlechas(hacia => {
    if (alterno && hacia === 'izquierda') pisar('izquierdo')
    if (alterno && hacia === 'derecha') pisar('derecho')
  })

  const mueve: Escena = (c, medidas, techo) =>
    alterno ? pintarCuesta(c, medidas, techo, parte) : pintarPuerta(c, medidas, techo, parte)
  return (
    <MarcoDeEstacion
      donde={donde}
      jugando
      escena={FONDOS[donde.indice]}
      mueve={mueve}
      encima={
        !alterno && (
          <button
            type="button"
            className="llama-a-la-puerta"
            aria-label="Tocar la puerta"
            {...alTocar(contar)}
          />
        )
      }
    >
      <p className="guia">{texto}</p>
      <Avance parte={parte} nombre={alterno ? 'Pasos' : 'Golpes'} />
      <p className="titulo cuanto-llevas">
        {toques} / {meta} · {Math.ceil(quedan)} s
      </p>
      {alterno && (
        <div className="pies">
          {(['izquierdo', 'derecho'] as const).map(pie => (
            <button
              key={pie}
              type="button"
              className={pie === pieQueToca(toques) ? 'toca-este' : undefined}
              aria-label={`Pie ${pie}`}
              {...alTocar(() => pisar(pie))}
            >
              <span className="signo">🦶</span>
            </button>
          ))}
        </div>
      )}
    </MarcoDeEstacion>
  )
}

/** Se abre con los golpes, y cada vez sale más luz. */
function pintarPuerta(c: Pincel, [ancho, alto]: [number, number], techo: number, parte: number) {
  const [x, y] = [ancho * 0.58, alto * (HORIZONTE + 0.06)]
  const talla = Math.min(y - techo, ancho * 0.8)
  brillo(c, x, y - 0.45 * talla, talla, '190 240 255', 0.25 + 0.75 * parte)
  figura(c, c => porton(c, parte), x, y, talla)
  figura(c, c => cristiano(c, { carga: true, brazo: 1 }), ancho * 0.18, alto * 0.9, 0.42 * talla)
}

function porton(c: Pincel, abierto: number) {
  LUGARES.puerta(c)
  // The free edge of each leaf slides from the centre (0) to the hinge (14). Its top follows the
  // slope of the arch: half open, it is at 7, -63.
  const canto = 14 * abierto
  for (const lado of [-1, 1]) {
    // Even positions are x values, so only those are mirrored for the left leaf.
    const hoja = [14, 0, 14, -56, canto, canto - 70, canto, 0].map((n, i) => (i % 2 ? n : lado * n))
    forma(c, lado < 0 ? '#a9703e' : '#7a4a2c', ...hoja)
    const medio = (lado * (canto + 14)) / 2
    // From 0.8 on, a leaf is at most 2.8 units wide, too narrow for its middle seam.
    if (abierto < 0.8) raya(c, '#5a3420', 1, medio, -2, medio, -56)
  }
}

const ESCALONES = 10

/** Un escalón cada pocos pasos. */
function pintarCuesta(c: Pincel, [ancho, alto]: [number, number], techo: number, parte: number) {
  const talla = Math.min(120, (alto - techo) * 0.36)
  const suelo = alto * 0.94
  // The rise is chosen so that the top step lies one figure height below techo, which leaves room
  // for the walker there. There are ESCALONES + 1 columns because step 0 is the start.
  const [largo, sube] = [ancho / (ESCALONES + 1), (suelo - techo - talla) / ESCALONES]
  // Rounds down, so a step is gained only when fully earned: 0.37 of the way is step 3, and
  // exactly 1 is step 10.
  const aqui = Math.floor(parte * ESCALONES)
  const escalon = (i: number, color: string, desde: number, hasta: number) => {
    // The extra half unit overlaps the next step, so no thin gap shows between them.
    const [izquierda, derecha] = [i * largo, (i + 1) * largo + 0.5]
    forma(c, color, izquierda, desde, derecha, desde, derecha, hasta, izquierda, hasta)
  }
  for (let i = 0; i <= ESCALONES; i++) {
    const y = suelo - i * sube
    escalon(i, '#3f7a64', y, alto)
    escalon(i, i <= aqui ? '#f4cd8a' : '#6fae92', y, y + 6)
  }
  // Comes after the steps and before the glow and the walker, which are therefore painted over it.
  apagarSuelo(c, ancho, alto, alto * 0.6)
  const [x, y] = [(aqui + 0.5) * largo, suelo - aqui * sube]
  brillo(c, x, y - talla * 0.4, talla)
  figura(c, c => cristiano(c, { baston: true }), x, y, talla)
}
