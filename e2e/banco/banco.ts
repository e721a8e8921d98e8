import { nube } from '../../src/nube/nube.ts'
import { pedirAlPortero } from '../../src/nube/portero.ts'
import { marcarSesion } from '../../src/nube/sesion.ts'
import { listarCuentas } from '../../src/personas/cuenta/cuentasDelServidor.ts'
import * as voz from '../../src/salas/motor/motorSala.ts'

/** Lo que las pruebas usan desde el navegador, sin pasar por ninguna pantalla. */
const banco = {
  nube,
  pedirAlPortero,
  voz,
  async entrarComo(nombre: string) {
    const { auth, GoogleAuthProvider, signInWithCredential } = await nube()
    const cuenta = (await listarCuentas()).find(cuenta => cuenta.nombre === nombre)
    const { user } = await signInWithCredential(auth, GoogleAuthProvider.credential(cuenta!.credencial))
    marcarSesion(true)
    return user.uid
  },
}

declare global {
  interface Window {
    banco: typeof banco
  }
}
window.banco = banco
