import { guardarLocal, leerLocal, leerLocalJson } from '../../shell/local.ts'
import { versionWeb } from '../identidad.ts'
import { textosDe } from './manifiesto.ts'
import { apuntarInstalada, leerInstalada } from './versiones.ts'

const ESTRENO = 'pradelo.actualizacion.estreno'
const VISTA = 'pradelo.version.vista'

/** Lo que se cuenta, una vez, al arrancar la versión que se acaba de poner. */
export interface Estreno {
  version: string
  nombre: string
  novedades: string[]
}

export function apuntarEstreno({ version, nombre, novedades }: Partial<Estreno>) {
  const estreno = { version: version ?? '', nombre: nombre ?? '', novedades: textosDe(novedades).slice(0, 8) }
  apuntarInstalada(estreno.version, estreno.nombre, estreno.novedades)
  guardarLocal(ESTRENO, JSON.stringify(estreno))
}

export function recogerEstreno(): Estreno | null {
  const { version, nombre, novedades } = leerLocalJson<Partial<Estreno>>(ESTRENO, {})
  guardarLocal(ESTRENO, null)
  if (version !== versionWeb || typeof nombre !== 'string' || !Array.isArray(novedades)) return null
  return { version, nombre, novedades: textosDe(novedades) }
}

/** Una vez por versión. En un teléfono recién instalado no se estrena nada. */
export function versionRecienEstrenada(): boolean {
  const vista = leerLocal(VISTA)
  if (vista === versionWeb || !guardarLocal(VISTA, versionWeb)) return false
  return vista !== null || leerInstalada() !== null
}
