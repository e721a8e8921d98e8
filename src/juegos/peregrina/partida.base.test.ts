/*
 * Runs the game's movements against a real base and its permission rules, acting as one named
 * person at a time. The usual path is to seed a partida of a chosen age and phase, move it as
 * someone, and read back what was stored. Some tests apply the real movements and expect them to
 * be accepted; others write fields by hand, as a modified client could, and expect a refusal. They
 * share one document, so a test that needs a given state seeds it first.
 */
import { expect, test } from 'vitest'
import { coleccion } from '../../nube/coleccion.ts'
import { conBase } from '../../nube/pruebas/conBase.ts'
import type { Personaje } from './estaciones.ts'
import {
  continuar,
  dejar,
  elegirCarta,
  empezar,
  type Movimiento,
  marcarListo,
  moverReloj,
  nuevaPartida,
  PARTIDA_PEREGRINA,
  type PartidaPeregrina,
  resolverPrueba,
  seguirSinEllos,
  volver,
} from './partida.ts'

const { como, leer, sembrar } = await conBase()
const PARTIDAS = coleccion(PARTIDA_PEREGRINA, 'peregrinaSala')
/**
 * `sembrar` and `leer` take this full path, while `PARTIDAS` takes only the last part; both must
 * name the same document.
 */
const ruta = 'peregrinaSala/juego-k7qx'

/**
 * `hace` is the age in milliseconds, which lets a test reach a time limit without waiting for it.
 * The seed stays at 1 so that calls can be compared with each other.
 */
const nueva = (presentes: string[], hace = 0) =>
  nuevaPartida({ presentes, corto: true, azar: 1, ahora: Date.now() - hace })
/**
 * In this trio ana carries cristiana, eva grancorazon and leo misericordia. `cambio` goes last so
 * that it can replace even the phase.
 */
const hace = (ms: number, cambio: Partial<PartidaPeregrina> = {}): PartidaPeregrina => ({
  ...nueva(['ana', 'eva', 'leo'], ms),
  fase: 'elige',
  ...cambio,
})
const guardar = (partida: PartidaPeregrina) => sembrar({ [ruta]: PARTIDA_PEREGRINA.escribir(partida) })
/**
 * The time is read inside the callback, so it is that of the change itself and not that of the
 * seeding.
 */
const mover = (quien: string, movimiento: Movimiento) =>
  como(quien, () => PARTIDAS.cambiar('juego-k7qx', hay => (hay ? movimiento(hay, Date.now()) : undefined)))
const estrenar = (quien: string, ...otros: string[]) =>
  como(quien, () => PARTIDAS.cambiar('juego-k7qx', empezar(nueva([quien, ...otros]))))

test('tres emprenden el camino, cada uno pone lo suyo, y la prueba se resuelve con el último', async () => {
  await estrenar('ana', 'eva', 'leo')
  // The three continue at once, and the phase must change only after the last of them, with
  // `listos` emptied for the next wait.
  await Promise.all(['ana', 'eva', 'leo'].map(uid => mover(uid, continuar(uid))))
  expect(await leer(ruta)).toMatchObject({ fase: 'elige', listos: [] })
  await Promise.all([
    mover('ana', elegirCarta('ana', 'cristiana', 1)),
    mover('eva', elegirCarta('eva', 'grancorazon', 4)),
  ])
  expect(await leer(ruta)).toMatchObject({ eleccion: { cristiana: [1], grancorazon: [4] } })
  // Leo is ready without having played a card, and that is enough to settle the test.
  await Promise.all(['ana', 'eva', 'leo'].map(uid => mover(uid, marcarListo(uid))))
  // Two cards were played, and oracion can only reach 2 through Gracia's, which counts double.
  // They cannot also cover the fe 2 and amor 1 of the first station, so `ok` is false.
  expect(await leer(ruta)).toMatchObject({ fase: 'revela', resultado: { ok: false, total: { oracion: 2 } } })
})

