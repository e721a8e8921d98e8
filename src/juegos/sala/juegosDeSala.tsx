import { type ComponentType, useState } from 'react'
import { hacerJuntos } from '../../salas/juntos/hacerJuntos.ts'
import { DibujoEnSala } from '../dibujo/DibujoEnSala.tsx'
import { cuandoVence as cuandoVenceElDibujo, PARTIDA_DIBUJO } from '../dibujo/partida.ts'
import { FraseEnSala } from '../frase/FraseEnSala.tsx'
import { PARTIDA_FRASE } from '../frase/partida.ts'
import type { JuegoDeSala } from '../nucleo/codigos.ts'
import { PeregrinaEnSala } from '../peregrina/PeregrinaEnSala.tsx'
import { cuandoVence, PARTIDA_PEREGRINA } from '../peregrina/partida.ts'
import { PARTIDA_RETO, type PartidaReto } from '../reto/documento.ts'
import { quienesSiguen } from '../reto/partida.ts'
import type { PropsEnSala } from './enSala.ts'
import { quitar } from './relevo.ts'
import type { Juntos, PartidaJuntos } from './usarPartida.ts'

/** Algo que se juega entre los de una sala. */
export interface DeLaSala {
  id: JuegoDeSala | 'reto'
  /** Cómo se ofrece, con su signo. */
  nombre: string
  seguir: (canal: string) => void
  /** La de esa sala: al cambiar de una a otra, por un momento aún se ve la de antes. */
  usar: (canal: string) => PartidaJuntos | null
  /** Quienes están en la partida que hay, de todos los de la sala. */
  quienes: (presentes: string[]) => string[]
  /** La acaba para todos. */
  quitar: (juego: string) => Promise<unknown>
  /** Lo que se enseña su final a quien abre otra vez el juego. De los demás se empieza otra. */
  finalMs?: number
}

const deLaSala = <P extends PartidaJuntos>(
  id: DeLaSala['id'],
  nombre: string,
  juntos: Juntos<P>,
  quienes: (partida: P, presentes: string[]) => string[],
): DeLaSala => ({
  id,
  nombre,
  seguir: juntos.seguir,
  usar: canal => juntos.usar(({ hay }) => (hay?.id === canal ? hay : null)),
  quienes(presentes) {
    const { hay } = juntos.usar.getState()
    return hay ? quienes(hay, presentes) : []
  },
  quitar: juego => juntos.mover(quitar(juego)),
})

const PEREGRINA = hacerJuntos(PARTIDA_PEREGRINA, 'peregrinaSala', { hasta: cuandoVence })
const DIBUJO = hacerJuntos(PARTIDA_DIBUJO, 'dibujoSala', { hasta: cuandoVenceElDibujo })
const FRASE = hacerJuntos(PARTIDA_FRASE, 'frasePalabra')
export const RETO = hacerJuntos(PARTIDA_RETO, 'retoPalabra')

/** Como quedó el que acabó se sigue viendo, aunque otro ya lo cierre. */
export function usarReto(canal: string): PartidaReto | null {
  const hay = RETO.usar(({ hay }) => (hay?.id === canal ? hay : null))
  const [final, setFinal] = useState<PartidaReto | null>(null)
  const queda = hay?.fase === 'fin' ? hay : hay ? null : final
  if (queda !== final) setFinal(queda)
  return hay ?? queda
}

export const JUEGOS: DeLaSala[] = [
  {
    ...deLaSala('reto', '🏆 Jugar el Reto de la Palabra', RETO, quienesSiguen),
    usar: usarReto,
  },
  deLaSala('frase', '🔤 Jugar La frase escondida', FRASE, ({ orden }) => orden),
  deLaSala('dibujo', '✏️ Jugar Dibuja y adivina', DIBUJO, ({ orden }) => orden.filter(Boolean)),
  {
    ...deLaSala('peregrina', '👣 Jugar La peregrina (en equipo)', PEREGRINA, ({ uids }) => uids),
    finalMs: 15 * 60_000,
  },
]

/** Los que tienen su propia entrada; la del Reto es la sala. */
export const PANTALLAS: Record<JuegoDeSala, ComponentType<PropsEnSala>> = {
  frase: props => <FraseEnSala {...props} juntos={FRASE} />,
  dibujo: props => <DibujoEnSala {...props} juntos={DIBUJO} />,
  peregrina: props => <PeregrinaEnSala {...props} juntos={PEREGRINA} />,
}
