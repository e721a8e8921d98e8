import { CLAVE_SUBIDA } from '../../documento/guardado.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { huella } from '../../shell/huella.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { copiaVista } from './nube.ts'
import { cosasPropias, estaVacio, guardaAlgo, type RespaldoRutina } from './respaldo.ts'

/** De qué cuenta es lo que hay en este teléfono. Sigue ahí al salir de ella: por eso es su huella, y no quién es. */
const CLAVE_CUENTA = 'pradelo.copia.cuenta'
const huellaDe = (uid: string) => `${huella(uid)}`

/** Si consta que lo que hay aquí es de esa cuenta, o de otra; undefined si no consta nada. */
export function constaDe(uid: string): boolean | undefined {
  const suya = leerLocal(CLAVE_CUENTA)
  // Antes se guardaba la cuenta misma.
  return suya === null ? undefined : suya === huellaDe(uid) || suya === uid
}

/**
 * En un teléfono de la familia entra también la cuenta de otro: la rutina de uno no se mezcla sola con la del otro. Si no
 * consta de quién es, es de esta cuenta cuando en uno de los dos sitios no hay nada, o cuando comparten algo: los ids
 * salen al azar.
 */
export function esDeEstaCuenta(uid: string, datos: DatosLocales, copia: RespaldoRutina | null): boolean {
  const consta = constaDe(uid)
  if (consta !== undefined) return consta
  if (!guardaAlgo(copia) || (estaVacio(datos) && !datos.biblia)) return true
  const hay = new Set(cosasPropias(datos).map(({ id }) => id))
  return cosasPropias(copia).some(({ id }) => hay.has(id))
}

/** Lo que hay aquí es lo de esa cuenta, y dice lo mismo que su copia. */
export function apuntarCuenta(uid: string, cambio = copiaVista(uid)?.cambio) {
  guardarLocal(CLAVE_CUENTA, huellaDe(uid))
  guardarLocal(CLAVE_SUBIDA, cambio ?? null)
}

/** Esa cuenta ya no existe: lo que hay aquí es de la próxima que lo guarde. */
export function olvidarCuenta(uid: string) {
  if (constaDe(uid)) guardarLocal(CLAVE_CUENTA, null)
}
