/*
 * Runs medirTurnos in a simulated room and asks that dora, who was in `gente` while the reading
 * moved to trozo 3, still be listed in `oyeron` after she drops out of `gente`.
 */
import { expect, test } from 'vitest'
import { conLectura, FICHA } from '../pruebas/lecturaDePrueba.ts'
import { enLaSala, persona } from '../pruebas/salaDePrueba.ts'
import { medirTurnos } from './misTurnos.ts'

test('quien estuvo en la lectura sigue contando cuando se va a su grupo', () => {
  const sala = enLaSala(medirTurnos, conLectura())
  sala.cambiar({ gente: [persona('ana'), persona('dora')] })
  sala.cambiarFicha({ lectura: { ...FICHA.lectura!, trozo: 3 } })
  sala.cambiar({ gente: [persona('ana')] })
  expect(sala.ver().oyeron).toEqual({ dia: 68, uids: ['ana', 'berta', 'celia', 'dora'] })
})
