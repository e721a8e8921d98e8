import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { DatabaseSync } from 'node:sqlite'
import { deleteApp, type FirebaseApp, initializeApp } from 'firebase/app'
import {
  type Auth,
  connectAuthEmulator,
  deleteUser,
  GoogleAuthProvider,
  getAdditionalUserInfo,
  initializeAuth,
  inMemoryPersistence,
  signInWithCredential,
  updateProfile,
} from 'firebase/auth'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { abrirCuentas } from './cuentas.ts'

const ANA = { nombre: 'Ana Muñoz', correo: 'ana@ejemplo.org' }
const MINUTO = 60_000

let bd: DatabaseSync
let cuentas: ReturnType<typeof abrirCuentas>
let servidor: Server
let direccion: string
let app: FirebaseApp
let auth: Auth

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  bd = new DatabaseSync(':memory:')
  cuentas = abrirCuentas(bd)
  servidor = createServer((peticion, respuesta) => {
    if (!cuentas.atender(peticion, respuesta, new URL(`${direccion}${peticion.url}`)))
      respuesta.writeHead(404).end()
  })
  await new Promise<void>(listo => servidor.listen(0, '127.0.0.1', listo))
  direccion = `http://127.0.0.1:${(servidor.address() as AddressInfo).port}`
  app = initializeApp({ apiKey: 'propia', projectId: 'pradelo' })
  auth = initializeAuth(app, { persistence: inMemoryPersistence })
  connectAuthEmulator(auth, direccion, { disableWarnings: true })
})

afterEach(async () => {
  await deleteApp(app)
  servidor.closeAllConnections()
  servidor.close()
  vi.useRealTimers()
})

async function pedirCredencial(persona: object = ANA) {
  const respuesta = await fetch(`${direccion}/cuentas`, { method: 'POST', body: JSON.stringify(persona) })
  return (await respuesta.json()) as { credencial: string; error?: string }
}

const entrar = (credencial: string) => signInWithCredential(auth, GoogleAuthProvider.credential(credencial))

test('una cuenta nueva entra, se renueva, cambia de nombre y vuelve a entrar desde la lista', async () => {
  const avisos: unknown[] = []
  cuentas.alEntrar(persona => avisos.push(persona))

  const entrada = await entrar((await pedirCredencial()).credencial)
  const { user } = entrada
  expect(user).toMatchObject({ displayName: ANA.nombre, email: ANA.correo, photoURL: null })
  expect(getAdditionalUserInfo(entrada)?.isNewUser).toBe(true)
  expect(avisos).toMatchObject([{ uid: user.uid, ...ANA }])
  expect(cuentas.credencialDe(await user.getIdToken())).toMatchObject({ sub: user.uid, email: ANA.correo })

  await updateProfile(user, { displayName: 'Ana M.', photoURL: 'https://ejemplo.org/ana.jpg' })
  vi.setSystemTime(Date.now() + 61 * MINUTO)
  const renovado = await user.getIdToken()
  expect(cuentas.personaDe(renovado)).toEqual({
    uid: user.uid,
    correo: ANA.correo,
    creada: Date.now() - 61 * MINUTO,
    nombre: 'Ana M.',
    foto: 'https://ejemplo.org/ana.jpg',
  })

  const { cuentas: lista } = await (await fetch(`${direccion}/cuentas`)).json()
  expect(lista).toMatchObject([{ nombre: 'Ana M.', correo: ANA.correo, foto: 'https://ejemplo.org/ana.jpg' }])
  const otraVez = await entrar(lista[0].credencial)
  expect(otraVez.user.uid).toBe(user.uid)
  expect(getAdditionalUserInfo(otraVez)?.isNewUser).toBe(false)
})

test('borrar la cuenta pide haber entrado hace poco, y se lleva sus sesiones', async () => {
  const { user } = await entrar((await pedirCredencial()).credencial)
  vi.setSystemTime(Date.now() + 6 * MINUTO)
  await user.getIdToken(true)
  await expect(deleteUser(user)).rejects.toMatchObject({ code: 'auth/requires-recent-login' })

  const { user: reciente } = await entrar((await pedirCredencial()).credencial)
  const token = await reciente.getIdToken()
  await deleteUser(reciente)
  expect(cuentas.personaDe(token)).toBeUndefined()
  await expect(user.getIdToken(true)).rejects.toMatchObject({ code: 'auth/user-token-expired' })
})

test('sólo valen los tokens de este servidor, cada uno para lo suyo y mientras duran', async () => {
  const { credencial } = await pedirCredencial()
  const { user } = await entrar(credencial)
  const sesion = await user.getIdToken()
  const [cabeza, datos, sello] = sesion.split('.')
  const deOtra = JSON.parse(Buffer.from(datos, 'base64url').toString())
  const cambiados = Buffer.from(JSON.stringify({ ...deOtra, sub: 'otra' })).toString('base64url')

  for (const falso of [credencial, `${cabeza}.${cambiados}.${sello}`, `${cabeza}.${datos}.`, 'owner', '']) {
    expect(() => cuentas.credencialDe(falso)).toThrow(expect.objectContaining({ estado: 'UNAUTHENTICATED' }))
  }
  for (const falso of [sesion, '{"sub":"123","email":"ana@ejemplo.org"}']) {
    await expect(entrar(falso)).rejects.toMatchObject({ code: 'auth/invalid-credential' })
  }

  // Con los mismos datos, otro arranque reconoce las sesiones abiertas; con otros, no.
  expect(abrirCuentas(bd).personaDe(sesion)).toBeDefined()
  expect(abrirCuentas(new DatabaseSync(':memory:')).personaDe(sesion)).toBeUndefined()

  vi.setSystemTime(Date.now() + 11 * MINUTO)
  await expect(entrar(credencial)).rejects.toMatchObject({ code: 'auth/invalid-credential' })
  vi.setSystemTime(Date.now() + 50 * MINUTO)
  expect(cuentas.personaDe(sesion)).toBeUndefined()
})

test('el mismo correo es la misma cuenta, y sin nombre o correo no hay ninguna', async () => {
  const ejemplo = cuentas.crearPersona({ uid: 'ana', ...ANA })
  expect(cuentas.crearPersona({ nombre: 'Otra', correo: ' ANA@ejemplo.org' })).toEqual(ejemplo)
  expect((await entrar((await pedirCredencial()).credencial)).user.uid).toBe('ana')

  expect(await pedirCredencial({ nombre: ' ', correo: ANA.correo })).toEqual({ error: 'nombre-invalido' })
  expect(await pedirCredencial({ nombre: 'Ana', correo: 'ana' })).toEqual({ error: 'correo-invalido' })
})
