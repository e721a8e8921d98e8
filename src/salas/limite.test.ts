/*
 * Checks when commenting ends for a given start of reading, first without an extension and then
 * with one. Times are Caracas hours that alas turns into milliseconds, so results do not depend on
 * the machine's time zone.
 */
import { expect, test } from 'vitest'
import { limiteDelComentario } from './limite.ts'

/** Una hora de Caracas del 10 de marzo de 2026. */
const alas = (hora: string) => Date.parse(`2026-03-10T${hora}-04:00`)
const campana = (hora: string, activa = true) => ({ cuando: alas(hora), activa })

// The 90-minute limit is inclusive: from 19:00 a bell at 20:30 decides, while one at 20:31 leaves
// the half hour, 19:30. At 21:00 in Caracas it is 01:00 UTC the next day, which must not shift the
// hour.
test.each([
  ['justo antes de las 3, media hora', '02:59', undefined, '03:29', 'media-hora'],
  ['desde las 3, hasta las 6', '03:00', undefined, '06:00', '6am'],
  ['de madrugada la campana no manda', '04:00', campana('04:30'), '06:00', '6am'],
  ['un minuto antes de las 6, un minuto', '05:59', undefined, '06:00', '6am'],
  ['a las 6 ya es de día', '06:00', undefined, '06:30', 'media-hora'],
  ['de noche, en UTC ya es mañana', '21:00', undefined, '21:30', 'media-hora'],
  ['hasta la campana, si suena en hora y media', '19:00', campana('20:30'), '20:30', 'campana'],
  ['una campana más tardía no cuenta', '19:00', campana('20:31'), '19:30', 'media-hora'],
  ['ni la que ya sonó', '19:00', campana('18:59'), '19:30', 'media-hora'],
  ['ni la apagada', '19:00', campana('19:10', false), '19:30', 'media-hora'],
] as const)('%s', (_caso, inicio, campana, hasta, porque) => {
  expect(limiteDelComentario(alas(inicio), campana)).toEqual({
    hasta: alas(hasta),
    base: alas(hasta),
    prorroga: 0,
    porque,
  })
})

// Minutes are added to the later of base and desde: 06:12 plus 5 gives 06:17. A negative extension
// is raised to 0.
test.each([
  ['alarga lo que quedaba', { minutos: 10 }, '06:10', 10],
  ['dada cuando ya había acabado, cuenta desde entonces', { minutos: 5, desde: alas('06:12') }, '06:17', 5],
  ['no quita tiempo', { minutos: -5 }, '06:00', 0],
  ['la de otra lectura no cuenta', { minutos: 10, lectura: alas('04:59') }, '06:00', 0],
])('la prórroga %s', (_caso, prorroga, hasta, minutos) => {
  const inicio = alas('05:00')
  // prorroga is spread last so that the final row can replace lectura with 04:59, which does not
  // match inicio and voids the extension.
  const limite = limiteDelComentario(inicio, undefined, { lectura: inicio, ...prorroga })
  expect(limite).toMatchObject({ hasta: alas(hasta), base: alas('06:00'), prorroga: minutos })
})
