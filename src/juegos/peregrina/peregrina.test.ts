/*
 * Plays the pilgrim game as a chain of pure moves and checks the state each step yields. A game is
 * built from a seed, with time passed in as plain numbers, so deals and timeouts repeat exactly
 * without a real clock. Small helpers set up a game, chain moves, fix how many points a trial
 * falls short, or play a whole round for a list of players. The tests run from exact hands and
 * scores, through full games over many seeds, to the shared clock, players who leave or return,
 * and malformed stored data.
 */
import { expect, test } from 'vitest'
import { consejoDeNatan, consejoEntreTodos } from './consejo.ts'
import { type Carta, ESTACIONES, type Personaje, pideDeEstacion } from './estaciones.ts'
import { cuantoFalta, loQueFalta, pideDe, sumarPuestas } from './loPuesto.ts'
import {
  continuar,
  decirAmen,
  dejar,
  elegirCarta,
  type Movimiento,
  marcarListo,
  moverReloj,
  nuevaPartida,
  PARTIDA_PEREGRINA,
  type PartidaPeregrina,
  ponerCartas,
  resolverPrueba,
  seguirSinEllos,
  volver,
} from './partida.ts'

/**
 * The start is set to 0, so any later time passed to a move reads directly as milliseconds waited
 * in the first phase.
 */
const nueva = (presentes = ['yo'], azar = 1, corto = false) =>
  nuevaPartida({ presentes, corto, azar, ahora: 0 })
/**
 * A move that does not apply returns undefined, and the fold then keeps the previous state. An
 * ignored move therefore goes unnoticed here; tests that must see the refusal call the move
 * directly. Time stays at 0 for the whole chain.
 */
const mover = (partida: PartidaPeregrina, ...movimientos: Movimiento[]) =>
  movimientos.reduce((antes, movimiento) => movimiento(antes, 0) ?? antes, partida)
/**
 * Jumps straight to choosing without going through the story, so the opening hands stay as dealt
 * and are not reshuffled when they cannot meet the trial.
 */
const enLaPrueba = (...que: Parameters<typeof nueva>) => ({ ...nueva(...que), fase: 'elige' as const })
/**
 * Asks for advice on the state at the moment the move runs, so cards already put down by earlier
 * players in the chain are taken into account.
 */
const aconsejar =
  (uid: string): Movimiento =>
  (partida, ahora) => {
    const suyos = partida.grupo.filter(personaje => partida.jugadores[personaje] === uid)
    // Putting cards replaces the earlier choice and also takes the player off the ready list, so
    // advice has to come before marking ready.
    return ponerCartas(uid, consejoEntreTodos(partida, suyos))(partida, ahora)
  }

test('con la semilla 1 salen estas manos, y este consejo', () => {
  const partida = nueva()
  expect(partida.manos).toEqual({
    cristiana: ['amor', 'oracion', 'fe', 'amor', 'promesa'],
    misericordia: ['palabra', 'amor', 'fe', 'amor', 'fe'],
    grancorazon: ['palabra', 'amor', 'palabra', 'valor', 'fe'],
  })
  // Three hands of 5 leave 35 of the 50 cards.
  expect(partida.mazo).toHaveLength(35)
  // The generator state moves on by the same step 49 times, one fewer than the 50 cards shuffled.
  // A change in the number of draws would break this even if the hands looked plausible.
  expect(partida.azar).toBe((1 + 49 * 0x6d2b79f5) % 2 ** 32)

  const aconsejada = mover(partida, continuar('yo'), aconsejar('yo'))
  expect(aconsejada.eleccion).toEqual({ cristiana: [0, 1], misericordia: [2], grancorazon: [4] })
  const { manos, resultado, puntos, estrellas, lampara } = mover(aconsejada, marcarListo('yo'))
  // Whole hands go to the discard pile after a trial, not just the four cards played, so the new
  // hand shares nothing with the old one.
  expect(manos.cristiana).toEqual(['valor', 'valor', 'promesa', 'oracion', 'promesa'])
  expect(resultado).toMatchObject({ ok: true, falta: 0, puestas: { misericordia: ['fe'] } })
  // A first attempt gives 100 points and 3 stars. The lamp was already full, so its extra light is
  // capped at 5.
  expect([puntos, estrellas, lampara]).toEqual([100, [3], 5])
})

