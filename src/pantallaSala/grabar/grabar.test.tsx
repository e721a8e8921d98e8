/*
 * Follows one evening of use across two components: the reminder is showing, the recording is
 * started from the sheet, and once it stops the question must not return.
 */
import { act, fireEvent, render, screen } from '@testing-library/preact'
import { expect, test, vi } from 'vitest'
import { telefono } from '../../rutina/pruebas/telefono.ts'
import { enSala } from '../../salas/enSala/estado.ts'
import { grabarSala } from '../../salas/ficha.ts'
import { SALA, salaDePrueba } from '../../salas/pruebas/salaDePrueba.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { HojaGrabar } from './HojaGrabar.tsx'
import { RecordarGrabar } from './RecordarGrabar.tsx'

// Resolves to an object without desde, so grabar falls back on the current time.
vi.mock('../../salas/ficha.ts', () => ({ grabarSala: vi.fn(async () => ({})) }))

test('a quien ya grabó hoy no se le vuelve a preguntar cuando para', async () => {
  telefono.responde['Sala.grabaciones'] = () => ({ lista: [], grabando: false })
  const ficha = { ...SALA, canal: DEVOCIONAL.canal, anfitrion: 'ana' }
  const seGraba = (grabando: boolean) => act(() => enSala.setState({ ficha: { ...ficha, grabando } }))
  // The true replaces the whole state instead of merging, so nothing from before remains.
  enSala.setState(salaDePrueba({ canal: DEVOCIONAL.canal, ficha }), true)
  render(<RecordarGrabar />)
  await screen.findByText(/¿Grabamos el devocional de hoy\?/)
  render(<HojaGrabar />)
  fireEvent.click(screen.getByRole('button', { name: 'Empezar a grabar' }))
  expect(grabarSala).toHaveBeenCalledOnce()
  // While recording, the flag alone hides the card; after it drops, only the date stored on
  // starting does, since the card's own buttons were never pressed.
  seGraba(true)
  seGraba(false)
  expect(screen.queryByText(/¿Grabamos/)).toBeNull()
})
