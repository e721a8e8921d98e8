/*
 * Builds a room for tests and runs a hook inside it. enLaSala keeps the current room in a
 * variable; each change replaces that room and renders the hook again, so a test changes something
 * and then reads the result.
 */
import { act, renderHook } from '@testing-library/preact'
import { vi } from 'vitest'
import type { FichaSala, PersonaEnSala } from '../../salas/tipos.ts'
import { comunidadDeCanal } from '../../shell/comunidades.ts'
import type { SalaViva } from '../tipos.ts'

export const SALA: FichaSala = {
  canal: 'amanecer',
  nombre: 'Amanecer',
  anfitrion: 'eva',
  abierta: true,
  desde: 1,
  tipo: 'devocional',
  micLibre: true,
}

/**
 * Whatever comes in mas wins over the defaults.
 */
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
export function salaDePrueba(cambios: Partial<SalaViva> = {}): SalaViva {
  return {
    canal: SALA.canal,
    comunidad: comunidadDeCanal(SALA.canal),
    yo: { uid: 'ana', nombre: 'Ana', usuario: 'ana' },
    derechos: { dueno: false, modera: false, micros: false, sala: false, terminar: false, miembros: false },
    fase: 'dentro',
    siguiendo: true,
    ficha: SALA,
    gente: [persona('ana')],
    listaCargada: true,
    listaAlDia: true,
    miPersona: persona('ana'),
    esAnfitrion: false,
    habla: true,
    ponerSinMicrofono: vi.fn(),
    decirError: vi.fn(),
    callarError: vi.fn(),
    decirAviso: vi.fn(),
    quedarFuera: vi.fn(),
    ...cambios,
  } as SalaViva
}

/** Un gancho dentro de una sala que la prueba va cambiando. */
export function enLaSala<T>(gancho: (sala: SalaViva) => T, inicial: Partial<SalaViva> = {}) {
  // ponerHabla writes back into the room, so a hook that switches the microphone sees its own
  // change. A test can replace it through inicial.
  let sala = salaDePrueba({ ponerHabla: vi.fn((habla: boolean) => cambiar({ habla })), ...inicial })
  // The callback reads the variable at each render, which is how it sees the latest room.
  const { result, rerender, unmount } = renderHook(() => gancho(sala))

  function cambiar(cambios: Partial<SalaViva>) {
    // A new object each time, so comparisons by reference notice the change.
    sala = { ...sala, ...cambios }
    // act runs the pending effects before the test goes on.
    act(() => rerender())
  }
  return {
    // A function, because result.current changes with each render.
    ver: () => result.current,
    sala: () => sala,
    cambiar,
    // SALA goes underneath, so this works even when the room has no ficha.
    cambiarFicha: (cambios: Partial<FichaSala>) => cambiar({ ficha: { ...SALA, ...sala.ficha, ...cambios } }),
    cambiarme: (cambios: Partial<PersonaEnSala>) =>
      cambiar({ miPersona: { ...sala.miPersona!, ...cambios } }),
    irse: unmount,
  }
}
