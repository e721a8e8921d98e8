/*
 * Draws the ark on the water and seats the animals in it. Barco measures its box, turns that size
 * into a scale and a hull width through medidasDelBarco, and places two heads per animal at the
 * spots from sitiosABordo. The order of the elements gives the depth: house, heads, then hull in
 * front. Cara also serves alone, as the face of a card.
 */
import { type CSSProperties, useCallback, useEffect, useRef, useState } from 'react'
import { ANIMALES } from '../dibujos/animales.ts'
import { figura, type Pincel } from '../dibujos/gestos.ts'
import { Lienzo } from '../dibujos/Lienzo.tsx'
import type { Animal } from './arca.ts'
import {
  AGUA,
  type Medidas,
  medidasDelBarco,
  pintarArcoiris,
  pintarCasa,
  pintarCasco,
  pintarCielo,
  pintarMar,
  sitiosABordo,
} from './pintarBarco.ts'

interface Props {
  /** Por cada uno suben dos. */
  abordo: Animal[]
  /** Están todos: sale el arcoíris y el barco se mece. */
  zarpa: boolean
}

/** El arca en el agua, con quienes ya subieron. */
export function Barco({ abordo, zarpa }: Props) {
  const caja = useRef<HTMLDivElement>(null)
  const [[ancho, alto], setMedida] = useState([0, 0])
  useEffect(() => {
    const medidas = new ResizeObserver(([{ contentRect }]) =>
      setMedida([contentRect.width, contentRect.height]),
    )
    medidas.observe(caja.current!)
    return () => medidas.disconnect()
  }, [])
  // Before the first measurement the size is 0 by 0 and casco comes out as NaN (0 / 0); the alto >
  // 0 check below keeps the boat off the page until then.
  const medidas = medidasDelBarco(ancho, alto, zarpa)
  const sitios = sitiosABordo(2 * abordo.length, medidas.casco)
  // A spot is the centre of a head in boat units, so half the side comes off before scaling: x 10,
  // y -60, lado 40 at escala 2 give 80px wide at (-20px, -160px).
  function enSuSitio(cabeza: number): CSSProperties {
    const { x, y, lado } = sitios[cabeza]
    const px = (unidades: number) => `${unidades * medidas.escala}px`
    return { width: px(lado), transform: `translate(${px(x - lado / 2)}, ${px(y - lado / 2)})` }
  }

  return (
    <div className="mar-y-cielo" style={{ '--agua': AGUA } as CSSProperties} aria-hidden="true">
      <Lienzo className="cielo" pinta={pintarCielo} />
      <div className="bajo-la-cabecera" ref={caja}>
        {zarpa && <Lienzo className="arcoiris" pinta={pintarArcoiris} />}
        {alto > 0 && (
          <div className={zarpa ? 'arca se-mece' : 'arca'}>
            <Madera pinta={pintarCasa} {...medidas} />
            {abordo.flatMap((animal, pareja) =>
              [0, 1].map(cual => (
                <i key={`${animal} ${cual}`} style={enSuSitio(2 * pareja + cual)}>
                  <Cara animal={animal} />
                </i>
              )),
            )}
            <Madera pinta={pintarCasco} {...medidas} />
          </div>
        )}
      </div>
      <Lienzo className="mar" pinta={pintarMar} />
    </div>
  )
}

/** La cara de un animal: llena su lienzo. */
export function Cara({ animal }: { animal: Animal }) {
  const pinta = useCallback(
    (c: Pincel, ancho: number, alto: number) =>
      figura(c, ANIMALES[animal], ancho / 2, alto / 2, Math.min(ancho, alto)),
    [animal],
  )
  return <Lienzo pinta={pinta} />
}

function Madera({ pinta, escala, casco }: Medidas & { pinta: (c: Pincel, casco: number) => void }) {
  const aEscala = useCallback(
    (c: Pincel, ancho: number, alto: number) => {
      // The origin moves to the waterline before scaling; afterwards these pixels would be
      // multiplied by escala. In a 300 by 200 canvas it lands at (150, 148).
      c.translate(ancho / 2, alto * AGUA)
      c.scale(escala, escala)
      pinta(c, casco)
    },
    [pinta, escala, casco],
  )
  return <Lienzo className="madera" pinta={aEscala} />
}
