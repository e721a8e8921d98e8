/*
 * Checks the game's rules as pure functions, with no database or screen: the phrases and how they
 * are compared, the choice of phrases for a game, the moves and the clock. Builders make a solo
 * game or a three-player one that starts at time 0, and moves are then applied with an explicit
 * time, so no test waits. A move gives back either a new game or undefined when it does not apply,
 * and there is a table of cases for each outcome. Only the choice of phrases touches localStorage.
 */
import { beforeEach, expect, test } from 'vitest'
import { elegirFrases, esLaFrase, FRASES_ESCONDIDAS, letraDe, letrasDe, ocultas } from './frases.ts'
import { estrenarFrases } from './guardado.ts'
import {
  clasificacion,
  decirFrase,
  decirLetra,
  dejar,
  entrar,
  type Movimiento,
  moverReloj,
  nuevaPartida,
  PARTIDA_FRASE,
  type PartidaFrase,
  pedirPista,
  siguienteRonda,
} from './partida.ts'

// The phrases already seen live in localStorage, so what one test leaves there would change the
// choice in the next.
beforeEach(() => localStorage.clear())

/**
 * Tests name phrases by reference because games store positions. An unknown reference gives -1,
 * which has no phrase behind it, and every letter or guess on it would come back undefined.
 */
const cual = (cita: string) => FRASES_ESCONDIDAS.findIndex(frase => frase.cita === cita)
/**
 * It has 29 letter squares and 13 different letters; the point totals below are counted from it.
 */
const CAMINO = 'Yo soy el camino, y la verdad, y la vida'

test('todas las frases caben en el tablero, y cada nivel tiene las suyas', () => {
  expect([1, 2, 3].map(nivel => FRASES_ESCONDIDAS.filter(frase => frase.nivel === nivel).length)).toEqual([
    34, 37, 27,
  ])
  // Collects the offenders instead of stopping at the first, so a failure shows which texts do not
  // fit. The pattern allows a comma only between words, and exactly one space, because the board
  // splits the text on spaces.
  const malas = FRASES_ESCONDIDAS.filter(({ texto }) => {
    const palabras = texto.split(' ').length
    const cabe = texto.length >= 18 && texto.length <= 58 && palabras >= 3 && palabras <= 13
    return !cabe || !/^[A-ZÁÉÍÓÚÑ][a-záéíóúüñA-Z]*(,? [a-záéíóúüñA-Z]+)*$/.test(texto)
  })
  expect(malas).toEqual([])
  expect(FRASES_ESCONDIDAS[cual('Juan 14:6')]).toMatchObject({ texto: CAMINO, nombreLibro: 'Juan' })
  expect(FRASES_ESCONDIDAS[cual('1 Juan 4:8')].nombreLibro).toBe('1 Juan')
})

test('la Ñ es una letra; una tilde, no', () => {
  // One result per sign: the comma, the space and the digit open no square, which is why three
  // come back undefined.
  expect([...'áÜñN, 7'].map(letraDe)).toEqual(['A', 'U', 'Ñ', 'N', undefined, undefined, undefined])
  expect(letrasDe('Niño, ven')).toBe('NIÑOVE')
  // Seven squares in all. The N uncovers two, the ñ stays covered because it is another letter,
  // and the X uncovers nothing, so five remain.
  expect(ocultas('Niño, ven', 'NX')).toBe(5)
})

/**
 * Twelve signs with the spaces: 8 % rounds down to 0, and the minimum of one slip applies.
 */
const DOCE = 'abcd efgh ij'
/**
 * Ten signs five times over: 8 % of 50 is exactly 4, so an attempt lacking the first four signs is
 * still accepted.
 */
