/*
 * Runs the whole usarSala hook with the network, the voice engine and the permissions mocked, and
 * follows fase from arrival to leaving. Reads answer through promises; live changes are pushed by
 * hand, with llegaFicha and llegaGente calling the callbacks the hook registered. Since one answer
 * can set off another request, pasan runs several rounds before anything is checked.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../nube/sesion.ts'
import { misPermisos } from '../../personas/cuenta/moderar.ts'
import { conEstos } from '../../personas/cuenta/permisos.ts'
import { abrirSala, leerSala, terminarParaTodos, verSala } from '../../salas/ficha.ts'
import { verQuienEsta } from '../../salas/gente.ts'
import { miMicro } from '../../salas/motor/motorSala.ts'
import { entrarEnSala, salirDeSala } from '../../salas/sesion.ts'
import type { FichaSala, PersonaEnSala } from '../../salas/tipos.ts'
import type { PropsSala } from '../tipos.ts'
import { SIN_TU_CUENTA, TE_SACO } from './textosDeSala.ts'
import { usarSala } from './usarSala.ts'

vi.mock('../../personas/cuenta/moderar.ts', () => ({ soyDueno: async () => false, misPermisos: vi.fn() }))
vi.mock('../../salas/ficha.ts', () => ({
  estaAbierta: (sala: FichaSala | null) => sala?.abierta === true,
  leerSala: vi.fn(),
  verSala: vi.fn(() => () => {}),
  abrirSala: vi.fn(async () => {}),
  terminarParaTodos: vi.fn(async () => {}),
}))
vi.mock('../../salas/gente.ts', () => ({ verQuienEsta: vi.fn(() => () => {}) }))
// Server time is the fake clock, so dates computed by the hook can be compared exactly.
vi.mock('../../nube/reloj.ts', () => ({ medirReloj: async () => {}, ahoraServidor: Date.now }))
vi.mock('../../salas/sesion.ts', () => ({ entrarEnSala: vi.fn(), salirDeSala: vi.fn(async () => {}) }))
vi.mock('../../salas/motor/motorSala.ts', () => ({
  miMicro: vi.fn(async () => {}),
  estoyGrabando: async () => ({ grabando: false }),
}))

const ABIERTA: FichaSala = {
  canal: 'madrugada',
  nombre: 'Devocional',
  anfitrion: 'ana',
  abierta: true,
  desde: 0,
  tipo: 'devocional',
  micLibre: true,
}
/**
 * Everyone built here moderates, so a list with anyone in it has a moderator.
 */
const persona = (uid: string) => ({ uid, entro: 1, modera: 'mod' }) as PersonaEnSala

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 2, 9, 5) })
  // The second argument replaces the whole account state instead of merging into it.
  usarCuenta.setState({ uid: 'luz' }, true)
  vi.mocked(misPermisos).mockResolvedValue(null)
  vi.mocked(leerSala).mockResolvedValue(ABIERTA)
  vi.mocked(entrarEnSala).mockResolvedValue({
    habla: true,
    esAnfitrion: false,
    micLibre: true,
    microfono: true,
    entro: 1,
  })
})
afterEach(async () => {
  await act(cleanup)
  vi.clearAllMocks()
  vi.useRealTimers()
})

/** Deja pasar ese tiempo, y que lo que empiece entonces acabe: cada respuesta puede pedir otra cosa. */
async function pasan(ms: number) {
  // Effects that start after a re-render need their own act: the two rounds of 0 ms let them run
  // and settle without moving the clock.
  for (const espera of [ms, 0, 0]) {
    await act(async () => {
      await vi.advanceTimersByTimeAsync(espera)
    })
  }
}

async function abrirPantalla(props: Partial<PropsSala> = {}) {
  const onCerrar = vi.fn()
  const quien = { uid: 'luz', nombre: 'Luz', usuario: 'luz' }
  const todas = { canal: 'madrugada', quien, onCerrar, ...props } as PropsSala
  const { result, unmount } = renderHook(() => usarSala(todas))
  await pasan(0)
  return {
    onCerrar,
    cerrar: () => act(() => void unmount()),
    sala: () => result.current,
    async tocar(accion: 'abrir' | 'finalizar' | 'volverAEntrar') {
      result.current[accion]()
      await pasan(0)
    },
  }
}

/** Lo que la base cuenta a quien la escucha ahora. */
async function llegaFicha(ficha: FichaSala) {
  // lastCall picks the newest subscription, the one the hook is listening to after any restart.
  vi.mocked(verSala).mock.lastCall![1](ficha)
  await pasan(0)
}
async function llegaGente(...uids: string[]) {
  vi.mocked(verQuienEsta).mock.lastCall![1](uids.map(persona))
  await pasan(0)
}

test('con voz entra callado, y al cerrar la pantalla deja esa llamada', async () => {
  const { sala, cerrar } = await abrirPantalla({ conVoz: true })
  expect(sala()).toMatchObject({ fase: 'dentro', habla: true })
  // Having habla does not open the microphone: it is closed on entry all the same.
  expect(miMicro).toHaveBeenCalledWith(false)
  expect(document.body.dataset.sala).toBe('1')
  await cerrar()
  expect(salirDeSala).toHaveBeenCalledExactlyOnceWith('madrugada')
  expect(document.body.dataset.sala).toBeUndefined()
})

