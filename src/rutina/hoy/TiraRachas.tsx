/*
 * Draws the streaks as a row of buttons that tell a tap from a long press. A tap goes to where
 * that streak is fulfilled; a hold sends its full text up through alMantener to TiraRachas, which
 * shows it above the list. usarMantener makes the distinction with a timer and a flag kept in
 * refs, so changing them causes no render. A hint about holding appears on the first few mounts,
 * counted in local storage.
 */
import './rachas.css'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useEffect, useRef, useState } from 'react'
import { irACumplir, type PorCumplir } from '../../shell/estado/irACumplir.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { Velita } from '../../shell/kit/luz.tsx'
import { Rodillo } from '../../shell/kit/Rodillo.tsx'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { usarDestello } from '../../shell/movimiento/destellos.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'

export interface RachaDeHoy {
  /** Donde se cumple: tocarla lleva allí. */
  id: PorCumplir
  titulo: string
  nombre: string
  dias: number
  /** El día de hoy ya cuenta. */
  hoy: boolean
  /** Está entre los que se cuentan, aunque aún falte para cumplirlo. */
  contandoHoy?: boolean
  /** Lo que se cuenta, si no son días: «viernes». */
  unidad?: string
}

const CONTADA_MS = 2200

/** Las que faltan se están contando: su sitio las espera. */
export function TiraRachas({ rachas }: { rachas: RachaDeHoy[] }) {
  const [contada, setContada] = usarUnRato<string | undefined>(undefined, CONTADA_MS)

  return (
    <section className="grupo tira-rachas" aria-label="Tus rachas">
      {contada && (
        <p className="contada asoma" aria-hidden="true">
          {contada}
        </p>
      )}
      <ul className="rachas">
        {rachas.map(racha => (
          <Racha key={racha.id} {...racha} alMantener={setContada} />
        ))}
      </ul>
      {rachas.length > 0 && (
        <>
          <button
            type="button"
            className="solo toque"
            aria-label="Ver todas tus rachas en tu perfil"
            onClick={() => irAPantalla('cuenta', { sitio: 'rachas' })}
          >
            <ChevronRight />
          </button>
          <Pista />
        </>
      )}
    </section>
  )
}

interface PropsRacha extends RachaDeHoy {
  alMantener: (entera: string) => void
}

function Racha({ id, titulo, nombre, dias, hoy, alMantener, ...props }: PropsRacha) {
  // The default unit follows the number, but a given unit is used as it comes: 1 gives «1 día
  // seguido», while 3 with «viernes» gives «3 viernes seguidos».
  const { contandoHoy, unidad = dias === 1 ? 'día' : 'días' } = props
  const porCumplir = contandoHoy ? 'contando hoy, que aún no está cumplido' : 'hoy todavía no'
  const sube = usarDestello(dias, 1400)
  const cuenta = `${dias} ${unidad} ${dias === 1 ? 'seguido' : 'seguidos'}`
  const alPulsar = usarMantener({
    alTocar: () => irACumplir(id),
    alMantener() {
      darTacto('suave')
      alMantener(`${titulo} · ${cuenta}`)
    },
  })
  return (
    <li className={hoy ? 'hoy asoma' : 'asoma'}>
      <button type="button" className="toque" {...alPulsar}>
        <span className="oculto">
          {titulo}: {cuenta}, {hoy ? 'hoy ya cumplida' : porCumplir}
        </span>
        <span className={sube ? 'late' : undefined}>
          <Velita encendida={hoy} />
        </span>
        <b aria-hidden="true">
          <Rodillo valor={dias} />
        </b>
        <span aria-hidden="true" className="rotulo">
          {nombre}
        </span>
      </button>
    </li>
  )
}

const MANTENER_MS = 450

/** Distingue el toque del dedo que se queda: al levantarlo, ése ya no toca. */
function usarMantener(al: { alTocar: () => void; alMantener: () => void }) {
  // Both refs must outlive renders: the press may start in one render and be released in another,
  // and the timer still has to be found to cancel it.
  const reloj = useRef<ReturnType<typeof setTimeout>>(undefined)
  const mantenido = useRef(false)
  const soltar = () => clearTimeout(reloj.current)
  // Without this cleanup, a button removed while pressed would still fire its hold afterwards.
  useEffect(() => () => clearTimeout(reloj.current), [])
  return {
    onPointerDown() {
      mantenido.current = false
      soltar()
      // Releasing, leaving or cancelling before 450 ms clears this timer, so the flag stays false
      // and the following click counts as a tap.
      reloj.current = setTimeout(() => {
        mantenido.current = true
        al.alMantener()
      }, MANTENER_MS)
    },
    onPointerUp: soltar,
    onPointerLeave: soltar,
    onPointerCancel: soltar,
    // On touch screens a long press can open the browser's own menu, which would get in the way of
    // the hold.
    onContextMenu: (evento: { preventDefault(): void }) => evento.preventDefault(),
    // The browser still sends a click after a long press is released, so the flag swallows that
    // one. A keyboard click arrives with no pointer events and goes through as a tap.
    onClick() {
      if (!mantenido.current) al.alTocar()
      mantenido.current = false
    },
  }
}

const CLAVE_PISTA = 'pradelo.rachas.pista'
const VECES = 6
const PISTA_MS = 4400

/** Las primeras veces se dice que hay más debajo del dedo. */
function Pista() {
  // Read once per mount. With 5 stored the hint shows and 6 is written; the next mount reads 6 and
  // stays silent.
  const [seVe, setSeVe] = useState(() => Number(leerLocal(CLAVE_PISTA)) < VECES)
  useEffect(() => {
    // When the timer sets seVe to false the effect runs again, and this return keeps that second
    // run from counting another showing.
    if (!seVe) return
    guardarLocal(CLAVE_PISTA, `${Number(leerLocal(CLAVE_PISTA)) + 1}`)
    const reloj = setTimeout(setSeVe, PISTA_MS, false)
    return () => clearTimeout(reloj)
  }, [seVe])
  return seVe ? <p className="nota pista">👆 Mantén pulsada una racha para ver más</p> : null
}
