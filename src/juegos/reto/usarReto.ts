import { useRef } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { quitar } from '../sala/relevo.ts'
import { type Juntos, usarReloj } from '../sala/usarPartida.ts'
import type { PartidaReto } from './documento.ts'
import { elegirPregunta, gastadasCon } from './elegir.ts'
import {
  cuandoVence,
  type Elegida,
  empezar,
  type Movimiento,
  moverReloj,
  nuevaPartida,
  preguntaDe,
  quienesSiguen,
} from './partida.ts'

/** Si otro se está jugando, se queda ése. */
export async function empezarReto(juntos: Juntos<PartidaReto>, uid: string) {
  const primera = elegirPregunta(1)
  if (primera) await juntos.mover(empezar(nuevaPartida(uid, primera, ahoraServidor())))
}

/** Para todos; otro que acabe de empezar se queda. */
export const cerrarReto = (juntos: Juntos<PartidaReto>, juego: string) => juntos.mover(quitar(juego))

/** Vaya por donde vaya, si sigue siendo ése. */
export const hacerEnElReto = (juntos: Juntos<PartidaReto>, juego: string, movimiento: Movimiento) =>
  juntos.mover(hay => (hay?.juego === juego ? movimiento(hay, ahoraServidor()) : undefined))

/** Quien no dirige la sala espera: sólo mueve el reloj si falta quien lo lleva. */
const SIN_DIRIGIR_MS = 6500

interface En {
  yo: string
  presentes: string[]
  dirijo: boolean
}

/** Lleva el reloj del reto de una sala cuando le toca a este teléfono. */
export function usarRelojDelReto(juntos: Juntos<PartidaReto>, { yo, presentes, dirijo }: En) {
  const juego = juntos.usar(({ hay }) => hay?.juego)
  /** La pregunta de cada nivel se elige una vez, aunque haya que intentar ponerla varias. */
  const elegida = useRef<{ cual: string; una?: Elegida }>({ cual: '' })
  /** Lo que ya no se pregunta en cada reto: se vio al contestar. */
  const gastadas = useRef<{ juego?: string; ids: string[] }>({ ids: [] })
  function elegir(nivel: number) {
    const cual = `${juego} ${nivel}`
    if (elegida.current.cual !== cual) {
      const { hay } = juntos.usar.getState()
      const vista = hay && preguntaDe(hay)
      const antes = gastadas.current.juego === juego ? gastadas.current.ids : []
      gastadas.current = { juego, ids: vista ? [...antes, ...gastadasCon(vista)] : antes }
      elegida.current = { cual, una: elegirPregunta(nivel, gastadas.current.ids) }
    }
    return elegida.current.una
  }
  usarReloj(juntos, {
    yo,
    presentes,
    juegan: partida => quienesSiguen(partida, presentes).toSorted(),
    // Quien salió no lo mueve: si salieron todos, espera a que alguno vuelva.
    cuandoVence: partida => (partida.fuera.includes(yo) ? undefined : cuandoVence(partida)),
    movimiento: moverReloj(yo, elegir),
    relevoMinimo: dirijo ? 0 : SIN_DIRIGIR_MS,
  })
}
