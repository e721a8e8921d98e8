/*
 * Checks how cards are made from a day's own text: cutting passages into verses, resolving
 * citations, choosing and ordering verses and sentences, and the message sent with a card. Most
 * cases go through ensenanzasSinIA with small invented days, so they depend on several filters at
 * once: length, points, repeats and whether a text is understood by itself.
 */
import { expect, test } from 'vitest'
import type { DiaDevocional, TrozoDeLectura } from '../dias.ts'
import { ensenanzasSinIA, entrelazar, textoDeCita, versiculosDe } from './tarjetas.ts'
import { textoParaCompartir } from './textoParaCompartir.ts'

const trozo = (tipo: TrozoDeLectura['tipo'], ref: string, texto: string): TrozoDeLectura => ({
  tipo,
  ref,
  texto,
})
const delDia = (...trozos: TrozoDeLectura[]): DiaDevocional => ({
  dia: 1,
  fecha: '',
  tema: '',
  capitulos: [],
  trozos,
})

/**
 * It holds the awkward cases together: a title before the first verse, a verse that goes on in a
 * second line, and numbering that starts again at 1 on entering chapter 4.
 */
const PASAJE = trozo(
  'pasaje',
  '1 Juan 3:16-4:1',
  `Título del capítulo
  16 En esto hemos conocido el amor de Dios, porque él puso su vida por nosotros;
  y nosotros debemos poner nuestras vidas.
  17 El que tuviere bienes,
  18 No amemos de palabra:
  1 Amados, no creáis a todo espíritu.`,
)

test('de un pasaje salen sus versículos, cada uno con su capítulo', () => {
  expect(versiculosDe([PASAJE]).map(({ libro, cap, v }) => [libro, cap, v])).toEqual([
    ['1 Juan', 3, 16],
    ['1 Juan', 3, 17],
    ['1 Juan', 3, 18],
    ['1 Juan', 4, 1],
  ])
  expect(versiculosDe([PASAJE])[0].texto).toMatch(/nosotros; y nosotros debemos/)
})

test.each([
  ['1 juan 3:17', '1 Juan 3:17', 'El que tuviere bienes'],
  ['1 Juan 3:17 – 30', '1 Juan 3:17-18', 'El que tuviere bienes, No amemos de palabra'],
  ['1 Juan 3:20', undefined, undefined],
  ['Juan 3:17', undefined, undefined],
  ['1 Juan 3', undefined, undefined],
])('las palabras de «%s» son las del pasaje', (cita, ref, texto) => {
  // «3:17 – 30» ends at 18 because there is no 19, and the reference returned says what was found.
  // Case doesn't matter but the whole book name does: «Juan» is not «1 Juan». Only the last comma
  // or colon is removed, so the one after «bienes» stays when another verse follows.
  expect(textoDeCita(versiculosDe([PASAJE]), cita)).toEqual(ref ? { ref, texto } : null)
})

/**
 * Long enough to pass the minimum of 50 by itself, and without words of faith, so it ends up
 * behind the other sentences.
 */
const LARGO = 'Y con esto llegamos a los cincuenta caracteres, que es lo menos que se pide.'

test('el versículo que se comenta va primero, y de lo comentado sólo lo que se entiende fuera', () => {
  const tarjetas = ensenanzasSinIA(
    delDia(
      PASAJE,
      trozo(
        'reflexion',
        'Reflexión',
        `1) Mira 1 Juan 3:17-18. ❤️ Dios no te pide que llegues sin miedo: te pide que llegues. ${LARGO}
        Buenos días, familia: hoy Dios nos regala otra mañana para leer juntos su palabra.
        El apóstol escribe «no amemos de palabra» y con eso nos deja sin ninguna excusa.
        En esto hemos conocido el amor de Dios, porque él puso su vida por nosotros.`,
      ),
      trozo('oracion', 'Oración', 'Señor, danos fuerza para amar con las manos y no sólo con la boca. Amén.'),
    ),
  )
  // The cited range comes first although it has fewer than 50 characters, since that minimum isn't
  // asked of cited verses. The greeting, the sentence with quotation marks and the one copied from
  // the passage are left out. «Dios no te pide…» and the prayer tie at 2 points and keep their
  // order in the text. With two verses and three sentences, the last two cards are both sentences.
  expect(tarjetas.map(({ tipo, ref, texto }) => [tipo, ref, texto.slice(0, 12)])).toEqual([
    ['versiculo', '1 Juan 3:17-18', 'El que tuvie'],
    ['frase', 'Devocional del día', 'Dios no te p'],
    ['versiculo', '1 Juan 3:16', 'En esto hemo'],
    ['frase', 'Oración del día', 'Señor, danos'],
    ['frase', 'Devocional del día', 'Y con esto l'],
  ])
})

