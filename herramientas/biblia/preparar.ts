import { readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { LIBROS, type Libro } from '../../src/bibliaApp/libros.ts'
import { ponerCarpeta } from './carpeta.ts'
import { abrirDeb } from './deb.ts'
import { leerModulo } from './modulo.ts'
import { textoDeOsis } from './osis.ts'
import { conseguirPaquete } from './paquete.ts'

/** Deja en `destino` los 66 libros de la Reina-Valera 1909. Si ya están, no tarda nada. */
export async function prepararBiblia({ destino }: { destino: string }): Promise<void> {
  if (LIBROS.every(libro => cuadra(libro, leerLibro(destino, libro)))) return

  console.log('Preparando el texto de la Biblia…')
  const paquete = await abrirDeb(await conseguirPaquete())
  const modulo = leerModulo(new Map([...paquete].map(([ruta, datos]) => [basename(ruta), datos])))
  const archivos = LIBROS.map((libro, i) => {
    const capitulos = modulo[i]?.map(versos => sinCasillasVacias(versos.map(textoDeOsis)))
    if (!cuadra(libro, capitulos)) throw new Error(`El texto de ${libro.nombre} no cuadra con LIBROS`)
    return [`${libro.cod}.json`, JSON.stringify({ c: capitulos })]
  })
  ponerCarpeta(destino, Object.fromEntries(archivos))
}

function leerLibro(carpeta: string, libro: Libro): string[][] | undefined {
  try {
    return JSON.parse(readFileSync(join(carpeta, `${libro.cod}.json`), 'utf8')).c
  } catch {
    return undefined
  }
}

/** Si están todos los capítulos con todos sus versículos, y ninguno vacío. */
function cuadra(libro: Libro, capitulos: string[][] | undefined): boolean {
  return (
    capitulos?.length === libro.capitulos &&
    capitulos.every((versos, i) => versos.length === libro.versos[i] && versos.every(Boolean))
  )
}

/** El módulo numera como la Biblia inglesa: donde la nuestra acaba antes, le sobran casillas al capítulo. */
function sinCasillasVacias(versos: string[]): string[] {
  return versos.slice(0, versos.findLastIndex(Boolean) + 1)
}