const CINCUENTA = 'abcde fghi'.repeat(5)
test.each([
  [
    'sin tildes, en mayúsculas y con otros signos',
    '  YO SOY EL CAMINO; y la verdad y la  vida!',
    CAMINO,
    true,
  ],
  ['la ñ escrita con n', 'instruye al nino en su carrera', 'Instruye al niño en su carrera', true],
  ['una errata en doce letras', 'abcd efgh ix', DOCE, true],
  ['dos en doce', 'abcd efgh xx', DOCE, false],
  ['cuatro en cincuenta', CINCUENTA.slice(4), CINCUENTA, true],
  ['cinco en cincuenta', CINCUENTA.slice(5), CINCUENTA, false],
  ['sólo signos', ' ¿? ', CAMINO, false],
])('%s', (_, intento, frase, vale) => expect(esLaFrase(intento, frase)).toBe(vale))

test('un teléfono no repite frase hasta que las ha visto todas, y entonces empieza por las más antiguas', () => {
  // The calls run in order and each one reads what the previous one saved. Thirteen games use 26,
  // 26 and 13 phrases of the three levels, fewer than the 34, 37 and 27 there are, so none has to
  // come back.
  const partidas = Array.from({ length: 13 }, estrenarFrases)
  for (const frases of partidas) {
    expect(frases.map(frase => FRASES_ESCONDIDAS[frase].nivel)).toEqual([1, 1, 2, 2, 3])
  }
  expect(new Set(partidas.flat()).size).toBe(13 * 5)

  // Everything seen, with the lowest position as the oldest. For level 1 the older half is 17 of
  // 34, and 0.999 picks the last of them, 16. With 16 taken, 33 remain, half rounds up to 17, and
  // the pick is 17.
  const vistas = FRASES_ESCONDIDAS.map((_, i) => i)
  // La última de la mitad antigua de cada nivel.
  expect(elegirFrases(vistas, () => 0.999)).toEqual([16, 17, 52, 51, 84])
  localStorage.setItem('pradelo.frase.vistas', '{"roto')
  // Unreadable storage counts as having seen nothing, and the game still gets its five phrases.
  expect(estrenarFrases()).toHaveLength(5)
})

/**
 * Far from the 0 at which the built games start, so `inicio` reveals whether a move restarted the
 * clock.
 */
const AHORA = 1_000_000
/** La misma frase en las cinco rondas, para saber qué letras tiene. */
const FRASES = Array(5).fill(cual('Juan 14:6'))
/**
 * Having `vidas` is what makes a game solo: a failure then takes a heart and leaves the turn
 * alone.
 */
const solo = (cambio?: Partial<PartidaFrase>): PartidaFrase => ({
  ...nuevaPartida({ frases: FRASES, orden: ['yo'], ahora: 0, vidas: 5 }),
  ...cambio,
})
/**
 * Without `vidas`, a failure passes the turn. Ana starts, being first in the order.
 */
const sala = (cambio?: Partial<PartidaFrase>): PartidaFrase => ({
  ...nuevaPartida({ frases: FRASES, orden: ['ana', 'eva', 'leo'], ahora: 0 }),
  ...cambio,
})
/**
 * Each move receives the game the previous one returned. The `!` silences the type only: if a move
 * in the middle does not apply, the next one receives undefined and breaks.
 */
const tras = (partida: PartidaFrase, ...movimientos: Movimiento[]) =>
  movimientos.reduce((antes, mover) => mover(antes, AHORA)!, partida)

// Sin la V, la D y la M faltan 6 casillas: Verdad, Vida, caMino.
const FALTAN_SEIS = [...'YOSELCAINR'].map(letra => decirLetra('yo', letra))

