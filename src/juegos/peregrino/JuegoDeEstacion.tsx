/*
 * Picks the component that plays a station from the kind of its motor, and brings every outcome
 * down to one number of stars for onFin. The Motor components take onFin as it is, while the two
 * full games, borrowed from elsewhere, report whether they were won and have that turned into
 * stars here.
 */
import { EjercitoDeLuz } from '../ejercito/EjercitoDeLuz.tsx'
import { FraseEscondida } from '../frase/FraseEscondida.tsx'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import type { Motor } from './estaciones.ts'
import type { Donde } from './MarcoDeEstacion.tsx'
import { MotorAtrapa } from './motores/MotorAtrapa.tsx'
import { MotorLaberinto } from './motores/MotorLaberinto.tsx'
import { MotorMantener } from './motores/MotorMantener.tsx'
import { MotorPreguntas } from './motores/MotorPreguntas.tsx'
import { MotorRitmo } from './motores/MotorRitmo.tsx'
import { MotorToques } from './motores/MotorToques.tsx'

interface Props extends PropsDeJuego {
  motor: Motor
  donde: Donde
  /** Con 0 estrellas no se pasó. */
  onFin: (estrellas: number) => void
}

/** De los cinco corazones con que empieza la frase. */
const estrellasPorVidas = (vidas: number) => (vidas >= 4 ? 3 : vidas >= 2 ? 2 : 1)

/** Lo que se juega en una estación. */
export function JuegoDeEstacion({ motor, donde, yo, onFin, onSalir }: Props) {
  const resto = { donde, onFin }
  // There is no default, so a new kind of Motor needs its own case or nothing is drawn for it.
  switch (motor.tipo) {
    case 'ritmo':
      return <MotorRitmo {...motor} {...resto} />
    case 'toques':
      return <MotorToques {...motor} {...resto} />
    case 'mantener':
      return <MotorMantener {...motor} {...resto} />
    case 'atrapa':
      return <MotorAtrapa {...motor} {...resto} />
    case 'laberinto':
      return <MotorLaberinto {...resto} />
    case 'preguntas':
      return <MotorPreguntas {...motor} {...resto} />
    case 'frase':
      // A loss gives 0 whatever the lives. A win with 5 or 4 lives left gives 3 stars, with 3 or 2
      // gives 2, and with 1 gives 1.
      return (
        <FraseEscondida
          yo={yo}
          rondas={1}
          onTerminar={(gano, vidas) => onFin(gano ? estrellasPorVidas(vidas) : 0)}
          onSalir={onSalir}
        />
      )
    case 'ejercito':
      // No middle ground here: 3 stars for winning, 0 for losing.
      return <EjercitoDeLuz yo={yo} nivelUnico onTerminar={gano => onFin(gano ? 3 : 0)} onSalir={onSalir} />
  }
}