test('entre muchos versículos quedan las veinte mejores, y de los sueltos no más de diez', () => {
  const versos = Array.from({ length: 40 }, (_, i) => `${i + 1} Dios es fiel y su palabra no pasa: ${LARGO}`)
  // Further down, '. Y' is replaced so that LARGO stays inside the same sentence. Otherwise it
  // would be split off and the forty copies would count as one repeated sentence.
  const frases = Array.from({ length: 40 }, (_, i) => `Frase ${i}, que es distinta de las demás. ${LARGO}`)
  const tarjetas = ensenanzasSinIA(
    delDia(
      trozo('pasaje', 'Salmos 119:1-40', versos.join('\n')),
      trozo('reflexion', '', frases.map((frase, i) => frase.replace('. Y', `, ${i} y`)).join(' ')),
    ),
  )
  expect(tarjetas).toHaveLength(20)
  // The verses stop at ten, which leaves 20 - 10 = 10 places for sentences.
  expect(tarjetas.filter(({ tipo }) => tipo === 'versiculo')).toHaveLength(10)
})

test.each([
  [
    'no lo que dicen sus enemigos, aunque lo comenten',
    'Salmos 3:2-3',
    `2 Muchos dicen de mi vida: No hay para él salud en Dios, ni esperanza.
    3 Mas tú, Jehová, eres escudo alrededor de mí: mi gloria, y el que ensalza mi cabeza.`,
    'Lee otra vez Salmos 3:2.',
    ['Salmos 3:3'],
  ],
  [
    'ni una maldición, por mucho que nombre a Dios',
    'Salmos 58:6',
    '6 Oh Dios, quiebra sus dientes en sus bocas: quiebra, oh Jehová, las muelas de los leoncillos.',
    '',
    [],
  ],
  [
    'lo que dice Jesús, sí',
    'Juan 14:6-8',
    `6 Jesús le dice: Yo soy el camino, y la verdad, y la vida: nadie viene al Padre, sino por mí.
    8 Dícele Felipe: Señor, muéstranos el Padre, y nos basta. Señor, muéstranos su camino.`,
    '',
    ['Juan 14:6'],
  ],
  [
    'ni un trozo de una historia',
    'Josué 18:6',
    '6 Me traeréis la descripción aquí, y yo os echaré las suertes aquí delante de Jehová nuestro Dios.',
    '',
    [],
  ],
])('para mandarlo a alguien: %s', (_caso, ref, texto, comentario, elegidos) => {
  const tarjetas = ensenanzasSinIA(delDia(trozo('pasaje', ref, texto), trozo('reflexion', '', comentario)))
  // «Dicen» rules out Salmos 3:2 even though the comment cites it, and «quiebra» rules out 58:6
  // despite naming God twice. «Jesús le dice» is removed before looking for who speaks, but
  // «Dícele Felipe» is not. Josué is neither New Testament nor Psalms, so its verse would need to
  // be among those listed by topic.
  expect(tarjetas.map(({ ref }) => ref)).toEqual(elegidos)
})

test('las listas se entrelazan, y la más corta se acaba antes', () => {
  // The rounds are a 1 x, then b y, then c: a finished list leaves no gap.
  expect(entrelazar([['a', 'b', 'c'], ['1'], ['x', 'y']])).toEqual(['a', '1', 'x', 'b', 'y', 'c'])
})

test('lo que se manda lleva sus palabras, de dónde son y cómo llegar', () => {
  expect(textoParaCompartir({ tipo: 'versiculo', texto: 'Dios es amor.', ref: '1 Juan 4:8' })).toMatch(
    /^«Dios es amor\.»\n— 1 Juan 4:8\n\n¿Quieres vivir .+\n\n📲 Descarga Pradelo: .+\/descargar$/,
  )
  expect(textoParaCompartir({ tipo: 'ensenanza', titulo: 'La luz', texto: 'Alumbra.' })).toMatch(
    /^La luz\nAlumbra\.\n\n/,
  )
})
