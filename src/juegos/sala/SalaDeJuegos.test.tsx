/*
 * Tests the whole room as Marta's phone sees it, with the database, the clock sync and the
 * presence of others replaced by an object in memory. Each test enters, says who is there, places
 * a game in the base as if another phone had written it, and then taps buttons and looks at the
 * screen and at what was saved. Writes from the screen go through the same memory and come back to
 * it as news, so both directions are covered. The game rules are the real ones, and so are the
 * timers, which is why several checks wait.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nuevaPartida as nuevaFrase } from '../frase/partida.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { dejar, nuevaPartida as nuevoViaje, type PartidaPeregrina, volver } from '../peregrina/partida.ts'
import { cerrar, nuevaPartida as nuevoReto } from '../reto/partida.ts'
import { SalaDeJuegos } from './SalaDeJuegos.tsx'
import type { PartidaJuntos } from './usarPartida.ts'

type Partida = PartidaJuntos | null

/** La base, de la que se ve un documento por juego. */
const base = vi.hoisted(() => ({
  hay: {} as Record<string, unknown>,
  avisar: {} as Record<string, (hay: never) => void>,
  // Replaced by the room's own callback when it mounts, so llegan has an effect only after entrar.
  llega: (_gente: { uid: string; nombre: string; sinRed?: boolean }[]) => {},
  sinRed: false,
}))
vi.mock('../../nube/coleccion.ts', () => ({
  coleccion: (_forma: object, ruta: string) => ({
    seguir(id: string, avisar: (hay: never) => void) {
      // News reaches the screen with its id added, as a copy; null passes as it is and means there
      // is no game.
      base.avisar[ruta] = hay => avisar((hay && { ...(hay as object), id }) as never)
      // Whoever starts following hears at once what is already there, so a test can fill the base
      // before entering.
      base.avisar[ruta]((base.hay[ruta] ?? null) as never)
      return () => {}
    },
    async cambiar(_id: string, cambio: (hay: unknown) => unknown) {
      // Fails before running the change, so without a network nothing is altered.
      if (base.sinRed) throw new Error('sin-conexion')
      const nuevo = cambio(base.hay[ruta] ?? null)
      // Undefined means leave it alone; null is a real value, and erases the game.
      if (nuevo !== undefined) poner(ruta, nuevo as Partida)
      return nuevo
    },
  }),
}))
vi.mock('../../nube/nube.ts', async original => ({
  ...(await original<object>()),
  // Never resolves, so whatever waits for the cloud stays waiting and no test reaches it.
  nube: () => new Promise(() => {}),
}))
vi.mock('../../nube/reloj.ts', async original => ({
  ...(await original<object>()),
  aprenderLaHora: async () => {},
}))
vi.mock('./gente.ts', () => ({
  estarEnLaSala(_canal: string, _yo: Jugador, avisar: typeof base.llega) {
    base.llega = avisar
    return () => {}
  },
}))

const MARTA = { uid: 'marta', nombre: 'Marta Rivas' }
const ROSA = { uid: 'rosa', nombre: 'Rosa Méndez' }
const LEO = { uid: 'leo', nombre: 'Leo Paz' }

/**
 * Saves first and then tells whoever follows that path; with nobody following, it is just saved.
 */
function poner(ruta: string, partida: Partida) {
  base.hay[ruta] = partida
  base.avisar[ruta]?.(partida as never)
}
const llegan = (...gente: Parameters<typeof base.llega>[0]) => act(() => base.llega(gente))
const pasa = (ruta: string, partida: Partida) => act(() => poner(ruta, partida))
const toca = (name: string | RegExp) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })))
/**
 * hace moves the start back in milliseconds, so a turn can be well under way without waiting for
 * it.
 */
const frase = (orden: string[], hace = 0) =>
  nuevaFrase({ frases: [0, 1, 2, 3, 4], orden, ahora: Date.now() - hace })
const reto = (uid: string, hace = 0) => nuevoReto(uid, { id: 'n01-01', semilla: 7 }, Date.now() - hace)

/** Lo que se pregunta antes de seguir, y se contesta que sí. */
const preguntas: string[] = []
// Registered once for the whole file. It answers yes to each question, so these tests cover the
// path where the person accepts.
addEventListener('pradelo:confirmar', ({ detail }) => {
  preguntas.push(detail.texto)
  detail.responder(true)
})
const avisos: string[] = []
addEventListener('pradelo:aviso', ({ detail }) => void avisos.push(detail.texto))

beforeEach(() => {
  for (const juego of ['reto', 'peregrina']) localStorage.setItem(`pradelo.tutorial.${juego}`, '1')
  base.hay = {}
  base.sinRed = false
  // Emptied in place, because the listeners above keep writing to these same arrays.
  preguntas.length = 0
  avisos.length = 0
})
afterEach(cleanup)
const entrar = (codigo = 'K7QX') => render(<SalaDeJuegos yo={MARTA} codigo={codigo} onSalir={() => {}} />)

