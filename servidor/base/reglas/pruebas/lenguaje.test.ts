import { expect, test } from 'vitest'
import type { Consulta } from '../../protocolo.ts'
import { leerReglas } from '../reglas.ts'
import { type Intento, pone } from './intentos.ts'
import { crearJuez } from './juez.ts'

const mundo = [pone('d/uno', { n: 1, t: new Date('2026-03-01T05:06:07Z') }), pone('d/uno/d/uno', {})]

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
  ['7 / 2 == 3 && 7 / 2.0 == 3.5 && -7 % 3 == -1', 'sí'],
  ['1 == 1.0 && {"a": 1}.diff({"a": 1.0}).affectedKeys().size() == 0', 'sí'],
  ['1 in [1.0] || [1] == [1.0] || 1.0 is int', 'no'],
  ['1 / 0 == 0', 'falla'],
  ['9223372036854775807 + 1 > 0', 'falla'],
  ['"a" + 1 == "a1"', 'falla'],

  ['1 == 1 in [true] && 1 < 2 == true && !false == true', 'sí'],
  ['true || false && false', 'sí'],
  ['(false ? 1 : true ? 2 : 3) == 2', 'sí'],

  ['nada == 1 || true', 'sí'],
  ['false && nada == 1', 'no'],
  ['nada == 1 && false', 'no'],
  ['nada == 1 || false', 'falla'],
  ['true && null', 'falla'],
  ['segundo(1 / 0, true)', 'sí'],
  ['segundo(true, 1 / 0 == 1)', 'falla'],

  ['"abc".matches("b")', 'no'],
  ['"abc".matches("a|abc") && "a.b".matches("a\\\\.b") && "ANA".matches("(?i)ana")', 'sí'],
  ['"José Luis".matches("\\\\p{Lu}\\\\p{L}+( \\\\p{L}{2,})?")', 'sí'],
  ['"é".matches("\\\\w") || "ab\\n".matches("ab") || "abcd".matches("[a-c]{1,3}?")', 'no'],
  ['"a,b,,".split(",") == ["a", "b"] && "a1b22c".replace("[0-9]+", "-") == "a-b-c"', 'sí'],
  ['"ñandú👩".size() == 7 && "ÁRBOL".lower() == "Árbol" && "abc"[1:3] == "bc"', 'sí'],

  ['[1, 1].hasOnly([1, 2]) && [1, 2].hasAll([2]) && [1, 2].hasAny([2, 3])', 'sí'],
  ['[1, 2].hasOnly([1].toSet())', 'falla'],
  [
    '["a", "a"].toSet() == ["a"].toSet() && ["a", 1].join("-") == "a-1" && [1, 2, 1].removeAll([1]) == [2]',
    'sí',
  ],
  ['[1, 2].toSet().difference([2].toSet()).union([3].toSet()).hasAll([1, 3])', 'sí'],
  ['[1, 2, 3][1:3] == [2, 3] && "a" in {"a": null}', 'sí'],
  ['[1, 2, 3][3] == 3', 'falla'],
  ['{"a": 1}.b == 1', 'falla'],
  ['{"a": {"b": 1}}.get(["a", "b"], 0) == 1 && {"a": 1}.get("b", 2) == 2', 'sí'],
  ['{"a": 1, "b": 2}.diff({"b": 3, "c": 4}).affectedKeys() == ["a", "b", "c"].toSet()', 'sí'],
  ['{"a": 1, "b": 2}.diff({"b": 3, "c": 4}).addedKeys() == ["a"].toSet()', 'sí'],

  ['timestamp.date(2026, 3, 2) - timestamp.date(2026, 3, 1) == duration.value(24, "h")', 'sí'],
  ['request.time > timestamp.date(2026, 1, 1) - duration.value(1, "w")', 'sí'],
  ['get(d("uno")).data.t.hours() == 5 && get(d("uno")).data.t.dayOfWeek() == 7', 'sí'],
  ['timestamp.date(9999999999, 1, 1).year() == 1', 'falla'],
  ['math.round(2.5) == 3 && math.ceil(1.2) == 2 && int("5") + int(1.9) == 6 && string(1.0) == "1.0"', 'sí'],

  ['get(d("uno")).data.n == 1 && get(d("uno")).id == "uno" && !exists(d("otro"))', 'sí'],
  ['get(d("otro")).data.n == 1', 'falla'],
  ['exists(d("uno/d/uno"))', 'no'],
  ['exists(d(""))', 'falla'],
  ['request.auth.uid == "ana" && request.path[4] == x && request.method == "get"', 'sí'],
  ['resource == null', 'sí'],
]

