import { useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { usarAtras } from '../../shell/capas/atras.ts'
import { usarTutorial } from '../pantalla/usarTutorial.tsx'
import type { PropsEnSala } from '../sala/enSala.ts'
import { type Juntos, usarPartida, usarReloj } from '../sala/usarPartida.ts'
import { Inicio } from './Inicio.tsx'
import { cuandoVence, dejar, empezar, moverReloj, nuevaPartida, type PartidaPeregrina } from './partida.ts'
import type { Sala } from './sala.ts'
import { Viaje } from './Viaje.tsx'

interface Props extends PropsEnSala {
  juntos: Juntos<PartidaPeregrina>
}

/** La peregrina, entre los de una sala: cada uno lleva a un personaje. */
export function PeregrinaEnSala({ juntos, canal, yo, gente, seVe, invitar, onSalir }: Props) {
  const { partida, mover } = usarPartida(juntos)
  const [corto, setCorto] = useState(true)
  const [tutorial, explicar] = usarTutorial('peregrina')
  const { presentes, nombreDe, quienesSiguen } = gente
  const ahora = juntos.usar(({ hay, ahora }) => (hay?.fase === 'elige' ? Math.floor(ahora / 1000) * 1000 : 0))
  const sala: Sala = { canal, presentes, nombreDe, ahora, invitar }

  usarReloj(juntos, {
    yo: yo.uid,
    presentes,
    juegan: ({ uids }) => uids,
    cuandoVence,
    movimiento: (partida, ahora) => moverReloj(yo.uid, quienesSiguen())(partida, ahora),
  })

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
      .catch(() => {})

  const lleva =
    partida !== null && partida.fase !== 'fin' && partida.uids.includes(yo.uid) && partida.uids.length > 1
  async function salir() {
    if (lleva) {
      const si = await pedirConfirmacion('¿Dejas el camino? Tus cartas las llevarán los demás.', {
        si: 'Dejarlo',
      })
      if (!si) return
      mover(dejar(yo.uid))
    }
    onSalir()
  }
  // Quien se va entrega sus cartas: los demás no lo esperan.
  usarAtras(lleva && seVe, salir)

  return (
    <>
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
