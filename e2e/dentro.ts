import type { BrowserContextOptions } from 'playwright-core'

type Estado = Exclude<NonNullable<BrowserContextOptions['storageState']>, string>

/** Lo que guarda el teléfono de alguien de la gente de ejemplo que ya entró en su cuenta, para quien no prueba cómo se entra. */
export async function yaDentro(origen: string, nombre: string): Promise<Estado> {
  const { cuentas } = await (await fetch(`${origen}/cuentas`)).json()
  const { correo, credencial } = cuentas.find((cuenta: { nombre: string }) => cuenta.nombre === nombre)
  const respuesta = await fetch(`${origen}/identitytoolkit.googleapis.com/v1/accounts:signInWithIdp`, {
    method: 'POST',
    body: JSON.stringify({ postBody: `id_token=${credencial}&providerId=google.com` }),
  })
  const { localId, idToken, refreshToken, expiresIn } = await respuesta.json()
  const usuario = {
    uid: localId,
    email: correo,
    emailVerified: false,
    displayName: nombre,
    isAnonymous: false,
    providerData: [],
    stsTokenManager: {
      refreshToken,
      accessToken: idToken,
      expirationTime: Date.now() + 1000 * Number(expiresIn),
    },
  }
  const guardado = {
    'firebase:authUser:pradelo:[DEFAULT]': JSON.stringify(usuario),
    'brisel.cuenta.hubo': '1',
    'pradelo.mayor.confirmado': `${Date.now()}`,
  }
  const localStorage = Object.entries(guardado).map(([name, value]) => ({ name, value }))
  return { cookies: [], origins: [{ origin: origen, localStorage }] }
}
