/*
 * Runs a stall where words appear on a timer and leave on another, and the player touches the true
 * ones before the countdown ends. The rules live in feria.ts as functions from one state to the
 * next; this component supplies the clocks, the chance, the sound and the screen. Play ends
 * through onFin, either from a touch that settles the result or with 0 when time runs out.
 */
import { useEffect, useRef, useState } from 'react'
import { sonarEfecto } from '../../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../../shell/sonido/vibrar.ts'
import { ESCENAS } from '../escenas.ts'
import { type Donde, MarcoDeEstacion } from '../MarcoDeEstacion.tsx'
import { Avance } from './Avance.tsx'
import { alTocar } from './alTocar.ts'
import {
  abrirFeria,
  estrellasDeFeria,
  retirarPalabra,
  sacarPalabra,
  tomarPalabra,
  vidasDeFeria,
} from './feria.ts'
import { usarCuentaRegresiva } from './usarCuentaRegresiva.ts'

const SALE_CADA_MS = 520
/**
 * Longer than the gap between words, so they overlap: 1500 / 520 is about 2.9, which leaves two or
 * three in view once play is under way.
 */
const SE_VE_MS = 1500

interface Props {
  donde: Donde
  meta: number
  segundos: number
  onFin: (estrellas: number) => void
}

/** Un puesto donde las palabras salen y se van: se tocan las verdades. */
export function MotorAtrapa({ donde, meta, segundos, onFin }: Props) {
  const [feria, setFeria] = useState(abrirFeria)
  const quedan = usarCuentaRegresiva(segundos, () => onFin(0))
  const vidas = vidasDeFeria(feria)
  const retiradas = useRef(new Set<ReturnType<typeof setTimeout>>())

  useEffect(() => {
    // The same Set that later timers are added to, so the cleanup also reaches those created after
    // this effect ran. Clearing one that has already fired does nothing.
    const pendientes = retiradas.current
    const reloj = setInterval(() => {
      setFeria(antes => sacarPalabra(antes, Math.random))
    }, SALE_CADA_MS)
    return () => {
      clearInterval(reloj)
      for (const una of pendientes) clearTimeout(una)
    }
  }, [])
  const { salieron } = feria
  useEffect(() => {
    if (salieron === 0) return
    // No cleanup here on purpose: it would run at the next word, 520 ms later, and cancel this
    // removal before its 1500 ms were up. The first word has salieron 1 and is removed as number
    // 0.
    retiradas.current.add(setTimeout(() => setFeria(antes => retirarPalabra(antes, salieron - 1)), SE_VE_MS))
  }, [salieron])

  function tomar(sitio: number) {
    const siguiente = tomarPalabra(feria, sitio)
    // Getting the same object back means the touch changed nothing, so it makes no sound and no
    // vibration.
    if (siguiente === feria) return
    const bien = siguiente.verdades > feria.verdades
    sonarEfecto(bien ? 'bien' : 'mal', bien ? 0.15 : undefined)
    hacerVibrar(bien ? [8] : [50])
    setFeria(siguiente)
    const estrellas = estrellasDeFeria(siguiente, meta)
    // Compared with undefined because 0 stars is also an ending.
    if (estrellas !== undefined) onFin(estrellas)
  }

  return (
    <MarcoDeEstacion donde={donde} jugando escena={ESCENAS[donde.indice]}>
      <p>Toca las verdades; no toques las vanidades</p>
      <ul className="en-venta">
        {feria.puesto.map((hay, sitio) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: cada una es su sitio.
          <li key={sitio}>
            <button
              type="button"
              className={hay ? (hay.esVerdad ? 'verdad' : 'vanidad') : undefined}
              aria-label={hay ? undefined : 'Vacío'}
              {...alTocar(() => tomar(sitio))}
            >
              {hay?.palabra}
            </button>
          </li>
        ))}
      </ul>
      <Avance parte={feria.verdades / meta} nombre="Verdades" color="var(--color-logro)" />
      <p className="titulo cuanto-llevas">
        {feria.verdades} / {meta} verdades · {vidas} {vidas === 1 ? 'vida' : 'vidas'} · {Math.ceil(quedan)} s
      </p>
    </MarcoDeEstacion>
  )
}
