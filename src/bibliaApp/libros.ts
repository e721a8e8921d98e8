/**
 * Holds the table of Bible books and looks them up by code. Two text tables, one row per book, are
 * parsed once when the module loads and joined into LIBROS, Old Testament first. The order of the
 * rows is therefore the order of the list, which marcasPorLibro relies on to sort marks by book.
 * Chapter numbers start at 1 while the verse counts are an array from 0, so the count for chapter
 * cap is at versos[cap - 1].
 */
export interface Libro {
  /** Tres letras o cifras ("1SA"): así se nombra el libro en archivos, citas y guardados. */
  cod: string
  nombre: string
  testamento: 'AT' | 'NT'
  /**
   * Taken from the length of versos when the row is parsed, so the two agree. RUT has the counts
   * 22 23 18 22 and so gets 4 chapters.
   */
  capitulos: number
  /** Cuántos versículos tiene cada capítulo, con la numeración de la Reina-Valera 1909. */
  versos: readonly number[]
}

// Código, nombre y versículos de cada capítulo.
const ANTIGUO_TESTAMENTO = `
GEN Génesis: 31 25 24 26 32 22 24 22 29 32 32 20 18 24 21 16 27 33 38 18 34 24 20 67 34 35 46 22 35 43 55 32 20 31 29 43 36 30 23 23 57 38 34 34 28 34 31 22 33 26
EXO Éxodo: 22 25 22 31 23 30 25 32 35 29 10 51 22 31 27 36 16 27 25 26 36 31 33 18 40 37 21 43 46 38 18 35 23 35 35 38 29 31 43 38
LEV Levítico: 17 16 17 35 19 30 38 36 24 20 47 8 59 57 33 34 16 30 37 27 24 33 44 23 55 46 34
NUM Números: 54 34 51 49 31 27 89 26 23 36 35 15 33 45 41 50 13 32 22 29 35 41 30 25 18 65 23 31 39 16 54 42 56 29 34 13
DEU Deuteronomio: 46 37 29 49 33 25 26 20 29 22 32 32 18 29 23 22 20 22 21 20 23 30 25 22 19 19 26 68 29 20 30 52 29 12
JOS Josué: 18 24 17 24 15 27 26 35 27 43 23 24 33 15 63 10 18 28 51 9 45 34 16 33
JDG Jueces: 36 23 31 24 31 40 25 35 57 18 40 15 25 20 20 31 13 31 30 48 25
RUT Rut: 22 23 18 22
1SA 1 Samuel: 28 36 21 22 12 21 17 22 27 27 15 25 23 52 35 23 58 30 24 42 15 23 28 22 44 25 12 25 11 31 13
2SA 2 Samuel: 27 32 39 12 25 23 29 18 13 19 27 31 39 33 37 23 29 33 43 25 22 51 39 25
1KI 1 Reyes: 53 46 28 34 18 38 51 66 28 29 43 33 34 31 34 34 24 46 21 43 29 53
2KI 2 Reyes: 18 25 27 44 27 33 20 29 37 36 21 21 25 29 38 20 41 37 37 21 26 20 37 20 30
1CH 1 Crónicas: 54 55 24 43 26 81 40 40 44 14 47 40 14 17 29 43 27 17 19 8 30 19 32 31 31 32 34 21 30
2CH 2 Crónicas: 17 18 17 22 14 42 22 18 31 19 23 16 22 15 19 14 19 34 11 37 20 12 21 27 28 23 9 27 36 27 21 33 24 33 27 23
EZR Esdras: 11 70 13 24 17 22 28 36 15 44
NEH Nehemías: 11 20 32 23 19 19 73 18 38 39 36 47 31
EST Ester: 22 23 15 17 14 14 10 17 32 3
JOB Job: 22 13 26 21 27 30 21 22 35 22 20 25 28 22 35 22 16 21 29 29 34 30 17 25 6 14 23 28 25 31 40 22 33 37 15 33 24 38 30 19 34 17
PSA Salmos: 6 12 8 8 12 10 17 9 20 18 7 8 6 7 5 11 15 50 14 9 13 31 6 10 22 12 14 9 11 12 24 11 22 22 28 12 40 22 13 17 13 11 5 26 17 11 9 14 20 23 19 9 6 7 23 13 11 11 17 12 8 12 11 10 13 20 7 35 36 5 24 20 28 23 10 12 20 72 13 19 16 8 18 12 13 17 7 18 52 17 16 15 5 23 11 13 12 9 9 5 8 28 22 35 45 48 43 13 31 7 10 10 9 8 18 19 2 29 176 7 8 9 4 8 5 6 5 6 8 8 3 18 3 3 21 26 9 8 24 13 10 7 12 15 21 10 20 14 9 6
PRO Proverbios: 33 22 35 27 23 35 27 36 18 32 31 28 25 35 33 33 28 24 29 30 31 29 35 34 28 28 27 28 27 33 31
ECC Eclesiastés: 18 26 22 16 20 12 29 17 18 20 10 14
SOL Cantares: 17 17 11 16 16 13 13 14
ISA Isaías: 31 22 26 6 30 13 25 22 21 34 16 6 22 32 9 14 14 7 25 6 17 25 18 23 12 21 13 29 24 33 9 20 24 17 10 22 38 22 8 31 29 25 28 28 25 13 15 22 26 11 23 15 12 17 13 12 21 14 21 22 11 12 19 12 25 24
JER Jeremías: 19 37 25 31 31 30 34 22 26 25 23 17 27 22 21 21 27 23 15 18 14 30 40 10 38 24 22 17 32 24 40 44 26 22 19 32 21 28 18 16 18 22 13 30 5 28 7 47 39 46 64 34
LAM Lamentaciones: 22 22 66 22 22
EZE Ezequiel: 28 10 27 17 17 14 27 18 11 22 25 28 23 23 8 63 24 32 14 49 32 31 49 27 17 21 36 26 21 26 18 32 33 31 15 38 28 23 29 49 26 20 27 31 25 24 23 35
DAN Daniel: 21 49 30 37 31 28 28 27 27 21 45 13
HOS Oseas: 11 23 5 19 15 11 16 14 17 15 11 14 16 9
JOE Joel: 20 32 21
AMO Amós: 15 16 15 13 27 14 17 14 15
OBA Abdías: 21
JON Jonás: 16 10 10 11
MIC Miqueas: 16 13 12 13 15 16 20
NAH Nahúm: 15 13 19
HAB Habacuc: 17 20 19
ZEP Sofonías: 18 15 20
HAG Hageo: 15 23
ZEC Zacarías: 21 13 10 14 11 15 14 23 17 12 17 14 9 21
MAL Malaquías: 14 17 18 6
`

