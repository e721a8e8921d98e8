/*
 * Plays the game's moves against the database to see which writes its permissions let through.
 * Most tests lay down a game in one shared document, act as a given user through como, and then
 * read back the result or expect a refusal. Data stays from one test to the next, so each has to
 * set its own state first. Valid moves come from partida.ts, while many cheats are written
 * straight over the stored state.
 */
import { expect, test } from 'vitest'
import { coleccion } from '../../nube/coleccion.ts'
import { conBase } from '../../nube/pruebas/conBase.ts'
import { JUGADOR_EN_SALA } from '../sala/gente.ts'
import { quitarLoPasado } from './loDibujado.ts'
import {
  adivinar,
  claveRonda,
  dejar,
  empezar,
  entrar,
  type Movimiento,
  moverReloj,
  nuevaPartida,
  PARTIDA_DIBUJO,
  type PartidaDibujo,
} from './partida.ts'
import { INTENTO_DIBUJO, LA_ADIVINO, nuevoTrazo, ORO, TRAZO_DIBUJO } from './trazos.ts'

const { como, leer, sembrar } = await conBase()
const PARTIDAS = coleccion(PARTIDA_DIBUJO, 'dibujoSala')
const ruta = 'dibujoSala/juego-k7qx'
const TRAZOS = coleccion(TRAZO_DIBUJO, `${ruta}/trazos`)
const INTENTOS = coleccion(INTENTO_DIBUJO, `${ruta}/intentos`)

/**
 * A game started ms ago: inicio and juego both come from that hour unless cambio replaces them.
 * Ana draws round 1, eva round 2 and leo round 3.
 */
const hace = (ms: number, cambio: Partial<PartidaDibujo> = {}): PartidaDibujo => ({
  ...nuevaPartida({ presentes: ['ana', 'eva', 'leo'], ahora: Date.now() - ms }),
  ...cambio,
})
const guardar = (partida: PartidaDibujo) => sembrar({ [ruta]: PARTIDA_DIBUJO.escribir(partida) })
/**
 * The move is worked out from the game that cambiar hands over and the hour at that moment, not
 * from a copy read before.
 */
const mover = (quien: string, movimiento: Movimiento) =>
  como(quien, () => PARTIDAS.cambiar('juego-k7qx', hay => (hay ? movimiento(hay, Date.now()) : undefined)))
const estrenar = (...presentes: string[]) =>
  como(presentes[0], () =>
    PARTIDAS.cambiar('juego-k7qx', empezar(nuevaPartida({ presentes, ahora: Date.now() }))),
  )

test('dos aciertan a la vez: los puntos son de uno, y de quien dibujó', async () => {
  await estrenar('ana', 'eva', 'leo')
  const clave = claveRonda(PARTIDA_DIBUJO.leer(await leer(ruta)))
  // The one that comes second finds the game already in 'revelada', so adivinar returns nothing
  // and no second pair of points is added.
  await Promise.all(['eva', 'leo'].map(uid => mover(uid, adivinar(uid, clave))))
  const { fase, gano, puntos } = PARTIDA_DIBUJO.leer(await leer(ruta))
  expect([fase, puntos]).toEqual(['revelada', { ana: 1, [gano!]: 2 }])
})

test('si quien dirige se va, otro teléfono mueve el reloj, y se salta a quien no está', async () => {
  await guardar(hace(85_000))
  await mover('leo', moverReloj('leo', { presentes: [] }))
  expect(await leer(ruta)).toMatchObject({ fase: 'revelada', gano: null, director: 'leo' })
  await guardar(hace(10_500))
  await mover('leo', moverReloj('leo', { presentes: [], seFue: true }))
  expect(await leer(ruta)).toMatchObject({ fase: 'revelada', orden: ['', 'eva', 'leo'] })
  // Eva, next in round 2, is neither present nor moving the clock, so the turn goes to leo in
  // round 3.
  await guardar(hace(6000, { fase: 'revelada', gano: 'eva' }))
  await mover('leo', moverReloj('leo', { presentes: [] }))
  expect(await leer(ruta)).toMatchObject({ fase: 'dibuja', ronda: 3, dibujante: 'leo', gano: null })
  await guardar(hace(6000, { fase: 'revelada', ronda: 3, dibujante: 'leo' }))
  await mover('eva', moverReloj('eva', { presentes: ['ana'] }))
  expect(await leer(ruta)).toMatchObject({ fase: 'fin' })
})

