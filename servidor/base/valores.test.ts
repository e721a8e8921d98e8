/*
 * Checks the value helpers against one hand-ordered table: each pair in ORDEN is compared both
 * ways, so the sign of the comparison and the equality of fingerprints must both follow from the
 * group positions. Smaller tests cover route order, counters at the 64-bit limit and the parsing
 * of field paths.
 */
import { expect, test } from 'vitest'
import { leerCamino, leerValor } from './lectura.ts'
import type { Valor } from './protocolo.ts'
import { compararRutas, compararValores, huella, incrementar, type Numero } from './valores.ts'

/**
 * Integers travel as strings, so 9007199254740993 keeps the last digit that a JavaScript number
 * would lose.
 */
const entero = (integerValue: string): Numero => ({ integerValue })
const texto = (stringValue: string): Valor => ({ stringValue })
const lista = (...values: Valor[]): Valor => ({ arrayValue: { values } })
const mapa = (fields: Record<string, Valor>): Valor => ({ mapValue: { fields } })

/** De menor a mayor, como los ordena Firestore; los del mismo grupo son iguales. */
const ORDEN: Valor[][] = [
  [{ nullValue: null }],
  [{ booleanValue: false }],
  [{ booleanValue: true }],
  [{ doubleValue: 'NaN' }],
  [{ doubleValue: '-Infinity' }],
  [entero('0'), { doubleValue: 0 }, leerValor({ doubleValue: '-0' })],
  [entero('1'), { doubleValue: 1 }],
  [entero('9007199254740992')],
  [entero('9007199254740993')],
  [{ timestampValue: '1969-12-31T23:59:59.999999Z' }],
  [
    leerValor({ timestampValue: '2027-01-01T05:00:00Z' }),
    leerValor({ timestampValue: '2027-01-01T05:00:00.0000009Z' }),
  ],
  [texto('')],
  [texto('a')],
  [texto('ab')],
  [texto('\uffff')],
  [texto('👩‍🌾')],
  [{ bytesValue: 'AQI=' }],
  [{ referenceValue: 'a/b' }],
  [{ geoPointValue: { latitude: 1, longitude: 2 } }],
  [lista()],
  [lista(entero('1')), lista({ doubleValue: 1 })],
  [lista(entero('1'), { nullValue: null })],
  [mapa({})],
  [mapa({ a: entero('2') })],
  [mapa({ a: entero('2'), b: entero('0') }), mapa({ b: entero('0'), a: entero('2') })],
  [mapa({ b: entero('0') })],
]

test('los valores tienen un solo orden, y los iguales la misma huella', () => {
  const todos = ORDEN.flatMap((grupo, puesto) => grupo.map(valor => ({ valor, puesto })))
  for (const a of todos) {
    for (const b of todos) {
      const pareja = JSON.stringify([a.valor, b.valor])
      // Only the sign can be compared: null against an empty map gives -9 by class, while their
      // positions in the table differ by 22.
      expect(Math.sign(compararValores(a.valor, b.valor)), pareja).toBe(Math.sign(a.puesto - b.puesto))
      expect(huella(a.valor) === huella(b.valor), pareja).toBe(a.puesto === b.puesto)
    }
  }
})

test('las rutas se ordenan parte por parte', () => {
  // A plain string sort would put a-b/c before a/b, because the hyphen is 45 and the slash 47;
  // here the slash weighs -1.
  const rutas = ['a', 'a/b', 'a/b/c/d', 'a/c', 'a-b/c', 'b/a']
  expect(rutas.toReversed().sort(compararRutas)).toEqual(rutas)
})

test('un contador se detiene en el tope', () => {
  // The sum no longer fits in 64 bits, so sumar turns it into a decimal and incrementar swaps that
  // for the limit.
  expect(incrementar(entero('9223372036854775807'), entero('5'))).toEqual(entero('9223372036854775807'))
  expect(incrementar(entero('5'), { doubleValue: 0.5 })).toEqual({ doubleValue: 5.5 })
})

test.each([
  ['votos.ana', ['votos', 'ana']],
  ['votos.`9f`.`a.b\\`c`', ['votos', '9f', 'a.b`c']],
])('%s nombra un campo', (nombre, camino) => expect(leerCamino(nombre)).toEqual(camino))

// Quoting does not rescue a name wrapped in double underscores.
test.each(['', '.', 'a.', 'a..b', '`a', 'a.__proto__', '`__x__`'])('«%s» no nombra ninguno', nombre =>
  expect(() => leerCamino(nombre)).toThrow(),
)
