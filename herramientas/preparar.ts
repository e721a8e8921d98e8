import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { build } from 'vite'
import { copiarCitas } from './biblia/citas.ts'
import { prepararEscuela } from './biblia/escuela.ts'
import { prepararBiblia } from './biblia/preparar.ts'
import { prepararReto } from './biblia/reto.ts'

const FUENTES = [
  'src',
  'publico',
  'herramientas',
  'index.html',
  'piezas.html',
  'vite.config.ts',
  'configuracion.json',
  'package-lock.json',
]

/** Cuándo empezó la última compilación que llegó al final: una cortada no lo deja escrito. */
const HECHA = 'dist/.hecha'

/** Deja lista la página en `dist`: el texto de la Biblia y la compilación, si algo cambió desde la última. */
export async function prepararPagina() {
  await prepararTexto()
  const hecha = existsSync(HECHA) ? Number(readFileSync(HECHA, 'utf8')) : 0
  if (FUENTES.some(ruta => ultimoCambio(ruta) > hecha)) {
    console.log('Preparando la página…')
    const empieza = Date.now()
    await build({ logLevel: 'warn' })
    writeFileSync(HECHA, String(empieza))
  }
}

/** El texto de la Biblia, y lo que se copia de él. El error ya dice a la persona qué hacer. */
export async function prepararTexto() {
  try {
    await prepararBiblia({ destino: 'publico/biblia' })
    prepararEscuela({ biblia: 'publico/biblia', destino: 'publico/escuela' })
    copiarCitas({ biblia: 'publico/biblia' })
    prepararReto({ biblia: 'publico/biblia' })
  } catch (error) {
    console.error((error as Error).message)
    process.exit(1)
  }
}

/** El cambio más reciente de un archivo o de todo lo que hay en una carpeta, borrados incluidos. */
function ultimoCambio(ruta: string): number {
  const datos = statSync(ruta, { throwIfNoEntry: false })
  if (!datos?.isDirectory()) return datos?.mtimeMs ?? 0
  return Math.max(datos.mtimeMs, ...readdirSync(ruta).map(nombre => ultimoCambio(join(ruta, nombre))))
}