test.each([
  [1, ['cristiana', 'misericordia', 'grancorazon'], 5],
  [2, ['cristiana', 'grancorazon'], 7],
  [3, ['cristiana', 'grancorazon', 'misericordia'], 5],
  [6, ['cristiana', 'grancorazon', 'misericordia', 'hijos'], 5],
])('si están %i, juegan %j con %i cartas', (cuantos, grupo, cartas) => {
  // With six present only the first four get a character and the other two watch. One person alone
  // carries three characters, so there are three hands but a single uid.
  const partida = nueva(['ana', 'eva', 'leo', 'rut', 'luz', 'noe'].slice(0, cuantos))
  expect(partida.grupo).toEqual(grupo)
  expect(Object.values(partida.manos).map(mano => mano.length)).toEqual(grupo.map(() => cartas))
  expect(partida.uids).toHaveLength(Math.min(4, cuantos))
})

test('a cuatro personajes se les pide más, en lo que más se pide', () => {
  expect(pideDeEstacion(0, 4)).toEqual([
    ['fe', 3],
    ['amor', 2],
    ['oracion', 1],
  ])
  expect(pideDeEstacion(6, 4)).toEqual([
    ['valor', 4],
    ['palabra', 3],
    ['fe', 2],
  ])
  // Checks identity, not just equality: for three characters the station's own list is handed
  // back, so callers must not modify it.
  expect(pideDeEstacion(6, 3)).toBe(ESTACIONES[6].prueba?.pide)
})

test('las virtudes propias valen doble, y lo que sobra no cuenta', () => {
  const manos: Record<string, Carta[]> = { cristiana: ['oracion'], grancorazon: ['oracion', 'promesa'] }
  const pone = (eleccion: Record<string, number[]>) => sumarPuestas({ ...nueva(), manos, eleccion })
  // Both play a prayer, yet the total is 3: it counts 2 for the one whose virtue it is and 1 for
  // the other. Index 9 points at no card and adds nothing.
  expect(pone({ cristiana: [0], grancorazon: [0, 9] })).toEqual({ total: { oracion: 3 }, promesas: 0 })
  const [pide] = [pideDeEstacion(0, 3)]
  // The station asks for 2, 1 and 1. The single promise goes to the largest gap, bringing faith
  // from 2 to 1.
  expect(loQueFalta(pide, { total: {}, promesas: 1 })).toEqual([
    ['fe', 1],
    ['amor', 1],
    ['oracion', 1],
  ])
  // Faith is covered, and neither its surplus nor the unrequested valor helps elsewhere. Love and
  // prayer lack 1 each, and the promise pays for one of them, leaving 1.
  expect(cuantoFalta(pide, { total: { fe: 9, valor: 9 }, promesas: 1 })).toBe(1)
})

test('cada uno elige lo suyo, hasta dos cartas, y tocar otra vez la quita', () => {
  const partida = { ...enLaPrueba(['ana', 'eva', 'leo']), listos: ['ana', 'eva'] }
  const ana = (indice: number) => elegirCarta('ana', 'cristiana', indice)
  const dos = mover(partida, ana(3), ana(0))
  // Indices stay in the order they were touched, not sorted. Changing a choice cancels the
  // readiness of that player alone, so eva remains ready.
  expect([dos.eleccion, dos.listos]).toEqual([{ cristiana: [3, 0] }, ['eva']])
  // In turn: a third card over the limit of two, an index past the five-card hand, a negative
  // index, and a character that belongs to someone else.
  for (const movimiento of [ana(1), ana(5), ana(-1), elegirCarta('eva', 'cristiana', 0)])
    expect(movimiento(dos, 0)).toBeUndefined()
  expect(mover(dos, ana(3)).eleccion).toEqual({ cristiana: [0] })
  expect(ana(0)(nueva(['ana', 'eva', 'leo']), 0)).toBeUndefined()
})

/** Tantas promesas como haga falta menos `falta`. */
const conFalta = (partida: PartidaPeregrina, falta: number) => {
  const pide = pideDe(partida).reduce((suma, [, puntos]) => suma + puntos, 0)
  // A promise covers one point of anything asked, so a trial asking 4 with a gap of 1 needs 3
  // promises. Writing the choice directly avoids the two-card limit that applies when touching
  // cards.
  const mano = Array<Carta>(pide - falta).fill('promesa')
  return {
    ...partida,
    manos: { ...partida.manos, cristiana: mano },
    eleccion: { cristiana: [...mano.keys()] },
  }
}

