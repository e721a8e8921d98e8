import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { CITAS as AJUSTES } from '../../src/aplicacion/ajustes/citas.ts'
import { CITAS as ANUNCIO } from '../../src/aplicacion/anuncio/citas.ts'
import { CITAS as INTRO } from '../../src/aplicacion/intro/citas.ts'
import { CITAS as PRIMEROS_PASOS } from '../../src/aplicacion/primerosPasos/citas.ts'
import { LIBROS } from '../../src/bibliaApp/libros.ts'
import { modernizar } from '../../src/bibliaApp/texto/modernizar.ts'
import { sinCorchetes, unirVersos } from '../../src/bibliaApp/texto/versos.ts'
import { CITAS as AYUDA } from '../../src/comunidad/ayuda/citas.ts'
import { CITAS as CONGREGACIONES } from '../../src/comunidad/congregaciones/citas.ts'
import { CITAS as BENDICIONES } from '../../src/comunidad/cumples/bendiciones/citas.ts'
import { CITAS as VIGILIAS } from '../../src/comunidad/vigilias/citas.ts'
import { CITAS as DIOS_CONTIGO } from '../../src/devocional/diosContigo/citas.ts'
import { CITAS as MENSAJES } from '../../src/devocional/mensaje/banco/citas.ts'
import { CITAS as SEMILLA } from '../../src/escuela/semilla/citas.ts'
import { CITAS as EJERCITO } from '../../src/juegos/ejercito/citas.ts'
import { CITAS as FRASES_ESCONDIDAS } from '../../src/juegos/frase/citas.ts'
import { CITAS as MEMORIZA } from '../../src/juegos/memoriza/citas.ts'
import { CITAS as NINOS } from '../../src/juegos/ninos/citas.ts'
import { CITAS as PEREGRINA } from '../../src/juegos/peregrina/citas.ts'
import { CITAS as PEREGRINO } from '../../src/juegos/peregrino/citas.ts'
import { CITAS as PRUEBA_PLAY } from '../../src/paneles/avisos/citas.ts'
import { CITAS as SALA } from '../../src/pantallaSala/citas.ts'
import { CITAS as PALABRA } from '../../src/pantallaSala/palabra/citas.ts'
import { CITAS as UNIDAD } from '../../src/personas/compartidas/citas.ts'
import { CITAS as FRASES } from '../../src/rutina/frases/citas.ts'
import { CITAS as PLANES } from '../../src/rutina/planes/plantillas/citas.ts'
import { CITAS as TALLER } from '../../src/taller/citas.ts'

/** Cada lista y la carpeta donde vive: allí queda, en `citados.ts`, con sus palabras. */
const LISTAS: Record<string, Record<string, (string | { cita: string })[]>> = {
  'src/devocional/diosContigo': DIOS_CONTIGO,
  'src/devocional/mensaje/banco': MENSAJES,
  'src/comunidad/cumples/bendiciones': BENDICIONES,
  'src/aplicacion/ajustes': AJUSTES,
  'src/aplicacion/anuncio': ANUNCIO,
  'src/aplicacion/intro': INTRO,
  'src/aplicacion/primerosPasos': PRIMEROS_PASOS,
  'src/rutina/frases': FRASES,
  'src/pantallaSala': SALA,
  'src/pantallaSala/palabra': PALABRA,
  'src/personas/compartidas': UNIDAD,
  'src/comunidad/ayuda': AYUDA,
  'src/comunidad/congregaciones': CONGREGACIONES,
  'src/comunidad/vigilias': VIGILIAS,
  'src/rutina/planes/plantillas': PLANES,
  'src/taller': TALLER,
  'src/juegos/ninos': NINOS,
  'src/juegos/frase': FRASES_ESCONDIDAS,
  'src/juegos/ejercito': EJERCITO,
  'src/juegos/peregrina': PEREGRINA,
  'src/juegos/peregrino': PEREGRINO,
  'src/juegos/memoriza': MEMORIZA,
  'src/escuela/semilla': SEMILLA,
  'src/paneles/avisos': PRUEBA_PLAY,
}

