/*
 * Runs the ark's memory game around a single Arca value, which the pure functions of arca.ts
 * replace whole at each change. The value lives in state, with a copy in a ref for taps. A tap
 * goes from Carta through Cartas to tocar; once two cards are up, an effect waits a moment and
 * calls recoger. When the last pair is aboard the win goes to ganarNivel, and contarYa has to run
 * before another level starts or the screen closes.
 */
import './ninos.css'
import { type CSSProperties, useEffect, useRef, useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { MarcoDibujado } from '../dibujos/MarcoDibujado.tsx'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import {
  ANIMALES_ARCA,
  type Animal,
  type Arca,
  estaCompleta,
  estrellasDelArca,
  PAREJAS_ARCA,
  recoger,
  repartir,
  sonPareja,
  voltear,
} from './arca.ts'
import { Barco, Cara } from './Barco.tsx'
import { CITADOS } from './citados.ts'
import { contarYa, ganarNivel } from './ganar.ts'
import { NivelGanado } from './NivelGanado.tsx'

/** Lo que se ven dos cartas antes de subir al barco, o de volver boca abajo. */
const SUBEN_MS = 350
/**
 * Longer than SUBEN_MS so that two different cards can be memorised; voltear turns no other card
 * meanwhile.
 */
const VUELVEN_MS = 850

/** Las parejas de animales entran al arca. Se juega sin leer. */
export function ArcaDeNoe({ onSalir }: PropsDeJuego) {
  const [arca, setArca] = useState(() => repartir(1, Math.random))
  // Dos dedos tocan en el mismo cuadro: el segundo cuenta con lo que hizo el primero.
  const ahora = useRef(arca)
  // Each render puts the ref back in step with the state, so a new deal or a recoger also reaches
  // the next tap.
  ahora.current = arca
  const { nivel, abordo, arriba, intentos } = arca
  const parejas = PAREJAS_ARCA[nivel - 1]
  const completa = estaCompleta(arca)
  const estrellas = estrellasDelArca(arca)

  function tocar(carta: number) {
    const siguiente = voltear(ahora.current, carta)
    // voltear returns the very same object when the card cannot be turned, so this identity check
    // drops the tap with no sound or render.
    if (siguiente === ahora.current) return
    ahora.current = siguiente
    hacerVibrar(6)
    sonarEfecto('tic')
    setArca(siguiente)
  }

  // contarYa is handed back as the cleanup, not called here: leaving the screen delivers a win
  // still waiting to be counted.
  useEffect(() => contarYa, [])
  useEffect(() => {
    if (arca.arriba.length < 2) return
    const reloj = setTimeout(
      () => {
        // The arca captured here is still the current one: with two cards up voltear refuses a
        // third, and a new arca clears this timer.
        const siguiente = recoger(arca)
        setArca(siguiente)
        if (siguiente.abordo === arca.abordo) return
        sonarEfecto('bien')
        hacerVibrar([15, 30, 15])
        if (!estaCompleta(siguiente)) return
        const estrellas = estrellasDelArca(siguiente)
        sonarEfecto('palabra')
        ganarNivel({ juego: 'arca', gano: true, estrellas, semana: 2 * estrellas })
      },
      sonPareja(arca) ? SUBEN_MS : VUELVEN_MS,
    )
    return () => clearTimeout(reloj)
  }, [arca])

  const jugar = (nivel: number) => {
    hacerVibrar(8)
    // It goes before the new deal because ganar.ts holds a single pending win, which the next one
    // would overwrite.
    contarYa()
    setArca(repartir(nivel, Math.random))
  }
  const esElUltimo = nivel === PAREJAS_ARCA.length

  return (
    <MarcoDibujado
      titulo={`🚢 EL ARCA DE NOÉ · NIVEL ${nivel}`}
      onSalir={onSalir}
      lamina={<Barco abordo={abordo} zarpa={completa} />}
      pie={
        completa && (
          <div className="otra-o-sigue">
            <Boton onClick={() => jugar(nivel)}>↻ Otra vez</Boton>
            <Boton variante="fuerte" onClick={() => jugar(esElUltimo ? nivel : nivel + 1)}>
              {esElUltimo ? 'Jugar de nuevo' : 'Nivel siguiente ›'}
            </Boton>
          </div>
        )
      }
    >
      {completa ? (
        <NivelGanado estrellas={estrellas} titulo="¡Todos a bordo!" verso={CITADOS.arca[0]} />
      ) : (
        <>
          <p className="text-balance">Encuentra las parejas: entran al barco de dos en dos</p>
          <Cartas arca={arca} alTocar={tocar} />
          <p className="sr-only" role="status">
            {arriba.map(carta => ANIMALES_ARCA[arca.cartas[carta]]).join(', ')}
          </p>
          <p className="nota text-center" role="status">
            {abordo.length} de {parejas} parejas · {intentos} {intentos === 1 ? 'intento' : 'intentos'}
          </p>
        </>
      )}
    </MarcoDibujado>
  )
}

function Cartas({ arca, alTocar }: { arca: Arca; alTocar: (carta: number) => void }) {
  const { cartas, arriba, abordo } = arca
  // The columns leave whole rows: 12 cards give 3 by 4, 16 give 4 by 4 and 20 give 4 by 5.
  const columnas = cartas.length <= 12 ? 3 : 4
  return (
    <ol
      className="parejas"
      style={{ '--columnas': columnas, '--filas': cartas.length / columnas } as CSSProperties}
    >
      {cartas.map((animal, carta) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: cada carta es su puesto.
        <li key={carta}>
          <Carta
            animal={animal}
            arriba={arriba.includes(carta)}
            subio={abordo.includes(animal)}
            onClick={() => alTocar(carta)}
          />
        </li>
      ))}
    </ol>
  )
}

interface PropsCarta {
  animal: Animal
  arriba: boolean
  subio: boolean
  onClick: () => void
}

function Carta({ animal, arriba, subio, onClick }: PropsCarta) {
  const seVe = arriba || subio
  // Se dibuja al verla por primera vez: así el arca se abre al instante.
  const dibujada = useRef(false)
  // Once true it stays true, so the face remains drawn when the card is turned down again.
  dibujada.current ||= seVe
  return (
    <button
      type="button"
      className={subio ? 'vista a-bordo' : arriba ? 'vista' : undefined}
      aria-label={seVe ? ANIMALES_ARCA[animal] : 'Carta tapada'}
      // Con dos dedos a la vez no hay clic. Con uno llega además el clic, y la carta ya está vuelta.
      onPointerUp={onClick}
      onClick={onClick}
    >
      <i />
      <span>{dibujada.current && <Cara animal={animal} />}</span>
    </button>
  )
}
