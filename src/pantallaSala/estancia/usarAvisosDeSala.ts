/*
 * Turns how long a condition has held into the notices shown during a call. usarCuantoDura
 * supplies two independent counts, one without a moderator and one alone in the room; the first
 * also acts, sending the user back to watching when five minutes run out. Passing texts come from
 * three other hooks and are merged, dropping the empty ones.
 */
import { useEffect, useState } from 'react'
import type { AvisosDeSala, SalaViva } from '../tipos.ts'
import { usarCampana, usarEscudo, usarGrabacionOlvidada } from './avisosDePaso.ts'
import { hayModerador } from './estado.ts'
import { SIN_MODERADOR } from './textosDeSala.ts'

const MINUTO = 60_000
const SIN_MODERADOR_MS = 5 * MINUTO
const SOLO_MS = 3 * MINUTO
const ESPERA_MS = 15 * MINUTO

export function usarAvisosDeSala(sala: SalaViva, minimizada: boolean): AvisosDeSala {
  const { fase, listaCargada, gente, puedeEmpezar, yo, quedarMirando } = sala
  const enLlamada = fase === 'dentro' && listaCargada

  const sinModerador = usarCuantoDura(enLlamada && !puedeEmpezar && !hayModerador(sala), 15_000)
  const seAcabo = sinModerador !== undefined && sinModerador >= SIN_MODERADOR_MS
  useEffect(() => {
    if (seAcabo) quedarMirando(SIN_MODERADOR)
  }, [seAcabo, quedarMirando])

  const solo = usarCuantoDura(enLlamada && gente.length === 1 && gente[0].uid === yo.uid, 20_000)
  const [esperarHasta, setEsperarHasta] = useState(0)
  // Date.now() is read on render, so a postponed notice returns with a later 20 s tick, not at the
  // instant esperarHasta passes.
  const seDice = solo !== undefined && solo >= SOLO_MS && Date.now() >= esperarHasta && !minimizada

  const textos = [usarEscudo(sala), usarGrabacionOlvidada(sala), usarCampana(sala)]
  return {
    sinModerador:
      sinModerador === undefined
        ? undefined
        : Math.max(1, Math.ceil((SIN_MODERADOR_MS - sinModerador) / MINUTO)),
    solo: seDice ? Math.floor(solo / MINUTO) : undefined,
    seguirEsperando: () => setEsperarHasta(Date.now() + ESPERA_MS),
    textos: textos.filter(texto => texto !== ''),
  }
}

/** Los milisegundos que lleva cumpliéndose, mirados cada tanto; ninguno si no se cumple. */
function usarCuantoDura(seCumple: boolean, cadaMs: number): number | undefined {
  const [dura, setDura] = useState(0)
  useEffect(() => {
    if (!seCumple) return
    const inicio = Date.now()
    const reloj = setInterval(() => setDura(Date.now() - inicio), cadaMs)
    // Runs as soon as seCumple turns false, so the next stretch starts from 0 instead of showing
    // the old count until its first tick.
    return () => {
      clearInterval(reloj)
      setDura(0)
    }
  }, [seCumple, cadaMs])
  return seCumple ? dura : undefined
}
