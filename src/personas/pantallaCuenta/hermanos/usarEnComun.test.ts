/*
 * Checks how often `usarEnComun` asks about shared friends as the screen is opened and left.
 * Answers are kept outside the hook, so they outlive each unmount and even pass from one test to
 * the next.
 */
import { act, renderHook, waitFor } from '@testing-library/preact'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Amigo } from '../../cuenta/amigos.ts'
import { cualesEnComun } from '../../cuenta/amigosEnComun.ts'
import { usarEnComun } from './usarEnComun.ts'

vi.mock('../../cuenta/amigosEnComun.ts', () => ({ cualesEnComun: vi.fn() }))

const amigo = (uid: string): Amigo => ({ uid, nombre: uid, usuario: uid, estado: 'aceptada' })
const [rosa, samuel] = ['rosa', 'samuel'].map(amigo)

/** Abre la pantalla, espera a que se conteste y la deja. */
async function visitar(...mios: Amigo[]) {
  const { result, unmount } = renderHook(() => usarEnComun([{ uid: 'eva' }, { uid: 'luz' }], mios))
  // A failed question also leaves an entry, an empty list, so two keys mean both people are
  // settled.
  await waitFor(() => expect(Object.keys(result.current)).toHaveLength(2))
  const comunes = result.current
  act(() => void unmount())
  return comunes
}

beforeEach(() => void vi.mocked(cualesEnComun).mockReset().mockResolvedValue(['rosa']))

test('por cada persona se pregunta una vez, mientras mis hermanos sean los mismos', async () => {
  expect(await visitar(rosa)).toEqual({ eva: [rosa], luz: [rosa] })
  expect(await visitar(rosa)).toEqual({ eva: [rosa], luz: [rosa] })
  // Two people make two calls, and the second visit adds none. With Samuel among the friends the
  // earlier answers no longer apply, so both are asked again and the total is four.
  expect(cualesEnComun).toHaveBeenCalledTimes(2)
  await visitar(rosa, samuel)
  expect(cualesEnComun).toHaveBeenCalledTimes(4)
})

test('lo que no se pudo preguntar se pregunta en la próxima visita', async () => {
  // Only the first call fails, and that is Eva's, because people are asked in order. Putting
  // Samuel before Rosa avoids the answers stored by the test above.
  vi.mocked(cualesEnComun).mockRejectedValueOnce(new Error('sin-conexion'))
  expect(await visitar(samuel, rosa)).toEqual({ eva: [], luz: [rosa] })
  expect(await visitar(samuel, rosa)).toEqual({ eva: [rosa], luz: [rosa] })
})
