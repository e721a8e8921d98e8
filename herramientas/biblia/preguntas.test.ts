/*
 * Checks the question reviewer from both sides: the real bank must come out with no complaints,
 * and small invented lines, each spoiled in one way, must be turned down for the expected reason.
 * Both go through `revisarPreguntas` with a reader that opens the JSON books under
 * `publico/biblia`, so that text has to be prepared before these tests run, and from the project
 * root, since the paths are relative.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { lineasDe, revisarPreguntas } from './preguntas.ts'

const leerLibro = (cod: string) => JSON.parse(readFileSync(`publico/biblia/${cod}.json`, 'utf8')).c

test('ninguna pregunta del reto tiene nada que rechazar', () => {
  expect(
    revisarPreguntas(lineasDe(readFileSync('src/juegos/reto/banco/preguntas.txt', 'utf8')), leerLibro),
  ).toEqual([])
})

/**
 * A valid line that the cases below spoil by replacing a fragment. `replace` with a string changes
 * the first match, so rewording this line can make a case edit another column, or nothing at all.
 */
const JONAS =
  'n03-01 | ¿Cuánto estuvo Jonás en el pez? | Tres días | Dos días, Siete días, Doce días | Diez días, Cien días | ¿Cuántos días oró en el pez? | JON 2:1 | tres días y tres noches'

test.each([
  ['no existe el pasaje', 'JON 2:1', 'JON 1:17', 'No existe la cita «Jonás 1:17»'],
  ['es muy largo', 'JON 2:1', 'JON 2:1-4', 'el pasaje pasa de tres versículos'],
  [
    'la prueba no está en él',
    '| tres días y',
    '| a los tres días y',
    '«a los tres días y tres noches» no está',
  ],
  ['la prueba no dice la respuesta', 'tres días y tres noches', 'un gran pez', '(regla 2)'],
  ['una mala está en el pasaje', 'Cien días', 'Tres noches', '«Tres noches» también está'],
  ['dos opciones son la misma', 'Cien días', 'siete dias', '«siete dias» está dos veces'],
  ['una opción no cabe', 'Cien días', `Cien días${' y días'.repeat(6)}`, 'pasa de 40 letras'],
  ['una pregunta no cabe', 'oró en el pez', 'oró'.repeat(30), 'pasa de 90 letras'],
  [
    'otra manera dice la respuesta',
    '¿Cuántos días oró',
    '¿Fueron tres los días que oró',
    'ya dice la respuesta',
  ],
  ['cita la Biblia de memoria', '¿Cuántos', '«Un pez muy grande». ¿Cuántos', 'no está así en el capítulo'],
  ['faltan opciones', 'Dos días, ', '', 'lleva tres opciones malas, y tiene 2'],
  ['se firmó sin hacer falta', 'noches', 'noches | 3: por si acaso', 'sobra la firma de la regla 3'],
])('se rechaza si %s', (_caso, antes, despues, queja) => {
  // The untouched line has to pass first; otherwise the complaint below could come from the line
  // itself and not from the replacement.
  expect(revisarPreguntas([JONAS], leerLibro)).toEqual([])
  const quejas = revisarPreguntas([JONAS.replace(antes, despues)], leerLibro)
  // A list of exactly one: the spoiled fragment must break its own rule without waking any other.
  expect(quejas).toEqual([expect.stringContaining(queja)])
  expect(quejas[0]).toMatch(/^n03-01: /)
})

test('lo dudoso vale si alguien lo firma con su porqué', () => {
  // «Tres noches» is in the passage, which raises rule 3; the ninth column added below signs for
  // it.
  const dudosa = JONAS.replace('Cien días', 'Tres noches')
  expect(revisarPreguntas([`${dudosa} | 3: se pregunta por días`], leerLibro)).toEqual([])
})

test('se rechaza la repetida, y el nivel donde basta con tocar la más larga', () => {
  // Five is the smallest number that triggers the complaint about the longest option, and each
  // answer here is longer than «Arpa», the longest of its three wrong ones.
  const varias = ['2 | tinieblas', '6 | expansión', '11 | hierba', '16 | lumbreras', '21 | ballenas'].map(
    (donde, i) => {
      const [v, buena] = donde.split(' | ')
      return `n01-0${i + 1} | ¿Qué hay? | ${buena} | Rey, Arpa, Pan | Rosa, Vino | ¿Y qué más? | GEN 1:${v} | ${buena}`
    },
  )
  // The copy moves to level 2, so it repeats n01-01 in passage and answer while level 1 keeps its
  // five.
  const quejas = revisarPreguntas([...varias, varias[0].replace('n01-01', 'n02-01')], leerLibro)
  expect(quejas).toContain('n02-01: mismo pasaje y misma respuesta que n01-01')
  expect(quejas).toContain('nivel 1: la buena es la más larga en n01-01, n01-02, n01-03, n01-04, n01-05')
})

test('los nombres de 1909 son los de hoy', () => {
  const josafat =
    'n13-01 | ¿Qué rey fue con Acab a la guerra? | Josafat | Asa, Joram, Josías | Ezequías, Uzías | ¿Quién subió con él? | 1KI 22:29 | Josafat rey de Judá'
  expect(revisarPreguntas([josafat], leerLibro)).toEqual([])
})
