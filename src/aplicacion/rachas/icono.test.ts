// Antes que la aplicación: al arrancar mira si está en un teléfono.
import '../../rutina/pruebas/telefono.ts'
import { expect, test, vi } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { Ajustes } from '../../documento/tipos.ts'
import { telefono } from '../../rutina/pruebas/telefono.ts'
import { ponerWidget, rachaDelIcono } from './icono.ts'

/**
 * Without a zone suffix this is parsed as local time, so it is 9 March wherever the test runs,
 * matching the last day in leidos.
 */
const AHORA = new Date('2026-03-09T08:00')
const leidos = ['2026-03-08', '2026-03-09']

// The two read days give the Bible a streak of 2. The deleted plan falls back to that same streak,
// while discipline and devotional have nothing recorded and give 0.
test.each<[Partial<Ajustes>, number, string, boolean]>([
  [{}, 2, 'días con la Biblia', true],
  [{ rachaDelWidget: 'disciplina', numeroEnIcono: false }, 0, 'días de disciplina', false],
  [{ rachaDelWidget: 'devocional' }, 0, 'días de devocional', true],
  [{ rachaDelWidget: 'plan:ya-borrado' }, 2, 'días con la Biblia', true],
])('con %o el icono lleva %i «%s»', async (ajustes, racha, etiqueta, numeroEnIcono) => {
  const datos = completarDatos({ biblia: { marcas: [], leidos } })
  await ponerWidget({ ...datos, ajustes: { ...datos.ajustes, ...ajustes } }, AHORA)
  expect(telefono.ultimo('IconoCara.poner')).toEqual({
    cara: 'normal',
    racha,
    etiqueta,
    activo: false,
    numeroEnIcono,
  })
})

test.each(['Australia/Sydney', 'Europe/Madrid', 'America/Los_Angeles'])(
  'en %s, quien lee el devocional de cada día no ve su racha a cero a ninguna hora',
  async zona => {
    vi.stubEnv('TZ', zona)
    const datos = completarDatos({})
    datos.ajustes.rachaDelWidget = 'devocional'
    // Del 1 al 8 de marzo, días 60 a 67 del plan. El del 9 lo leerá cuando empiece en Caracas.
    const leido = Object.fromEntries(Array.from({ length: 8 }, (_, i) => [60 + i, ['devocional', '*']]))
    localStorage['pradelo.devocional.leido'] = JSON.stringify(leido)
    // 04:00 UTC is midnight in Caracas, so these 24 instants cover the group's whole 9 March, from
    // 00:00 to 23:00, while the local date changes partway in each of the three zones.
    const rachas = Array.from({ length: 24 }, (_, hora) =>
      rachaDelIcono(datos, new Date(Date.parse('2026-03-09T04:00Z') + hora * 3_600_000)),
    )
    // The set collapses equal results, so matching {8} requires 8 at each hour: the unread 9th
    // does not break the run from the 1st to the 8th.
    expect(new Set((await Promise.all(rachas)).map(({ racha }) => racha))).toEqual(new Set([8]))
    vi.unstubAllEnvs()
  },
)
