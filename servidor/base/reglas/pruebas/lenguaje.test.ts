/*
 * Checks the rules language itself: its operators and functions, what a search guarantees, its
 * limits and its error messages. The tables that go through `crearJuez` can also be run against
 * the emulator by setting `EMULADOR`, which confirms that both judges agree. Two tests call
 * `leerReglas` directly, one to pass a query that `aConsulta` would not build and the other to
 * look at reading errors.
 */
import { expect, test } from 'vitest'
import type { Consulta } from '../../protocolo.ts'
import { leerReglas } from '../reglas.ts'
import { type Intento, pone } from './intentos.ts'
import { crearJuez } from './juez.ts'

/**
 * The NaN lets the table compare a number that is not equal even to itself. The nested document
 * shows that `d("uno/d/uno")` does not reach it: the table expects `exists` to say no although it
 * is there.
 */
const mundo = [pone('d/uno', { n: 1, nan: NaN }), pone('d/uno/d/uno', {})]

const conReglas = (cuerpo: string) => `rules_version = '2';
service cloud.firestore {
  match /databases/{database}/documents {
    function d(id) { return /databases/$(database)/documents/d/$(id); }
    function segundo(a, b) { let c = a; return b; }
    ${cuerpo}
  }
}`

/** Las respuestas son las que da el emulador de Google. «falla» es ni sí ni no: negarlo tampoco lo permite. */
const expresiones: [expresion: string, respuesta: 'sí' | 'no' | 'falla'][] = [
  ['1 == 1.0 && {"a": 1}.diff({"a": 1.0}).affectedKeys().size() == 0 && 2 * 3 - 1 == 5.0', 'sí'],
  ['1 in [1.0] || [1] == [1.0] || 1.0 is int', 'no'],
  ['get(d("uno")).data.nan == 1 || get(d("uno")).data.nan <= 1 || get(d("uno")).data.nan >= 1', 'no'],
  ['get(d("uno")).data.diff(get(d("uno")).data).affectedKeys().size() == 0', 'sí'],
  ['"a" + 1 == "a1"', 'falla'],
  ['"a" < 1', 'falla'],

  ['1 == 1 in [true] && 1 < 2 == true && !false == true', 'sí'],
  ['true || false && false', 'sí'],
  ['(false ? 1 : true ? 2 : 3) == 2', 'sí'],

  ['nada == 1 || true', 'sí'],
  ['false && nada == 1', 'no'],
  ['nada == 1 && false', 'no'],
  ['nada == 1 || false', 'falla'],
  ['true && null', 'falla'],
  ['segundo(nada, true)', 'sí'],
  ['segundo(true, nada)', 'falla'],

  ['"abc".matches("b") || "é".matches("[a-z]") || "ab ".matches("ab")', 'no'],
  [
    '"a.b~c".matches("[a-z.]{1,3}~c") && "2026-03".matches("[0-9]{4}-[0-9]+") && "ñu 👩".matches("ñu [^a]")',
    'sí',
  ],
  ['"celula-x1".split("-") == ["celula", "x1"] && "celula".split("-").size() == 1', 'sí'],
  ['"ñandú👩".size() == 7 && string(1.0) == "1.0" && string(60) == "60"', 'sí'],

  ['"ana_eva".split("_") == ["ana", "eva"] && "ana".split("_") == ["ana"]', 'sí'],

  ['[1, 1].hasOnly([1, 2]) && [1, 2].hasAll([2]) && [1, 2].hasAny([2, 3])', 'sí'],
  ['[1, 2, 1].removeAll([1]) == [2] && [1].concat([2]) == [1, 2] && [1, 2][1] == 2', 'sí'],
  ['[1, 2, 3][3] == 3', 'falla'],
  ['{"a": 1}.b == 1', 'falla'],
  ['{"a": null}.get("a", 1) == null && {"a": 1}.get("b", 2) == 2 && "a" in {"a": null}', 'sí'],
  ['{"a": 1, "b": 2, "d": 4}.diff({"b": 3, "c": 4, "d": 4}).affectedKeys().hasOnly(["a", "b", "c"])', 'sí'],
  ['{"a": 1, "b": 2}.diff({"b": 3, "c": 4}).affectedKeys().hasAll(["a", "b", "c"])', 'sí'],
  ['{"b": 1, "a": "x"}.keys() == ["a", "b"] && {"b": 1, "a": "x"}.values().join("").size() == 2', 'sí'],
  ['[{"a": 1}].join("") == ""', 'falla'],

  ['get(d("uno")).data.n == 1 && !exists(d("otro"))', 'sí'],
  ['get(d("otro")).data.n == 1', 'falla'],
  ['exists(d("uno/d/uno"))', 'no'],
  ['exists(d(""))', 'falla'],
  ['request.auth.uid == "ana" && request.time.toMillis() > 0 && request.time is timestamp', 'sí'],
  ['resource == null', 'sí'],
  ['int("09") == 9 && int("-3") == -3 && int(2.7) == 2', 'sí'],
  ['int("9a") == 9', 'falla'],
  ['timestamp.date(2027, 1, int("04")).toMillis() == 1799020800000', 'sí'],
  ['timestamp.date(2027, 1, 4).dayOfWeek() == 1 && timestamp.date(2027, 1, 3).dayOfWeek() == 7', 'sí'],
]