test('quien sale de un juego puede volver; si empieza otro, sabe a quién se lleva, y el de antes se acaba', async () => {
  entrar()
  llegan(MARTA, ROSA, LEO)
  pasa('frasePalabra', frase(['rosa', 'marta', 'leo'], 9000))
  await toca('Salir')
  await screen.findByText('Rosa y Leo siguen jugando.')
  // Leaving shows on screen before the base has it, hence the wait.
  await vi.waitFor(() => expect(base.hay.frasePalabra).toMatchObject({ orden: ['rosa', 'leo'] }))
  await toca('Volver a la partida')
  screen.getByText('Turno de Rosa')
  await toca('Salir')
  await toca(/Jugar el Reto/)
  expect(preguntas).toEqual([expect.stringContaining('Rosa y Leo siguen jugando a «La frase escondida»')])
  await screen.findByText('Nivel 1/15')
  // The old game is erased apart from the start of the new one, so it may still be there when the
  // reto appears.
  await vi.waitFor(() => expect(base.hay.frasePalabra).toBeNull())
})

test('de dos que empiezan a la vez queda una, y en los dos teléfonos es la misma', async () => {
  entrar()
  llegan(MARTA, ROSA)
  // The phrase began 20 ms ago and the reto 10 ms ago: the later one stays on screen. Rosa began
  // it, so Marta's phone leaves the phrase in the base.
  pasa('frasePalabra', frase(['marta', 'rosa'], 20))
  pasa('retoPalabra', reto('rosa', 10))
  screen.getByText('Nivel 1/15')
  // La borra quien empezó la que queda.
  expect(base.hay.frasePalabra).not.toBeNull()
  // Starting now, this phrase is later than the reto, so it is the one that stays, and this time
  // it is Marta's phone that erases the other.
  pasa('frasePalabra', frase(['marta', 'rosa']))
  await vi.waitFor(() => expect(base.hay.retoPalabra).toBeNull())
  expect(base.hay.frasePalabra).not.toBeNull()
})

test('en un túnel la frase no se descubre sola: espera una letra, y no se sabe si está', async () => {
  entrar()
  llegan(MARTA, ROSA)
  pasa('frasePalabra', frase(['marta', 'rosa']))
  const tablero = () => screen.getByRole('img', { name: /^La frase escondida/ }).ariaLabel
  const tapada = tablero()
  base.sinRed = true
  // E stays on its way, and the taps on A and O that follow are not queued: once the network is
  // back, the base holds just E.
  for (const letra of 'EAO') await toca(letra)
  screen.getByRole('button', { name: 'E, en camino' })
  screen.getByRole('button', { name: 'A' })
  expect(tablero()).toBe(tapada)

  base.sinRed = false
  // The letter is sent again by itself, with no new tap; the longer timeout leaves room for that
  // retry.
  await screen.findByRole('button', { name: /^E, está/ }, { timeout: 3000 })
  expect(base.hay.frasePalabra).toMatchObject({ letras: 'E' })
})

test('lo que no se pudo empezar sin red se dice', async () => {
  entrar('R3D7')
  llegan(MARTA, ROSA)
  base.sinRed = true
  await toca('🏆 Empezar el reto')
  await toca(/Jugar La peregrina/)
  await toca(/Emprender el camino/)
  // Three taps but two notices: opening La peregrina writes nothing, so it cannot fail for lack of
  // network.
  await vi.waitFor(() => expect(avisos).toEqual(Array(2).fill('No se pudo. Mira tu conexión.')))
})

test('si a quien le toca se le va la red, los demás lo leen, y siguen sin esperar su turno entero', async () => {
  entrar()
  llegan(MARTA, ROSA)
  pasa('frasePalabra', frase(['rosa', 'marta'], 8000))
  llegan(MARTA, { ...ROSA, sinRed: true })
  screen.getByText(/^Rosa no tiene conexión/)
  // The turn passes to Marta by the clock of her own phone, since nothing else is placed in the
  // base.
  await screen.findByText('👆 ¡Te toca!', {}, { timeout: 4000 })
  expect(screen.queryByText(/^Rosa no tiene conexión/)).toBeNull()
})

test('salir del reto es sólo de uno, y no se cuenta; si alguien lo cierra, los demás ven quién y cómo iban', async () => {
  entrar()
  llegan(MARTA, ROSA, LEO)
  // Leo has already left with 2 points. He does not count among the 2 playing, but must still
  // appear in the final result.
  const suyo = { ...reto('rosa'), puntos: { leo: 2 }, fuera: ['leo'] }
  pasa('retoPalabra', suyo)
  screen.getByText(/2 jugando/)
  await toca('Salir')
  await vi.waitFor(() =>
    expect(base.hay.retoPalabra).toMatchObject({ fase: 'pregunta', fuera: ['leo', 'marta'] }),
  )
  screen.getByText('Rosa sigue jugando.')
  await toca('Volver a la partida')
  await vi.waitFor(() => expect(base.hay.retoPalabra).toMatchObject({ fuera: ['leo'] }))
  // Closed from the game as it was before Marta left, as if Rosa's phone had written it.
  pasa('retoPalabra', cerrar('rosa')(suyo, Date.now())!)
  screen.getByText('Rosa cerró el reto')
  screen.getByText('Leo Paz')
})

