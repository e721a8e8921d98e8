/*
 * Runs llevarLlamada and seguirSala against the real store, with the server, the audio engine and
 * the permissions replaced by mocks. A test arrives through llegarA, then moves the room with
 * hacer or by calling the listeners that the code handed to the mocks, and looks at the state and
 * at the calls that went out. Time is fake, so promises and timers advance through pasan. The
 * store and the set of watchers outlive a test, so each one has to end with colgar.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../nube/sesion.ts'
import { misPermisos } from '../../personas/cuenta/moderar.ts'
import { conEstos } from '../../personas/cuenta/permisos.ts'
import { seguirMiFicha } from '../../personas/cuenta/seguirMiFicha.ts'
import type { SalaAbierta } from '../../shell/estado/capas.ts'
import { abrirSala, leerSala, terminarParaTodos, verSala } from '../ficha.ts'
import { seguirALosDeLaSala } from '../lista.ts'
import { miMicro } from '../motor/motorSala.ts'
import { entrarEnSala, salirDeSala } from '../sesion.ts'
import type { FichaSala, PersonaEnSala } from '../tipos.ts'
import { alLlegar, cambiar, enSala, puedeAbrir } from './estado.ts'
import { abrir, finalizar, volverAEntrar } from './fases.ts'
import { llevarLlamada } from './llamada.ts'
import { empezar } from './mientras.ts'
import { seguirSala } from './seguimiento.ts'

vi.mock('../../personas/cuenta/moderar.ts', () => ({ soyDueno: async () => false, misPermisos: vi.fn() }))
vi.mock('../../personas/cuenta/seguirMiFicha.ts', () => ({ seguirMiFicha: vi.fn(() => () => {}) }))
// Age is ignored here, so ABIERTA counts as open although its desde is 0 and the clock is in 2026.
vi.mock('../abierta.ts', () => ({ estaAbierta: (sala: FichaSala | null) => sala?.abierta === true }))
vi.mock('../ficha.ts', () => ({
  leerSala: vi.fn(),
  verSala: vi.fn(() => () => {}),
  abrirSala: vi.fn(async () => {}),
  terminarParaTodos: vi.fn(async () => {}),
}))
vi.mock('../lista.ts', () => ({ seguirALosDeLaSala: vi.fn(() => () => {}) }))
vi.mock('../../nube/reloj.ts', () => ({ medirReloj: async () => {}, ahoraServidor: Date.now }))
vi.mock('../sesion.ts', () => ({ entrarEnSala: vi.fn(), salirDeSala: vi.fn(async () => {}) }))
vi.mock('../motor/motorSala.ts', () => ({
  miMicro: vi.fn(async () => {}),
  // With grabando false, terminar goes straight to terminarParaTodos and does not need grabarSala,
  // which the mock of ficha.ts lacks.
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
 * entro 1 equals the one entrarEnSala gives, so luz in a list is recognised as this very entry.
 * Whoever is listed also counts as a moderator.
 */
const persona = (uid: string) => ({ uid, entro: 1, modera: 'mod' }) as PersonaEnSala

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 2, 9, 5) })
  usarCuenta.setState({ uid: 'luz' }, true)
  // null means no permissions at all: leerDerechos then leaves modera false.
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
let colgar = () => {}
afterEach(() => {
  // Goes before clearAllMocks, so that a salirDeSala caused by hanging up is not counted in the
  // next test. A test may have hung up already; the second call finds no watchers left.
  colgar()
  vi.clearAllMocks()
  vi.useRealTimers()
})

/** Deja pasar ese tiempo, y que lo que empiece entonces acabe. */
const pasan = (ms: number) => vi.advanceTimersByTimeAsync(ms)

async function llegarA(como: Partial<SalaAbierta> = {}) {
  const sala = { canal: 'madrugada', quien: { uid: 'luz', nombre: 'Luz', usuario: 'luz' }, ...como }
  // The state is replaced before empezar, which looks at it at once and would otherwise act on the
  // room of the previous test.
  enSala.setState(alLlegar(sala), true)
  colgar = empezar([llevarLlamada, seguirSala])
  await pasan(0)
}
const sala = enSala.getState
async function hacer(paso: Parameters<typeof cambiar>[0]) {
  cambiar(paso)
  await pasan(0)
}

/** Lo que la base cuenta a quien la escucha ahora. */
async function llegaFicha(ficha: FichaSala) {
  // The latest subscription is the live one; its second argument is the listener for the ficha.
  vi.mocked(verSala).mock.lastCall![1](ficha)
  await pasan(0)
}
async function llegaGente(...uids: string[]) {
  vi.mocked(seguirALosDeLaSala).mock.lastCall![1].avisar(uids.map(persona))
  await pasan(0)
}

test('con voz entra callado, y al cerrar la pantalla deja esa llamada', async () => {
  await llegarA({ conVoz: true })
  expect(sala()).toMatchObject({ fase: 'dentro', habla: true })
  expect(miMicro).toHaveBeenCalledWith(false)
  expect(document.body.dataset.sala).toBe('1')
  colgar()
  expect(salirDeSala).toHaveBeenCalledExactlyOnceWith('madrugada')
  expect(document.body.dataset.sala).toBeUndefined()
})

