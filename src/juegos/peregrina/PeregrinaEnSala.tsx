/*
 * Plays the journey among the people of a room, over a game they all share through juntos. Without
 * a game, or while this one isn't visible, it shows Inicio; otherwise Viaje. Moves go through
 * usarPartida, while starting or repeating a journey goes straight to juntos.mover. A clock hook
 * also moves the game on when a wait runs out, and whoever leaves midway first hands over their
 * cards.
 */
import { useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { usarAtras } from '../../shell/capas/atras.ts'
import { usarTutorial } from '../pantalla/usarTutorial.tsx'
import { AvisoDeRed } from '../sala/AvisoDeRed.tsx'
import { decirQueNoSePudo } from '../sala/Empezar.tsx'
import type { PropsEnSala } from '../sala/enSala.ts'
import { type Juntos, usarPartida, usarReloj } from '../sala/usarPartida.ts'
import { Inicio } from './Inicio.tsx'
import {
  cuandoVence,
  dejar,
  empezar,
  moverReloj,
  nuevaPartida,
  type PartidaPeregrina,
  sinAdelantarse,
} from './partida.ts'
import type { Sala } from './sala.ts'
import { usarMiPersonaje } from './usarMiPersonaje.ts'
import { Viaje } from './Viaje.tsx'

interface Props extends PropsEnSala {
  juntos: Juntos<PartidaPeregrina>
}

/** La peregrina, entre los de una sala: cada uno lleva a un personaje. */
export function PeregrinaEnSala({ juntos, canal, yo, gente, seVe, invitar, onSalir }: Props) {
  const { partida, deTodos, aviso, mover } = usarPartida(juntos, sinAdelantarse)
  const [corto, setCorto] = useState(true)
  const [tutorial, explicar] = usarTutorial('peregrina')
  const { presentes, nombreDe, quienesSiguen } = gente
  // Rounded down to the whole second, 12 345 gives 12 000, so the value changes once a second and
  // not with each finer reading.
  const ahora = juntos.usar(({ ahora }) => Math.floor(ahora / 1000) * 1000)
  const sala: Sala = { canal, presentes, nombreDe, ahora, invitar }

  // Players who have left presentes still count as candidates, and so do people present who don't
  // play. The Set removes those who are in both lists.
  const siguen = ({ uids }: PartidaPeregrina) => quienesSiguen([...new Set([...uids, ...presentes])])
  usarReloj(juntos, {
    yo: yo.uid,
    presentes,
    juegan: ({ uids }) => uids,
    // Both this and the move work out siguen from the game they are handed, not from the one last
    // drawn, so the deadline and the move follow the same rule about who is still there.
    cuandoVence: partida => cuandoVence(partida, { yo: yo.uid, siguen: siguen(partida) }),
    movimiento: (partida, ahora) => moverReloj(yo.uid, siguen(partida))(partida, ahora),
  })
  usarMiPersonaje(seVe ? deTodos : null, yo.uid, { nombreDe, mover })

  // Serves both the first start and another round. The start time comes from ahoraServidor, not
  // from this phone's Date.now() as in the solo game, because everyone's waiting time is counted
  // from it.
  const emprender = () =>
    void juntos
      .mover(
        empezar(
          nuevaPartida({
            presentes,
            corto,
            azar: Math.floor(Math.random() * 2 ** 31),
            ahora: ahoraServidor(),
          }),
        ),
      )
      .catch(decirQueNoSePudo)

  // True while this person plays in an unfinished game with others. Alone there is nobody to take
  // the cards, so leaving asks nothing.
  const lleva =
    partida !== null && partida.fase !== 'fin' && partida.uids.includes(yo.uid) && partida.uids.length > 1
  async function salir() {
    if (lleva) {
      const si = await pedirConfirmacion('¿Dejas el camino? Tus cartas las llevarán los demás.', {
        si: 'Dejarlo',
      })
      // On a refusal nothing has been touched yet: the game goes on and the screen stays.
      if (!si) return
      // Must come before onSalir, while this screen is still there to make the move.
      mover(dejar(yo.uid))
    }
    onSalir()
  }
  // Quien se va entrega sus cartas: los demás no lo esperan.
  usarAtras(lleva && seVe, salir)

  return (
    <>
      <AvisoDeRed>{aviso}</AvisoDeRed>
      {partida && seVe ? (
        <Viaje
          partida={partida}
          yo={yo.uid}
          jugador={yo}
          sala={sala}
          mover={mover}
          onOtraVez={emprender}
          onSalir={salir}
        />
      ) : (
        <Inicio
          sala={sala}
          corto={corto}
          onCorto={setCorto}
          onEmpezar={emprender}
          onComoSeJuega={explicar}
          onSalir={onSalir}
        />
      )}
      {tutorial}
    </>
  )
}