/** Lo que cabe en una pantalla; un mensaje para pegar en un grupo no tiene quien lo apriete. */
const LO_MAS_LARGO = 210
const LO_MAS_LARGO_EN = new Map([
  ['src/devocional/mensaje/banco', 288],
  ['src/aplicacion/anuncio', 400],
  ['src/taller', 360],
  ['src/juegos/memoriza', 400],
])

/** Copia de la Biblia las palabras de los versículos que la aplicación cita. */
export function copiarCitas({ biblia }: { biblia: string }) {
  const leerLibro = (cod: string) => JSON.parse(readFileSync(join(biblia, `${cod}.json`), 'utf8')).c
  for (const [carpeta, listas] of Object.entries(LISTAS)) {
    const citados = Object.entries(listas).map(([nombre, lista]) => [
      nombre,
      lista.map(entrada => {
        const { cita, ...resto } = typeof entrada === 'string' ? { cita: entrada } : entrada
        return { ...citar(cita, leerLibro, LO_MAS_LARGO_EN.get(carpeta)), ...resto }
      }),
    ])
    const datos = JSON.stringify(Object.fromEntries(citados), null, 2)
    const modulo = `// De citas.ts, por herramientas/biblia/citas.ts.\nexport const CITADOS = ${datos} as const\n`
    ponerModulo(join(carpeta, 'citados.ts'), modulo)
  }
}

/** Sin cambios no lo toca: la página ya compilada sigue valiendo. */
export function ponerModulo(destino: string, modulo: string) {
  if (!existsSync(destino) || readFileSync(destino, 'utf8') !== modulo) writeFileSync(destino, modulo)
}

const CITA =
  /^(?<fuente>(?<nombre>.+) (?<cap>\d+):(?<desde>\d+)(-(?<hasta>\d+))?)( (?<signo>[.,;:])(?<trozo>\d)(?<sigue>-)?)?$/

/**
 * «Josué 1:9» o «Lamentaciones 3:22-23». Para una parte se dice por qué signo cortar y qué trozo queda: con
 * «Lucas 16:10 :1», lo que hay antes de los primeros dos puntos; con «:2-», del segundo trozo al final.
 */
export function citar(cita: string, leerLibro: (cod: string) => string[][], caben = LO_MAS_LARGO) {
  const { fuente, nombre, cap, desde, hasta = desde, signo, trozo, sigue } = CITA.exec(cita)?.groups ?? {}
  const noExiste = new Error(`No existe la cita «${cita}»`)
  const libro = LIBROS.find(libro => libro.nombre === nombre)
  if (!libro || !(Number(hasta) <= libro.versos[Number(cap) - 1])) throw noExiste

  const capitulo = leerLibro(libro.cod)[Number(cap) - 1]
  const versos = capitulo.map((texto, i) =>
    modernizar(texto, { cod: libro.cod, cap: Number(cap), verso: i + 1 }),
  )
  const entero = unirVersos(versos.slice(Number(desde) - 1, Number(hasta)))
  const trozos = signo ? entero.split(signo).slice(Number(trozo) - 1) : [entero]
  const parte = sigue ? trozos.join(signo) : (trozos[0] ?? '')
  const texto = enFrase(sinCorchetes(parte))
  if (!texto) throw noExiste
  if (texto.length > caben) {
    throw new Error(`La cita «${cita}» tiene ${texto.length} letras y caben ${caben}`)
  }
  return { texto, fuente }
}

/** Empieza en mayúscula y acaba en punto, aunque en la Biblia siga. */
function enFrase(parte: string): string {
  const texto = parte.trim().replace(/[,;:]$/, '')
  return texto && texto[0].toUpperCase() + texto.slice(1) + (/[.?!]$/.test(texto) ? '' : '.')
}
