/*
 * Feeds `queFalta` chosen answers about session, profile, membership and request, and checks which
 * step comes back. Postponements and the age confirmation run for real over browser storage, so
 * both storages are emptied before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { aplazarDevocional, aplazarRegistro } from './aplazados.ts'
import { queFalta } from './queFalta.ts'

/**
 * `vi.mock` is lifted above the imports, so the functions its factories hand out must exist even
 * earlier.
 */
const { miUid, leerPerfil, soyMiembroDe, miSolicitudSala } = vi.hoisted(() => ({
  miUid: vi.fn(),
  leerPerfil: vi.fn(),
  soyMiembroDe: vi.fn(),
  miSolicitudSala: vi.fn(),
}))
vi.mock('../../nube/sesion.ts', async original => ({ ...(await original<object>()), miUid }))
vi.mock('../../personas/cuenta/perfil.ts', () => ({ leerPerfil }))
vi.mock('../../comunidad/comunidades/membresia.ts', () => ({ soyMiembroDe }))
vi.mock('../../comunidad/comunidades/solicitudes.ts', () => ({ miSolicitudSala }))

const ANA = { uid: 'ana', nombre: 'Ana Torres', usuario: 'ana.t', mayorDeEdad: 1_700_000_000_000 }
const DIA_MS = 86_400_000

// The starting point is someone with a profile, outside the community and with no request, which
// gives «devocional»; a case changes just what it is about. If localStorage were not emptied, an
// earlier confirmation would skip the look at `mayorDeEdad`.
beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
  miUid.mockReset().mockResolvedValue('ana')
  leerPerfil.mockReset().mockResolvedValue(ANA)
  soyMiembroDe.mockReset().mockResolvedValue(false)
  miSolicitudSala.mockReset().mockResolvedValue(null)
})

/**
 * Postpones with the clock set back and then returns to real time: 6 days is under the limit of 7
 * and keeps it quiet, 8 is over it.
 */
const haceDias = (dias: number) => {
  vi.setSystemTime(Date.now() - dias * DIA_MS)
  aplazarDevocional()
  vi.useRealTimers()
}

test.each([
  ['sin cuenta, crearla', () => miUid.mockResolvedValue(null), 'registro'],
  [
    'sin cuenta y dicho que ahora no, nada',
    () => {
      miUid.mockResolvedValue(null)
      aplazarRegistro()
    },
    undefined,
  ],
  ['sin perfil, completarlo', () => leerPerfil.mockResolvedValue(null), 'perfil'],
  [
    'sin haber dicho su edad, nada',
    () => leerPerfil.mockResolvedValue({ ...ANA, mayorDeEdad: undefined }),
    undefined,
  ],
  ['fuera de la comunidad, unirse', () => {}, 'devocional'],
  ['ya dentro, nada', () => soyMiembroDe.mockResolvedValue(true), undefined],
  ['si no se sabe si está dentro, nada', () => soyMiembroDe.mockResolvedValue(null), undefined],
  ['si espera respuesta, nada', () => miSolicitudSala.mockResolvedValue({ estado: 'pendiente' }), undefined],
  ['si le dijeron que no, nada', () => miSolicitudSala.mockResolvedValue({ estado: 'rechazada' }), undefined],
  ['a los 6 días de decir que ahora no, nada', () => haceDias(6), undefined],
  ['a los 8 se le ofrece otra vez', () => haceDias(8), 'devocional'],
])('%s', async (_caso, preparar, esperado) => {
  preparar()
  // `queFalta` gives null when there is nothing to offer, and `?.` turns it into the `undefined`
  // of the table.
  expect((await queFalta())?.paso).toBe(esperado)
})

test('lo que dijo de su edad en otro teléfono vale en éste', async () => {
  await queFalta()
  expect(localStorage.getItem('pradelo.mayor.confirmado')).toBe(`${ANA.mayorDeEdad}`)
})

test('a quien aprobaron se le apunta con la alarma que pidió', async () => {
  miSolicitudSala.mockResolvedValue({ estado: 'aprobada', alarma: 'no' })
  expect(await queFalta()).toEqual({ paso: 'devocional', perfil: ANA, alarma: 'no' })
})