test('quien cierra mientras entraba ya no quiere entrar', async () => {
  vi.mocked(entrarEnSala).mockReturnValue(new Promise(() => {}))
  await llegarA({ conVoz: true })
  const sigueQueriendo = vi.mocked(entrarEnSala).mock.lastCall![2]!
  expect(sigueQueriendo()).toBe(true)
  colgar()
  // Hanging up moves vez on inside mientras, so the sigue given to the entry that is still pending
  // now answers false.
  expect(sigueQueriendo()).toBe(false)
})

test('si no se pudo entrar dice por qué, y desde ahí se puede volver', async () => {
  // Fails just once: the second entry falls back to the answer set in beforeEach.
  vi.mocked(entrarEnSala).mockRejectedValueOnce(new Error('Hoy la sala está llena.'))
  await llegarA({ conVoz: true })
  expect(sala()).toMatchObject({
    fase: 'fuera',
    salida: 'no-se-entro',
    fallo: new Error('Hoy la sala está llena.'),
  })
  await hacer(volverAEntrar)
  expect(sala()).toMatchObject({ fase: 'dentro', salida: undefined })
})

test('a quien sacan se le corta la voz en el momento, y se le dice cuando se sabe que no es él desde otra pantalla', async () => {
  await llegarA({ conVoz: true })
  await llegaGente('ana', 'luz')
  // luz was in the list before, so missing now clears llamada, and undoing that watcher is what
  // calls salirDeSala. The phase waits for the reason.
  await llegaGente('ana')
  expect(salirDeSala).toHaveBeenCalledOnce()
  expect(sala().fase).toBe('dentro')
  await pasan(3000)
  expect(sala()).toMatchObject({ fase: 'fuera', salida: 'te-sacaron' })
})

test('quien sale de su cuenta deja la llamada', async () => {
  await llegarA({ conVoz: true })
  // null is a closed account; undefined would be ignored as not yet known. The subscription runs
  // synchronously, so no time has to pass before looking.
  usarCuenta.setState(null, true)
  expect(sala()).toMatchObject({ fase: 'fuera', salida: 'sin-cuenta' })
  expect(salirDeSala).toHaveBeenCalledOnce()
})

test('quien abre la reunión entra en ella, con la campana a la hora de acabar', async () => {
  vi.mocked(leerSala).mockResolvedValue(null)
  vi.mocked(misPermisos).mockResolvedValue(conEstos(permiso => permiso === 'sala'))
  // With no ficha and a nombre, llegar waits for the permissions before empezar, so puedeAbrir is
  // already true when sin-abrir shows.
  await llegarA({ nombre: 'Devocional', fin: '06:00' })
  expect([sala().fase, puedeAbrir(sala())]).toEqual(['sin-abrir', true])
  await hacer(abrir)
  const campana = { cuando: new Date(2026, 2, 9, 6).getTime(), activa: true }
  expect(abrirSala).toHaveBeenCalledExactlyOnceWith('madrugada', 'Devocional', 'devocional', campana)
  expect(sala().fase).toBe('dentro')
})

test('los permisos que se dan en plena reunión valen al momento', async () => {
  await llegarA({ conVoz: true })
  expect(sala().derechos.terminar).toBe(false)
  vi.mocked(misPermisos).mockResolvedValue(conEstos(permiso => permiso === 'terminar'))
  // Plays the notice that the person's own ficha changed, which reads the permissions again.
  // modera turns true with just terminar granted, because it depends on misPermisos not being
  // null.
  vi.mocked(seguirMiFicha).mock.lastCall![1]!()
  await pasan(0)
  expect(sala().derechos).toMatchObject({ terminar: true, modera: true })
})

test('quien espera con voz a que la abran entra en cuanto hay un moderador dentro', async () => {
  vi.mocked(leerSala).mockResolvedValue(null)
  await llegarA({ nombre: 'Devocional', conVoz: true })
  await llegaFicha(ABIERTA)
  expect(sala().fase).toBe('mirando')
  // conVoz survives the wait and the watching, so the first loaded list triggers unirme, and ana
  // as moderator lets it in.
  await llegaGente('ana')
  expect(sala().fase).toBe('dentro')
})

test('si se deja de saber quién hay, se dice y al minuto se vuelve a preguntar', async () => {
  await llegarA()
  await llegaGente('ana')
  vi.mocked(seguirALosDeLaSala).mock.lastCall![1].fallar(new Error('se cortó'))
  await pasan(0)
  expect(sala()).toMatchObject({ listaAlDia: false, gente: [persona('ana')] })
  await pasan(60_000)
  expect(seguirALosDeLaSala).toHaveBeenCalledTimes(2)
  // The list is the same as before, yet it is not skipped, because listaAlDia was false; that is
  // how it becomes true again.
  await llegaGente('ana')
  expect(sala().listaAlDia).toBe(true)
})

test('quien termina la reunión para todos sale de ella; si no se pudo, la sala sigue', async () => {
  vi.mocked(misPermisos).mockResolvedValue(conEstos(() => true))
  vi.mocked(terminarParaTodos).mockRejectedValueOnce(new Error('sin-conexion'))
  await llegarA({ conVoz: true })
  await hacer(finalizar)
  expect(sala()).toMatchObject({ fase: 'dentro', avisos: ['no-se-cerro'] })
  // The failure put terminando back to false. Without that, asking again would change nothing and
  // the watcher would not run a second time.
  await hacer(finalizar)
  expect(sala()).toMatchObject({ fase: 'fuera', salida: 'termino' })
})
