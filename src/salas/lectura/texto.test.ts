/*
 * Checks how the day's text and the reading order reach the room's state, and what happens when
 * listening to them fails. The two listening functions are mocked and deliver nothing by
 * themselves: each test takes the callbacks they were given and plays the server, sending data, a
 * local copy or a refusal. Time matters just for the retries, which run on the fake clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { soyMiembroDe } from '../../comunidad/comunidades/membresia.ts'
import { escucharDia } from '../../devocional/dias.ts'
import { escucharOrden } from '../../devocional/orden.ts'
import { callar } from '../enSala/avisos.ts'
import { DIA, FICHA, LECTURA, ORDEN } from '../pruebas/lecturaDePrueba.ts'
import { enLaSala, pasan } from '../pruebas/salaDePrueba.ts'
import { llevarTexto, pedirTexto } from './texto.ts'

vi.mock('../../comunidad/comunidades/membresia.ts', () => ({ soyMiembroDe: vi.fn() }))
vi.mock('../../devocional/dias.ts', () => ({ escucharDia: vi.fn() }))
vi.mock('../../devocional/orden.ts', () => ({ escucharOrden: vi.fn() }))

const SIN_PERMISO = { code: 'permission-denied' }

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetAllMocks()
  vi.mocked(escucharDia).mockReturnValue(() => {})
  vi.mocked(escucharOrden).mockReturnValue(() => {})
})
afterEach(() => {
  vi.useRealTimers()
})

const abrir = () => enLaSala(llevarTexto, { canal: FICHA.canal, ficha: FICHA })
/**
 * The latest subscription counts, so this must be read again after anything that may listen anew.
 */
const elDia = () => vi.mocked(escucharDia).mock.lastCall!
const elOrden = () => vi.mocked(escucharOrden).mock.lastCall!

test('si se corta queda lo último que llegó, y lo de otro día no asoma', () => {
  const { ver, cambiarFicha } = abrir()
  const [, avisar, fallar] = elDia()
  avisar(DIA, true)
  elOrden()[0](ORDEN)
  fallar!(SIN_PERMISO)
  expect(ver()).toMatchObject({ dia: DIA, deLaCopia: true, faltaDia: 'permiso', orden: ORDEN })

  cambiarFicha({ lectura: { ...LECTURA, dia: 69 } })
  expect(ver()).toMatchObject({ dia: undefined, faltaDia: undefined, orden: ORDEN })
  // This callback belongs to the subscription for the earlier day; a late delivery through it must
  // not fill the day now being read.
  avisar(DIA, false)
  expect(ver().dia).toBeUndefined()
})

test('sin permiso insiste dos minutos, y después sólo si puede ser miembro', async () => {
  // The first subscription is not a retry, hence the one taken off.
  const intentos = () => vi.mocked(escucharOrden).mock.calls.length - 1
  vi.mocked(soyMiembroDe).mockResolvedValue(false)
  const { ver } = abrir()
  elOrden()[1]!(SIN_PERMISO)
  // Six retries in 120 seconds is one every 20. The refusal is sent just once: the retries
  // continue because no order has arrived, and stop when ORDEN does.
  await pasan(120_000)
  expect(intentos()).toBe(6)
  await pasan(120_000)
  expect(intentos()).toBe(6)

  vi.mocked(soyMiembroDe).mockResolvedValue(true)
  await pasan(20_000)
  expect(intentos()).toBe(7)
  elOrden()[0](ORDEN)
  expect(ver().faltaOrden).toBeUndefined()
  await pasan(60_000)
  expect(intentos()).toBe(7)
})

test('a quien vino de fuera se le dice que ya es parte, una vez y cuando lo dice el servidor', () => {
  const { ver } = abrir()
  elDia()[1](DIA, false)
  expect(ver().avisos).toEqual([])

  elDia()[2]!(SIN_PERMISO)
  pedirTexto()
  const [, avisar] = elDia()
  avisar(DIA, true)
  expect(ver().avisos).toEqual([])
  // Even with no text for the day, an answer from the server proves that access was granted; the
  // copy above proves nothing, as it may date from before.
  avisar(null, false)
  expect(ver().avisos).toEqual(['admitido'])
  callar('admitido')
  avisar(DIA, false)
  expect(ver().avisos).toEqual([])
})
