/*
 * Pins the wording people read: why an entry failed, the title and ways back once outside, the
 * line about the call and the summary of who is present. Rooms come from salaDePrueba with just
 * the fields under test changed, while salidaDe and resumenDePresencia take bare objects.
 */
import { expect, test } from 'vitest'
import type { Salida } from '../salas/enSala/avisos.ts'
import { persona, salaDePrueba } from '../salas/pruebas/salaDePrueba.ts'
import { lineaDeLlamada, porQueSali, resumenDePresencia, salidaDe } from './frases.ts'

/**
 * Repeats the text of a constant that frases.ts keeps to itself, so a change of wording has to be
 * made in both places.
 */
const SIN_CONEXION = 'No se pudo conectar con la sala. Mira tu conexión y vuelve a probar.'

// toMatch accepts a string as a substring and a regular expression as a pattern, so the permission
// case checks only the part about the server.
test.each([
  ['el portero se explica', new Error('Esta reunión es por invitación.'), 'Esta reunión es por invitación.'],
  [
    'la base no deja',
    Object.assign(new Error('nope'), { code: 'permission-denied' }),
    /es cosa del servidor/,
  ],
  ['el motor no llegó', new Error('agora: no-se-pudo-entrar 17'), SIN_CONEXION],
  ['la petición no llegó', new TypeError('Failed to fetch'), SIN_CONEXION],
  ['la petición tardó', new DOMException('signal timed out', 'TimeoutError'), SIN_CONEXION],
  ['nadie dice nada', new Error(''), 'No se pudo entrar.'],
])('al no poder entrar porque %s', (_caso, fallo, texto) =>
  expect(porQueSali(salaDePrueba({ salida: 'no-se-entro', fallo }))).toMatch(texto),
)

const PADRE = 'madrugada'

test.each<[Salida, string | undefined, string, string[]]>([
  ['termino', undefined, 'la reunión terminó', []],
  ['termino', PADRE, 'la reunión terminó', []],
  ['te-sacaron', undefined, 'fuera de la sala', []],
  ['te-sacaron', PADRE, 'fuera del grupo', ['a-la-principal']],
  ['se-corto', undefined, 'fuera de la sala', ['entrar']],
  ['se-corto', PADRE, 'fuera de la sala', ['a-la-principal', 'entrar']],
  ['otra-pantalla', undefined, 'estás en otra pantalla', ['entrar']],
  ['no-se-entro', undefined, 'no se pudo entrar', ['mirar']],
])('a quien está fuera por «%s», con la principal %s', (salida, padre, titulo, vueltas) => {
  // With ficha null, the main room can come only from padre. toMatchObject leaves cerrar unchecked
  // but compares vueltas whole, order included.
  expect(salidaDe({ salida, padre, ficha: null })).toMatchObject({ titulo, vueltas })
})

/**
 * Five people, one more than the summary names, so the «y 1 más» ending is exercised.
 */
const presentes = ['Ana', 'Luz', 'Eva', 'Sara', 'Pablo'].map(nombre => ({
  uid: nombre,
  nombre: `${nombre} Ríos`,
  enLlamada: false,
}))
const nadie = { gente: [] }

test.each([
  ['nadie', nadie, '📞 La llamada aún no empieza'],
  ['aún no se sabe', { ...nadie, listaCargada: false }, ''],
  ['sólo quien mira', { ...nadie, enSala: presentes }, '👀 5 en la sala'],
  [
    'unos dentro y otros mirando',
    { gente: [persona('Ana')], enSala: presentes },
    '📞 1 en la llamada · 👀 4',
  ],
  ['la lista se cortó', { ...nadie, listaAlDia: false }, '⚠️ 0 en la llamada · sin actualizar'],
])('quién hay: %s', (_caso, hay, linea) => expect(lineaDeLlamada(salaDePrueba(hay))).toBe(linea))

test('de los que están se nombra a cuatro', () => {
  const yo = { uid: 'Luz', nombre: 'Luz', usuario: 'luz' }
  // The first four are named, with Luz turned into «tú» because her uid is the viewer's; 5 - 4
  // leaves 1 más.
  expect(resumenDePresencia({ enSala: presentes, yo })).toBe('👀 En la sala: 5 · Ana, tú, Eva, Sara y 1 más')
  expect(resumenDePresencia({ enSala: [], yo })).toBe('')
})
