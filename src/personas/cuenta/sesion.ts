import type { User } from 'firebase/auth'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { cerrarNube, nube } from '../nube/nube.ts'

export interface UsuarioSesion {
  uid: string
  correo?: string
  nombre?: string
  foto?: string
}

const MARCA = 'brisel.cuenta.hubo'

/** Si alguien entró en este aparato. Sin esta marca no se carga nada del servidor. */
export function huboSesion(): boolean {
  return leerLocal(MARCA) === '1'
}

export function marcarSesion(hubo: boolean) {
  guardarLocal(MARCA, hubo ? '1' : null)
}

// Al salir en otra pestaña se borra lo que la base guardaba, y la de ésta deja de servir.
addEventListener('storage', ({ key, newValue }) => {
  if (key === MARCA && newValue === null) cerrarNube().catch(() => {})
})

async function usuarioActual(): Promise<User | null> {
  if (!huboSesion()) return null
  const { auth } = await nube()
  await auth.authStateReady()
  return auth.currentUser
}

export async function miUid(): Promise<string | null> {
  return (await usuarioActual())?.uid ?? null
}

/** Lo que prueba ante el portero quién pide; vacío si no hay nadie dentro. */
export async function tokenDeSesion(): Promise<string> {
  const usuario = await usuarioActual()
  return usuario ? usuario.getIdToken() : ''
}

/** Avisa de quién ha entrado, ahora y en cada cambio. Antes de la primera entrada dice que nadie y no escucha más. */
export async function vigilarSesion(avisar: (usuario: UsuarioSesion | null) => void): Promise<() => void> {
  if (!huboSesion()) {
    avisar(null)
    return () => {}
  }
  const { auth } = await nube()
  return auth.onAuthStateChanged(usuario => {
    marcarSesion(usuario !== null)
    avisar(usuario && usuarioDeAuth(usuario))
  })
}

export function usuarioDeAuth({ uid, email, displayName, photoURL }: User): UsuarioSesion {
  return {
    uid,
    correo: email ?? undefined,
    nombre: displayName ?? undefined,
    foto: photoURL ?? undefined,
  }
}
