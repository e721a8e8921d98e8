/*
 * Follows failures and Android closures from the call that counts them to the report that would be
 * written. The database and the phone are mocks, while localStorage, the usage counters and the
 * cleaning of texts are the real ones. Reports are sent without being awaited by contarFallo, so
 * those tests let pending work settle before looking at what was written.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { cambiarDocumento } from '../../documento/usarDocumento.ts'
import { nube } from '../../nube/nube.ts'
import { tomarUso } from '../../shell/uso.ts'
import { contarFallo, type ReporteFallo, recogerFallos } from './automatico.ts'
import { type InformeCierres, mandarCierres } from './cierres.ts'

/**
 * vi.mock is lifted above the imports, and its factory needs this object when cierres.ts registers
 * its plugin on loading; hence vi.hoisted.
 */
const telefono = vi.hoisted(() => ({ nuevos: vi.fn() }))
vi.mock('../../nube/nube.ts', () => ({ nube: vi.fn() }))
vi.mock('@capacitor/core', () => ({
  Capacitor: { getPlatform: () => 'android', isNativePlatform: () => true, isPluginAvailable: () => true },
  registerPlugin: () => telefono,
}))

/**
 * Stands in for the 'fallos' collection: addDoc pushes each report here.
 */
const escritos: ReporteFallo[] = []
const conRed = {
  bd: {},
  collection: () => {},
  addDoc: async (_: unknown, reporte: ReporteFallo) => escritos.push(reporte),
}
/**
 * A timer runs after the promise callbacks already queued, so the mocked writes are done by then.
 */
const asentar = () => new Promise(resolve => setTimeout(resolve))

beforeEach(() => {
  localStorage.clear()
  escritos.length = 0
  // Called to empty the counters: the tests compare exact totals, and counts left by an earlier
  // one would add up.
  tomarUso()
  vi.mocked(nube).mockResolvedValue(conRed as never)
})

test('cada fallo se manda una vez al día, cinco como mucho, sin una palabra de la persona, y todos se cuentan', async () => {
  cambiarDocumento(datos => ({ ...datos, motivos: [{ id: 'm', texto: 'Por mis hijos' }] as never }))
  for (const [mensaje, lugar] of [
    ['no cabe Por mis hijos', 'pantalla'],
    ['no cabe Por mis hijos', 'pantalla'],
    ['no cabe Por mis hijos', 'datos'],
    ...['a', 'b', 'c', 'd'].map(letra => [letra, 'app']),
  ])
    contarFallo({ error: new Error(mensaje), lugar })
  await asentar()
  // Seven calls make six different pairs of place and message. The repeated one is skipped, and
  // 'd' finds the five places of the day taken.
  expect(escritos).toHaveLength(5)
  expect(escritos[0].texto).toMatch(/^\[automático\] Error: no cabe …\n\n.*fallos\.test/)
  expect(escritos[0].parte).toMatch(/^Versión web: .+\nPlataforma: android\nDónde: pantalla\n/)
  expect(JSON.stringify(escritos)).not.toContain('hijos')
  // Counting comes before the daily limit, so all seven appear.
  expect(tomarUso().campos).toEqual({ fallosApp: 7 })
})

test('lo que falló sin conexión se manda al volver', async () => {
  vi.mocked(nube).mockRejectedValue(new Error('sin-conexion'))
  contarFallo({ error: 'se rompió', lugar: 'copia' })
  await asentar()
  expect(escritos).toEqual([])
  vi.mocked(nube).mockResolvedValue(conRed as never)
  // No 'online' event is needed, because recogerFallos sends what was waiting as soon as it is
  // called.
  recogerFallos()
  await asentar()
  expect(escritos).toEqual([expect.objectContaining({ texto: expect.stringContaining('se rompió') })])
})

test('de los cierres de Android se cuentan los que importan, y se mandan cinco', async () => {
  const cierre = (codigo: number, proceso = 'app.pradelo', importancia = 'a la vista') => ({
    ...{
      codigo,
      proceso,
      importancia,
      motivo: 'se rompió',
      descripcion: '',
      cuando: 1,
      pssKb: 2048,
      rssKb: 4096,
    },
  })
  // Codes 10 and 16 are discarded, although the trace of the second still sets the alarm brake.
  // The sandboxed process and the code 3 in the background count as cierresFondo. The seven with
  // code 4 count as fallosApp, and five of them are sent.
  const informe: InformeCierres = {
    lista: [
      cierre(10),
      { ...cierre(16), traza: 'Maximum limit of CONCURRENT ALARMS reached' },
      cierre(4, 'app.pradelo:sandboxed_process0'),
      cierre(3, undefined, 'en segundo plano'),
      ...Array.from({ length: 7 }, () => cierre(4)),
    ],
    ...{ modelo: 'SM-A515F', android: 33, pocaRam: true, webview: '', memoria: '' },
  }
  // Must be set before mandarCierres, which keeps the first answer for as long as the module
  // lives.
  telefono.nuevos.mockResolvedValue(informe)
  await mandarCierres()
  expect(tomarUso().campos).toEqual({ cierresFondo: 2, fallosApp: 7 })
  expect(escritos).toHaveLength(5)
  expect(escritos[0].parte).toContain('SM-A515F · Android API 33 · Android lo marca de poca RAM')
  expect(localStorage.getItem('pradelo.alarmas.freno')).not.toBeNull()
})