// The expression is placed in two rules, once as it is and once negated, because a refusal alone
// does not tell false from failure.
test.each(expresiones)('%s → %s', async (expresion, respuesta) => {
  const juez = crearJuez(
    conReglas(
      `match /si/{x} { allow get: if ${expresion}; } match /no/{x} { allow get: if !(${expresion}); }`,
    ),
    mundo,
  )
  // With `"a" + 1 == "a1"` both reads are refused, so the answer is «falla». With `1 == 1` the
  // first is allowed and that settles it.
  const [si, no] = [await juez('ana', { lee: 'si/a' }), await juez('ana', { lee: 'no/a' })]
  expect(si ? 'sí' : no ? 'no' : 'falla').toBe(respuesta)
})

type Filtros = Extract<Intento, { busca: string }>['donde']

/** Una consulta se juzga por lo que garantizan sus filtros, no por los documentos que haya. */
const consultas: [condicion: string, donde: Filtros, permitida: boolean][] = [
  ['resource.data.de == request.auth.uid', [['de', 'EQUAL', 'ana']], true],
  ['resource.data.de == request.auth.uid', [['de', 'EQUAL', 'eva']], false],
  ['resource.data.de == request.auth.uid', [], false],
  ['resource.data.de in ["ana", "eva"]', [['de', 'IN', ['eva', 'ana']]], true],
  ['resource.data.de == "ana" || resource.data.de == "eva"', [['de', 'IN', ['eva', 'ana']]], true],
  ['resource.data.de == "ana"', [['de', 'IN', ['eva', 'ana']]], false],
  ['request.auth.uid in resource.data.son', [['son', 'ARRAY_CONTAINS', 'ana']], true],
  ['request.auth.uid in resource.data.son', [['son', 'ARRAY_CONTAINS', 'eva']], false],
  ['request.auth.uid in resource.data.son', [['son', 'ARRAY_CONTAINS_ANY', ['ana', 'eva']]], false],
  ['resource.data.m.k == 1', [['m.k', 'EQUAL', 1]], true],
  ['exists(d(resource.data.de))', [['de', 'IN', ['uno']]], true],
  ['resource != null', [], true],
  ['x == "a"', [], false],
]

// `mundo` has no documents in `q`, so the answer can only come from the condition and the filters.
test.each(consultas)('si %s, buscar %j: %s', async (condicion, donde, permitida) => {
  const juez = crearJuez(conReglas(`match /q/{x} { allow list: if ${condicion}; }`), mundo)
  expect(await juez('ana', { busca: 'q', donde })).toBe(permitida)
})

test('una consulta que no busca nada no tiene permiso para todo', () => {
  const reglas = leerReglas(conReglas('match /q/{x} { allow list: if resource.data.de == "ana"; }'))
  // An OR without filters. `aConsulta` always writes AND and omits `where` when there are no
  // filters, so this query is built by hand.
  const consulta: Consulta = { from: [{ collectionId: 'q' }], where: { compositeFilter: { op: 'OR' } } }
  const peticion = {
    operacion: 'list',
    ruta: 'q',
    credencial: null,
    momento: 0,
    leer: () => undefined,
  } as const
  expect(reglas.permite({ ...peticion, consulta })).toBe(false)
})

