/*
 * Builds room states for tests and runs one piece of the room against the shared `enSala` store.
 * Defaults come first and the test's changes are spread over them, so a test names only what
 * matters to it. `enLaSala` sets the state, starts the piece and arranges its stop.
 */
import { onTestFinished, vi } from 'vitest'
import { alLlegar, type EnSala, enSala } from '../enSala/estado.ts'
import { empezar } from '../enSala/mientras.ts'
import type { FichaSala, PersonaEnSala } from '../tipos.ts'

export const SALA: FichaSala = {
  canal: 'amanecer',
  nombre: 'Amanecer',
  anfitrion: 'eva',
  abierta: true,
  desde: 1,
  tipo: 'devocional',
  micLibre: true,
}

export const persona = (uid: string, mas: Partial<PersonaEnSala> = {}): PersonaEnSala => ({
  uid,
  nombre: uid,
  usuario: uid,
  entro: 1,
  mano: false,
  palabra: false,
  ...mas,
})

/** Yo soy Ana, y ya estoy en la llamada. */
export const salaDePrueba = (cambios: Partial<EnSala> = {}): EnSala => ({
  ...alLlegar({ canal: SALA.canal, quien: { uid: 'ana', nombre: 'Ana', usuario: 'ana' } }),
  fase: 'dentro',
  llamada: Symbol('llamada'),
  seguida: true,
  ficha: SALA,
  gente: [persona('ana')],
  listaCargada: true,
  habla: true,
  ...cambios,
})

/** Una pieza de la sala, en una que la prueba va cambiando; al acabar, se sale de ella. */
export function enLaSala(pieza: () => void, inicial: Partial<EnSala> = {}) {
  // `true` replaces the whole state instead of merging, so nothing from an earlier test remains.
  enSala.setState(salaDePrueba(inicial), true)
  const irse = empezar([pieza])
  // Runs even if the test fails, so the piece doesn't stay active in the next one.
  onTestFinished(irse)
  const ver = enSala.getState
  const cambiar = (cambios: Partial<EnSala>) => enSala.setState(cambios)
  return {
    ver,
    cambiar,
    irse,
    // `SALA` goes underneath, so this gives a full record even when the state has none.
    cambiarFicha: (cambios: Partial<FichaSala>) =>
      cambiar({ ficha: { ...SALA, ...ver().ficha, ...cambios } }),
    cambiarme: (cambios: Partial<PersonaEnSala>) =>
      cambiar({
        gente: ver().gente.map(una => (una.uid === ver().yo.uid ? { ...una, ...cambios } : una)),
      }),
  }
}

/**
 * The async form also lets promises settle between timers.
 */
export const pasan = (ms: number) => vi.advanceTimersByTimeAsync(ms)
