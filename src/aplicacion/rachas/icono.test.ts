// Antes que la aplicación: al arrancar mira si está en un teléfono.
import '../../rutina/pruebas/telefono.ts'
import { expect, test } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { Ajustes } from '../../documento/tipos.ts'
import { telefono } from '../../rutina/pruebas/telefono.ts'
import { ponerWidget } from './icono.ts'

const AHORA = new Date('2026-03-09T08:00')
const leidos = ['2026-03-08', '2026-03-09']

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
