/*
 * Checks that questions are built the same way from the same id and seed, and that their options
 * are fair. Some tests pin exact values, because phones exchange just those two things and must
 * arrive at the same question. Others go through the whole bank with several seeds, looking for
 * repeated options, books at the wrong distance or clues that give the answer away.
 */
import { expect, test } from 'vitest'
import { LIBROS } from '../../bibliaApp/libros.ts'
import { armarPregunta, generadorReto, HUECO } from './armar.ts'
import { PREGUNTAS_RETO, VARIANTES_RETO } from './banco/preparado/preguntas.ts'
import { VERSOS_RETO } from './banco/preparado/versos.ts'
import { mapaDeNiveles } from './niveles.ts'
import { palabrasDe, palabrasOcultables } from './ocultar.ts'

/**
 * 0 is special for written questions, which then come out as they are in the bank; for verse
 * questions it is a seed like the others.
 */
const SEMILLAS = [0, 1, 2, 1_234_567, 2_000_000_000]
/**
 * Builds all the questions of one class, across the levels, once per seed.
 */
const deClase = (clase: 'libro' | 'falta') =>
  Object.values(mapaDeNiveles()).flatMap(clases =>
    clases[clase].flatMap(id => SEMILLAS.map(semilla => armarPregunta(id, semilla)!)),
  )

// Otro teléfono, quizá con otra versión, arma la misma partida: estos números no cambian.
test('el nombre y la semilla dan siempre la misma pregunta', () => {
  const azar = generadorReto(1, 'n01-01')
  expect([azar(), azar(), azar()]).toEqual([0.7170959657523781, 0.7726136627607048, 0.7715132527519017])
  // `c` points into the shuffled `o`: here 1 is «Juan», which matches the quotation.
  expect(armarPregunta('L86', 1)).toMatchObject({
    nivel: 9,
    o: ['Mateo', 'Juan', 'Marcos', 'Lucas'],
    c: 1,
    cita: 'Juan 6:35',
  })
  expect(armarPregunta('L154', 1)).toMatchObject({
    nivel: 15,
    o: ['Colosenses', 'Gálatas', 'Filipenses', 'Tito'],
    c: 3,
  })
})

test('las preguntas de versículos se reparten por los niveles', () => {
  const niveles = Object.values(mapaDeNiveles())
  // The first place is level 1, which has no questions about books. The counts add up to 174, so
  // the ids run from L0 to L173.
  expect(niveles.map(({ libro }) => libro.length)).toEqual([
    0, 12, 11, 9, 9, 10, 11, 13, 15, 13, 13, 15, 14, 14, 15,
  ])
  expect(niveles.map(({ falta }) => falta.length)).toEqual([4, 8, 8, 4, 4, 7, 8, 10, 8, 9, 11, 9, 8, 9, 11])
})

test('hay diez escritas por nivel, y la buena no tiene un sitio preferido', () => {
  const ids = Object.values(mapaDeNiveles()).map(({ mano }) => mano)
  expect(ids.map(({ length }) => length)).toEqual(Array(15).fill(10))
  expect(ids[14][9]).toBe('n15-10')
  const sitios = [0, 1, 2, 3].map(sitio => PREGUNTAS_RETO.filter(({ c }) => c === sitio).length)
  expect(sitios).toEqual([38, 37, 37, 38])
})

// These fail for different reasons: L174 is just past the last verse, L086 has a leading zero, F-1
// has a sign, and F28 is a verse with no word that can be hidden.
test.each(['n99-01', 'L174', 'L086', 'F28', 'F-1', ''])('«%s» no es ninguna pregunta', id =>
  expect(armarPregunta(id, 1)).toBeUndefined(),
)

