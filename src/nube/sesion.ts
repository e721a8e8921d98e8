import type { Auth, User } from 'firebase/auth'
import { create } from 'zustand'
import { guardarLocal, leerLocal, leerLocalJson } from '../shell/local.ts'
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

/** Alguien acaba de entrar, o de salir. */
export function marcarSesion(hubo: boolean) {
  sinApuntar = !guardarLocal(MARCA, hubo ? '1' : null) && hubo
  mirarQuienHay()
}

/**
 * Quién está dentro, al día también con lo que pasa en otras pestañas: `null` si no hay nadie; sin valor, si aún no se
 * sabe. Mirarlo no carga nada del servidor: eso lo hace quien llame a `miUid` o a `nube`.
 */
export const usarCuenta = create<UsuarioSesion | null | undefined>(() => (huboSesion() ? undefined : null))

let escuchada: Auth | undefined

/** Lo único que escucha a la sesión de la base. Lo pone `nube` al arrancar. */
export function escucharSesion(auth: Auth) {
  if (auth === escuchada) return
  escuchada = auth
  auth.onAuthStateChanged(usuario => {
    if (usuario) return mirarQuienHay()
    // También la cierra la base por su cuenta, porque la borraron desde otro aparato, u otra pestaña, que vacía lo guardado:
    // la base de ésta deja de servir.
    if (huboSesion()) cerrarNube().catch(() => {})
    marcarSesion(false)
  })
}

function mirarQuienHay() {
  const usuario = escuchada?.currentUser
  const conocida = usuario ? usuarioDeAuth(usuario) : undefined
  const cuenta = huboSesion() ? conocida : null
  // La misma persona es el mismo objeto, y lo que se hace por ella no vuelve a empezar.
  if (JSON.stringify(cuenta) === JSON.stringify(usarCuenta.getState())) return
  if (cuenta === null) olvidarRecuerdos()
  usarCuenta.setState(cuenta, true)
}

// En otra pestaña entraron, o salieron: allí se borra lo que la base guardaba, y la de ésta deja de servir.
addEventListener('storage', ({ key, newValue }) => {
  if (key !== MARCA) return
  mirarQuienHay()
  const seguir = newValue === null ? cerrarNube() : nube()
  seguir.catch(() => {})
})

/** Avisa cuando entra o sale alguien. Saber por primera vez quién hay no es un cambio. */
export function alCambiarDeCuenta(avisar: () => void): () => void {
  let antes = usarCuenta.getState()
  return usarCuenta.subscribe(cuenta => {
    if (cuenta === undefined) return
    const cambio = antes !== undefined && antes?.uid !== cuenta?.uid
    antes = cuenta
    if (cambio) avisar()
  })
}

const APUNTADAS = 'pradelo.recuerdos'
/** Lo que se recordó antes de que se apuntaran las claves. */
const DE_ANTES =
  /^(brisel\.rastroHermanos|pradelo\.(mayor\.confirmado|muro\.guardado|juntos\.sitios|rachas\.comunidades|sala\.escucha|actividad\.publicados|copia\.ofrecida\..+|devocional\.(.+\.)?\d+|resumen\..+))$/

/**
 * Guarda en este aparato algo de quien está en su cuenta, para tenerlo sin esperar a la red. Se lee con `leerLocal`, y se
 * borra cuando sale. `de` es de quién es, si llega después de esperar algo: lo de quien ya salió lo vería quien entre
 * luego, y no se guarda.
 */
export function recordar(
  clave: string,
  texto: string | null,
  de = usarCuenta.getState()?.uid ?? null,
): boolean {
  return de !== null && de === usarCuenta.getState()?.uid && guardarHastaSalir(clave, texto)
}

/**
 * Como `guardarLocal`, con cuenta o sin ella, y se borra cuando alguien sale de la suya, aunque nadie haya cargado el
 * código que lo guardó: las claves van apuntadas al lado.
 */
export function guardarHastaSalir(clave: string, texto: string | null): boolean {
  const claves = leerLocalJson<string[]>(APUNTADAS, [])
  const apuntada = claves.includes(clave) || guardarLocal(APUNTADAS, JSON.stringify([...claves, clave]))
  return apuntada && guardarLocal(clave, texto)
}

/** Las reuniones grabadas que oyó esta persona (`grabaciones/guardadas.ts`). */
export const CAJA_DE_GRABACIONES = 'pradelo-grabaciones'

function olvidarRecuerdos() {
  globalThis.caches?.delete(CAJA_DE_GRABACIONES).catch(() => {})
  const apuntadas = leerLocalJson<string[]>(APUNTADAS, [])
  const deAntes = Object.keys(localStorage).filter(clave => DE_ANTES.test(clave))
  for (const clave of [...apuntadas, ...deAntes, APUNTADAS]) guardarLocal(clave, null)
}

async function usuarioActual(): Promise<User | null> {
  if (!huboSesion()) return null
  const { auth } = await nube()
  await auth.authStateReady()
  return auth.currentUser
}

export async function miUid(): Promise<string | null> {
  return (await usuarioActual())?.uid ?? null
}

/** Lo que sólo se puede hacer con cuenta: recibe delante quién es. A quien no tiene le falla con «sin-cuenta». */
export function conCuenta<A extends unknown[], T>(hacer: (yo: string, ...resto: A) => Promise<T>) {
  return async (...resto: A): Promise<T> => {
    const yo = await miUid()
    if (!yo) throw new Error('sin-cuenta')
    return hacer(yo, ...resto)
  }
}

/** Lo que prueba ante el portero quién pide; vacío si no hay nadie dentro. */
export async function tokenDeSesion(): Promise<string> {
  const usuario = await usuarioActual()
  return usuario ? usuario.getIdToken() : ''
}

export function usuarioDeAuth({ uid, email, displayName, photoURL }: User): UsuarioSesion {
  return {
    uid,
    correo: email ?? undefined,
    nombre: displayName ?? undefined,
    foto: photoURL ?? undefined,
  }
}
