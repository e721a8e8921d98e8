/*
 * Checks that a moderation line is hidden from those who don't moderate, while «Panelistas» stays
 * because a letter follows «panel».
 */
import { expect, test } from 'vitest'
import { novedadesPara } from './novedades.ts'

test('las novedades de moderar son sólo para quien modera', () => {
  const novedades = [' 🔒 Nuevo panel de informes', 'Panel de moderación', 'Panelistas invitados', 'Juegos']
  expect(novedadesPara(novedades, false)).toEqual(['Panelistas invitados', 'Juegos'])
  expect(novedadesPara(novedades, true)).toEqual(['Nuevo panel de informes', ...novedades.slice(1)])
})
