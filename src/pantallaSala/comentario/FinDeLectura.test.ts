/*
 * Checks that the reading's closing summary still counts someone who was present earlier and has
 * since left.
 */
import { expect, test } from 'vitest'
import { recordarConQuien } from '../../salas/enSala/conQuien.ts'
import { conLectura } from '../../salas/pruebas/lecturaDePrueba.ts'
import { enLaSala, persona } from '../../salas/pruebas/salaDePrueba.ts'
import { resumen } from './FinDeLectura.tsx'

test('quien estuvo en la reunión sigue contando cuando se va a su grupo', () => {
  const sala = enLaSala(recordarConQuien, conLectura())
  sala.cambiar({ gente: [persona('ana'), persona('dora')] })
  // Dora leaves after having been recorded, and the total must not drop.
  sala.cambiar({ gente: [persona('ana')] })
  expect(resumen(sala.ver())).toContain('4 hermanos')
})
