/*
 * Plays the multiplayer game against a database with its access rules, to check that those rules
 * accept the real moves and refuse the forged ones. States are seeded directly, then `como` acts
 * as a given player and `leer` looks at what was stored. Honest moves go through the same
 * functions the game uses, while the forged ones write altered fields without them. Almost all the
 * tests share one document, so each seeds or replaces the state it needs.
 */
import { expect, test } from 'vitest'
import { coleccion } from '../../nube/coleccion.ts'
import { conBase } from '../../nube/pruebas/conBase.ts'
import { JUGADOR_EN_SALA } from '../sala/gente.ts'
import { FRASES_ESCONDIDAS } from './frases.ts'
import {
  decirFrase,
  decirLetra,
  dejar,
  empezar,
  entrar,
  type Movimiento,
  moverReloj,
  nuevaPartida,
  PARTIDA_FRASE,
  type PartidaFrase,
  pedirPista,
} from './partida.ts'

const { como, leer, sembrar } = await conBase()
const PARTIDAS = coleccion(PARTIDA_FRASE, 'frasePalabra')
const ruta = 'frasePalabra/juego-k7qx'
const [FRASE] = FRASES_ESCONDIDAS

/**
 * A game whose current turn began that many milliseconds ago, which lets a test reach a deadline
 * without waiting. `juego` comes from the same instant, so games of different ages have different
 * names.
 */
const hace = (ms: number, cambio: Partial<PartidaFrase> = {}): PartidaFrase => ({
  ...nuevaPartida({ frases: [0, 1, 2, 3, 4], orden: ['ana', 'eva', 'leo'], ahora: Date.now() - ms }),
  ...cambio,
})
/**
 * The move is computed inside the change, from the stored game and not from a copy the test holds.
 * If there is no game, or the move does not apply, undefined comes back and nothing is written.
 */
const mover = (quien: string, movimiento: Movimiento) =>
  como(quien, () => PARTIDAS.cambiar('juego-k7qx', hay => (hay ? movimiento(hay, Date.now()) : undefined)))
/**
 * Offers a new game with one player; `empezar` decides whether it may replace the one already
 * there.
 */
const estrenar = (quien: string) => {
  const nueva = nuevaPartida({ frases: [5, 6, 7, 8, 9], orden: [quien], ahora: Date.now() })
  return como(quien, () => PARTIDAS.cambiar('juego-k7qx', empezar(nueva)))
}

test('se juega por turnos, de la primera letra a la frase siguiente', async () => {
  await estrenar('ana')
  await mover('eva', entrar('eva'))
  await mover('ana', pedirPista('ana'))
  await mover('leo', entrar('leo'))
  await mover('leo', dejar('leo'))
  // A wrong letter costs no points here, only the turn. Leo has already left, so it goes to Eva.
  await mover('ana', decirLetra('ana', 'Ñ'))
  // Llega tarde: ya no es su turno, y no se escribe nada.
  expect(await mover('ana', decirLetra('ana', 'A'))).toBeUndefined()
  await mover('eva', decirFrase('eva', FRASES_ESCONDIDAS[5].texto))
  // Ana's -2 is the price of the hint she asked for.
  expect(await leer(ruta)).toMatchObject({ fase: 'resuelta', gano: 'eva', puntos: { ana: -2 } })

  await sembrar({
    [ruta]: PARTIDA_FRASE.escribir(hace(7000, { fase: 'resuelta', letras: 'ABC', gano: 'eva' })),
  })
  // Seven seconds exceed the pause of six and a half, so anyone's clock may move the game on, and
  // Leo becomes the one who keeps it.
  await mover('leo', moverReloj('leo'))
  expect(await leer(ruta)).toMatchObject({ ronda: 2, letras: '', gano: null, turno: 'eva', director: 'leo' })

  // 21 seconds exceed the turn, and with one miss already noted this is the second, so Ana leaves
  // the order.
  await sembrar({ [ruta]: PARTIDA_FRASE.escribir(hace(21_000, { faltas: { ana: 1 } })) })
  await mover('eva', moverReloj('eva'))
  expect(await leer(ruta)).toMatchObject({ turno: 'eva', orden: ['eva', 'leo'] })

  // Ana cerró la página en su turno.
  await sembrar({ [ruta]: PARTIDA_FRASE.escribir(hace(10_500)) })
  // Ten and a half seconds would not be enough for someone present; they are here because the list
  // passed in lacks Ana.
  await mover('eva', moverReloj('eva', ['eva', 'leo']))
  expect(await leer(ruta)).toMatchObject({ turno: 'eva', orden: ['eva', 'leo'] })
})

test('dos letras a la vez: vale la que llega antes, y la otra se juzga con lo que dejó', async () => {
  await sembrar({ [ruta]: PARTIDA_FRASE.escribir(hace(0)) })
  // A correct letter keeps the turn, so the second attempt is not refused for being out of turn
  // but because the E is already among the letters. The points are therefore added once.
  await Promise.all([mover('ana', decirLetra('ana', 'E')), mover('ana', decirLetra('ana', 'E'))])
  expect(await leer(ruta)).toMatchObject({ letras: 'E', puntos: { ana: FRASE.texto.match(/e/gi)!.length } })
})

