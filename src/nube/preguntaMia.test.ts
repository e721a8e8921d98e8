/*
 * Checks that the current user's id is put before the arguments, and that without an account the
 * fixed answer comes back without calling `traer`.
 */
import { expect, test, vi } from 'vitest'
import { vaciarPreguntas } from '../shell/cargar/pregunta.ts'
import { preguntaMia } from './preguntaMia.ts'

const sesion = vi.hoisted(() => ({ yo: null as string | null }))
vi.mock('./sesion.ts', () => ({ miUid: async () => sesion.yo }))

test('responde de quien está dentro, y a quien no tiene cuenta sin preguntar a nadie', async () => {
  const traer = vi.fn(async (yo: string, lista: string) => [`${lista} de ${yo}`])
  const lasMias = preguntaMia(traer, { sinCuenta: [], dura: 60_000 })
  expect(await lasMias('familias')).toEqual([])
  expect(traer).not.toHaveBeenCalled()

  for (const yo of ['ana', 'luz']) {
    sesion.yo = yo
    // Both people ask with the same argument and answers last a minute, so they are emptied
    // between one and the other.
    vaciarPreguntas()
    expect(await lasMias('familias')).toEqual([`familias de ${yo}`])
  }
})
