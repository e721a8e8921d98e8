import type { User } from 'firebase/auth'
import { guardarLocal, leerLocal } from '../shell/local.ts'
import { cerrarNube, nube } from './nube.ts'

export interface UsuarioSesion {
  uid: string
  correo?: string
  nombre?: string
  foto?: string
}

const MARCA = 'brisel.cuenta.hubo'
/** Alguien está dentro y en el teléfono no hay sitio para apuntarlo: vale hasta que se cierre la página. */
let sinApuntar = false

/** Si alguien entró en este aparato. Sin esta marca no se carga nada del servidor. */
export function huboSesion(): boolean {
  return sinApuntar || leerLocal(MARCA) === '1'
}

export function marcarSesion(hubo: boolean) {
  sinApuntar = !guardarLocal(MARCA, hubo ? '1' : null) && hubo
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