test('quien deja La peregrina y vuelve lleva otra vez lo suyo, también si cerró la página', async () => {
  const marta = () => (base.hay.peregrinaSala as PartidaPeregrina).jugadores.cristiana
  entrar()
  llegan(MARTA, ROSA, LEO)
  pasa(
    'peregrinaSala',
    nuevoViaje({ presentes: ['marta', 'rosa', 'leo'], corto: true, azar: 1, ahora: Date.now() }),
  )
  await toca('Salir')
  await vi.waitFor(() => expect(marta()).toBe('rosa'))
  await toca('Volver a la partida')
  await vi.waitFor(() => expect(marta()).toBe('marta'))
  cleanup()
  // With the screen gone, her departure is written by hand; entering again must give her back what
  // was hers without touching any button.
  pasa('peregrinaSala', dejar('marta')(base.hay.peregrinaSala as PartidaPeregrina, 0)!)
  entrar()
  await vi.waitFor(() => expect(marta()).toBe('marta'))
})

test('a cada uno se le dice qué cartas toma de quien se fue, y a quien mira, que ya nadie juega', async () => {
  const viaje = { corto: true, azar: 1, ahora: Date.now() }
  const partida: PartidaPeregrina = {
    ...nuevoViaje({ presentes: ['marta', 'rosa', 'leo'], ...viaje }),
    fase: 'elige',
    listos: ['marta', 'leo'],
  }
  entrar('P77X')
  llegan(MARTA, ROSA, LEO)
  pasa('peregrinaSala', partida)
  const sinRosa = dejar('rosa')(partida, 0)!
  pasa('peregrinaSala', sinRosa)
  // Built on the game without Rosa, so what changes hands is told to Marta as a return.
  pasa('peregrinaSala', volver('rosa', 'grancorazon')(sinRosa, 0)!)
  expect(avisos).toEqual([
    'Ahora llevas también a Natán, en lugar de Rosa. Elige sus cartas y toca «¡Listo!».',
    'Rosa volvió y lleva a Natán.',
  ])
  avisos.length = 0
  // Marta is not among those who travel, so she is just watching, and the end is told to her in
  // other words.
  pasa('peregrinaSala', nuevoViaje({ presentes: ['rosa'], ...viaje }))
  screen.getByText('Miras cómo va Rosa')
  pasa('peregrinaSala', null)
  expect(avisos).toEqual(['Quien jugaba salió, y la partida se acabó. Pueden empezar otra.'])
})

test('a quien escribió un código en el que no hay nadie se le dice, y lo corrige', async () => {
  entrar('P77X')
  const aviso = () => screen.queryByText(/En la sala P77X no hay nadie ahora/)
  // Until it is known who is there, nothing is said; silence is not the same as an empty room.
  expect(aviso()).toBeNull()
  llegan(MARTA)
  expect(aviso()).not.toBeNull()
  await toca('Corregir el código')
  expect(screen.getByLabelText<HTMLInputElement>('Código de la sala').value).toBe('P77X')
  // Ni a quien la crea, ni a quien ya encontró a alguien.
  await toca('✨ Crear una sala')
  llegan(MARTA)
  expect(screen.queryByText(/no hay nadie ahora/)).toBeNull()
  cleanup()
  entrar('P77X')
  llegan(MARTA, ROSA)
  // Being left alone after having found someone does not bring the notice back: the code was
  // already proved right.
  llegan(MARTA)
  expect(aviso()).toBeNull()
})

// Each row has the minutes since the start, the title, whether the end shows on arrival and
// whether it shows after opening La peregrina. At 14 minutes the two differ, which separates the
// limit for showing it unasked from the longer one for showing it on request.
test.each([
  [9, 'se ve al llegar', true, true],
  [14, 'se ve si se abre La peregrina', false, true],
  [16, 'ya no', false, false],
])('el final de un viaje, a los %i minutos: %s', async (minutos, _, alLlegar, alAbrirla) => {
  const ahora = Date.now() - minutos * 60_000
  const viaje = nuevoViaje({ presentes: ['rosa', 'marta'], corto: true, azar: 1, ahora })
  base.hay.peregrinaSala = { ...viaje, fase: 'fin' }
  entrar()
  llegan(MARTA, ROSA)
  const seVe = () => screen.queryByText(/Llegaron a la Ciudad Celestial/) !== null
  expect(seVe()).toBe(alLlegar)
  if (!alLlegar) await toca(/Jugar La peregrina/)
  expect(seVe()).toBe(alAbrirla)
})