// Only the fields named in the expected object are compared. The 23 in the totals comes from the
// ten letters said first, which open 29 - 6 squares. Saying the phrase then adds 5 + 2 × 6 = 17,
// while the letters V, D and M add 2 + 3 + 1, plus 3 for completing it.
test.each<[caso: string, sale: PartidaFrase, esperado: Partial<PartidaFrase>]>([
  [
    'una letra vale por cada casilla y da otros veinte segundos',
    tras(solo(), decirLetra('yo', 'A')),
    { puntos: { yo: 5 }, vidas: 5, inicio: AHORA, fase: 'jugando' },
  ],
  ['la que no está cuesta un corazón', tras(solo(), decirLetra('yo', 'Ñ')), { puntos: {}, vidas: 4 }],
  [
    'decir la frase vale 5 y 2 por cada casilla tapada',
    tras(solo(), ...FALTAN_SEIS, decirFrase('yo', CAMINO)),
    { puntos: { yo: 23 + 17 }, fase: 'resuelta', gano: 'yo', letras: 'YOSELCAMINVRD' },
  ],
  [
    'la letra que la completa da 3 más',
    tras(solo(), ...FALTAN_SEIS, decirLetra('yo', 'V'), decirLetra('yo', 'D'), decirLetra('yo', 'M')),
    { puntos: { yo: 23 + 6 + 3 }, fase: 'resuelta', gano: 'yo' },
  ],
  [
    'equivocarse de frase cuesta 3 y un corazón; con el último, se ve entera',
    tras(solo({ vidas: 1 }), decirFrase('yo', 'Dios es amor')),
    { puntos: { yo: -3 }, vidas: 0, fase: 'fin', letras: 'YOSELCAMINVRD' },
  ],
  [
    'la pista no da más tiempo',
    tras(solo(), pedirPista('yo')),
    { puntos: { yo: -2 }, pista: true, inicio: 0 },
  ],
  [
    'otra frase deja los corazones como estaban',
    tras(solo({ vidas: 2, pista: true }), decirFrase('yo', CAMINO), siguienteRonda),
    { ronda: 2, vidas: 2, letras: '', pista: false, gano: null, ultimo: null, turno: 'yo' },
  ],
  [
    'tras la quinta se acaba',
    tras(solo({ ronda: 5 }), decirFrase('yo', CAMINO), siguienteRonda),
    { ronda: 5, fase: 'fin', vidas: 5 },
  ],
  ['entre varios, quien acierta sigue', tras(sala(), decirLetra('ana', 'A')), { turno: 'ana' }],
  ['y quien falla pasa el turno', tras(sala(), decirLetra('ana', 'Ñ')), { turno: 'eva', puntos: {} }],
  ['al último le sigue el primero', tras(sala({ turno: 'leo' }), decirFrase('leo', 'No')), { turno: 'ana' }],
  [
    'si ya no está, le sigue el primero',
    tras(sala({ turno: 'rut' }), decirLetra('rut', 'Ñ')),
    { turno: 'ana' },
  ],
  [
    'cada frase la empieza uno más allá',
    tras(sala(), decirFrase('ana', CAMINO), siguienteRonda),
    { turno: 'eva' },
  ],
  ['a quien se va no se le espera', tras(sala(), dejar('ana')), { turno: 'eva', orden: ['eva', 'leo'] }],
  ['se va sin tener el turno', tras(sala(), dejar('eva')), { turno: 'ana', orden: ['ana', 'leo'] }],
])('%s', (_, sale, esperado) => expect(sale).toMatchObject(esperado))

// The result has to be undefined, not an equal copy: that is how a move says there is nothing to
// write. «Á» is refused because a move expects the letter already converted by letraDe.
test.each<[string, PartidaFrase, Movimiento]>([
  ['una letra dicha', sala({ letras: 'A' }), decirLetra('ana', 'A')],
  ['lo que no es una letra', sala(), decirLetra('ana', 'Á')],
  ['una letra fuera de turno', sala(), decirLetra('eva', 'A')],
  ['una frase fuera de turno', sala(), decirFrase('eva', CAMINO)],
  ['una frase en blanco', sala(), decirFrase('ana', '  ')],
  ['otra pista', sala({ pista: true }), pedirPista('ana')],
  ['una letra con la frase ya a la vista', sala({ fase: 'resuelta' }), decirLetra('ana', 'A')],
  ['una frase que no existe', sala({ frases: Array(5).fill(500) }), decirLetra('ana', 'A')],
  ['pasar de frase antes de tiempo', sala(), siguienteRonda],
  ['entrar quien ya estaba', sala(), entrar('eva')],
  ['irse el último', sala({ orden: ['ana'] }), dejar('ana')],
  ['entrar cuando ya acabó', sala({ fase: 'fin' }), entrar('rut')],
])('no cambia nada: %s', (_, partida, mover) => expect(mover(partida, AHORA)).toBeUndefined())

