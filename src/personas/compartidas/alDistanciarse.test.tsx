import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../nube/sesion.ts'
import { CapaConfirmacion } from '../../shell/avisos/CapaConfirmacion.tsx'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { escucharAmistad } from '../cuenta/amigos.ts'
import { responder } from './alarmas.ts'
import { usarSiSeDistancian } from './alDistanciarse.ts'
import { usarMisAlarmas } from './misAlarmas.ts'
import { alarmaDeDoc, personaDeDoc } from './registros.ts'

vi.mock('./alarmas.ts', () => ({ responder: vi.fn(async () => {}) }))
vi.mock('../cuenta/amigos.ts', () => ({ escucharAmistad: vi.fn(() => () => {}) }))
vi.mock('../cuenta/perfil.ts', () => ({ leerPerfil: async (uid: string) => ({ nombre: uid }) }))

/** Ana aceptó una alarma de Rosa y otra de Eva, y creó la suya. */
async function abrir() {
  cleanup()
  await act(async () => {
    render(<Ana />)
  })
}
function Ana() {
  usarSiSeDistancian('Ana')
  return <CapaConfirmacion />
}
/** Lo que el servidor cuenta de su amistad con cada uno. */
const dicen = (quien: string, son: boolean) =>
  act(async () => {
    const escuchas = vi.mocked(escucharAmistad).mock.calls
    escuchas.findLast(([, otro]) => otro === quien)?.[2](son)
  })
const pregunta = () => screen.queryByText(/^¿Salirte de/)?.textContent
const tocar = (nombre: string) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name: nombre })))

beforeEach(() => {
  usarCuenta.setState({ uid: 'Ana' }, true)
  usarSesion.setState({ yo: { uid: 'Ana', nombre: 'Ana' } })
  const mia = personaDeDoc('Ana', { estado: 'aceptada' })
  const alarmas = ['Rosa', 'Eva', 'Ana'].map(creador =>
    alarmaDeDoc(creador, { creador, hora: '05:00', activa: true }),
  )
  usarMisAlarmas.setState({ uid: 'Ana', alarmas, respuestas: { Rosa: mia, Eva: mia }, bloqueados: [] })
})
afterEach(cleanup)

test('quien deja de ser hermana de alguien, lo decida quien lo decida, elige una vez si le suena su alarma', async () => {
  await abrir()
  expect(vi.mocked(escucharAmistad).mock.calls.map(([, otro]) => otro)).toEqual(['Rosa', 'Eva'])
  await dicen('Rosa', true)
  // A Eva la invitó otra persona: nunca fueron hermanas.
  await dicen('Eva', false)
  expect(pregunta()).toBeUndefined()

  // Se cerró la aplicación, y al abrirla ya no lo son.
  await abrir()
  await dicen('Rosa', false)
  await dicen('Rosa', false)
  expect(pregunta()).toContain('la alarma que creó Rosa')
  // Al pie puede seguir diciendo que vuelve a sonarle: lo sustituye lo que es verdad ahora.
  const dicho = new Promise<string>(oir =>
    addEventListener('pradelo:aviso', ({ detail }) => oir(detail.texto), { once: true }),
  )
  await tocar('Salirme')
  await waitFor(() => expect(vi.mocked(responder).mock.calls).toEqual([['Rosa', expect.anything(), 'salio']]))
  expect(await dicho).toMatch(/^Ya no te suena/)

  await abrir()
  await dicen('Rosa', false)
  expect(pregunta()).toBeUndefined()
})
