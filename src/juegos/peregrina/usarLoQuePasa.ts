import { useEffect, useEffectEvent, useRef } from 'react'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { contarUnaVez } from '../nucleo/contarUnaVez.ts'
import { subirRecord } from '../nucleo/copia.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import type { PartidaPeregrina } from './partida.ts'

/** Suena lo que pasa, y se cuenta lo que se gana: cada cosa una vez, aunque se salga de la partida y se vuelva. */
export function usarLoQuePasa(partida: PartidaPeregrina, yo: Jugador | null, canal?: string) {
  const { juego, paso, intento, fase } = partida
  /** La última partida en que se vio apagarse la lámpara. */
  const aOscuras = useRef<string>(undefined)

  const pasar = useEffectEvent(() => {
    const { resultado, estrellas, puntos } = partida
    const grupo = canal !== undefined
    const esNuevo = () => contarUnaVez('peregrina', canal ?? 'a solas', juego, paso, fase)
    if (fase === 'historia') sonarEfecto('palabra')
    else if (fase === 'lampara') aOscuras.current = juego
    else if (fase === 'revela' && !resultado?.ok) {
      sonarEfecto('mal')
      hacerVibrar(60)
    } else if (fase === 'revela') {
      sonarEfecto('bien')
      celebrarDia()
      hacerVibrar([20, 40, 20])
      if (esNuevo()) {
        alTerminar({ juego: 'peregrina', estrellas: estrellas[paso] ?? 1, grupo, semana: 5 }, yo)
      }
    } else if (fase === 'fin') {
      celebrarDia()
      hacerVibrar([40, 80, 40, 80, 120])
      if (!esNuevo()) return
      if (yo && puntos > 0) void subirRecord(yo, 'peregrina', puntos)
      const perfecto = aOscuras.current !== juego
      alTerminar({ juego: 'peregrina', completo: true, perfecto, grupo, puntos, semana: 15 }, yo)
    }
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: lo que pasa es cada fase nueva.
  useEffect(() => pasar(), [juego, paso, intento, fase])
}
