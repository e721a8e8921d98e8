import { getApps, initializeApp } from 'firebase/app'
import {
  browserLocalPersistence,
  connectAuthEmulator,
  indexedDBLocalPersistence,
  initializeAuth,
} from 'firebase/auth'
import { initializeFirestore, persistentLocalCache, persistentMultipleTabManager } from 'firebase/firestore'
import { configuracion } from '../../shell/configuracion.ts'
import * as base from './base.ts'
import * as cuentas from './cuentas.ts'

export type Nube = ReturnType<typeof arrancar>

/** Sin proyecto de Firebase, las cuentas y la base son las del servidor que entregó la página. */
const PROPIO = { apiKey: 'pradelo', projectId: 'pradelo' }

export function arrancar() {
  const { firebase, emulador } = configuracion
  const app = getApps()[0] ?? initializeApp(firebase ?? PROPIO)

  const auth = initializeAuth(app, { persistence: [indexedDBLocalPersistence, browserLocalPersistence] })
  if (!firebase) connectAuthEmulator(auth, location.origin, { disableWarnings: true })

  const servidor = emulador
    ? { host: emulador, ssl: false }
    : firebase
      ? {}
      : { host: location.host, ssl: location.protocol === 'https:' }
  const bd = initializeFirestore(app, {
    ...servidor,
    ignoreUndefinedProperties: true,
    // El navegador abre seis conexiones por servidor: con una caché común, todas las pestañas comparten una.
    localCache: persistentLocalCache({ tabManager: persistentMultipleTabManager() }),
  })

  return { app, auth, bd, ...cuentas, ...base }
}