test('una partida a medias no se pisa; terminada, o sin nadie que la mire, sí', async () => {
  // The limit is 60 seconds since the last turn began: 30 keeps the game and 61 gives it up. A
  // finished one yields at once, whatever its age.
  for (const [partida, seQueda] of [
    [hace(30_000), true],
    [hace(61_000), false],
    [hace(0, { fase: 'fin' }), false],
  ] as const) {
    await sembrar({ [ruta]: PARTIDA_FRASE.escribir(partida) })
    await estrenar('rut')
    // `juego` tells them apart: if it is still the seeded one, the new game was not written.
    expect((await leer(ruta))?.juego === partida.juego).toBe(seQueda)
  }
})

const puntos = { ana: 4, eva: 2 }
const enSuHora = Date.now() + 500
/**
 * `juego` is the text of `inicio`, the same pairing nuevaPartida makes.
 */
const otra = { juego: `${enSuHora}`, inicio: enSuHora }
// Each row gives who writes, what is stored and which fields they try to change. Ana has the turn
// in the stored games. In the last two rows the old game is 99 seconds old and could be replaced,
// so what is wrong is the new one: it carries points, or keeps Ana as its starter while Rut writes
// it.
test.each<[trampa: string, quien: string, hay: PartidaFrase, cambio: Partial<PartidaFrase>]>([
  ['decir una letra sin tener el turno', 'eva', hace(0), { letras: 'A' }],
  ['sumarse puntos sin tener el turno', 'eva', hace(0, { puntos }), { puntos: { ana: 4, eva: 9 } }],
  ['quitárselos a otro', 'ana', hace(0, { puntos }), { puntos: { ana: 4, eva: 0 } }],
  ['sumarse más de lo que vale una frase', 'ana', hace(0, { puntos }), { puntos: { ana: 500, eva: 2 } }],
  ['quedarse el turno de otro antes de tiempo', 'eva', hace(5000), { turno: 'eva', director: 'eva' }],
  [
    'pasar de frase antes de que se vea',
    'eva',
    hace(0, { fase: 'resuelta' }),
    { fase: 'fin', director: 'eva' },
  ],
  [
    'pasar el turno de quien sigue pensando',
    'eva',
    hace(9000),
    { turno: 'eva', director: 'eva', inicio: Date.now() },
  ],
  ['sacar a alguien del orden', 'ana', hace(0), { orden: ['ana', 'leo'], director: 'ana' }],
  ['sacar a quien tiene el turno', 'eva', hace(0), { orden: ['eva', 'leo'] }],
  ['irse y llevarse el turno de otro', 'eva', hace(0), { orden: ['ana', 'leo'], turno: 'leo' }],
  ['colarse delante', 'rut', hace(0), { orden: ['rut', 'ana', 'eva', 'leo'] }],
  ['entrar dos veces', 'eva', hace(0), { orden: ['ana', 'eva', 'leo', 'eva'] }],
  ['cambiar las frases', 'ana', hace(0), { frases: [9, 9, 9, 9, 9] }],
  ['darse un turno sin fin', 'ana', hace(0), { inicio: Date.now() + 3_600_000 }],
  ['seguir ganando con la frase ya a la vista', 'ana', hace(0, { fase: 'resuelta' }), { puntos: { ana: 9 } }],
  ['borrar de un golpe la que otros juegan', 'rut', hace(0), { ...otra, director: 'rut', turno: 'rut' }],
  ['empezar una con puntos', 'rut', hace(99_000), { ...otra, director: 'rut', turno: 'rut', puntos }],
  ['empezarla en nombre de otro', 'rut', hace(99_000), { ...otra }],
])('trampa: %s', async (_, quien, hay, cambio) => {
  await sembrar({ [ruta]: PARTIDA_FRASE.escribir(hay) })
  // The fields are laid over the stored game without calling any move, so the refusal has to come
  // from the database.
  const trampa = como(quien, () => PARTIDAS.cambiar('juego-k7qx', antes => antes && { ...antes, ...cambio }))
  // The code is checked too, so that a failure of another kind does not pass for a refusal.
  await expect(trampa).rejects.toMatchObject({ code: 'permission-denied' })
})

// Without an account not even one game can be read. With one, a game can be opened by its name,
// but the whole collection cannot be listed.
test('sin cuenta no se mira, nadie las ve juntas, y no se escribe en una sala que no es de juegos', async () => {
  await expect(como('', () => PARTIDAS.uno('juego-k7qx'))).rejects.toThrow()
  await expect(como('ana', () => PARTIDAS.lista())).rejects.toThrow()
  await expect(como('ana', () => PARTIDAS.cambiar('oracion-ayuno', () => hace(0)))).rejects.toThrow()
})

test('donde ningún portero cuenta quién hay, cada uno dice lo suyo y se quita al irse', async () => {
  // Each player's mark is stored under their own uid, inside the room's game.
  const marcas = coleccion(JUGADOR_EN_SALA, 'frasePalabra/juego-k7qx/jugadores')
  const marca = (en = Date.now()) => ({ nombre: 'Ana', en })
  await como('ana', () => marcas.juntar('ana', marca()))
  expect(await como('eva', () => marcas.lista())).toMatchObject([{ id: 'ana', nombre: 'Ana' }])
  await expect(como('eva', () => marcas.cambiar('ana', () => marca()))).rejects.toThrow()
  await expect(como('eva', () => marcas.quitar('ana'))).rejects.toThrow()
  // Even one's own mark is refused if it is dated in the future, here two and a half hours ahead.
  await expect(como('eva', () => marcas.cambiar('eva', () => marca(Date.now() + 9e6)))).rejects.toThrow()
  await como('ana', () => marcas.quitar('ana'))
  // Eva's attempts left nothing behind, and Ana's mark went when she removed it herself.
  expect(await como('eva', () => marcas.lista())).toEqual([])
})
