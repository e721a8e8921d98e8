/*
 * Checks the choice of whom to call from stored traces to the card on screen. Profiles, phone
 * numbers and link opening are mocked, while the ranking and the traces in localStorage are the
 * real ones. Each test fills rachas and telefonos, which the mocks consult on each call, and
 * beforeEach empties them along with the storage.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../../nube/sesion.ts'
import { abrirEnlace } from '../../../shell/compartir/abrirEnlace.ts'
import type { Amigo } from '../../cuenta/amigos.ts'
import { leerWhatsapp } from '../../cuenta/contacto.ts'
import { leerPerfil } from '../../cuenta/perfil.ts'
import { aQuienBuscar, elegirAQuienBuscar, marcarBuscado } from './aQuienBuscar.ts'
import { DIA_MS } from './porQueBuscar.ts'
import { TarjetaAQuienBuscar } from './TarjetaAQuienBuscar.tsx'

vi.mock('../../cuenta/perfil.ts', () => {
  const leerPerfil = vi.fn()
  // aQuienBuscar.ts calls conVigencia while it is being imported, so the mock must already have
  // it. It hands back the same function, so no profile is cached between calls.
  return { leerPerfil: Object.assign(leerPerfil, { conVigencia: () => leerPerfil }) }
})
vi.mock('../../cuenta/contacto.ts', () => ({ leerWhatsapp: vi.fn() }))
vi.mock('../../../shell/compartir/abrirEnlace.ts', () => ({ abrirEnlace: vi.fn() }))

const amigo = (uid: string, resto?: Partial<Amigo>): Amigo => ({
  uid,
  nombre: `${uid} Rojas`,
  usuario: uid,
  estado: 'aceptada',
  ...resto,
})
/**
 * A number is the streak the profile shows, a missing entry is a profile without one, and 'fallo'
 * makes the read throw.
 */
const rachas: Record<string, number | undefined | 'fallo'> = {}
const telefonos: Record<string, string> = {}
const rastros = () => JSON.parse(localStorage['brisel.rastroHermanos'] ?? '{}')

beforeEach(() => {
  localStorage.clear()
  // Emptied in place, since the mocks hold on to these same two objects.
  for (const cosas of [rachas, telefonos]) for (const uid of Object.keys(cosas)) delete cosas[uid]
  usarCuenta.setState({ uid: 'yo' }, true)
  vi.mocked(leerWhatsapp).mockImplementation(async uid => telefonos[uid] ?? null)
  vi.mocked(leerPerfil).mockImplementation(async uid => {
    if (rachas[uid] === 'fallo') throw new Error('sin-conexion')
    return { uid, nombre: '', usuario: '', muestraRachas: true, amigosOcultos: false, racha: rachas[uid] }
  })
})
afterEach(cleanup)

test('el que más urge va primero, y a quien aún no aceptó no se le propone', async () => {
  const ahora = Date.now()
  const hace = (dias: number) => ahora - dias * DIA_MS
  localStorage['brisel.rastroHermanos'] = JSON.stringify({
    cero: { visto: hace(1), racha: 0, ceroDesde: hace(20) },
    rota: { visto: hace(1), racha: 8 },
  })
  Object.assign(rachas, { cero: 0, rota: 0 })
  const amigos = [
    amigo('nuevo', { cuando: hace(30) }),
    amigo('viejo', { cuando: hace(90) }),
    amigo('cero'),
    amigo('rota'),
    amigo('pendiente', { estado: 'recibida' }),
  ]
  const propuestas = await aQuienBuscar(amigos, ahora)
  // rota fell from 8 to 0 and goes first, then cero with its 20 days at zero; viejo precedes nuevo
  // because 90 days of waiting outrank 30.
  expect(propuestas.map(({ uid }) => uid)).toEqual(['rota', 'cero', 'viejo', 'nuevo'])
})

test('sin conexión no se olvida cómo iba cada uno', async () => {
  const visto = Date.now() - DIA_MS
  localStorage['brisel.rastroHermanos'] = JSON.stringify({ ana: { visto, racha: 12 } })
  rachas.ana = 'fallo'
  // An unread profile passes on only the date last sought, so the reason cannot mention a streak.
  expect((await aQuienBuscar([amigo('ana')]))[0].motivo).toBe('No le has buscado desde aquí.')
  expect(rastros()).toEqual({ ana: { visto, racha: 12 } })
  rachas.ana = 0
  // The 12 survived the failed read, so the first successful one can still notice the drop to 0.
  expect((await aQuienBuscar([amigo('ana')]))[0].motivo).toBe('Se le rompió la racha de 12 días.')
})

test('entre los cinco primeros se prefiere al que se puede llamar', async () => {
  const amigos = ['a', 'b', 'c', 'd', 'e', 'f'].map((uid, i) => amigo(uid, { cuando: i + 1 }))
  // The number of b gives no call link and f is sixth, beyond the five that are tried, so the
  // first proposal, a, is returned without a phone.
  Object.assign(telefonos, { b: '12345', f: '+58 412 000 0000' })
  expect(await elegirAQuienBuscar(amigos)).toMatchObject({ uid: 'a' })
  telefonos.e = '+58 412 111 1111'
  expect(await elegirAQuienBuscar(amigos)).toMatchObject({ uid: 'e', whatsapp: telefonos.e })
  // Once e is marked it leaves the proposals, f moves up from sixth to fifth and its number is now
  // reached.
  marcarBuscado('e')
  expect(await elegirAQuienBuscar(amigos)).toMatchObject({ uid: 'f' })
})

test('la tarjeta se va cuando la llamada se abre, y no si no se pudo', async () => {
  telefonos.ana = '0412 000 0000'
  // The first attempt to open fails and later ones succeed, which lets the same button cover both
  // outcomes.
  vi.mocked(abrirEnlace).mockResolvedValueOnce(false).mockResolvedValue(true)
  render(<TarjetaAQuienBuscar amigos={[amigo('ana')]} onVerFicha={() => {}} />)
  const llamar = await screen.findByRole('button', { name: 'Llamar a ana' })

  fireEvent.click(llamar)
  await waitFor(() => expect(abrirEnlace).toHaveBeenCalledWith('tel:04120000000'))
  // The trace of ana already exists, because choosing her recorded her profile; only the sought
  // mark must be missing.
  expect(rastros().ana.buscado).toBeUndefined()

  fireEvent.click(llamar)
  await waitFor(() => expect(screen.queryByText('a quién buscar hoy')).toBeNull())
  expect(rastros().ana.buscado).toBeGreaterThan(0)
})
