import { nube } from '../../nube/nube.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { leerPerfil } from './perfil.ts'

const CLAVE = 'pradelo.mayor.confirmado'

/** Cuándo dijo en este aparato que es mayor de edad; 0 si no lo ha dicho. */
export function confirmadoAqui(): number {
  return Number(leerLocal(CLAVE)) || 0
}

export function confirmarAqui(momento = Date.now()): number {
  guardarLocal(CLAVE, `${momento}`)
  return momento
}

/** Lo apunta en su perfil, si aún no consta. Sin perfil no hace nada: irá con él la primera vez que se guarde. */
export async function subirConfirmacion(uid: string, momento = confirmadoAqui() || Date.now()) {
  const perfil = await leerPerfil(uid)
  if (!perfil || perfil.mayorDeEdad !== undefined) return
  const { bd, doc, updateDoc } = await nube()
  const guardando = updateDoc(doc(bd, 'usuarios', uid), { mayorDeEdad: momento })
  await leerPerfil.mientras(guardando, perfil => perfil && { ...perfil, mayorDeEdad: momento }, uid)
}
