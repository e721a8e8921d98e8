/*
 * Lists the upgrades with their grade and price, and sells them for gems. It keeps no state:
 * grades and prices come from bolsa, and a purchase hands the new bolsa to alComprar, whose owner
 * must pass it back for the list to change.
 */
import './ejercito.css'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import {
  type Bolsa,
  comprarMejora,
  costoMejora,
  cuantasGemas,
  MEJORA_MAX,
  sePuedeComprar,
} from './guardado.ts'
import { MEJORAS, type Mejora } from './nivel.ts'

/**
 * The Record type makes a new Mejora fail to compile until it has its texts here.
 */
const CADA_UNA: Record<Mejora, [icono: string, nombre: string, detalle: string]> = {
  espada: ['⚔', 'Espada', 'más corazones'],
  escudo: ['🛡', 'Escudo', 'apaga dardos'],
  evangelio: ['📖', 'Evangelio', 'más al empezar'],
}

/** Lo que se compra con las gemas de luz, y se queda para siempre. */
export function Mejoras({ bolsa, alComprar }: { bolsa: Bolsa; alComprar: (bolsa: Bolsa) => void }) {
  function comprar(cual: Mejora) {
    // Needed because aria-disabled only announces the state: the button still receives clicks and
    // focus. A purchase that cannot be made ends here, with no sound or vibration.
    if (!sePuedeComprar(bolsa, cual)) return
    hacerVibrar(12)
    sonarEfecto('bien')
    // comprarMejora also leaves the purchase stored, so alComprar only has to update what is on
    // screen.
    alComprar(comprarMejora(bolsa, cual))
  }
  return (
    <>
      <ul className="mejoras">
        {MEJORAS.map(cual => {
          const [icono, nombre, detalle] = CADA_UNA[cual]
          // Grades owned, counted from 0. With 1, only the first spark is lit; at MEJORA_MAX all
          // are, and the price gives way to a notice.
          const nivel = bolsa.mejoras[cual]
          return (
            <li key={cual}>
              <button
                type="button"
                className="toque"
                aria-disabled={!sePuedeComprar(bolsa, cual)}
                onClick={() => comprar(cual)}
              >
                <span className="signo" aria-hidden="true">
                  {icono}
                </span>
                <b>{nombre}</b>
                <small>{detalle}</small>
                <span className="grados" role="img" aria-label={`Nivel ${nivel} de ${MEJORA_MAX}`}>
                  {Array.from({ length: MEJORA_MAX }, (_, i) => (
                    // biome-ignore lint/suspicious/noArrayIndexKey: cada uno es su puesto.
                    <i key={i} className={i < nivel ? 'chispa' : 'chispa fria'} />
                  ))}
                </span>
                <span className="gemas">
                  {nivel === MEJORA_MAX ? 'Al máximo' : `💎 ${costoMejora(nivel)}`}
                </span>
              </button>
            </li>
          )
        })}
      </ul>
      <p className="nota">Tienes {cuantasGemas(bolsa)} de luz</p>
    </>
  )
}
