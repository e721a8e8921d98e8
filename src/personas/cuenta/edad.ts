import { nube } from '../../nube/nube.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { olvidarPerfil } from './perfil.ts'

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
  const { bd, doc, getDoc, updateDoc } = await nube()
  const documento = doc(bd, 'usuarios', uid)
  const perfil = (await getDoc(documento)).data()
  if (!perfil || typeof perfil.mayorDeEdad === 'number') return
  await updateDoc(documento, { mayorDeEdad: momento })
  olvidarPerfil(uid)
}
