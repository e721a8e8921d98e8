import type { DocumentData } from 'firebase/firestore'
import { nube } from '../../nube/nube.ts'
import { miUid } from '../../nube/sesion.ts'
import { recortar } from '../../shell/textos.ts'
import { leerFicha } from './moderar.ts'
import { leerPerfil } from './perfil.ts'
import { type PermisosModerador, permisosDeFicha } from './permisos.ts'
import { rolDe } from './roles.ts'
import { usuarioValido } from './usuario.ts'

export interface Moderador {
  uid: string
  nombre: string
  usuario: string
  correo?: string
  dueno: boolean
  desde?: number
  permisos: PermisosModerador
  rol: string
}

/** El dueño, delante; los demás, por antigüedad. */
export async function listarModeradores(): Promise<Moderador[]> {
  const { bd, collection, getDocs } = await nube()
  const { docs } = await getDocs(collection(bd, 'moderadores'))
  return docs
    .map(documento => aModerador(documento.id, documento.data()))
    .sort((uno, otro) => Number(otro.dueno) - Number(uno.dueno) || (uno.desde ?? 0) - (otro.desde ?? 0))
}

/**
 * Hace moderador a quien lleva ese nombre de usuario. Falla con «sin-cuenta», «usuario-invalido», «no-existe»,
 * «eres-tu» o «ya-modera».
 */
export async function nombrarModerador(escrito: string, permisos?: PermisosModerador): Promise<Moderador> {
  const yo = await miUid()
  if (!yo) throw new Error('sin-cuenta')
  const usuario = escrito.trim().replace(/^@/, '').toLowerCase()
  if (!usuarioValido(usuario)) throw new Error('usuario-invalido')

  const { bd, doc, getDoc, setDoc } = await nube()
  const uid = (await getDoc(doc(bd, 'handles', usuario))).get('uid')
  if (!uid) throw new Error('no-existe')
  if (uid === yo) throw new Error('eres-tu')
  const documento = doc(bd, 'moderadores', uid)
  if ((await getDoc(documento)).exists()) throw new Error('ya-modera')

  const perfil = await leerPerfil(uid).catch(() => null)
  const ficha = {
    nombre: recortar(perfil?.nombre || usuario, 60),
    usuario,
    puestoPor: yo,
    desde: Date.now(),
    ...(permisos && { permisos, rol: rolDe(permisos) }),
  }
  await setDoc(documento, ficha)
  return aModerador(uid, ficha)
}

/** Devuelve el papel que corresponde a esos permisos. */
export async function cambiarPermisos(uid: string, permisos: PermisosModerador): Promise<string> {
  const { bd, doc, updateDoc } = await nube()
  const rol = rolDe(permisos)
  await updateDoc(doc(bd, 'moderadores', uid), { permisos, rol })
  leerFicha.olvidar(uid)
  return rol
}

export async function quitarModerador(uid: string) {
  const { bd, deleteDoc, doc } = await nube()
  await deleteDoc(doc(bd, 'moderadores', uid))
  leerFicha.olvidar(uid)
}

function aModerador(uid: string, ficha: DocumentData): Moderador {
  const { nombre, usuario, correo, dueno, desde, rol } = ficha
  const permisos = permisosDeFicha(ficha)!
  return {
    uid,
    nombre: nombre ?? '',
    usuario: usuario ?? '',
    correo: typeof correo === 'string' ? correo : undefined,
    dueno: dueno === true,
    desde: typeof desde === 'number' ? desde : undefined,
    permisos,
    rol: typeof rol === 'string' ? rol : rolDe(permisos),
  }
}
