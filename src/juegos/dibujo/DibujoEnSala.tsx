/*
 * Joins the drawing game to a shared room. It reads the game through usarPartida, hands usarReloj
 * the rules for moving it when time runs out, and passes the result to DibujaYAdivina. While the
 * game is not visible the screen gets null, and the player's place is given up.
 */
import { useEffect } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { AvisoDeRed, sinConexion } from '../sala/AvisoDeRed.tsx'
import type { PropsEnSala } from '../sala/enSala.ts'
import { type Juntos, usarPartida, usarReloj } from '../sala/usarPartida.ts'
import { DibujaYAdivina } from './DibujaYAdivina.tsx'
import {
  cuandoVence,
  dejar,
  empezar,
  entrar,
  type Movimiento,
  moverReloj,
  nuevaPartida,
  type PartidaDibujo,
} from './partida.ts'

interface Props extends PropsEnSala {
  juntos: Juntos<PartidaDibujo>
}

/** Dibuja y adivina, con la partida que siguen todos los de una sala. */
export function DibujoEnSala({ juntos, canal, yo, gente, seVe, invitar, onSalir }: Props) {
  const { partida, deTodos, aviso, mover } = usarPartida(juntos)
  const { presentes, sinRed, nombreDe, quienesSiguen } = gente
  const ahora = juntos.usar(({ ahora }) => ahora)

  // The drawer counts as gone when quienesSiguen returns nobody for that uid.
  const seFue = ({ dibujante }: PartidaDibujo) => quienesSiguen([dibujante]).length === 0
  usarReloj(juntos, {
    yo: yo.uid,
    presentes,
    juegan: ({ orden }) => orden,
    cuandoVence: partida => cuandoVence(partida, seFue(partida)),
    movimiento: (partida, ahora) =>
      moverReloj(yo.uid, { presentes: quienesSiguen(partida.orden), seFue: seFue(partida) })(partida, ahora),
  })
  usarMiSitio(juntos, yo.uid, seVe)

  return (
    <>
      <AvisoDeRed>
        {aviso ?? (seVe && partida?.fase === 'dibuja' ? sinConexion(gente, partida.dibujante) : undefined)}
      </AvisoDeRed>
      <DibujaYAdivina
        yo={yo}
        sala={{ canal, presentes, sinRed, nombreDe, ahora, invitar }}
        partida={seVe ? partida : null}
        deTodos={seVe ? deTodos : null}
        mover={mover}
        onEmpezar={() => juntos.mover(empezar(nuevaPartida({ presentes, ahora: ahoraServidor() })))}
        onSalir={onSalir}
      />
    </>
  )
}

/** Quien llega dibuja en un sitio libre, y quien se va, como sea que se vaya, deja el suyo. */
function usarMiSitio(juntos: Juntos<PartidaDibujo>, yo: string, seVe: boolean) {
  // Following only the game's identity keeps ordinary moves from running the effect again, which
  // would leave and re-enter the place.
  const juego = juntos.usar(({ hay }) => hay?.juego)
  useEffect(() => {
    if (!seVe || !juego) return
    // The identity is checked again when the move is applied: if another game has begun by then,
    // leaving the old one does not touch it. A failed move is ignored.
    const hacer = (movimiento: Movimiento) =>
      void juntos
        .mover(hay => (hay?.juego === juego ? movimiento(hay, ahoraServidor()) : undefined))
        .catch(() => {})
    hacer(entrar(yo))
    // Runs on hiding, unmounting or a change of game or player.
    return () => hacer(dejar(yo))
  }, [juntos, yo, seVe, juego])
}
