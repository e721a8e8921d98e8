import { useLayoutEffect, useState } from 'react'
import { ComoSeJuega } from '../pantalla/ComoSeJuega.tsx'
import { tutorialVisto } from '../pantalla/tutorialVisto.ts'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { guardarPartida, leerPartida } from './guardado.ts'
import { Inicio } from './Inicio.tsx'
import { type Movimiento, nuevaPartida, type PartidaPeregrina } from './partida.ts'
import { Viaje } from './Viaje.tsx'

/** Quien juega a solas, en su partida. */
const YO = 'yo'

/** La peregrina, a solas: una persona lleva a los tres. La partida a medias espera en el teléfono. */
export function LaPeregrina({ yo, onSalir }: PropsDeJuego) {
  const [partida, setPartida] = useState(leerPartida)
  const [corto, setCorto] = useState(false)
  const [explica, setExplica] = useState(false)
  // Cuando los juegos ya están abiertos: si no, quedaría debajo de ellos.
  useLayoutEffect(() => setExplica(!tutorialVisto('peregrina')), [])

  function poner(nueva: PartidaPeregrina | null) {
    setPartida(nueva)
    guardarPartida(nueva)
  }
  function mover(movimiento: Movimiento) {
    const nueva = partida && movimiento(partida, Date.now())
    if (nueva) poner(nueva)
  }
  const empezar = () =>
    poner(
      nuevaPartida({
        presentes: [YO],
        corto,
        azar: Math.floor(Math.random() * 2 ** 31),
        ahora: Date.now(),
      }),
    )

  return (
    <>
      {partida ? (
        <Viaje
          partida={partida}
          yo={YO}
          jugador={yo}
          mover={mover}
          onOtraVez={() => poner(null)}
          onSalir={onSalir}
        />
      ) : (
        <Inicio
          corto={corto}
          onCorto={setCorto}
          onEmpezar={empezar}
          onComoSeJuega={() => setExplica(true)}
          onSalir={onSalir}
        />
      )}
      {explica && <ComoSeJuega juego="peregrina" onListo={() => setExplica(false)} />}
    </>
  )
}
