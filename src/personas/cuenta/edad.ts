import { nube } from '../../nube/nube.ts'
import { guardarHastaSalir } from '../../nube/sesion.ts'
import { leerLocal } from '../../shell/local.ts'
import { menorAquiHasta } from './menores.ts'
import { leerPerfil } from './perfil.ts'

const CLAVE = 'pradelo.mayor.confirmado'

/** Cuándo dijo en este aparato que es mayor de edad; 0 si no lo ha dicho, o si después dijo que no. */
export function confirmadoAqui(): number {
  return menorAquiHasta() ? 0 : Number(leerLocal(CLAVE)) || 0
}

/**
 * Lo que se dijo aquí de tener menos de 18 no se cambia marcando una casilla. Vale para quien la marca: quien entre después
 * en este teléfono la encuentra sin marcar.
 */
export function confirmarAqui(momento = Date.now()): number {
  if (menorAquiHasta()) return 0
  guardarHastaSalir(CLAVE, `${momento}`)
  return momento
}

/** No hay casilla que marcar: o ya la marcó, o aquí no se le ofrece. */
export const yaDijoSuEdad = () => confirmadoAqui() > 0 || menorAquiHasta() > 0

/** Lo apunta en su perfil, si aún no consta. Sin perfil no hace nada: irá con él la primera vez que se guarde. */
export async function subirConfirmacion(uid: string, momento = confirmadoAqui() || Date.now()) {
  const perfil = momento ? await leerPerfil(uid) : null
  if (!perfil || perfil.mayorDeEdad !== undefined) return
  const { bd, doc, updateDoc } = await nube()
  const guardando = updateDoc(doc(bd, 'usuarios', uid), { mayorDeEdad: momento })
  await leerPerfil.mientras(guardando, perfil => perfil && { ...perfil, mayorDeEdad: momento }, uid)
}