// Points start at 50. A second try adds 60 and gives 2 stars; from the third on it stays at 30 and
// 1 star, so the fifth ends at 80. A giant adds 20 on any try. A failure costs as many lights as
// points missing, but at most 2 and never below 0: missing by 3 takes the lamp from 5 to 3.
test.each([
  ['a la primera', { intento: 1 }, 0, { puntos: 150, estrellas: [3], lampara: 5 }],
  ['a la segunda', { intento: 2, lampara: 2 }, 0, { puntos: 110, estrellas: [2], lampara: 3 }],
  ['a la quinta', { intento: 5 }, 0, { puntos: 80, estrellas: [1], lampara: 5 }],
  ['un gigante a la primera', { camino: [3] }, 0, { puntos: 170, estrellas: [3] }],
  ['un gigante a la tercera', { camino: [3], intento: 3 }, 0, { puntos: 100, estrellas: [1] }],
  ['por un punto no', {}, 1, { puntos: 50, estrellas: [], lampara: 4 }],
  ['por tres tampoco', {}, 3, { puntos: 50, lampara: 3 }],
  ['con una luz, por dos', { lampara: 1 }, 2, { lampara: 0 }],
])('superar una prueba: %s', (_, antes, falta, despues) => {
  const partida = { ...enLaPrueba(), puntos: 50, ...antes }
  const resuelta = resolverPrueba(conFalta(partida, falta), 7)
  expect(resuelta).toMatchObject({ fase: 'revela', inicio: 7, eleccion: {}, listos: [], ...despues })
  expect(resuelta?.resultado).toMatchObject({ ok: falta === 0, falta })
})

test('sin luz se ora, y la lámpara vuelve con tres', () => {
  const partida = { ...enLaPrueba(['ana', 'eva']), lampara: 1, puntos: 20 }
  // Nobody puts a card, so 4 points are missing and the lamp drops from 1 to 0. Each phase change
  // empties the ready list, which is why both players must act again to leave the result.
  const oscuras = mover(partida, marcarListo('ana'), marcarListo('eva'), continuar('ana'), continuar('eva'))
  expect(oscuras).toMatchObject({ fase: 'lampara', lampara: 0, resultado: { ok: false } })
  const uno = mover(oscuras, decirAmen('ana'), decirAmen('ana'), decirAmen('rut'))
  // A repeated amen and one from somebody who is not playing change nothing.
  expect(uno).toEqual({ ...oscuras, listos: ['ana'] })
  // Relighting costs 30 points, but 20 minus 30 stops at 0.
  expect(mover(uno, decirAmen('eva'))).toMatchObject({
    fase: 'elige',
    lampara: 3,
    intento: 2,
    puntos: 0,
    listos: [],
    resultado: null,
  })
})

// At 3 stars per trial, 33 stars are 11 trials and 18 are 6. The long road gives 1100, plus 80 for
// four giants and 50 for the five lights left; the short one gives 600, 60 and 50.
test.each([
  [false, 1230, 33],
  [true, 710, 18],
])('todo a la primera (camino corto: %s) da %i puntos y %i estrellas', (corto, puntos, estrellas) => {
  // The winning hand is rebuilt for each trial, because solving one deals new cards over it.
  let partida = nueva(['yo'], 1, corto)
  while (partida.fase !== 'fin')
    partida =
      partida.fase === 'elige' ? resolverPrueba(conFalta(partida, 0), 0)! : mover(partida, continuar('yo'))
  expect(partida.puntos).toBe(puntos)
  expect(partida.estrellas.reduce((suma, ganadas) => suma + ganadas)).toBe(estrellas)
  expect(continuar('yo')(partida, 0)).toBeUndefined()
})

/** Todos hacen lo que toca, con el consejo de Natán. */
function jugarCon(partida: PartidaPeregrina, uids: string[]): PartidaPeregrina {
  const todos = (hace: (uid: string) => Movimiento) => mover(partida, ...uids.map(hace))
  if (partida.fase === 'lampara') return todos(decirAmen)
  // All the advice is applied before anyone marks ready. The last player to mark ready resolves
  // the trial, so a choice made after that would be ignored.
  return partida.fase === 'elige' ? mover(todos(aconsejar), ...uids.map(marcarListo)) : todos(continuar)
}

test.each([[['yo']], [['ana', 'eva']], [['ana', 'eva', 'leo', 'rut']]])(
  'con el consejo se llega siempre, y no se pierde ni una carta: %j',
  uids => {
    for (let azar = 0; azar < 25; azar++) {
      let partida = nueva(uids, azar)
      // The turn limit makes a game that never ends fail on the phase check below instead of
      // hanging the test.
      for (let turno = 0; turno < 400 && partida.fase !== 'fin'; turno++) {
        partida = jugarCon(partida, uids)
        const { mazo, descarte, manos } = partida
        // Chosen cards stay in the hand until the trial is resolved, so deck, discard and hands
        // must add up to 50 after any round, reshuffles included.
        expect([mazo, descarte, ...Object.values(manos)].flat()).toHaveLength(50)
      }
      expect(partida.fase).toBe('fin')
    }
  },
)

