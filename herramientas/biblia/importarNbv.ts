import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { LIBROS, type Libro } from '../../src/bibliaApp/libros.ts'
import { leerAviso } from './aviso.ts'
import { ponerCarpeta } from './carpeta.ts'
import { leerUsfm, type VersoUsfm } from './usfm.ts'

const USO = `Instala la Nueva Biblia Viva: npx node herramientas/biblia/importarNbv.ts <carpeta>
La carpeta lleva los archivos .usfm o .sfm de los 66 libros y aviso.txt, con las cuatro líneas de derechos
que pide su licencia (título, derechos, marca registrada y licencia). Después, vuelve a empezar Pradelo.`

/** Los libros que USFM llama de otra manera. */
const CODIGO_USFM: Record<string, string> = {
  SOL: 'SNG',
  EZE: 'EZK',
  JOE: 'JOL',
  NAH: 'NAM',
  MAR: 'MRK',
  JOH: 'JHN',
  PHI: 'PHP',
  JAM: 'JAS',
  '1JO': '1JN',
  '2JO': '2JN',
  '3JO': '3JN',
}

/** Pone en `destino` los 66 libros de la carpeta `origen` y su aviso de derechos; si algo falta, nada. */
export function importarNbv({ origen, destino }: { origen: string; destino: string }): void {
  const textos = readdirSync(origen).filter(nombre => /\.u?sfm$/i.test(nombre))
  const leidos = textos.flatMap(nombre => leerUsfm(readFileSync(join(origen, nombre), 'utf8')))

  const archivos = LIBROS.map(libro => {
    const codigo = CODIGO_USFM[libro.cod] ?? libro.cod
    const [suyo, repetido] = leidos.filter(({ id }) => id === codigo)
    if (!suyo) throw new Error(`Falta ${libro.nombre} (${codigo})`)
    if (repetido) throw new Error(`${libro.nombre} (${codigo}) está más de una vez`)
    return [`${libro.cod}.json`, JSON.stringify(armarLibro(libro, suyo.versos))]
  })
  const aviso = leerAviso(origen)
  if (aviso.length !== 4) throw new Error(`aviso.txt tiene ${aviso.length} líneas; tiene que tener cuatro`)
  ponerCarpeta(destino, { ...Object.fromEntries(archivos), 'aviso.txt': aviso.join('\n') })
}

/**
 * Cada versículo se queda en su número, también los que pasan de los que cuenta la Reina-Valera. Los que
 * comparten texto lo llevan en el primero, y los demás quedan vacíos, como los que la traducción omite.
 */
function armarLibro(libro: Libro, versos: VersoUsfm[]) {
  const c = libro.versos.map((): string[] => [])
  const r: [cap: number, desde: number, hasta: number][] = []
  for (const { cap, verso, hasta, texto } of versos) {
    const capitulo = c[cap - 1]
    if (!capitulo) throw new Error(`${libro.nombre} no tiene capítulo ${cap}`)
    while (capitulo.length < hasta) capitulo.push('')
    capitulo[verso - 1] = `${capitulo[verso - 1]} ${texto}`.trim()
    if (hasta > verso) r.push([cap, verso, hasta])
  }
  for (const [i, capitulo] of c.entries()) {
    if (capitulo.length < libro.versos[i]) {
      throw new Error(
        `${libro.nombre} ${i + 1} acaba en el versículo ${capitulo.length} de ${libro.versos[i]}`,
      )
    }
  }
  return { c, r: r.length ? r : undefined }
}

if (import.meta.main) {
  const [origen] = process.argv.slice(2)
  if (!origen) {
    console.log(USO)
  } else {
    try {
      importarNbv({ origen, destino: 'publico/biblia-nbv' })
      console.log('La Nueva Biblia Viva está instalada. Vuelve a empezar Pradelo para verla.')
    } catch (error) {
      console.error(`No se instaló nada. ${(error as Error).message}`)
      process.exitCode = 1
    }
  }
}
