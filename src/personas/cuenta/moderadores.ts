import type { DocumentData } from 'firebase/firestore'
import { nube } from '../../nube/nube.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { type De, forma, numeroSiHay, texto, textoSiHay } from '../../shell/forma.ts'
import { leerFicha } from './moderar.ts'
import { nombreBonito } from './nombreBonito.ts'
import { leerPerfil } from './perfil.ts'
import { type PermisosModerador, permisosDeFicha } from './permisos.ts'
import { rolDe } from './roles.ts'
import { usuarioValido } from './usuario.ts'

/**
 * Quien lleva la aplicación nombra a quien modera. Su propia ficha, con `dueno`, se pone desde fuera. Lo que se puede sobre otros
 * no queda pendiente en el aparato: si se dijo que no se pudo guardar, no vale más tarde.
 */
export const MODERADOR = forma({
  nombre: texto(60),
  usuario: texto(20),
  puestoPor: textoSiHay(128),
  desde: numeroSiHay,
  rol: textoSiHay(60),
})
export interface Moderador extends De<typeof MODERADOR> {
  uid: string
  correo?: string
  dueno: boolean
  permisos: PermisosModerador
  rol: string
}

/** Cómo se le llama, también si no tiene nombre. */
export const nombreDeModerador = ({ nombre, usuario, correo }: Moderador): string =>
  nombreBonito(nombre) || usuario || correo || 'Moderador'

/** El dueño, delante; los demás, por antigüedad. Lo que recuerda el aparato no dice si hay más: sin red, falla. */
export async function listarModeradores(): Promise<Moderador[]> {
  const { bd, collection, getDocs } = await nube()
  const { docs } = await getDocs(collection(bd, 'moderadores'), { delServidor: true })
  return docs
    .map(documento => aModerador(documento.id, documento.data()))
    .sort((uno, otro) => Number(otro.dueno) - Number(uno.dueno) || (uno.desde ?? 0) - (otro.desde ?? 0))
}

/**
 * Hace moderador a quien lleva ese nombre de usuario. Falla con «sin-cuenta», «usuario-invalido», «no-existe»,
 * «eres-tu» o «ya-modera».
 */
export const nombrarModerador = conCuenta(async (yo, escrito: string, permisos?: PermisosModerador) => {
  const usuario = escrito.trim().replace(/^@/, '').toLowerCase()
  if (!usuarioValido(usuario)) throw new Error('usuario-invalido')

  const { bd, doc, getDoc, runTransaction } = await nube()
  const uid = (await getDoc(doc(bd, 'handles', usuario))).get('uid')
  if (!uid) throw new Error('no-existe')
  if (uid === yo) throw new Error('eres-tu')

  const perfil = await leerPerfil(uid).catch(() => null)
  const nombre = perfil?.nombre || usuario
  const rol = permisos && rolDe(permisos)
  const ficha = {
    ...MODERADOR.escribir({ nombre, usuario, puestoPor: yo, desde: Date.now(), rol }),
    ...(permisos && { permisos }),
  }
  const documento = doc(bd, 'moderadores', uid)
  await runTransaction(bd, async transaccion => {
    if ((await transaccion.get(documento)).exists()) throw new Error('ya-modera')
    transaccion.set(documento, ficha)
  })
  return aModerador(uid, ficha)
})

/** Devuelve el papel que corresponde a esos permisos. */
export async function cambiarPermisos(uid: string, permisos: PermisosModerador): Promise<string> {
  const { bd, doc, escribirAhora } = await nube()
  const rol = rolDe(permisos)
  const documento = doc(bd, 'moderadores', uid)
  await escribirAhora(documento, transaccion => transaccion.update(documento, { permisos, rol }))
  leerFicha.olvidar(uid)
  return rol
}

export async function quitarModerador(uid: string) {
  const { bd, doc, escribirAhora } = await nube()
  const documento = doc(bd, 'moderadores', uid)
  await escribirAhora(documento, transaccion => transaccion.delete(documento))
  leerFicha.olvidar(uid)
}

function aModerador(uid: string, ficha: DocumentData): Moderador {
  const permisos = permisosDeFicha(ficha)!
  return {
    uid,
    rol: rolDe(permisos),
    ...MODERADOR.leer(ficha),
    correo: textoSiHay(0).leer(ficha.correo),
    dueno: ficha.dueno === true,
    permisos,
  }
}
