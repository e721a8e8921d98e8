import { useEffect } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import type { PropsEnSala } from '../sala/enSala.ts'
import { type Juntos, usarPartida, usarReloj } from '../sala/usarPartida.ts'
import { DibujaYAdivina } from './DibujaYAdivina.tsx'
import {
  cuandoVence,
  dejarDeDibujar,
  empezar,
  moverReloj,
  nuevaPartida,
  type PartidaDibujo,
} from './partida.ts'

interface Props extends PropsEnSala {
  juntos: Juntos<PartidaDibujo>
}

/** Dibuja y adivina, con la partida que siguen todos los de una sala. */
export function DibujoEnSala({ juntos, canal, yo, gente, seVe, invitar, onSalir }: Props) {
  const { partida, mover } = usarPartida(juntos)
  const { presentes, nombreDe, quienesSiguen } = gente
  const ahora = juntos.usar(({ ahora }) => ahora)

  usarReloj(juntos, {
    yo: yo.uid,
    presentes,
    juegan: ({ orden }) => orden,
    cuandoVence,
    movimiento: (partida, ahora) => moverReloj(yo.uid, quienesSiguen())(partida, ahora),
  })
  // Se vaya como se vaya, nadie espera a que se acabe su tiempo.
  useEffect(
    () => () =>
      void juntos
        .mover(hay => (hay ? dejarDeDibujar(yo.uid)(hay, ahoraServidor()) : undefined))
        .catch(() => {}),
    [yo.uid, juntos],
  )

  return (
    <DibujaYAdivina
      yo={yo}
      sala={{ canal, presentes, nombreDe, ahora, invitar }}
      partida={partida && seVe ? partida : null}
      mover={mover}
      onEmpezar={() => juntos.mover(empezar(nuevaPartida({ presentes, ahora: ahoraServidor() })))}
      onSalir={onSalir}
    />
  )
}
