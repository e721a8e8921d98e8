/*
 * Tests which way sharing a lesson goes: without a video the text leaves at once, with one a sheet
 * opens to choose. Both senders are mocks, and the small `Leccion` component gives the hook a
 * button and a place to draw its sheet.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { usarCompartirEscuela } from './usarCompartirEscuela.tsx'

const { compartirTexto, compartirVideo } = vi.hoisted(() => ({
  compartirTexto: vi.fn(),
  compartirVideo: vi.fn(),
}))
// The rest of the module stays real because the hook also reads `COMO_FUE` from it.
vi.mock('../../../shell/compartir/compartir.ts', async original => ({
  ...(await original<object>()),
  compartirTexto,
}))
vi.mock('../../../shell/compartir/video.ts', () => ({ compartirVideo }))

afterEach(() => {
  cleanup()
  vi.clearAllMocks()
})

function Leccion({ video }: { video?: string }) {
  const { compartir, hoja } = usarCompartirEscuela()
  return (
    <>
      <button type="button" onClick={() => compartir('Te buscó primero', 'Lección 1.1', video)}>
        Enviar
      </button>
      {hoja}
    </>
  )
}
const tocar = (nombre: RegExp) => fireEvent.click(screen.getByRole('button', { name: nombre }))
const atras = () => fireEvent.keyDown(window, { key: 'Escape' })

test('sin vídeo sale el texto, sin preguntar nada', () => {
  render(<Leccion />)
  tocar(/Enviar/)
  expect(compartirTexto).toHaveBeenCalledWith('Te buscó primero', 'Lección 1.1')
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('mientras se prepara el vídeo no se toca nada más; si no llega, queda el enlace', async () => {
  let acabar = (_como: string) => {}
  // Reports 62 % at once and then stays pending until the test calls `acabar`, which holds the
  // sheet in its preparing state.
  compartirVideo.mockImplementation((_video, _texto, _titulo, avanza) => {
    avanza(62)
    return new Promise(bien => {
      acabar = bien
    })
  })
  render(<Leccion video="/escuela/escuela-1-1.mp4" />)
  tocar(/Enviar/)
  tocar(/El vídeo/)
  await screen.findByText(/Preparando el vídeo… 62 %/)
  tocar(/El enlace/)
  // Had Escape closed the sheet, the failure message awaited below could not appear.
  atras()
  expect(compartirTexto).not.toHaveBeenCalled()

  acabar('fallo')
  await screen.findByText(/^No se pudo bajar el vídeo/)
  tocar(/El enlace/)
  expect(compartirTexto).toHaveBeenCalledOnce()
  expect(screen.queryByRole('dialog')).toBeNull()
})