test('quien cierra mientras entraba ya no quiere entrar', async () => {
  // A promise that never settles keeps the hook in the middle of entering.
  vi.mocked(entrarEnSala).mockReturnValue(new Promise(() => {}))
  const { cerrar } = await abrirPantalla({ conVoz: true })
  // The third argument of entrarEnSala is a function that tells whether the user still wants to
  // enter. Unmounting turns its answer to false.
  const sigueQueriendo = vi.mocked(entrarEnSala).mock.lastCall![2]!
  expect(sigueQueriendo()).toBe(true)
  await cerrar()
  expect(sigueQueriendo()).toBe(false)
})

test('si no se pudo entrar dice por qué, y desde ahí se puede volver', async () => {
  // Rejects once; the retry falls back to the successful entry set in beforeEach.
  vi.mocked(entrarEnSala).mockRejectedValueOnce(new Error('Hoy la sala está llena.'))
  const { sala, tocar } = await abrirPantalla({ conVoz: true })
  expect(sala()).toMatchObject({ fase: 'fuera', error: 'Hoy la sala está llena.' })
  await tocar('volverAEntrar')
  expect(sala()).toMatchObject({ fase: 'dentro', error: '' })
})

test('a quien sacan se le corta la voz en el momento, y se le dice cuando se sabe que no es él desde otra pantalla', async () => {
  const { sala } = await abrirPantalla({ conVoz: true })
  await llegaGente('ana', 'luz')
  await llegaGente('ana')
  // The voice stops with the first list that lacks luz, but fase stays as it was until the 3 s
  // below have passed.
  expect(salirDeSala).toHaveBeenCalledOnce()
  expect(sala().fase).toBe('dentro')
  await pasan(3000)
  expect(sala()).toMatchObject({ fase: 'fuera', error: TE_SACO })
})

test('quien sale de su cuenta deja la llamada', async () => {
  const { sala } = await abrirPantalla({ conVoz: true })
  // null is a signed-out account; undefined would mean not known yet and would not end the call.
  await act(async () => usarCuenta.setState(null, true))
  expect(sala()).toMatchObject({ fase: 'fuera', error: SIN_TU_CUENTA })
  expect(salirDeSala).toHaveBeenCalledOnce()
})

test('quien abre la reunión entra en ella, con la campana a la hora de acabar', async () => {
  vi.mocked(leerSala).mockResolvedValue(null)
  // The sala permission alone is enough to open the meeting.
  vi.mocked(misPermisos).mockResolvedValue(conEstos(permiso => permiso === 'sala'))
  const { sala, tocar } = await abrirPantalla({ nombre: 'Devocional', fin: '06:00' })
  expect(sala()).toMatchObject({ fase: 'sin-abrir', puedeAbrir: true })
  await tocar('abrir')
  // The clock says 05:00 on 9 March and fin is 06:00, so the bell falls one hour ahead.
  const campana = { cuando: new Date(2026, 2, 9, 6).getTime(), activa: true }
  expect(abrirSala).toHaveBeenCalledExactlyOnceWith('madrugada', 'Devocional', 'devocional', campana)
  expect(sala().fase).toBe('dentro')
})

test('quien espera con voz a que la abran entra en cuanto hay un moderador dentro', async () => {
  vi.mocked(leerSala).mockResolvedValue(null)
  const { sala } = await abrirPantalla({ nombre: 'Devocional', conVoz: true })
  await llegaFicha(ABIERTA)
  // The room is open but no list has arrived, so joining waits.
  expect(sala().fase).toBe('mirando')
  await llegaGente('ana')
  expect(sala().fase).toBe('dentro')
})

test('si se deja de saber quién hay, se dice y al minuto se vuelve a preguntar', async () => {
  const { sala } = await abrirPantalla()
  await llegaGente('ana')
  // The third argument is the error callback. The last known list is kept, marked as out of date.
  vi.mocked(verQuienEsta).mock.lastCall![2]!(new Error('se cortó'))
  await pasan(0)
  expect(sala()).toMatchObject({ listaAlDia: false, gente: [persona('ana')] })
  await pasan(60_000)
  // One subscription on arrival and another 60 s after the failure.
  expect(verQuienEsta).toHaveBeenCalledTimes(2)
  await llegaGente('ana')
  expect(sala().listaAlDia).toBe(true)
})

test('quien termina la reunión para todos sale de ella; si no se pudo, la sala sigue', async () => {
  vi.mocked(misPermisos).mockResolvedValue(conEstos(() => true))
  // Fails once: the first attempt leaves the user in the call with an error, the second closes the
  // screen.
  vi.mocked(terminarParaTodos).mockRejectedValueOnce(new Error('sin-conexion'))
  const { sala, tocar, onCerrar } = await abrirPantalla({ conVoz: true })
  await tocar('finalizar')
  expect(sala()).toMatchObject({ fase: 'dentro', error: 'No se pudo cerrar la sala. Mira tu conexión.' })
  expect(onCerrar).not.toHaveBeenCalled()
  await tocar('finalizar')
  expect(onCerrar).toHaveBeenCalledOnce()
})