test('cuatro tocan a la vez, y ninguna carta se pierde', async () => {
  const cuatro = ['ana', 'eva', 'leo', 'rut']
  await guardar({ ...nueva(cuatro), fase: 'elige' })
  const { jugadores } = nueva(cuatro)
  // Each round sends four writes to the same document at once. Two rounds fill the two cards each
  // of four characters may play, so a write overwritten by another would leave a shorter list.
  for (const indice of [0, 1]) {
    await Promise.all(
      Object.entries(jugadores).map(([quien, uid]) =>
        mover(uid, elegirCarta(uid, quien as Personaje, indice)),
      ),
    )
  }
  expect(Object.values((await leer(ruta))!.eleccion as object)).toEqual(Array(4).fill([0, 1]))
})

test('si alguien se va, otro teléfono mueve el reloj y lleva sus cartas', async () => {
  await guardar(hace(85_000))
  // At 85 seconds the 75-second wait is over, and ana is not among those present: eva takes her
  // character, and leo, who moved the clock, becomes director.
  await mover('leo', moverReloj('leo', ['eva', 'leo']))
  expect(await leer(ruta)).toMatchObject({
    uids: ['eva', 'leo'],
    director: 'leo',
    jugadores: { cristiana: 'eva' },
  })
  await mover('leo', dejar('leo'))
  expect(await leer(ruta)).toMatchObject({
    uids: ['eva'],
    jugadores: { cristiana: 'eva', grancorazon: 'eva', misericordia: 'eva' },
  })
  // A quien cerró la página no se le esperan los 75 segundos, y si vuelve toma otra vez lo suyo.
  await guardar(hace(10_500, { fase: 'historia', listos: ['eva', 'leo'] }))
  // The clock is moved twice and checked only afterwards: by then ana is out and, with eva and leo
  // already ready, the story has given way to choosing.
  await mover('eva', moverReloj('eva', ['eva', 'leo']))
  await mover('eva', moverReloj('eva', ['eva', 'leo']))
  expect(await leer(ruta)).toMatchObject({ fase: 'elige', uids: ['eva', 'leo'], director: 'eva' })
  await mover('ana', volver('ana', 'cristiana'))
  expect(await leer(ruta)).toMatchObject({ uids: ['ana', 'eva', 'leo'], jugadores: { cristiana: 'ana' } })
  // Ya no queda ninguno de los que jugaban.
  await guardar(hace(90_000))
  // Rut was not playing, but none of the players is present, so she may take over the whole
  // journey.
  await mover('rut', moverReloj('rut', ['rut']))
  expect(await leer(ruta)).toMatchObject({ uids: ['rut'], director: 'rut' })
})

test.each(['historia', 'elige', 'revela', 'lampara'] as const)(
  'entre cuatro se entra y se sale en cualquier momento, con todo lo que lleva la partida: %s',
  async fase => {
    const cuatro = ['ana', 'eva', 'leo', 'rut']
    const elige = { ...nueva(cuatro, 12_000), fase: 'elige' } as const
    const eleccion = { cristiana: [0, 1], grancorazon: [0, 1], misericordia: [0, 1], hijos: [0, 1] }
    // Settling a full set of cards gives a partida that carries a result, and the phase is
    // replaced afterwards. Each of the four phases is thus tried with a document holding
    // everything.
    const resuelta = resolverPrueba({ ...elige, eleccion }, elige.inicio)!
    await guardar({ ...resuelta, fase, eleccion, listos: ['eva', 'leo'] })
    const estan = ['eva', 'leo', 'rut'].map(uid => [
      `frasePalabra/juego-k7qx/jugadores/${uid}`,
      { nombre: uid, en: Date.now() },
    ])
    // Records eva, leo and rut as present in the room; ana gets no record, which matches the list
    // given to the clock below.
    await sembrar(Object.fromEntries(estan))
    const lleva = async () => ((await leer(ruta)) as PartidaPeregrina).jugadores.cristiana
    await mover('eva', moverReloj('eva', ['eva', 'leo', 'rut']))
    expect(await lleva()).toBe('eva')
    // The order matters: ana must be back in before she can leave again, and her character goes to
    // her and then to eva.
    for (const [movimiento, quien] of [
      [volver('ana', 'cristiana'), 'ana'],
      [dejar('ana'), 'eva'],
    ] as const) {
      await mover('ana', movimiento)
      expect(await lleva()).toBe(quien)
    }
  },
)

