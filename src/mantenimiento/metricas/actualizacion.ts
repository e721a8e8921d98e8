import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { avisarEvento } from '../../shell/uso.ts'
import { nombreInstalado, versionWeb } from '../identidad.ts'

const CLAVE = 'pradelo.metricas.version'

/** «9.09 (563fcad)»: la versión y de qué código salió. */
export function versionEnPalabras(nombre = nombreInstalado, web = versionWeb): string {
  const codigo = web === 'local' ? '' : (web.split('-')[1] ?? web)
  return codigo ? `${nombre} (${codigo})` : nombre
}

/** Si este teléfono tiene otra versión que la última vez, lo cuenta. */
export function revisarActualizacion(version = versionEnPalabras()) {
  const antes = leerLocal(CLAVE)
  guardarLocal(CLAVE, version)
  if (antes && antes !== version) avisarEvento('actualizacion', `de la ${antes} a la ${version}`)
}
