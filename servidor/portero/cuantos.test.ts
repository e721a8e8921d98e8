/*
 * Checks the two public counts, attendance and people in the call now, and what is answered when
 * the base fails. Each test starts its own portero, because a count is remembered for a while and
 * would carry over into the next one.
 */
import { expect, test, vi } from 'vitest'
import { claveEnCaracas, sumarDiasAClave } from '../../src/shell/fechas.ts'
import { servirPortero } from './porteroDePrueba.ts'

test('a quien no tiene cuenta se le dice cuántos se levantan y cuántos oran ahora, y de nadie quién es', async () => {
  const hoy = claveEnCaracas(new Date())
  const hace = (...dias: number[]) => ({ nombre: 'Ana', dias: dias.map(n => sumarDiasAClave(hoy, -n)) })
  const portero = await servirPortero({
    // Hoy acaba de empezar: por ahora sólo ha llegado una.
    'comunidad/voz/asistencia/ana': hace(1, 0),
    'comunidad/voz/asistencia/beto': hace(2, 1),
    'comunidad/voz/asistencia/caro': hace(3),
    'comunidad/semanal/asistencia/dora': hace(0),
    'comunidad/voz/presencia/sala': {
      ana: { n: 'Ana', t: Date.now(), l: true },
      beto: { n: 'Beto', t: Date.now(), l: false },
      caro: { n: 'Caro', t: Date.now() - 3_600_000, l: true },
    },
  })
  // Today only ana came, as dora belongs to another community; yesterday ana and beto did, and the
  // larger count, 2, wins. In the call only ana counts: beto has `l` false and the last signal
  // from caro is an hour old, over the six minutes allowed.
  expect(await portero.pedir('/comunidad/cuantos', {})).toEqual({ estado: 200, vienen: 2, reunidos: 1 })
  await portero.cerrar()
})

test('si la base no contesta se dice en el servidor, y no se está un cuarto de hora sin contar a nadie', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const dicho = vi.spyOn(console, 'error').mockImplementation(() => {})
  const dias = [claveEnCaracas(new Date())]
  const portero = await servirPortero({ 'comunidad/voz/asistencia/ana': { dias } })
  const vienen = async () => (await portero.pedir('/comunidad/cuantos', {})).vienen
  portero.romper(true, 'listar')
  expect(await vienen()).toBe(0)
  expect(dicho).toHaveBeenCalledWith(expect.stringContaining('cuántos vienen'), expect.anything())
  portero.romper(false)
  // A failed count is kept for ten seconds instead of fifteen minutes, so eleven are enough to
  // count again.
  vi.setSystemTime(Date.now() + 11_000)
  expect(await vienen()).toBe(1)
  await portero.cerrar()
  vi.restoreAllMocks()
  vi.useRealTimers()
})