test.each([1, 2, 3, 4])(
  'con las cartas que tienen se llega siempre, y Natán sabe cómo: si van %i',
  cuantos => {
    const uids = ['ana', 'eva', 'leo', 'rut'].slice(0, cuantos)
    for (let azar = 0; azar < 40; azar++) {
      let partida = nueva(uids, azar)
      while (partida.fase !== 'fin') {
        partida = mover(partida, ...uids.map(continuar))
        if (partida.fase !== 'elige') continue
        // Cada uno lo pide, y quizá otra vez con lo que pusieron los demás.
        for (let vez = 0; vez < 3; vez++) partida = mover(partida, ...uids.map(aconsejar))
        partida = mover(partida, ...uids.map(marcarListo))
        // Stricter than reaching the end: each trial must be won on the first attempt. That relies
        // on the hands being dealt again, on entering the choice, while the best advice falls
        // short.
        expect(partida.resultado).toMatchObject({ ok: true })
        expect([partida.mazo, partida.descarte, ...Object.values(partida.manos)].flat()).toHaveLength(50)
      }
    }
  },
)

test('pasada la hora lo mueve un teléfono, y desde entonces lleva él el reloj', () => {
  const partida = enLaPrueba(['ana', 'eva'])
  const presentes = ['ana', 'eva']
  const mueve = (ahora: number) => moverReloj('eva', presentes)(partida, ahora)
  // The deadline itself still belongs to the players; the clock moves only strictly after it.
  expect(mueve(75_000)).toBeUndefined()
  expect(mueve(75_001)).toMatchObject({ fase: 'revela', director: 'eva', resultado: { falta: 4 } })
  expect(moverReloj('ana', presentes)({ ...partida, fase: 'fin' }, 9e9)).toBeUndefined()
})

test('lo de quien se va lo llevan los que siguen, y llegan', () => {
  const partida = { ...enLaPrueba(['ana', 'eva', 'leo']), listos: ['ana', 'eva'] }
  const relevada = moverReloj('eva', ['eva', 'leo', 'rut'])(partida, 90_000)!
  // Ana's character goes to whoever carries fewest, and on a tie to the first, eva. Taking new
  // cards while points are missing undoes eva's readiness. The attempt is kept and the time
  // restarts, instead of resolving with ana's cards unchosen.
  expect(relevada).toMatchObject({
    fase: 'elige',
    intento: 1,
    inicio: 90_000,
    jugadores: { cristiana: 'eva', grancorazon: 'eva', misericordia: 'leo' },
    uids: ['eva', 'leo'],
    listos: [],
    director: 'eva',
  })
  let sigue = relevada
  for (let turno = 0; turno < 400 && sigue.fase !== 'fin'; turno++) sigue = jugarCon(sigue, ['eva', 'leo'])
  expect(sigue.fase).toBe('fin')

  // Si no queda nadie, quien miraba.
  const sola = moverReloj('rut', ['rut'])({ ...relevada, fase: 'revela' }, 900_000)
  // Rut was only watching, so the full 60 seconds of the phase apply to her, counted from 90,000.
  // She then inherits all three characters, and with no successful result and light left the trial
  // is tried again.
  expect(sola).toMatchObject({ uids: ['rut'], fase: 'elige', intento: 2 })
})

test('a quien cerró la página no se le espera, y si vuelve lleva otra vez lo suyo', () => {
  const partida = { ...nueva(['ana', 'eva', 'leo']), listos: ['eva'] }
  const mueve = (antes: PartidaPeregrina, ahora: number) => moverReloj('eva', ['eva', 'leo'])(antes, ahora)
  expect(mueve(partida, 10_000)).toBeUndefined()
  // Someone missing shortens the wait to 10 seconds. Outside the choosing phase this only hands
  // over the characters: the phase and its start time stay, so the others keep their full 90
  // seconds.
  const sinAna = mueve(partida, 10_001)!
  expect(sinAna).toMatchObject({ fase: 'historia', uids: ['eva', 'leo'], listos: ['eva'], inicio: 0 })
  // Leo está, y tiene su tiempo entero.
  expect(mueve(sinAna, 90_000)).toBeUndefined()
  // Ana still counts when the clock is checked, so the first call only replaces her. The next one
  // finds everybody ready and moves on.
  expect(mueve({ ...partida, listos: ['eva', 'leo'] }, 10_001)).toMatchObject({ listos: ['eva', 'leo'] })
  expect(mueve({ ...sinAna, listos: ['eva', 'leo'] }, 10_002)).toMatchObject({ fase: 'elige' })

  // Eva carries two characters, so either may be taken from her, and the requested one is among
  // them.
  expect(volver('ana', 'cristiana')(sinAna, 0)).toMatchObject({
    uids: ['ana', 'eva', 'leo'],
    jugadores: { cristiana: 'ana', grancorazon: 'eva', misericordia: 'leo' },
  })
  // No le quita a nadie el único que lleva: si es el suyo, toma otro.
  expect(volver('ana', 'misericordia')(sinAna, 0)).toMatchObject({ jugadores: { misericordia: 'leo' } })
  // Each player has just one character, so there is none to give to a newcomer.
  expect(volver('rut', 'cristiana')(nueva(['ana', 'eva', 'leo']), 0)).toBeUndefined()
})

