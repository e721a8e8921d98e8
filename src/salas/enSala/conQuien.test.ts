/*
 * Runs `recordarConQuien` in a test room with a fixed clock and reads back what it saved through
 * `conQuienEstuve`, then checks how `conEllos` puts those names into words.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { conEllos, conQuienEstuve } from '../../shell/estado/conQuien.ts'
import { enLaSala, pasan } from '../pruebas/salaDePrueba.ts'
import type { PersonaEnSala } from '../tipos.ts'
import { recordarConQuien } from './conQuien.ts'

// Months count from 0, so this is 2 January, the day asked for below.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2027, 0, 2, 5) }))
afterEach(() => void vi.useRealTimers())

const persona = (uid: string) => ({ uid, nombre: `${uid} Ruiz` }) as PersonaEnSala

test('se recuerda con quién se oró, también con quien se fue antes, y sólo de ese día', async () => {
  const sala = enLaSala(recordarConQuien)
  const { canal, yo } = sala.ver()
  sala.cambiar({ gente: [persona(yo.uid), persona('marta')] })
  // Marta is missing from this second list, yet must stay in the record, ahead of the newcomers.
  sala.cambiar({ gente: [persona(yo.uid), persona('samuel'), persona('rosa')] })
  await pasan(1000)
  sala.irse()
  const quienes = (dia: string) => conQuienEstuve(canal, dia).map(({ uid }) => uid)
  expect(quienes('2027-01-02')).toEqual(['marta', 'samuel', 'rosa'])
  expect(quienes('2027-01-03')).toEqual([])
})

// Two people are named at most when there are more: four give two names and «2 más».
test.each([
  [['marta'], 'con marta'],
  [['marta', 'samuel'], 'con marta y samuel'],
  [['marta', 'samuel', 'rosa', 'eva'], 'con marta, samuel y 2 más'],
  [[], undefined],
])('%s: «%s»', (uids, dicho) => expect(conEllos(uids.map(persona))).toBe(dicho))
