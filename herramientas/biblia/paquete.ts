import { execFile } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'

const ejecutar = promisify(execFile)

// La Reina-Valera 1909, de dominio público, tal como la reparte Debian.
const PAQUETE = 'sword-text-sparv'
const VERSION = '2.60-1'
const SHA256 = '5c87f9b2bc97457e8a872f5bae7ea7ce59cb3de1dcee73e4d4740451863694cf'
const ARCHIVO = `${PAQUETE}_${VERSION}_all.deb`

const CARPETA = 'node_modules/.cache/biblia'

/** Dónde está el paquete, o dónde quedará al traerlo. */
export const RUTA_DEL_PAQUETE = process.env.PRADELO_BIBLIA || join(CARPETA, ARCHIVO)

/** El paquete con el texto: el de PRADELO_BIBLIA, el que ya se trajo o, si no, el que traiga `apt-get`. */
export async function conseguirPaquete(): Promise<Buffer> {
  const paquete = leerPaquete()
  if (paquete) return paquete
  if (process.env.PRADELO_BIBLIA) {
    throw new Error(`PRADELO_BIBLIA no lleva al paquete ${ARCHIVO}: ${RUTA_DEL_PAQUETE}`)
  }
  await traerConApt()
  const traido = leerPaquete()
  if (traido) return traido
  throw new Error(
    `Falta el texto de la Biblia. Descarga de Debian el paquete ${ARCHIVO}, déjalo en ${CARPETA} y vuelve a empezar.`,
  )
}

/** El paquete, sólo si está y es exactamente el que se espera. */
function leerPaquete(): Buffer | undefined {
  if (!existsSync(RUTA_DEL_PAQUETE)) return undefined
  const paquete = readFileSync(RUTA_DEL_PAQUETE)
  return createHash('sha256').update(paquete).digest('hex') === SHA256 ? paquete : undefined
}

/** Deja el paquete en su carpeta, si puede. No hace falta ser administrador. */
async function traerConApt(): Promise<void> {
  rmSync(RUTA_DEL_PAQUETE, { force: true })
  mkdirSync(CARPETA, { recursive: true })
  const bajar = (...opciones: string[]) =>
    ejecutar('apt-get', [...opciones, 'download', `${PAQUETE}=${VERSION}`], { cwd: CARPETA })
  try {
    await bajar()
    return
  } catch {}

  // Las máquinas recién hechas no tienen la lista de paquetes: se trae una aparte, sin tocar la suya.
  const apt = mkdtempSync(join(tmpdir(), 'pradelo-apt-'))
  const aparte = ['-o', `Dir::State::Lists=${apt}/listas`, '-o', `Dir::Cache=${apt}/cache`]
  try {
    mkdirSync(`${apt}/listas/partial`, { recursive: true })
    await ejecutar('apt-get', [...aparte, 'update'])
    await bajar(...aparte)
  } catch {
  } finally {
    rmSync(apt, { recursive: true, force: true })
  }
}
