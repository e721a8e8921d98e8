/*
 * Pins down how the 1909 spelling becomes today's, one verse per rule. Each row gives a case name,
 * a citation, the old text and the expected text. The citation matters as much as the text,
 * because the opening capitals and the change from «criar» to «crear» depend on the place. The
 * last test repeats a verse with no place at all.
 */
import { expect, test } from 'vitest'
import { modernizar } from './modernizar.ts'

// Several rows come in pairs that mark the limit of a rule. Capitals after other text are lowered
// in PSA 23:1, since verse 1 may carry a psalm title, but kept in EXO 6:2. «Crió» changes in GEN
// 1:1, which is in the list of creation verses, and stays in ACT 7:21, which is not. In «Ezechîas»
// the «ch» before «î» becomes «qu», and the «î» before a vowel becomes «í», giving «Ezequías»; in
// «Châm» the «h» just goes.
test.each([
  [
    'la apertura de un capítulo',
    'EZE 2:1',
    'Y DÍJOME: Hijo del hombre, está sobre tus pies, y hablaré contigo.',
    'Y díjome: Hijo del hombre, está sobre tus pies, y hablaré contigo.',
  ],
  [
    'un nombre propio en la apertura',
    '2SA 6:1',
    'Y DAVID tornó á juntar todos los escogidos de Israel, treinta mil.',
    'Y David tornó a juntar todos los escogidos de Israel, treinta mil.',
  ],
  [
    'una apertura que sigue dentro de lo añadido',
    'EPH 2:1',
    'Y [DE ella recibisteis] vosotros, que estabais muertos en vuestros delitos y pecados,',
    'Y [de ella recibisteis] vosotros, que estabais muertos en vuestros delitos y pecados,',
  ],
  [
    'la apertura detrás del título de un salmo',
    'PSA 23:1',
    'Salmo de David. JEHOVÁ es mi pastor; nada me faltará.',
    'Salmo de David. Jehová es mi pastor; nada me faltará.',
  ],
  [
    '«A TI» detrás del título',
    'PSA 25:1',
    'Salmo de David. A TI, oh Jehová, levantaré mi alma.',
    'Salmo de David. A ti, oh Jehová, levantaré mi alma.',
  ],
  [
    'las letras hebreas del salmo 119 se quedan',
    'PSA 119:33',
    'HE. Enséñame, oh Jehová, el camino de tus estatutos, y guardarélo hasta el fin.',
    'HE. Enséñame, oh Jehová, el camino de tus estatutos, y guardarélo hasta el fin.',
  ],
  [
    'lo que el texto pone en mayúsculas se queda',
    'EXO 6:2',
    'Habló todavía Dios á Moisés, y díjole: Yo soy JEHOVÁ;',
    'Habló todavía Dios a Moisés, y díjole: Yo soy JEHOVÁ;',
  ],
  [
    'y también al principio, si es de las que van así',
    'DAN 5:27',
    'TEKEL: Pesado has sido en balanza, y fuiste hallado falto.',
    'TEKEL: Pesado has sido en balanza, y fuiste hallado falto.',
  ],
  [
    'circunflejos y «ch»',
    '1CH 1:8',
    'Los hijos de Châm: Chûs, Misraim, Phuth, y Canaán.',
    'Los hijos de Cam: Cus, Misraim, Phuth, y Canaán.',
  ],
  [
    '«ch» con «i» y acento en la vocal que suena sola',
    'ISA 37:15',
    'Entonces Ezechîas oró á Jehová, diciendo:',
    'Entonces Ezequías oró a Jehová, diciendo:',
  ],
  [
    'palabras de una letra',
    'EXO 22:4',
    'Si fuere hallado con el hurto en la mano, sea buey ó asno ú oveja vivos, pagará el duplo.',
    'Si fuere hallado con el hurto en la mano, sea buey o asno u oveja vivos, pagará el duplo.',
  ],
  [
    'dentro de los corchetes',
    'PHI 2:24',
    'Y confío en el Señor que yo también iré presto [á vosotros].',
    'Y confío en el Señor que yo también iré presto [a vosotros].',
  ],
  [
    '«oid»',
    'MAR 4:3',
    'Oid: He aquí, el sembrador salió á sembrar.',
    'Oíd: He aquí, el sembrador salió a sembrar.',
  ],
  [
    'las que ganan la tilde o la pierden',
    'ISA 16:9',
    'Angel que há huído de tí: dí si oiste, y no rehuses oir lo destruído.',
    'Ángel que ha huido de ti: di si oíste, y no rehúses oír lo destruido.',
  ],
  [
    'y las que la llevan bien, también con algo añadido detrás',
    'MAT 14:13',
    'Y oyéndo[lo] Jesús, oirá; destruímoslas, y cuídamele.',
    'Y oyéndo[lo] Jesús, oirá; destruímoslas, y cuídamele.',
  ],
  [
    '«crió» es «creó» donde se habla de la creación',
    'GEN 1:1',
    'EN el principio crió Dios los cielos y la tierra.',
    'En el principio creó Dios los cielos y la tierra.',
  ],
  [
    'y «crió» donde se habla de criar',
    'ACT 7:21',
    'Mas siendo puesto al peligro, la hija de Faraón le tomó, y le crió como á hijo suyo.',
    'Mas siendo puesto al peligro, la hija de Faraón le tomó, y le crió como a hijo suyo.',
  ],
  [
    '«criador» es «creador» en todas partes',
    'ISA 43:15',
    'Yo Jehová, Santo vuestro, Criador de Israel, vuestro Rey.',
    'Yo Jehová, Santo vuestro, Creador de Israel, vuestro Rey.',
  ],
])('%s (%s)', (_caso, cita, de1909, deHoy) => {
  // Splitting on the space or the colon turns «1CH 1:8» into 1CH, 1 and 8; the book code has no
  // space, so there are three pieces.
  const [cod, cap, verso] = cita.split(/[ :]/)
  // Chapter and verse must be numbers: the code compares them strictly with 119 and 1, and a
  // string would never match.
  expect(modernizar(de1909, { cod, cap: Number(cap), verso: Number(verso) })).toBe(deHoy)
})

// The opening «EN» is still lowered, because nothing stands before it and no place is needed to
// know that. «Crió» stays, because the list of creation verses can only be consulted with a place.
test('sin saber de dónde es, no toca lo que depende del lugar', () => {
  expect(modernizar('EN el principio crió Dios los cielos y la tierra.')).toBe(
    'En el principio crió Dios los cielos y la tierra.',
  )
})