/**
 * Joins the pieces with `||`: for two, `exists(d("0")) || exists(d("1"))`. Evaluation goes on
 * while the pieces are false, so it reaches them all.
 */
const veces = (cuantas: number, hacer: (i: number) => string) =>
  Array.from({ length: cuantas }, (_, i) => hacer(i)).join(' || ')

/**
 * None of the documents asked for exists, so every `exists` is false and the negation gives true
 * unless the limit cuts the evaluation short. Thirty questions about one document count as one. In
 * the last two rows `x` is "a", so `x == "z"` is always false and the final `true` comes only
 * after 90 comparisons, or after 90 calls with five comparisons each, 450 in all.
 */
const limites: [que: string, condicion: string, permitida: boolean][] = [
  ['diez documentos', `!(${veces(10, i => `exists(d("${i}"))`)})`, true],
  ['once documentos', `!(${veces(11, i => `exists(d("${i}"))`)})`, false],
  ['el mismo documento muchas veces', `!(${veces(30, () => 'exists(d("a"))')})`, true],
  ['pocos pasos', `${veces(90, () => 'x == "z"')} || true`, true],
  ['demasiados pasos', `${veces(90, () => `segundo(1, ${veces(5, () => 'x == "z"')})`)} || true`, false],
]

test.each(limites)('límites: %s', async (_que, condicion, permitida) => {
  const juez = crearJuez(conReglas(`match /q/{x} { allow get: if ${condicion}; }`), mundo)
  expect(await juez('ana', { lee: 'q/a' })).toBe(permitida)
})

// Each write asks for five documents, fewer than the ten allowed to a single one, so only the
// total for the batch can refuse it.
test('un lote consulta veinte documentos como mucho entre todas sus escrituras', async () => {
  // `x` is the id being written, so write 0 asks for "00" to "04" and write 1 for "10" to "14". No
  // document repeats: four writes consult 20 and five consult 25.
  const condicion = `!(${veces(5, i => `exists(d(x + "${i}"))`)})`
  const juez = crearJuez(conReglas(`match /q/{x} { allow write: if ${condicion}; }`), mundo)
  const lote = (cuantas: number) => Array.from({ length: cuantas }, (_, i) => pone(`q/${i}`, {}))
  expect([await juez('ana', lote(4)), await juez('ana', lote(5))]).toEqual([true, false])
})

// Each row has a rule and the reason for rejecting it. The error comes when the rules are read,
// before any request is judged.
test.each([
  ['allow get: if quien();', 'línea 6: no se entiende la función «quien»'],
  ['allow get: if d() == 1;', 'línea 6: «d» pide 1 argumentos'],
  ['allow mirar: if true;', 'línea 6: «mirar» no es una operación'],
  ['allow get: if "a".parece("b");', 'línea 6: no se entiende «parece()»'],
  ['allow get: if request.auth.uuid == "a";', 'línea 6: no se entiende «request.auth.uuid»'],
  ['allow get: if x.split(".")[0] == "a";', 'línea 6: con «split» se separa por un guion'],
  ['allow get: if x.matches(request.auth.uid);', 'línea 6: el patrón de «matches» se escribe entre comillas'],
  ['allow get: if x.matches("(a+)+b");', 'línea 6: el patrón «(a+)+b» no es de los que se admiten'],
  ['allow get: if x.matches("a*a*b");', 'línea 6: el patrón «a*a*b» no es de los que se admiten'],
  ['match /{y=**} { match /{z} {} }', 'línea 6: «=**» sólo puede ir al final'],
  ['allow get: if (true;', 'línea 6: se esperaba «)» y hay «;»'],
])('no entiende %s', (regla, motivo) => {
  // `toThrow` with a string only requires the message to contain it.
  expect(() => leerReglas(conReglas(`match /q/{x} { ${regla} }`))).toThrow(motivo)
})
