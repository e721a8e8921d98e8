/*
 * Puts the shared game inside the page frame and chooses between the final screen and the current
 * question. `usarLoQuePasa` runs before that choice, so it stays active in both. Leaving calls
 * `onDejar` at once, while closing the game for everybody asks for confirmation first.
 */
import Minus from 'lucide-react/icons/minus'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import type { Jugador } from '../nucleo/catalogo.ts'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { FinDelReto } from './FinDelReto.tsx'
import { NIVELES_RETO } from './niveles.ts'
import { LoQuePregunta, LoQueSeToca, type PropsDeReto } from './Pregunta.tsx'
import { usarLoQuePasa } from './usarLoQuePasa.ts'

/**
 * Here `yo` is the whole player, because `usarLoQuePasa` takes it; the question halves get just
 * the uid.
 */
interface Props extends Omit<PropsDeReto, 'yo'> {
  yo: Jugador
  canal: string
  onOtraVez: () => void
  /** Para todos. */
  onCerrar: () => void
  onMinimizar: () => void
  /** Quien lo mira sale, y los demás siguen. */
  onDejar: () => void
}

const TITULO = '🏆 RETO DE LA PALABRA'

/** El reto, en una sala de juegos: llena la página. */
export function RetoEnJuego(props: Props) {
  const { partida, yo, canal, nombreDe, onOtraVez, onCerrar, onMinimizar, onDejar } = props
  usarLoQuePasa(partida, yo, canal)
  // Anything but a yes leaves the game open for all.
  const cerrar = async () => {
    if (await pedirConfirmacion('¿Cerrar el reto para todos?', { si: 'Cerrarlo' })) onCerrar()
  }
  if (partida.fase === 'fin') {
    return (
      <MarcoDeJuego
        titulo={TITULO}
        conSalir
        volverA="Sala"
        alVolver={onDejar}
        className="final"
        pie={
          <>
            <div className="dos">
              <Boton onClick={onDejar}>Volver a la sala</Boton>
              <Boton variante="fuerte" onClick={onOtraVez}>
                Jugar otra vez
              </Boton>
            </div>
            {!partida.cerrado && (
              <button type="button" className="palabra toque" onClick={cerrar}>
                Cerrar para todos
              </button>
            )}
          </>
        }
      >
        <FinDelReto partida={partida} yo={yo.uid} nombreDe={nombreDe} />
      </MarcoDeJuego>
    )
  }
  const suyo = { ...props, yo: yo.uid }
  // Changes with the game and with the level, so both halves remount and forget the previous start
  // time, spent fuse and chosen passage. The prefix on the first one keeps the two sibling keys
  // different.
  const cual = `${partida.juego} ${partida.nivel}`
  // The frame's progress counts the current level only once it is won: at level 4 of 15 it is
  // 3/15, then 4/15 after a right answer.
  return (
    <MarcoDeJuego
      titulo={TITULO}
      detalle={`Nivel ${partida.nivel}/${NIVELES_RETO}`}
      encendido={(partida.nivel - (partida.acierto ? 0 : 1)) / NIVELES_RETO}
      volverA="Sala"
      alVolver={onDejar}
      conSalir
      acciones={
        <button type="button" className="solo toque" aria-label="Minimizar el reto" onClick={onMinimizar}>
          <Minus />
        </button>
      }
    >
      <LoQuePregunta key={`pregunta ${cual}`} {...suyo} />
      <LoQueSeToca key={cual} {...suyo} />
    </MarcoDeJuego>
  )
}
