import { useEffect, useEffectEvent } from 'react'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { contarUnaVez } from '../nucleo/contarUnaVez.ts'
import { subirRecord, sumarPuntosSemana } from '../nucleo/copia.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import type { PartidaReto } from './documento.ts'

/** Suena lo que pasa, lo haga quien lo haga; y al final cada uno cuenta lo suyo, una vez. */
export function usarLoQuePasa(partida: PartidaReto, yo: Jugador, canal: string) {
  const { juego, nivel, fase } = partida
  const pasar = useEffectEvent(() => {
    if (fase === 'responde') sonarEfecto('palabra')
    else if (fase === 'revelada' && partida.acierto !== null) {
      sonarEfecto(partida.acierto ? 'bien' : 'mal')
      if (partida.acierto) celebrarDia()
    } else if (fase === 'fin') {
      // Uno a medias no cuenta como jugado.
      const jugo = yo.uid in partida.puntos && !partida.cerrado
      if (jugo && contarUnaVez('reto', canal, juego)) contarLoMio(partida, yo)
    }
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: lo que pasa es cada fase nueva.
  useEffect(() => pasar(), [juego, nivel, fase])
}

function contarLoMio({ puntos }: PartidaReto, yo: Jugador) {
  const mios = puntos[yo.uid]
  const todos = Object.values(puntos)
  const grupo = todos.length > 1
  if (mios > 0) {
    void sumarPuntosSemana(yo, mios)
    void subirRecord(yo, 'reto', mios)
  }
  const gano = grupo && mios > 0 && mios === Math.max(...todos)
  alTerminar({ juego: 'reto', puntos: mios, grupo, gano }, yo)
}
