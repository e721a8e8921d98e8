/*
 * Runs the changes that end or take over a match against the test database, to see which ones it
 * accepts from whom. Each case seeds a match and one presence mark, then writes as a chosen person
 * through `cambiar`. The mark sits under `frasePalabra` whichever game is tested, so all three
 * games depend on the same record of who is in the room.
 */
import { expect, test } from 'vitest'
import { coleccion } from '../../nube/coleccion.ts'
import { conBase } from '../../nube/pruebas/conBase.ts'
import { nuevaPartida as dibujo, moverReloj as moverDibujo, PARTIDA_DIBUJO } from '../dibujo/partida.ts'
import {
  nuevaPartida as frase,
  type Movimiento,
  moverReloj as moverFrase,
  PARTIDA_FRASE,
} from '../frase/partida.ts'
import {
  moverReloj as moverPeregrina,
  PARTIDA_PEREGRINA,
  nuevaPartida as peregrina,
} from '../peregrina/partida.ts'
import { quitar } from './relevo.ts'

const { como, leer, sembrar } = await conBase()
const ahora = Date.now()
const presentes = ['eva', 'leo']

test.each([
  ['frasePalabra', PARTIDA_FRASE, frase({ frases: [0, 1, 2, 3, 4], orden: presentes, ahora })],
  ['dibujoSala', PARTIDA_DIBUJO, dibujo({ presentes, ahora })],
  ['peregrinaSala', PARTIDA_PEREGRINA, peregrina({ presentes, corto: true, azar: 1, ahora })],
])('quien empieza otro juego acaba el que había, y sólo ése: %s', async (sitio, forma, partida) => {
  const ruta = `${sitio}/juego-k7qx`
  await sembrar({
    [ruta]: forma.escribir(partida as never),
    'frasePalabra/juego-k7qx/jugadores/ana': { nombre: 'Ana', en: ahora },
  })
  const acabar = (quien: string, juego: string) =>
    como(quien, () => coleccion(forma as typeof PARTIDA_FRASE, sitio).cambiar('juego-k7qx', quitar(juego)))
  // Another match's id makes `quitar` return undefined, so nothing is written and the document is
  // still there below. The matching id returns null, which deletes it. Ana may do this through her
  // presence mark alone: she is not among the players.
  await acabar('ana', 'el-de-antes')
  // Quien no está en la sala no acaba nada, aunque dé con el código.
  for (const otro of ['', 'rut']) await expect(acabar(otro, partida.juego)).rejects.toThrow()
  expect(await leer(ruta)).toBeDefined()
  await acabar('ana', partida.juego)
  expect(await leer(ruta)).toBeUndefined()
})

/**
 * Twelve seconds is more than `SIN_NADIE_MS` (10 s), so the age of eva's mark is what separates
 * the two attempts.
 */
const empezo = ahora - 12_000
test.each([
  [
    'frasePalabra',
    PARTIDA_FRASE,
    frase({ frases: [0, 1, 2, 3, 4], orden: presentes, ahora: empezo }),
    moverFrase('leo', ['leo']),
  ],
  [
    'dibujoSala',
    PARTIDA_DIBUJO,
    dibujo({ presentes, ahora: empezo }),
    moverDibujo('leo', { presentes: ['leo'], seFue: true }),
  ],
  [
    'peregrinaSala',
    PARTIDA_PEREGRINA,
    peregrina({ presentes, corto: true, azar: 1, ahora: empezo }),
    moverPeregrina('leo', ['leo']),
  ],
])(
  'nadie da por ido a quien sigue en la sala; a quien se fue, sí: %s',
  async (sitio, forma, partida, movimiento) => {
    const ruta = `${sitio}/juego-k7qx`
    const mover = (hay: typeof partida | null) => hay && (movimiento as Movimiento)(hay as never, Date.now())
    // Seeds the match again on each call, so the second attempt starts from the same state as the
    // first, with only eva's mark older.
    const relevar = async (hace: number) => {
      await sembrar({
        [ruta]: forma.escribir(partida as never),
        'frasePalabra/juego-k7qx/jugadores/eva': { nombre: 'Eva', en: Date.now() - hace },
      })
      return como('leo', () =>
        coleccion(forma as typeof PARTIDA_FRASE, sitio).cambiar('juego-k7qx', mover as never),
      )
    }
    // A mark 60 s old still counts as present and leo's write is denied; at 200 s, past the 180 s
    // of `CADUCA_MS`, he becomes director.
    await expect(relevar(60_000)).rejects.toMatchObject({ code: 'permission-denied' })
    expect(await relevar(200_000)).toMatchObject({ director: 'leo' })
  },
)