/**
 * Same row format as the table above: a three-character code, one space, the name, a colon and a
 * space, then one count per chapter with single spaces between. The name may hold spaces and
 * digits, as in "1CO 1 Corintios", because only the first three characters are read as the code.
 */
const NUEVO_TESTAMENTO = `
MAT Mateo: 25 23 17 25 48 34 29 34 38 42 30 50 58 36 39 28 27 35 30 34 46 46 39 51 46 75 66 20
MAR Marcos: 45 28 35 41 43 56 37 38 50 52 33 44 37 72 47 20
LUK Lucas: 80 52 38 44 39 49 50 56 62 42 54 59 35 35 32 31 37 43 48 47 38 71 56 53
JOH Juan: 51 25 36 54 47 71 53 59 41 42 57 50 38 31 27 33 26 40 42 31 25
ACT Hechos: 26 47 26 37 42 15 60 40 43 48 30 25 52 28 41 40 34 28 40 38 40 30 35 27 27 32 44 31
ROM Romanos: 32 29 31 25 21 23 25 39 33 21 36 21 14 23 33 27
1CO 1 Corintios: 31 16 23 21 13 20 40 13 27 33 34 31 13 40 58 24
2CO 2 Corintios: 24 17 18 18 21 18 16 24 15 18 33 21 13
GAL Gálatas: 24 21 29 31 26 18
EPH Efesios: 23 22 21 32 33 24
PHI Filipenses: 30 30 21 23
COL Colosenses: 29 23 25 18
1TH 1 Tesalonicenses: 10 20 13 18 28
2TH 2 Tesalonicenses: 12 17 18
1TI 1 Timoteo: 20 15 16 16 25 21
2TI 2 Timoteo: 18 26 17 22
TIT Tito: 16 15 15
PHM Filemón: 25
HEB Hebreos: 14 18 19 16 14 20 28 13 28 39 40 29 25
JAM Santiago: 27 26 18 17 20
1PE 1 Pedro: 25 25 22 19 14
2PE 2 Pedro: 21 22 18
1JO 1 Juan: 10 29 24 21 21
2JO 2 Juan: 13
3JO 3 Juan: 14
JUD Judas: 25
REV Apocalipsis: 20 29 22 11 14 17 17 13 21 11 19 17 18 20 8 21 18 24 21 15 27 21
`

/** Los 66 libros en su orden. */
export const LIBROS: readonly Libro[] = [
  ...leerTabla(ANTIGUO_TESTAMENTO, 'AT'),
  ...leerTabla(NUEVO_TESTAMENTO, 'NT'),
]

/**
 * Turns one table into books, keeping the order of its rows. LIBROS calls it higher up while the
 * module is still loading, which works because a function declaration is hoisted; as a const arrow
 * function it would throw there.
 */
function leerTabla(tabla: string, testamento: Libro['testamento']): Libro[] {
  // Trimming removes the line breaks just inside the backticks. Without it the first and last rows
  // would be empty, have no counts part, and make the split of cuentas throw. A blank line in the
  // middle of a table would fail in the same way.
  return tabla
    .trim()
    .split('\n')
    .map(fila => {
      // The row "1SA 1 Samuel: 28 36 …" gives the title "1SA 1 Samuel" and the counts "28 36 …".
      // The title is then cut by position: characters 0 to 2 are the code, and the name starts at
      // 4, after the space.
      const [titulo, cuentas] = fila.split(': ')
      // One number per chapter. A doubled space would produce an empty piece, which Number turns
      // into 0, and the book would gain a chapter with no verses.
      const versos = cuentas.split(' ').map(Number)
      return {
        cod: titulo.slice(0, 3),
        nombre: titulo.slice(4),
        testamento,
        capitulos: versos.length,
        versos,
      }
    })
}

/**
 * The match is exact, capitals included: "JOH" finds Juan, while "joh" or an unknown code gives
 * undefined, which callers have to handle.
 */
export const porCodigo = (cod: string): Libro | undefined => LIBROS.find(libro => libro.cod === cod)

/** «Juan 3», «Salmo 23». */
export const nombreDeCapitulo = ({ cod, nombre }: Libro, cap: number) =>
  `${cod === 'PSA' ? 'Salmo' : nombre} ${cap}`