test('a quien espera para dibujar nadie se lo salta, ni acaba la partida', async () => {
  await sembrar({ 'frasePalabra/juego-k7qx/jugadores/eva': { nombre: 'Eva', en: Date.now() } })
  for (const presentes of [['leo'], []]) {
    await guardar(hace(6000, { fase: 'revelada' }))
    // Rut leaves out eva, who is in the room's list of players. With leo listed the turn would
    // jump to round 3; with nobody, the game would end. Both are refused.
    await expect(mover('rut', moverReloj('rut', { presentes }))).rejects.toThrow()
    await mover('rut', moverReloj('rut', { presentes: ['eva', 'leo'] }))
    expect(await leer(ruta)).toMatchObject({ ronda: 2, dibujante: 'eva' })
  }
  // Left in place, the entry would still be there for the tests below, which share this room.
  await como('eva', () => coleccion(JUGADOR_EN_SALA, 'frasePalabra/juego-k7qx/jugadores').quitar('eva'))
})

test('quien dibuja puede irse antes, y en el sitio de quien se va dibuja otro', async () => {
  await guardar(hace(5000))
  await mover('leo', dejar('leo'))
  // Leo has to go first, because rut needs an empty seat in a round still to come. When ana then
  // cuts her own drawing short, nobody gets points.
  await mover('rut', entrar('rut'))
  await mover('ana', dejar('ana'))
  expect(await leer(ruta)).toMatchObject({ fase: 'revelada', puntos: {}, orden: ['', 'eva', 'rut'] })
})

test('una partida a medias no se pisa', async () => {
  // An unfinished game holds its place until it is 120 seconds old: at 110 it stays, at 121 it
  // gives way. A finished one gives way at once.
  for (const [partida, seQueda] of [
    [hace(110_000), true],
    [hace(121_000), false],
    [hace(0, { fase: 'fin' }), false],
  ] as const) {
    await guardar(partida)
    await estrenar('rut')
    expect((await leer(ruta))?.juego === partida.juego).toBe(seQueda)
  }
})

const revelada = { fase: 'revelada', inicio: Date.now() } as const
const enSuHora = Date.now() + 500
/**
 * juego repeats inicio, as nuevaPartida does, so a refusal can't be put down to the two
 * disagreeing.
 */
const otra = { juego: `${enSuHora}`, inicio: enSuHora }
// The ages decide which rule is tried. At 60 seconds the 75 of a drawing aren't up. At 12 an
// absent drawer may already be taken out, past the 10, so what fails is emptying leo's seat as
// well. Drawing for ever asks for round 4 when rondas is 3.
test.each<[trampa: string, quien: string, hay: PartidaDibujo, cambio: Partial<PartidaDibujo>]>([
  ['adivinar lo que uno dibuja', 'ana', hace(0), { ...revelada, gano: 'ana', puntos: { ana: 3 } }],
  [
    'adivinar sin darle su punto a quien dibuja',
    'eva',
    hace(0),
    { ...revelada, gano: 'eva', puntos: { eva: 2 } },
  ],
  ['ganar de más', 'eva', hace(0), { ...revelada, gano: 'eva', puntos: { eva: 9, ana: 1 } }],
  [
    'quitarle puntos a otro',
    'eva',
    hace(0, { puntos: { leo: 2 } }),
    { ...revelada, gano: 'eva', puntos: { eva: 2, ana: 1 } },
  ],
  ['adivinar lo ya adivinado', 'leo', hace(0, revelada), { gano: 'leo', puntos: { leo: 2, ana: 1 } }],
  ['sacar a otro del orden', 'eva', hace(0), { orden: ['ana', 'eva', ''] }],
  ['ponerse en el sitio de otro', 'rut', hace(0), { orden: ['ana', 'eva', 'rut'] }],
  ['dibujar dos veces', 'eva', hace(0, { orden: ['ana', 'eva', ''] }), { orden: ['ana', 'eva', 'eva'] }],
  ['irse y acabar el dibujo de otro', 'eva', hace(0), { ...revelada, orden: ['ana', '', 'leo'] }],
  ['acabar antes el dibujo de otro', 'eva', hace(60_000), { ...revelada, director: 'eva' }],
  [
    'dar por ido a quien acaba de empezar a dibujar',
    'eva',
    hace(0),
    { ...revelada, director: 'eva', orden: ['', 'eva', 'leo'] },
  ],
  [
    'dar por ido a quien dibuja, y llevarse también a otro',
    'eva',
    hace(12_000),
    { ...revelada, director: 'eva', orden: ['', 'eva', ''] },
  ],
  [
    'quedarse el turno de dibujar',
    'leo',
    hace(6000, { fase: 'revelada' }),
    { fase: 'dibuja', ronda: 2, dibujante: 'leo', director: 'leo', inicio: Date.now() },
  ],
  [
    'dibujar para siempre',
    'ana',
    hace(6000, { fase: 'revelada', ronda: 3 }),
    { fase: 'dibuja', ronda: 4, dibujante: 'ana', director: 'ana' },
  ],
  ['borrar de un golpe la que otros juegan', 'rut', hace(0), { ...otra, director: 'rut', dibujante: 'rut' }],
  ['empezarla en nombre de otro', 'rut', hace(130_000), { ...otra }],
  [
    'empezar una con puntos',
    'rut',
    hace(130_000),
    { ...otra, director: 'rut', dibujante: 'rut', puntos: { rut: 9 } },
  ],
])('trampa: %s', async (_, quien, hay, cambio) => {
  await guardar(hay)
  const trampa = como(quien, () => PARTIDAS.cambiar('juego-k7qx', antes => antes && { ...antes, ...cambio }))
  // The code is checked so that a mistake in the test or a lost connection doesn't pass for a
  // refusal.
  await expect(trampa).rejects.toMatchObject({ code: 'permission-denied' })
})

