import { inflateSync } from 'node:zlib'

/**
 * El texto de un módulo SWORD comprimido (zText): libros, capítulos y versículos en su orden, tal como
 * vienen, con sus etiquetas OSIS. `archivos` son los seis del módulo: ot.bzs, ot.bzv, ot.bzz y los de nt.
 */
export function leerModulo(archivos: Map<string, Buffer>): string[][][] {
  const libros: string[][][] = []
  for (const testamento of ['ot', 'nt']) {
    for (const texto of leerCasillas(archivos, testamento)) {
      if (/<div [^>]* sID=[^>]* type="book"/.test(texto)) libros.push([])
      else if (/<chapter [^>]* sID=/.test(texto)) libros.at(-1)?.push([])
      else libros.at(-1)?.at(-1)?.push(texto)
    }
  }
  return libros
}

/** Cada versículo tiene su casilla, y también cada comienzo de libro y de capítulo. */
function leerCasillas(archivos: Map<string, Buffer>, testamento: string): string[] {
  const leer = (extension: string) => {
    const archivo = archivos.get(`${testamento}.${extension}`)
    if (!archivo) throw new Error(`Al módulo le falta ${testamento}.${extension}`)
    return archivo
  }
  const comprimido = leer('bzz')
  const bloques = enTramos(leer('bzs'), 12).map(tramo => {
    const inicio = tramo.readUInt32LE(0)
    return inflateSync(comprimido.subarray(inicio, inicio + tramo.readUInt32LE(4)))
  })
  return enTramos(leer('bzv'), 10).map(tramo => {
    const largo = tramo.readUInt16LE(8)
    if (!largo) return ''
    const inicio = tramo.readUInt32LE(4)
    return bloques[tramo.readUInt32LE(0)].toString('utf8', inicio, inicio + largo)
  })
}

function enTramos(datos: Buffer, largo: number): Buffer[] {
  return Array.from({ length: datos.length / largo }, (_, i) => datos.subarray(i * largo, (i + 1) * largo))
}
