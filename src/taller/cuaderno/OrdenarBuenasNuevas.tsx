import { useState } from 'react'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { PUNTOS_BUENAS_NUEVAS } from './textos.ts'

const EN_ROJO_MS = 500

const desordenar = () =>
  PUNTOS_BUENAS_NUEVAS.map(punto => ({ punto, sitio: Math.random() }))
    .sort((uno, otro) => uno.sitio - otro.sitio)
    .map(({ punto }) => punto)

/** Tocar los cuatro puntos en su orden. Equivocarse no cuesta nada. */
export function OrdenarBuenasNuevas() {
  const [desordenados] = useState(desordenar)
  const [puestos, setPuestos] = useState(0)
  const [errado, setErrado] = usarUnRato('', EN_ROJO_MS)

  function tocar(punto: string) {
    const acierta = punto === PUNTOS_BUENAS_NUEVAS[puestos]
    hacerVibrar([acierta ? 10 : 40])
    sonarEfecto(acierta ? 'bien' : 'mal', 0.15)
    setErrado(acierta ? '' : punto)
    if (acierta) setPuestos(puestos + 1)
  }
  const enOrden = PUNTOS_BUENAS_NUEVAS.slice(0, puestos)
  return (
    <>
      <Etiqueta como="h2">🧩 ORDÉNALAS: toca en orden las cuatro buenas nuevas</Etiqueta>
      <ul className="puntos-en-orden">
        {enOrden.map((punto, i) => (
          <li key={punto}>
            {i + 1}. {punto}
          </li>
        ))}
      </ul>
      {desordenados
        .filter(punto => !enOrden.includes(punto))
        .map(punto => (
          <Boton key={punto} ancho className={punto === errado ? 'peligro' : ''} onClick={() => tocar(punto)}>
            {punto}
          </Boton>
        ))}
      <p className="vivo" role="status">
        {enOrden.length === PUNTOS_BUENAS_NUEVAS.length && '🎉 ¡Así se cuentan las buenas nuevas!'}
      </p>
    </>
  )
}