test('quien está en la sala y calla no para a los demás, ni lo echa uno solo, y vuelve a lo suyo', async () => {
  const viaje = (ms: number, listos: string[]) => guardar(hace(ms, { fase: 'revela', listos }))
  await sembrar({ 'frasePalabra/juego-k7qx/jugadores/leo': { nombre: 'Leo', en: Date.now() } })
  const sinLeo = { uids: ['ana', 'eva'], jugadores: { misericordia: 'ana' }, director: 'ana' }
  // Writes by hand what `seguirSinEllos` would leave, so the refusals below come from the rules
  // and not from the movement. `jugadores` is merged again at the end because spreading `sinLeo`
  // alone would leave only misericordia.
  const aLaFuerza = () =>
    como('ana', () =>
      PARTIDAS.cambiar(
        'juego-k7qx',
        hay => hay && { ...hay, ...sinLeo, jugadores: { ...hay.jugadores, ...sinLeo.jugadores } },
      ),
    )
  // Both of the others are ready, but 12 seconds are too few; the next case has the time, 25
  // seconds, and lacks eva's agreement.
  await viaje(12_000, ['ana', 'eva'])
  await expect(aLaFuerza(), 'demasiado pronto').rejects.toMatchObject({ code: 'permission-denied' })
  await viaje(25_000, ['ana'])
  await expect(aLaFuerza(), 'Eva aún lee').rejects.toMatchObject({ code: 'permission-denied' })

  await viaje(25_000, ['ana', 'eva'])
  // With the time passed and both ready, the same change is accepted when it comes from the real
  // movement.
  await mover('ana', seguirSinEllos('ana'))
  expect(await leer(ruta)).toMatchObject(sinLeo)
  await mover('ana', moverReloj('ana', ['ana', 'eva', 'leo']))
  await mover('leo', volver('leo', 'misericordia'))
  expect(await leer(ruta)).toMatchObject({ fase: 'elige', uids: ['ana', 'eva', 'leo'] })
})

test('quien se va no deshace el «¡Listo!» de los demás', async () => {
  await guardar(hace(0, { listos: ['eva', 'leo'] }))
  await mover('ana', dejar('ana'))
  // Eva is no longer ready because she has just received cristiana and has new cards to decide on;
  // leo, whose cards have not changed, still is.
  expect(await leer(ruta)).toMatchObject({ jugadores: { cristiana: 'eva' }, listos: ['leo'] })
})

test('un viaje a medias no se pisa; terminado, o sin nadie que lo mueva, sí', async () => {
  // Age decides for an unfinished journey: at 90 seconds it stays and at 181 it can be replaced. A
  // finished one can be replaced at any age, even 0.
  for (const [partida, seQueda] of [
    [hace(90_000), true],
    [hace(181_000), false],
    [hace(0, { fase: 'fin' }), false],
  ] as const) {
    await guardar(partida)
    await estrenar('rut')
    // `juego` identifies the journey, so an equal value means that rut's attempt left the stored
    // one in place.
    expect((await leer(ruta))?.juego === partida.juego).toBe(seQueda)
  }
})

const enSuHora = Date.now() + 500
/**
 * Used by two rows: one tries to replace a journey just started, the other a 200-second-old one
 * that could be replaced, but leaves the director it already had instead of naming rut.
 */