test('cuando alguien se va, sólo deja de estar listo quien toma sus cartas, si aún hacen falta', () => {
  const partida = { ...enLaPrueba(['ana', 'eva', 'leo', 'rut']), listos: ['ana', 'eva', 'leo'] }
  const sinRut = dejar('rut')(partida, 0)
  // On a tie hijos goes to ana, the first, who has new cards to choose from and stops being ready.
  expect(sinRut).toMatchObject({ jugadores: { hijos: 'ana' }, listos: ['eva', 'leo'] })
  // With nothing missing the extra cards are not needed, so ana stays ready; outside the choosing
  // phase readiness is not touched either.
  expect(dejar('rut')(conFalta(partida, 0), 0)).toMatchObject({ listos: ['ana', 'eva', 'leo'] })
  expect(dejar('rut')({ ...partida, fase: 'historia' }, 0)).toMatchObject({ listos: ['ana', 'eva', 'leo'] })
})

test('a quien calla no se le espera todo el tiempo: los que están listos pueden seguir sin él', () => {
  const partida = { ...nueva(['ana', 'eva', 'leo', 'rut']), listos: ['ana', 'eva', 'leo'] }
  const sigue = (quien: string, cambio: Partial<PartidaPeregrina>, ahora = 30_000) =>
    seguirSinEllos(quien)({ ...partida, ...cambio }, ahora)
  // A third of the story's 90 seconds is 30,000, and that exact moment already counts.
  expect(sigue('ana', {}, 29_999)).toBeUndefined()
  // Rut is the one being waited for, so she cannot use this to skip herself.
  expect(sigue('rut', {})).toBeUndefined()
  expect(sigue('ana', { listos: ['ana'] }), 'uno solo no echa a tres').toBeUndefined()
  const sinRut = sigue('eva', {})!
  expect(sinRut).toMatchObject({ uids: ['ana', 'eva', 'leo'], jugadores: { hijos: 'ana' }, inicio: 0 })
  // Rut is present but no longer counted. The three who remain are ready, so the clock moves on at
  // once.
  expect(moverReloj('eva', partida.uids)(sinRut, 30_001)).toMatchObject({ fase: 'elige' })
  // Con sus cartas se elige otra vez, y con tiempo.
  expect(sigue('eva', { fase: 'elige' })).toMatchObject({ listos: ['eva', 'leo'], inicio: 30_000 })
})

test('lo que escriba cualquier teléfono se puede leer', () => {
  const rara = PARTIDA_PEREGRINA.leer({
    fase: 'vuela',
    camino: [3, 99, 'length', -1],
    paso: 7,
    grupo: ['cristiana', 'apolion', 4],
    manos: { cristiana: ['fe', 'espada', null], hijos: 3 },
    eleccion: { cristiana: [0, 8, 'uno'] },
    jugadores: [],
    resultado: { ok: 'sí' },
  })
  // Unknown values are dropped and the rest survives: an unknown phase becomes the first one, and
  // a result whose ok is not a boolean counts as no result.
  expect(rara).toMatchObject({
    fase: 'historia',
    camino: [3],
    grupo: ['cristiana'],
    manos: { cristiana: ['fe'] },
    resultado: null,
  })
  const mios: Personaje[] = ['cristiana']
  // Step 7 lies beyond the one-station road, yet neither the advice nor the trial may throw on it.
  expect(consejoDeNatan(rara, mios)).toEqual({ cristiana: [0] })
  expect(resolverPrueba(rara, 0)?.resultado).toMatchObject({ puestas: { cristiana: ['fe'] } })
  const partida = nueva()
  // Going through JSON as well shows that the written form holds only what JSON can carry and that
  // reading restores the same game.
  expect(PARTIDA_PEREGRINA.leer(JSON.parse(JSON.stringify(PARTIDA_PEREGRINA.escribir(partida))))).toEqual(
    partida,
  )
})
