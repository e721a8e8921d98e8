/*
 * Writes the two modules the game imports, one with the verses and their text and another with the
 * questions and their variants. The verses are quoted from the prepared books; the questions come
 * from the bank through `leerLinea`, which throws on a badly formed line before anything is
 * written. `poner` then turns each list into the source of a typed constant.
 */
import { mkdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { porCodigo } from '../../src/bibliaApp/libros.ts'
import { VERSOS } from '../../src/juegos/reto/banco/citas.ts'
import type { PreguntaEscrita, VarianteEscrita, VersoParaReto } from '../../src/juegos/reto/banco/formas.ts'
import { citar, ponerModulo } from './citas.ts'
import { citaDe, type Linea, leerLinea, lineasDe } from './preguntas.ts'

const BANCO = 'src/juegos/reto/banco'
/** Lo más que cabe en la tarjeta de la pregunta. */
const CABEN = 150

/** Deja los versículos del reto con sus palabras, y las preguntas escritas como las lee el juego. */
export function prepararReto({ biblia }: { biblia: string }) {
  const leerLibro = (cod: string) => JSON.parse(readFileSync(join(biblia, `${cod}.json`), 'utf8')).c
  const versos = VERSOS.flatMap(([dificultad, citas]) =>
    citas.split(/,\s+/).map((cita): VersoParaReto => {
      // «GEN 1:1» splits into code and place; anything after them is handed on as it is. The code
      // is changed for the book's name, which is how `citar` is asked.
      const [cod, lugar, ...corte] = cita.split(' ')
      const { texto } = citar([porCodigo(cod)?.nombre, lugar, ...corte].join(' '), leerLibro, CABEN)
      const [cap, v] = lugar.split(':').map(Number)
      return [cod, cap, v, dificultad, texto]
    }),
  )
  const preguntas = lineasDe(readFileSync(join(BANCO, 'preguntas.txt'), 'utf8')).map(leerLinea)
  // The first wording and the first three wrong options travel with the question; the other
  // wordings and the two spare options go here, under the same name.
  const variantes = preguntas.map(({ id, maneras, malas }): [string, VarianteEscrita] => [
    id,
    { p: maneras.slice(1), x: [malas[3], malas[4]] },
  ])

  mkdirSync(join(BANCO, 'preparado'), { recursive: true })
  poner('versos', ['VERSOS_RETO', 'readonly VersoParaReto[]', versos])
  poner(
    'preguntas',
    ['PREGUNTAS_RETO', 'readonly PreguntaEscrita[]', preguntas.map(linea => comoSeLee(linea, leerLibro))],
    ['VARIANTES_RETO', 'Readonly<Record<string, VarianteEscrita>>', Object.fromEntries(variantes)],
  )
}

function poner(archivo: string, ...constantes: [nombre: string, tipo: string, valor: unknown][]) {
  // Takes the type name that stands before `[]` or `>>`: `VersoParaReto` from `readonly
  // VersoParaReto[]`. A type written in another shape would leave the import without its name.
  const tipos = constantes.map(([, tipo]) => /\w+(?=\[\]|>>)/.exec(tipo)?.[0]).join(', ')
  const cuerpo = constantes.map(
    ([nombre, tipo, valor]) => `export const ${nombre}: ${tipo} = ${JSON.stringify(valor)}\n`,
  )
  const modulo = `// Por herramientas/biblia/reto.ts.\nimport type { ${tipos} } from '../formas.ts'\n${cuerpo.join('')}`
  ponerModulo(join(BANCO, 'preparado', `${archivo}.ts`), modulo)
}

/** En qué sitio va la buena de cada cuatro preguntas seguidas: en 150, 38, 37, 37 y 38 veces en cada uno. */
const SITIOS = [0, 3, 1, 2]

function comoSeLee(linea: Linea, leerLibro: (cod: string) => string[][]): PreguntaEscrita {
  const { id, nivel, maneras, buena, malas, libro, cap, v, hasta, clave } = linea
  // Counts from zero across the bank, ten per level: n01-02 is 1 and n07-01 is 60. The place
  // depends on the name alone, so reordering the file doesn't move any answer.
  const numero = (nivel - 1) * 10 + Number(id.slice(4)) - 1
  const c = SITIOS[numero % SITIOS.length]
  const [a, b, d] = malas
  // `toSpliced` works on a copy. For n01-02 the place is 3, so the right answer goes after the
  // three wrong ones.
  const o = [a, b, d].toSpliced(c, 0, buena) as [string, string, string, string]
  return {
    id,
    nivel,
    p: maneras[0],
    o,
    c,
    cita: citaDe(linea),
    libro,
    cap,
    v,
    ...(hasta && { hasta }),
    pasaje: citar(citaDe(linea), leerLibro, Number.POSITIVE_INFINITY).texto,
    clave,
  }
}
