import { useEffect, useEffectEvent } from 'react'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { contarUnaVez } from '../nucleo/contarUnaVez.ts'
import { subirRecord } from '../nucleo/copia.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import { estrenarLapiz } from './estrenarLapiz.ts'
import { quitarLoPasado } from './loDibujado.ts'
import { clasificacion, claveRonda, type PartidaDibujo } from './partida.ts'

const LO_MAS_AL_TORNEO = 15

/** Suena lo que pasa, y lo que se gana se cuenta una vez, aunque se salga de la partida y se vuelva. */
export function usarLoQuePasa(partida: PartidaDibujo | null, yo: Jugador, canal: string) {
  const pasa = partida && `${claveRonda(partida)} ${partida.fase}`
  const pasar = useEffectEvent(() => {
    // Uno lo hace por todos: quien lleva el reloj.
    if (partida?.director === yo.uid && partida.fase !== 'revelada') void quitarLoPasado(canal, partida)
    if (partida?.fase === 'revelada' && partida.gano) {
      sonarEfecto('palabra')
      if (partida.gano === yo.uid) celebrarDia()
    } else if (partida?.fase === 'fin') {
      const mio = clasificacion(partida).find(({ uid }) => uid === yo.uid)
      // Quien sólo miraba no jugó.
      if (!mio || !contarUnaVez('dibujo', canal, partida.juego)) return
      const { puntos } = mio
      if (puntos > 0) void subirRecord(yo, 'dibujo', puntos)
      const semana = Math.min(LO_MAS_AL_TORNEO, puntos)
      const sinDibujar = estrenarLapiz(canal, partida)
      alTerminar({ juego: 'dibujo', puntos, grupo: true, semana, sinDibujar }, yo)
    }
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: lo que pasa es cada fase nueva.
  useEffect(() => pasar(), [pasa])
}