const otro = { juego: `${enSuHora}`, inicio: enSuHora, fase: 'historia' } as const
// Each row gives the trick, who tries it, what is stored and the fields overwritten. The rows are
// built when the file loads, so the ages are minimums that grow until each test runs.
test.each<[trampa: string, quien: string, hay: PartidaPeregrina, cambio: Partial<PartidaPeregrina>]>([
  ['jugar las cartas de otro', 'eva', hace(0), { eleccion: { cristiana: [0] } }],
  ['poner cartas quien sólo mira', 'rut', hace(0), { eleccion: { cristiana: [0] } }],
  ['decir que otro está listo', 'eva', hace(0), { listos: ['ana'] }],
  ['seguir sin esperar a los demás', 'eva', hace(0, { listos: ['ana'] }), { fase: 'revela' }],
  ['quitarle su personaje a quien juega', 'eva', hace(60_000), { uids: ['eva'], director: 'eva' }],
  [
    'irse y llevarse lo de otro',
    'eva',
    hace(0),
    { uids: ['ana', 'leo'], jugadores: { cristiana: 'leo', grancorazon: 'leo', misericordia: 'leo' } },
  ],
  [
    'dar por ido a quien acaba de empezar',
    'eva',
    hace(0),
    {
      uids: ['eva', 'leo'],
      jugadores: { cristiana: 'eva', grancorazon: 'eva', misericordia: 'leo' },
      director: 'eva',
    },
  ],
  [
    'quedarse también con lo de quien sigue',
    'eva',
    hace(12_000),
    {
      uids: ['eva', 'leo'],
      jugadores: { cristiana: 'leo', grancorazon: 'leo', misericordia: 'eva' },
      director: 'eva',
    },
  ],
  [
    'volver y dejar a otro sin nadie',
    'rut',
    hace(0),
    { uids: ['ana', 'rut', 'leo'], jugadores: { cristiana: 'ana', grancorazon: 'rut', misericordia: 'leo' } },
  ],
  ['entrar a la fuerza', 'rut', hace(76_000), { uids: ['rut'], director: 'rut' }],
  ['cambiarse la mano', 'eva', hace(0), { manos: { grancorazon: ['promesa', 'promesa'] } }],
  ['más luz de la que cabe', 'eva', hace(0, { listos: ['ana', 'leo'] }), { fase: 'revela', lampara: 9 }],
  ['más puntos de los que hay', 'eva', hace(0, { listos: ['ana', 'leo'] }), { fase: 'revela', puntos: 900 }],
  ['seguir uno que ya acabó', 'ana', hace(99_000, { fase: 'fin' }), { puntos: 50, director: 'ana' }],
  ['borrar de un golpe el de otros', 'rut', hace(0), { ...otro, director: 'rut' }],
  ['emprenderlo en nombre de otro', 'rut', hace(200_000), otro],
])('trampa: %s', async (_, quien, hay, cambio) => {
  await guardar(hay)
  // Skips the movements and lays the fields over the stored partida. The spread is shallow: a
  // `jugadores` or `manos` in the row replaces the whole object.
  const trampa = como(quien, () => PARTIDAS.cambiar('juego-k7qx', antes => antes && { ...antes, ...cambio }))
  // Checking the code tells a refusal by the rules from a failure of any other kind.
  await expect(trampa).rejects.toMatchObject({ code: 'permission-denied' })
})

test('sin cuenta no se mira, y nadie las ve juntas ni escribe en una sala que no es de juegos', async () => {
  await expect(como('', () => PARTIDAS.uno('juego-k7qx'))).rejects.toThrow()
  await expect(como('ana', () => PARTIDAS.lista())).rejects.toThrow()
  // Ana creates a partida of her own here, so what is wrong is the room's name, which unlike the
  // others does not start with `juego-`.
  await expect(como('ana', () => PARTIDAS.cambiar('oracion-ayuno', () => nueva(['ana'])))).rejects.toThrow()
})
