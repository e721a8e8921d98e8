/*
 * Checks `nombreBonito` against pairs of raw and expected names, covering casing, particles,
 * seals, invisible characters and non-text values.
 */
import { expect, test } from 'vitest'
import { nombreBonito } from './nombreBonito.ts'

// «DE» is capitalised in first place but lowercased after it.
test.each([
  ['  maría   JOSÉ DE LA cruz ', 'María José de la Cruz'],
  ['DE la torre', 'De la Torre'],
  ["o'neil", "O'Neil"],
  ['ANA-LUCÍA (PÉREZ)', 'Ana-Lucía (Pérez)'],
  ['ronald McDonald', 'Ronald McDonald'],
  ['j', 'J'],
  ['ana J 123', 'Ana J 123'],
  ['Duena ✓ Pradelo✔️', 'Duena Pradelo'],
  ['\u202Eana\u2067 \u3164', 'Ana'],
  ['\u200B✅', ''],
  [{ toString: 1 }, ''],
  [undefined, ''],
])('%s → %s', (escrito, bonito) => expect(nombreBonito(escrito)).toBe(bonito))