test('la escrita cambia de palabras y de malas, y nunca de buena', () => {
  for (const escrita of PREGUNTAS_RETO) {
    const { p, x } = VARIANTES_RETO[escrita.id]
    const { clave: _, ...comoEsta } = escrita
    // With no seed the bank's order and wording are kept; `clave` is dropped and the time is
    // added.
    expect(armarPregunta(escrita.id)).toEqual({ ...comoEsta, ms: 10_000 })
    for (const semilla of SEMILLAS) {
      const { o, c, ...pregunta } = armarPregunta(escrita.id, semilla)!
      expect(o[c]).toBe(escrita.o[escrita.c])
      expect(new Set(o).size).toBe(4)
      // Wrong options may come from the original four or from the extras in `x`, but from nowhere
      // else.
      expect([...escrita.o, ...x]).toEqual(expect.arrayContaining(o))
      expect([escrita.p, ...p]).toContain(pregunta.p)
    }
  }
})

test('los libros que no son se parecen más al bueno cuanto más alto es el nivel', () => {
  // Positions in `LIBROS` where each group of books begins. «Juan» is at 42, and the last start
  // not beyond it is 39, so its group is 5.
  const grupos = [0, 5, 17, 22, 27, 39, 43, 44, 57, 65]
  const grupoDe = (nombre: string) => {
    const posicion = LIBROS.findIndex(libro => libro.nombre === nombre)
    return grupos.findLastIndex(desde => desde <= posicion)
  }
  for (const { id, nivel, libro, o, c } of deClase('libro')) {
    expect(LIBROS.find(({ cod }) => cod === libro)?.nombre, id).toBe(o[c])
    expect(new Set(o).size, id).toBe(4)
    const suyo = grupoDe(o[c])
    const lejos = o.filter((_, i) => i !== c).map(nombre => Math.abs(grupoDe(nombre) - suyo))
    // Groups 6 and 9 hold a single book each, so there are no siblings to offer. From level 9
    // their wrong options come from the adjoining groups, at distance 1.
    const solo = suyo === 6 || suyo === 9
    // From level 9 the wrong books all share the right one's group; from 5 to 8 exactly one does,
    // and below that none.
    if (nivel >= 9) expect(lejos, id).toEqual(solo ? [1, 1, 1] : [0, 0, 0])
    else expect(lejos.filter(cuanto => cuanto === 0).length, id).toBe(nivel >= 5 && !solo ? 1 : 0)
  }
})

test('en el hueco sólo cabe la buena', () => {
  for (const { id, verso, o, c } of deClase('falta')) {
    // The number in the id is the verse's position in the bank, and field 4 is its text.
    const entero = VERSOS_RETO[Number(id.slice(1))][4]
    expect(verso!.replace(HUECO, o[c])).toBe(entero)
    const delVerso = palabrasDe(entero).map(({ llana }) => llana)
    const deOpciones = o.flatMap(palabrasDe).map(({ llana }) => llana)
    // Of all the words in the four options just one appears in the verse, the right one, so no
    // wrong option repeats a word that can be read there.
    expect(deOpciones.filter(palabra => delVerso.includes(palabra)).length, id).toBe(1)
    // Either all the options start with a capital or none does; a lone capital would give the
    // answer away.
    expect(new Set(o.map(opcion => /^\p{Lu}/u.test(opcion))).size, id).toBe(1)
  }
})

test('lo que va delante del hueco no descarta a nadie: en 1909 también era «la mar»', () => {
  for (const [libro, cap, v, , texto] of VERSOS_RETO) {
    for (const { inicio, palabra, grupo } of palabrasOcultables(texto)) {
      // Takes the word right before the gap, as «la» in «de la ». It is empty when the gap opens
      // the verse or follows punctuation.
      const delante = /\p{L}+(?= $)/u.exec(texto.slice(0, inicio))?.[0].toLowerCase() ?? ''
      // The group that contains «amor» must not follow a feminine article, nor the others a
      // masculine one, since the article would then rule options out.
      const ajeno = grupo.includes('amor') ? ['la', 'una'] : ['el', 'un', 'al', 'del']
      expect(ajeno, `${libro} ${cap}:${v}, ${palabra}`).not.toContain(delante)
    }
  }
})