test.each(expresiones)('%s → %s', async (expresion, respuesta) => {
  const juez = crearJuez(
    conReglas(
      `match /si/{x} { allow get: if ${expresion}; } match /no/{x} { allow get: if !(${expresion}); }`,
    ),
    mundo,
  )
  const [si, no] = [await juez('ana', { lee: 'si/a' }), await juez('ana', { lee: 'no/a' })]
  expect(si ? 'sí' : no ? 'no' : 'falla').toBe(respuesta)
})

type Filtros = Extract<Intento, { busca: string }>['donde']

/** Una consulta se juzga por lo que garantizan sus filtros, no por los documentos que haya. */
const consultas: [condicion: string, donde: Filtros, permitida: boolean][] = [
  ['resource.data.de == request.auth.uid', [['de', 'EQUAL', 'ana']], true],
  ['resource.data.de == request.auth.uid', [['de', 'EQUAL', 'eva']], false],
  ['resource.data.de == request.auth.uid', [], false],
  ['resource.data.de != "eva"', [['de', 'NOT_EQUAL', 'eva']], true],
  ['resource.data.de in ["ana", "eva"]', [['de', 'IN', ['eva', 'ana']]], true],
  ['resource.data.de == "ana" || resource.data.de == "eva"', [['de', 'IN', ['eva', 'ana']]], true],
  ['resource.data.de == "ana"', [['de', 'IN', ['eva', 'ana']]], false],
  ['request.auth.uid in resource.data.son', [['son', 'ARRAY_CONTAINS', 'ana']], true],
  ['request.auth.uid in resource.data.son', [['son', 'ARRAY_CONTAINS', 'eva']], false],
  ['request.auth.uid in resource.data.son', [['son', 'ARRAY_CONTAINS_ANY', ['ana', 'eva']]], false],
  ['resource.data.n > 5', [['n', 'GREATER_THAN', 5]], true],
  ['resource.data.n > 5', [['n', 'GREATER_THAN_OR_EQUAL', 5]], false],
  [
    'resource.data.n >= 5 && resource.data.n < 9',
    [
      ['n', 'GREATER_THAN', 5],
      ['n', 'LESS_THAN', 9],
    ],
    true,
  ],
  ['resource.data.n < 5', [['n', 'LESS_THAN_OR_EQUAL', 4]], true],
  ['resource.data.m.k == 1', [['m.k', 'EQUAL', 1]], true],
  ['exists(d(resource.data.de))', [['de', 'IN', ['uno']]], true],
  ['resource != null', [], true],
  ['x == "a"', [], false],
]

test.each(consultas)('si %s, buscar %j: %s', async (condicion, donde, permitida) => {
  const juez = crearJuez(conReglas(`match /q/{x} { allow list: if ${condicion}; }`), mundo)
  expect(await juez('ana', { busca: 'q', donde })).toBe(permitida)
})

test('una consulta que no busca nada no tiene permiso para todo', () => {
  const reglas = leerReglas(conReglas('match /q/{x} { allow list: if resource.data.de == "ana"; }'))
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

const veces = (cuantas: number, hacer: (i: number) => string) =>
  Array.from({ length: cuantas }, (_, i) => hacer(i)).join(' || ')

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

test('un lote consulta veinte documentos como mucho entre todas sus escrituras', async () => {
  const condicion = `!(${veces(5, i => `exists(d(x + "${i}"))`)})`
  const juez = crearJuez(conReglas(`match /q/{x} { allow write: if ${condicion}; }`), mundo)
  const lote = (cuantas: number) => Array.from({ length: cuantas }, (_, i) => pone(`q/${i}`, {}))
  expect([await juez('ana', lote(4)), await juez('ana', lote(5))]).toEqual([true, false])
})

test('un texto preparado contra un patrón no entretiene al servidor', async () => {
  const juez = crearJuez(conReglas('match /q/{x} { allow get: if x.matches("(a+)+b"); }'), mundo)
  const comienzo = performance.now()
  expect(await juez('ana', { lee: `q/${'a'.repeat(1000)}` })).toBe(false)
  expect(performance.now() - comienzo).toBeLessThan(500)
})

test.each([
  ['allow get: if quien();', 'línea 6: no existe la función «quien»'],
  ['allow get: if d() == 1;', 'línea 6: «d» pide 1 argumentos'],
  ['allow mirar: if true;', 'línea 6: «mirar» no es una operación'],
  ['allow get: if "a".parece("b");', 'línea 6: no existe «parece»'],
  ['allow get: if "a".matches("(a");', 'línea 6: el patrón «(a» no cierra un paréntesis'],
  ['allow get: if (true;', 'línea 6: se esperaba «)» y hay «;»'],
])('no entiende %s', (regla, motivo) => {
  expect(() => leerReglas(conReglas(`match /q/{x} { ${regla} }`))).toThrow(motivo)
})
