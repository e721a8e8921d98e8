/*
 * Runs the school's checker first over the real lessons, which must raise no complaint, and then
 * over an invented module spoiled in one way at a time. The invented lessons are made to pass
 * every rule, so each case expects exactly the complaints its change causes. The real Bible text
 * is read from the repository, because references and copied phrases are checked against it.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import type { LeccionEscrita, NivelEscrito } from '../../src/escuela/contenido/escrito.ts'
import type { PreguntaEscuela } from '../../src/escuela/contenido/formas.ts'
import { NIVELES } from '../../src/escuela/contenido/temario.ts'
import { revisarEscuela } from './lecciones.ts'

const leerLibro = (cod: string) => JSON.parse(readFileSync(`publico/biblia/${cod}.json`, 'utf8')).c

test('ninguna lección tiene nada que arreglar', () => {
  // The checker keeps a table with one lesson count per module, also twelve long; adding a module
  // means extending both.
  expect(NIVELES.flatMap(({ modulos }) => modulos)).toHaveLength(12)
  expect(revisarEscuela(NIVELES, leerLibro)).toEqual([])
})

test('el signo de cada módulo está en la letra de los signos: si no, en su sello saldría en color', () => {
  // Only what comes before the first DE_LOS_TEMAS in the Python script counts as the list of
  // signs, so that name must stay after them.
  const [signos] = readFileSync('herramientas/signos.py', 'utf8').split('DE_LOS_TEMAS')
  const emojis = NIVELES.flatMap(({ modulos }) => modulos.map(({ emoji }) => emoji))
  expect(emojis.filter(emoji => !signos.includes(emoji))).toEqual([])
})

/**
 * The right answer, «Una moneda», is shorter than «Una oveja blanca», so this question does not
 * count as one that can be guessed by length.
 */
const PREGUNTA: PreguntaEscuela = {
  texto: '¿Qué perdió?',
  opciones: ['Una llave', 'Una moneda', 'Una oveja blanca'],
  correcta: 1,
  explicacion: 'Valía un día de trabajo.',
  cita: 'Lucas 15:8',
}
/**
 * Each paragraph is 21 letters repeated 15 times, 315 in all, inside the allowed 250 to 450.
 */
const LECCION: LeccionEscrita = {
  id: '1.1',
  titulo: 'La moneda',
  gancho: '¿Qué buscaste?',
  versiculos: ['Lucas 15:8'],
  lectura: Array(3).fill('Palabras de la mesa. '.repeat(15)),
  ideaClave: 'Te busca.',
  paraHoy: { texto: 'Busca las llaves.' },
  preguntas: [PREGUNTA, PREGUNTA, PREGUNTA],
}

/** Cinco lecciones buenas, y en la tercera, el cambio. */
const escuela = (cambio: Partial<LeccionEscrita> = {}): NivelEscrito[] => {
  // The change is spread after the id so that a case can replace the id too; for the other four
  // lessons the spread of false adds nothing.
  const lecciones = [1, 2, 3, 4, 5].map(n => ({ ...LECCION, id: `1.${n}`, ...(n === 3 && cambio) }))
  return [
    { titulo: 'Uno', modulos: [{ titulo: 'Uno', emoji: '🚪', versiculoClave: 'Lucas 19:10', lecciones }] },
  ]
}
/**
 * The change goes in the middle question, which is why the complaints say «pregunta 2».
 */
const conPregunta = (cambio: Partial<PreguntaEscuela>): Partial<LeccionEscrita> => ({
  preguntas: [PREGUNTA, { ...PREGUNTA, ...cambio }, PREGUNTA],
})
const alarma = {
  icono: '🌙',
  nombre: 'Un rato',
  hora: '24:10',
  min: 5,
  categoria: 'fe',
  repeticion: 'uno',
  porque: '',
} as const

test.each<[string, Partial<LeccionEscrita>, string]>([
  ['cambió de nombre', { id: '1.7' }, '1.7: no está en su sitio'],
  ['no cabe', { gancho: 'a'.repeat(91) }, '1.3: el gancho pasa de 90 letras: 91'],
  ['le faltan párrafos', { lectura: LECCION.lectura.slice(1) }, '1.3: lleva de 3 a 5 párrafos, y tiene 2'],
  ['cita lo que no existe', { versiculos: ['Lucas 25:1'] }, '1.3: No existe la cita «Lucas 25:1»'],
  [
    'copia el versículo a mano',
    { ideaClave: 'Barre la casa, y busca con diligencia.' },
    '1.3: «barre la casa y busca con» está copiado de la Biblia a mano',
  ],
  ['suena a una hora que no hay', { paraHoy: { texto: 'Ora.', alarma } }, '1.3: «24:10» no es una hora'],
  [
    'pregunta dos veces lo mismo',
    conPregunta({ opciones: ['Pan', 'Vino', 'pan'] }),
    '1.3: pregunta 2: hay dos opciones iguales',
  ],
  ['no tiene respuesta', conPregunta({ correcta: 3 }), '1.3: pregunta 2: no hay opción 3'],
  [
    'manda a leer la nada',
    conPregunta({ cita: 'Lucas 15:99' }),
    '1.3: pregunta 2: No existe la cita «Lucas 15:99»',
  ],
])('se rechaza la lección que %s', (_caso, cambio, queja) => {
  // The unchanged school is checked first: without that, a complaint from the base lesson could be
  // taken for one caused by the change.
  expect(revisarEscuela(escuela(), leerLibro)).toEqual([])
  expect(revisarEscuela(escuela(cambio), leerLibro)).toEqual([queja])
})

test('se rechaza el módulo que perdió una lección, y donde basta con tocar la más larga', () => {
  const [nivel] = escuela()
  const larga = { ...PREGUNTA, correcta: 2 }
  // Dropping the first lesson leaves four, renumbered 1.1 to 1.4 so that none is also reported as
  // out of place. Two of them carry three guessable questions each: 6 of 12, exactly the half at
  // which the checker complains.
  const lecciones = nivel.modulos[0].lecciones.slice(1).map((leccion, i) => ({
    ...leccion,
    id: `1.${i + 1}`,
    ...(i < 2 && { preguntas: [larga, larga, larga] }),
  }))
  const quejas = revisarEscuela([{ ...nivel, modulos: [{ ...nivel.modulos[0], lecciones }] }], leerLibro)
  expect(quejas).toEqual([
    'módulo 1: tenía 5 lecciones y quedan 4',
    'módulo 1: la buena es la más larga en 1.1 (1), 1.1 (2), 1.1 (3), 1.2 (1), 1.2 (2), 1.2 (3)',
  ])
})