test('el reloj salta a quien calla, y a la segunda lo deja fuera con sus puntos', () => {
  const reloj = moverReloj('leo')
  // The limit itself still belongs to the player: at exactly 20 seconds nothing moves, and one
  // millisecond later it does.
  expect(reloj(sala(), 20_000)).toBeUndefined()
  const una = reloj(sala({ puntos: { ana: 4 } }), 20_001)!
  expect(una).toMatchObject({ turno: 'eva', faltas: { ana: 1 }, director: 'leo', inicio: 20_001 })
  // Otro teléfono lo intenta a la vez: ya no se debe nada.
  expect(reloj(una, 20_002)).toBeUndefined()

  // A quien ya no está en la sala se le espera la mitad, y una vez.
  const sinAna = moverReloj('leo', ['eva', 'leo'])
  // Ten seconds instead of twenty, because Ana is missing from the list of those present. That
  // absence also takes her out at the first missed turn.
  expect(sinAna(sala(), 10_000)).toBeUndefined()
  expect(sinAna(sala(), 10_001)).toMatchObject({ orden: ['eva', 'leo'], turno: 'eva' })

  // Her turn began at 20_001 and ran out at 40_001, so this is the second miss in a row. The next
  // player is worked out from the order that still includes her; otherwise Eva would be skipped.
  const dos = reloj({ ...una, turno: 'ana' }, 50_000)!
  expect(dos).toMatchObject({ turno: 'eva', orden: ['eva', 'leo'] })
  // Ana is no longer in the order, but the ranking also takes in whoever has points.
  expect(clasificacion(dos)[0]).toEqual({ uid: 'ana', puntos: 4 })
  expect(entrar('ana')(dos, 0)).toMatchObject({ orden: ['eva', 'leo', 'ana'] })
  // Una letra, aunque no esté, borra las faltas.
  expect(decirLetra('ana', 'Ñ')({ ...una, turno: 'ana' }, 0)!.faltas.ana).toBe(0)
  // A player left alone is never taken out, however many misses there are, and the turn wraps
  // round to the same person.
  expect(reloj(sala({ orden: ['ana'], faltas: { ana: 5 } }), 30_000)).toMatchObject({
    turno: 'ana',
    orden: ['ana'],
  })
})

test('de quien se llama como algo de todos los objetos no sale nada que no sean puntos', () => {
  // On an ordinary object, looking up these names finds inherited values instead of undefined, so
  // the fallback to 0 would not apply and the sort would subtract things that are not numbers.
  const orden = ['constructor', '__proto__', 'ana']
  const leida = PARTIDA_FRASE.leer({ ...sala({ orden }), puntos: { ana: 2 } })
  expect(clasificacion(leida).map(({ puntos }) => puntos)).toEqual([2, 0, 0])
})

test('resuelta, espera seis segundos y medio a la siguiente', () => {
  const resuelta = sala({ fase: 'resuelta' })
  expect(moverReloj('eva')(resuelta, 6500)).toBeUndefined()
  // Round 2 is started by position 1 of the order, Eva, no matter who solved the previous phrase.
  expect(moverReloj('eva')(resuelta, 6501)).toMatchObject({ ronda: 2, turno: 'eva' })
  // A finished game has no deadline, so even a huge time does not move it.
  expect(moverReloj('eva')(sala({ fase: 'fin' }), 1e9)).toBeUndefined()
})