test('pinta y borra sólo quien dibuja, en su dibujo y con los colores que hay', async () => {
  const partida = hace(0)
  await guardar(partida)
  const trazo = nuevoTrazo(claveRonda(partida), ORO, [1, 2, 3, 4])
  // cambio goes last, so a cheat can spoil one field of a stroke that ana could send. The id 't2'
  // is not yet taken; with 't1' an existing stroke is changed.
  const pintar = (quien: string, cambio: object = {}, id = 't2') =>
    como(quien, () => TRAZOS.juntar(id, { ...trazo, ...cambio }))
  await pintar('ana', {}, 't1')
  expect(await como('eva', () => TRAZOS.uno('t1'))).toEqual({ ...trazo, id: 't1' })
  for (const trampa of [
    () => pintar('eva'),
    () => pintar('ana', { c: 'red' }),
    () => pintar('ana', { w: 900 }),
    () => pintar('ana', { r: `${partida.juego}-2` }),
    () => pintar('ana', { p: [] }, 't1'),
    () => como('eva', () => TRAZOS.quitar('t1')),
  ])
    await expect(trampa()).rejects.toMatchObject({ code: 'permission-denied' })
  await como('ana', () => TRAZOS.quitar('t1'))
  await guardar({ ...partida, fase: 'revelada' })
  // The same stroke was fine for ana while drawing; only the phase has changed.
  await expect(pintar('ana')).rejects.toThrow()
})

test('los trazos de un dibujo que ya pasó los quita quien juega; los que se ven, no', async () => {
  const partida = hace(0, { ronda: 2, dibujante: 'eva' })
  const trazos = () => como('leo', () => TRAZOS.lista()).then(hay => hay.map(({ id }) => id))
  const [antes, ahora] = [1, 2].map(ronda => nuevoTrazo(claveRonda({ ...partida, ronda }), ORO, [1, 2]))
  await guardar(partida)
  await sembrar({ [`${ruta}/trazos/antes`]: antes, [`${ruta}/trazos/ahora`]: ahora })
  // Rut has no seat in this game. Leo has one, but 'ahora' belongs to the round under way.
  await expect(como('rut', () => TRAZOS.quitar('antes'))).rejects.toThrow()
  await expect(como('leo', () => TRAZOS.quitar('ahora'))).rejects.toThrow()
  await como('leo', () => quitarLoPasado('juego-k7qx', partida))
  // borrarDe swallows its errors, so only what is left in the collection tells whether it worked.
  expect(await trazos()).toEqual(['ahora'])
  // partida is spread over the new game, so juego and round stay the same and the key still
  // matches 'ahora'. At 'fin' the query uses '<=' and that stroke goes too.
  const fin = hace(0, { ...partida, fase: 'fin' })
  await guardar(fin)
  await como('leo', () => quitarLoPasado('juego-k7qx', fin))
  expect(await trazos()).toEqual([])
})

test('adivina cada uno en su nombre, y quien dibuja no sopla', async () => {
  const partida = hace(0)
  await guardar(partida)
  // quien is the account that writes and uid the one it signs as; they differ only when leo poses
  // as eva.
  const decir = (quien: string, uid: string, en = Date.now()) =>
    como(quien, () => INTENTOS.anadir({ uid, nombre: 'Eva', texto: LA_ADIVINO, en, r: claveRonda(partida) }))
  const id = await decir('eva', 'eva')
  await expect(decir('leo', 'eva')).rejects.toThrow()
  await expect(decir('ana', 'ana')).rejects.toThrow()
  // Se leen los últimos: fechado mañana, taparía los demás.
  await expect(decir('leo', 'leo', Date.now() + 9e6)).rejects.toThrow()
  await expect(como('leo', () => INTENTOS.quitar(id))).rejects.toThrow()
  await como('eva', () => INTENTOS.quitar(id))
})

test('sin cuenta no se mira, y nadie las ve juntas ni escribe en una sala que no es de juegos', async () => {
  await guardar(hace(0))
  await expect(como('', () => PARTIDAS.uno('juego-k7qx'))).rejects.toThrow()
  await expect(como('', () => TRAZOS.lista())).rejects.toThrow()
  await expect(como('ana', () => PARTIDAS.lista())).rejects.toThrow()
  // In 'juego-k7qx' ana has a seat in this same kind of game; what changes here is the room.
  await expect(como('ana', () => PARTIDAS.cambiar('oracion-ayuno', () => hace(0)))).rejects.toThrow()
})
