import { getApps, initializeApp } from 'firebase/app'
import {
  browserLocalPersistence,
  connectAuthEmulator,
  indexedDBLocalPersistence,
  initializeAuth,
} from 'firebase/auth'
import {
  initializeFirestore,
  persistentLocalCache,
  persistentMultipleTabManager,
  persistentSingleTabManager,
} from 'firebase/firestore'
import { configuracion } from '../shell/configuracion.ts'
import { guardarLocal } from '../shell/local.ts'
import * as base from './base.ts'
import * as cuentas from './cuentas.ts'
import { escucharSesion } from './sesion.ts'

export type Nube = ReturnType<typeof arrancar>

/** Las pestañas se ponen de acuerdo en `localStorage`: si está lleno, el SDK se para y no contesta a nada más. */
function haySitio(): boolean {
  const cupo = guardarLocal('pradelo.sitio', ' '.repeat(20_000))
  guardarLocal('pradelo.sitio', null)
  return cupo
}

/** Sin proyecto de Firebase, las cuentas y la base son las del servidor que entregó la página. */
const PROPIO = { apiKey: 'pradelo', projectId: 'pradelo' }

export function arrancar() {
  const { firebase, emulador } = configuracion
  const app = getApps()[0] ?? initializeApp(firebase ?? PROPIO)

  const auth = initializeAuth(app, { persistence: [indexedDBLocalPersistence, browserLocalPersistence] })
  if (!firebase) connectAuthEmulator(auth, location.origin, { disableWarnings: true })
  escucharSesion(auth)

  const servidor = emulador
    ? { host: emulador, ssl: false }
    : firebase
      ? {}
      : { host: location.host, ssl: location.protocol === 'https:' }
  const bd = initializeFirestore(app, {
    ...servidor,
    ignoreUndefinedProperties: true,
    // El navegador abre seis conexiones por servidor: con una caché común, todas las pestañas comparten una.
    localCache: persistentLocalCache({
      tabManager: haySitio() ? persistentMultipleTabManager() : persistentSingleTabManager(undefined),
    }),
  })

  return { app, auth, bd, ...cuentas, ...base }
}
