/*
 * Runs a timing game in which a light sweeps along a bar and a tap succeeds while it is over the
 * firm stone. The rules are pure functions in piedras.ts that turn one Salto into the next, and
 * the current Salto sits in state. The light sits in a ref that each frame updates and copies to a
 * CSS variable, so its motion needs no re-render. A tap judges the position in that ref, stores
 * the next Salto and reports the stars once the round is decided.
 */
import { type CSSProperties, useRef, useState } from 'react'
import { sonarEfecto } from '../../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../../shell/sonido/vibrar.ts'
import { brillo, figura, type Pincel } from '../../dibujos/gestos.ts'
import { HORIZONTE } from '../../dibujos/lamina.ts'
import { cristiano, piedra } from '../../dibujos/peregrino.ts'
import { usarCuadros } from '../../dibujos/pintar.ts'
import { FONDOS } from '../escenas.ts'
import { type Donde, MarcoDeEstacion } from '../MarcoDeEstacion.tsx'
import { alTocar } from './alTocar.ts'
import {
  anchoDePiedra,
  dondeVaLaLuz,
  empezarSalto,
  estrellasDelSalto,
  type Salto,
  saltar,
  vidasDelSalto,
} from './piedras.ts'

interface Props {
  donde: Donde
  metas: number
  texto: string
  onFin: (estrellas: number) => void
}

/** Saltar de piedra en piedra: se toca donde sea, cuando la luz pasa sobre la firme. */
export function MotorRitmo({ donde, metas, texto, onFin }: Props) {
  const [salto, setSalto] = useState(() => empezarSalto(Math.random))
  const tabla = useRef<HTMLSpanElement>(null)
  const luz = useRef({ segundos: 0, en: 0 })
  const vidas = vidasDelSalto(salto)

  usarCuadros(segundos => {
    // Time adds up from the last successful jump, and a miss doesn't reset it.
    const va = luz.current.segundos + segundos
    luz.current = { segundos: va, en: dondeVaLaLuz(salto, va) }
    tabla.current!.style.setProperty('--luz', String(luz.current.en))
  })

  function tocar() {
    const siguiente = saltar(salto, luz.current.en, Math.random)
    // A jump raises either piedras or fallos, so comparing the stones is enough to tell a hit.
    const bien = siguiente.piedras > salto.piedras
    sonarEfecto(bien ? 'bien' : 'mal')
    hacerVibrar(bien ? [12] : [50])
    // Each stone makes the light faster, so keeping the old time would make it leap: 2 s is
    // position 0.5 with no stones but 0.26 with one.
    if (bien) luz.current = { segundos: 0, en: 0 }
    setSalto(siguiente)
    // Computed from siguiente because salto keeps its old value until the next render. Zero stars
    // is a real result, a lost round, hence the comparison with undefined.
    const estrellas = estrellasDelSalto(siguiente, metas)
    if (estrellas !== undefined) onFin(estrellas)
  }

  // The keys remount the bar after a miss and the spark after a hit. A new bar has no --luz until
  // the next frame writes it.
  return (
    <MarcoDeEstacion
      donde={donde}
      jugando
      escena={FONDOS[donde.indice]}
      mueve={(c, medidas, techo) => pintarPiedras(c, medidas, techo, salto, metas)}
    >
      <button type="button" className="salta" aria-label="Saltar" {...alTocar(tocar)}>
        <span className="guia">{texto}</span>
        <span
          ref={tabla}
          key={salto.fallos}
          className={salto.fallos > 0 ? 'tabla fallada' : 'tabla'}
          style={{ '--centro': salto.centro, '--ancho': anchoDePiedra(salto) } as CSSProperties}
        >
          <i className="firme" />
          <span key={salto.piedras}>
            <i className={salto.piedras > 0 ? 'chispa bota' : 'chispa'} />
          </span>
        </span>
      </button>
      <p className="cuanto-llevas" role="status">
        {salto.piedras} de {metas} piedras · {vidas} {vidas === 1 ? 'vida' : 'vidas'}
      </p>
    </MarcoDeEstacion>
  )
}

/** Se acercan a la otra orilla en zigzag; las que ya pisó están claras. */
function pintarPiedras(
  c: Pincel,
  [ancho, alto]: [number, number],
  techo: number,
  { piedras }: Salto,
  metas: number,
) {
  const y = alto * HORIZONTE
  const talla = Math.min(1, (y - techo) / 190)
  // Stone 0 is the starting one and stone metas the far bank, so x runs from 13% to 93% of the
  // width.
  const sitio = (i: number) => ({
    x: ancho * (0.13 + (0.8 * i) / metas),
    y: y + alto * 0.1 + (i % 2 ? 1 : -1) * alto * 0.025,
    t: talla * (1.15 - 0.05 * i),
  })
  // Drawn from the far end back, so nearer, larger stones overlap the ones behind.
  for (let i = metas; i >= 0; i--) {
    const { x, y, t } = sitio(i)
    if (i === piedras) brillo(c, x, y - 50 * talla, 130 * talla)
    piedra(c, i <= piedras, x, y, t)
  }
  const aqui = sitio(piedras)
  figura(c, c => cristiano(c, { carga: true, brazo: 1 }), aqui.x, aqui.y, 130 * talla)
}
