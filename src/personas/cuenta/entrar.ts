import { Capacitor, registerPlugin } from '@capacitor/core'
import { nube, vaciarNube } from '../../nube/nube.ts'
import { leerPublico } from '../../nube/publico.ts'
import { huboSesion, marcarSesion, type UsuarioSesion, usuarioDeAuth } from '../../nube/sesion.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { comprobarQueEsMayor } from './menores.ts'

/** Lo que se usa del complemento que entra con la cuenta de Google del teléfono. */
interface EntradaNativa {
  signInWithGoogle(): Promise<{ credential: { idToken?: string } | null }>
  signOut(): Promise<void>
}
const entradaNativa = registerPlugin<EntradaNativa>('FirebaseAuthentication')

/** En un navegador, Google pregunta en su propia ventana. */
const conVentana = () => configuracion.firebase && !Capacitor.isNativePlatform()

export async function entrarConGoogle(): Promise<UsuarioSesion> {
  await acabarDeSalir()
  const { auth, GoogleAuthProvider, signInWithCredential, signInWithPopup, browserPopupRedirectResolver } =
    await nube()
  const { user } = conVentana()
    ? await signInWithPopup(auth, new GoogleAuthProvider(), browserPopupRedirectResolver)
    : await signInWithCredential(auth, GoogleAuthProvider.credential(await pedirCredencial()))
  try {
    // Sin la base: si en otra pestaña acaban de salir, la de ésta aún se está abriendo.
    const token = await user.getIdToken()
    await comprobarQueEsMayor(user.uid, ruta => leerPublico(ruta, token))
  } catch (fallo) {
    await salir()
    throw fallo
  }
  marcarSesion(true)
  return usuarioDeAuth(user)
}

/** Google sólo deja borrar una cuenta a quien entró hace menos. */
const RECIEN_ENTRADO_MS = 4 * 60_000

/** Pide entrar otra vez, con la misma cuenta, a quien entró hace rato. Si elige otra, falla y todo sigue igual. */
export async function confirmarQuienSoy() {
  const { auth, ...acceso } = await nube()
  const cuenta = auth.currentUser
  if (!cuenta) throw new Error('sin-sesion')
  // Un token recién pedido trae la hora del servidor: la del teléfono puede ir atrasada.
  const { authTime, issuedAtTime } = await cuenta.getIdTokenResult(true)
  if (Date.parse(issuedAtTime) - Date.parse(authTime) < RECIEN_ENTRADO_MS) return

  const { GoogleAuthProvider, reauthenticateWithCredential, reauthenticateWithPopup } = acceso
  if (conVentana()) {
    await reauthenticateWithPopup(cuenta, new GoogleAuthProvider(), acceso.browserPopupRedirectResolver)
  } else {
    await reauthenticateWithCredential(cuenta, GoogleAuthProvider.credential(await pedirCredencial()))
  }
}

async function pedirCredencial(): Promise<string> {
  // El servidor propio no conoce a Google: tiene sus cuentas, y se elige entre ellas.
  if (!configuracion.firebase) {
    const { elegirCuenta } = await import('./ElegirCuenta.tsx')
    return elegirCuenta()
  }
  const { credential } = await entradaNativa.signInWithGoogle()
  if (!credential?.idToken) throw new Error('Google no devolvió la credencial.')
  return credential.idToken
}

export async function salir() {
  const { auth } = await nube()
  if (Capacitor.isNativePlatform()) await entradaNativa.signOut().catch(() => {})
  await auth.signOut()
  await olvidarEsteAparato()
}

const POR_OLVIDAR = 'pradelo.cuenta.porOlvidar'

/** Quita de aquí lo que era de quien acaba de salir. Lo que no se pueda quitar queda apuntado para `acabarDeSalir`. */
export async function olvidarEsteAparato() {
  marcarSesion(false)
  // Antes de empezar: la página se puede cerrar a medias.
  guardarLocal(POR_OLVIDAR, '1')
  await unaPestana(quitarLoSuyo)
}

/** Si dos pestañas vacían la base a la vez, una deja sin ella a la otra cuando ya la abría para quien entra. */
const unaPestana = (hacer: () => Promise<void>): Promise<void> =>
  navigator.locks ? navigator.locks.request('pradelo.olvidar', hacer) : hacer()

async function quitarLoSuyo() {
  const quitar = (quitando: Promise<unknown>) =>
    enSilencio(
      quitando.then(() => true),
      'olvidar-aparato',
    )
  const quitado = await Promise.all([
    quitar(import('../../rutina/diario/cifrado/diarioCifrado.ts').then(({ olvidarAqui }) => olvidarAqui())),
    quitar(import('../../rutina/copia/recordada.ts').then(({ olvidarCopia }) => olvidarCopia())),
    // Ahí queda copia de todo lo que leyó esta persona.
    quitar(nube().then(vaciarNube)),
  ])
  if (quitado.every(Boolean)) guardarLocal(POR_OLVIDAR, null)
}

/** Al abrir la aplicación, y antes de que entre nadie: quita lo que no se pudo cuando alguien salió. */
export async function acabarDeSalir() {
  const falta = () => leerLocal(POR_OLVIDAR) && !huboSesion()
  if (falta()) await unaPestana(async () => void (falta() && (await quitarLoSuyo())))
}
