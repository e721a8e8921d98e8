/*
 * Checks that the challenge does not cover the text of whoever is reading, both during a question
 * and at the end. The room and game stores are filled by hand, the component is rendered once, and
 * then the reader changes from ana to berta, which must bring up the dialog without another render
 * call.
 */
import { act, cleanup, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import type { PartidaReto } from '../../juegos/reto/documento.ts'
import { nuevaPartida } from '../../juegos/reto/partida.ts'
import { enSala } from '../../salas/enSala/estado.ts'
import { conLectura, FICHA, LECTURA } from '../../salas/pruebas/lecturaDePrueba.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { RETO } from './estado.ts'
import { Reto } from './Reto.tsx'

vi.mock('../../nube/nube.ts', async original => ({
  ...(await original<object>()),
  // A promise that never settles and a listener that never reports: no cloud answer can replace
  // the state set by the test.
  nube: () => new Promise(() => {}),
  escuchar: () => () => {},
}))
afterEach(cleanup)

/**
 * The final true replaces the whole state instead of merging into it, so nothing from an earlier
 * case stays behind.
 */
const lee = (lectorUid: string) =>
  enSala.setState(conLectura({ ficha: { ...FICHA, lectura: { ...LECTURA, lectorUid } } }), true)

test.each<PartidaReto['fase']>(['pregunta', 'fin'])('a quien lee, el reto no le tapa su texto: %s', fase => {
  const { canal, yo } = conLectura()
  abrirCapa('sala', { canal, quien: yo })
  lee('ana')
  const partida = { ...nuevaPartida('berta', { id: 'n01-01', semilla: 7 }, Date.now()), fase }
  RETO.usar.setState({ hay: { ...partida, id: canal } as never, fase: 'lista' })
  render(<Reto />)
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(screen.queryAllByRole('button', { name: 'Abrir el Reto de la Palabra' })).toHaveLength(0)
  act(() => lee('berta'))
  screen.getByRole('dialog', { name: 'Reto de la Palabra' })
})
