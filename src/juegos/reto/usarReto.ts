import { useRef } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { type Juntos, usarPartida, usarReloj } from '../sala/usarPartida.ts'
import type { PartidaReto } from './documento.ts'
import { elegirPregunta } from './elegir.ts'
import { cuandoVence, type Elegida, empezar, moverReloj, nuevaPartida } from './partida.ts'

interface En {
  yo: Jugador
  presentes: string[]
  /** Puede empezarlo, llevar su reloj y cerrarlo para todos. */
  dirijo: boolean
}

/** El reto que se juega en una sala, y lo que puede hacer con él quien lo dirige. */
export function usarReto(juntos: Juntos<PartidaReto>, { yo, presentes, dirijo }: En) {
  const { partida, llego, mover } = usarPartida(juntos)
  const elegir = usarSiguiente(partida)
  usarReloj(juntos, {
    yo: yo.uid,
    presentes,
    juegan: () => presentes.toSorted(),
    cuandoVence: partida => (dirijo ? cuandoVence(partida) : undefined),
    movimiento: moverReloj(yo.uid, elegir),
  })
  return {
    partida,
    llego,
    mover,
    async empezar() {
      const primera = elegirPregunta(1)
      if (primera) await juntos.mover(empezar(nuevaPartida(yo.uid, primera, ahoraServidor())))
    },
    /** Para todos; otro que acabe de empezar se queda. */
    cerrar: (juego: string) => juntos.mover(hay => (hay?.juego === juego ? null : undefined)),
  }
}

/** La pregunta de cada nivel se elige una vez, aunque haya que intentar ponerla varias. */
function usarSiguiente(partida: PartidaReto | null) {
  const elegida = useRef<{ cual: string; una?: Elegida }>({ cual: '' })
  return (nivel: number) => {
    const cual = `${partida?.juego} ${nivel}`
    if (elegida.current.cual !== cual) elegida.current = { cual, una: elegirPregunta(nivel) }
    return elegida.current.una
  }
}
