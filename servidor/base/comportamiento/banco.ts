import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { deleteApp, initializeApp } from 'firebase/app'
import {
  connectAuthEmulator,
  GoogleAuthProvider,
  initializeAuth,
  inMemoryPersistence,
  signInWithCredential,
} from 'firebase/auth'
import type {
  DocumentReference,
  DocumentSnapshot,
  EmulatorMockTokenOptions,
  Firestore,
  Query,
  QuerySnapshot,
} from 'firebase/firestore'
import type { Datos } from '../../tipos.ts'
import { abrirAlmacen } from '../almacen.ts'
import { abrirBase } from '../base.ts'
import { abrirCuentas } from '../cuentas/cuentas.ts'
import { leerReglas } from '../reglas/reglas.ts'
import { firestore } from './sdk.ts'

/** Reglas que dejan todo a quien haya entrado. */
export const ABIERTO = readFileSync(join(import.meta.dirname, 'abierto.rules'), 'utf8')

/** Una base de datos recién creada con sus reglas, y quien se conecte a ella. */
export interface Banco {
  /** Una conexión nueva de esa persona, que es también su uid; sin persona, de quien no ha entrado. */
  conectar(persona?: string): Promise<Firestore>
  /** Pone documentos sin preguntar a las reglas. */
  sembrar(documentos: Record<string, Datos>): Promise<void>
  /** Lo que hay en un sitio, sin preguntar a las reglas. */
  leer(ruta: string): Promise<Datos | undefined>
  /** Cierra el servidor y lo abre otra vez con sus datos; el emulador no los guarda. */
  reiniciar(): Promise<void>
  cerrar(): Promise<void>
}

/** La del servidor propio o, si la variable EMULADOR dice dónde está, la del emulador de Google. */
export function abrirBanco(reglas: string, emulador = process.env.EMULADOR): Promise<Banco> {
  return emulador ? bancoDelEmulador(reglas, emulador) : bancoPropio(reglas)
}

async function bancoPropio(reglas: string): Promise<Banco> {
  const carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
  const conexiones: Firestore[] = []
  let servidor = await servir(carpeta, reglas)
  const host = `127.0.0.1:${servidor.puerto}`

  return {
    async conectar(persona) {
      if (persona) servidor.cuentas.crearPersona({ uid: persona, ...fichaDe(persona) })
      const bd = await conectarA(host, persona)
      conexiones.push(bd)
      return bd
    },
    async sembrar(documentos) {
      servidor.base.escribir(documentos)
    },
    leer: async ruta => servidor.base.leer(ruta),
    async reiniciar() {
      await servidor.cerrar()
      servidor = await servir(carpeta, reglas, servidor.puerto)
    },
    async cerrar() {
      await cerrarConexiones(conexiones)
      await servidor.cerrar()
      rmSync(carpeta, { recursive: true })
    },
  }
}

const fichaDe = (persona: string) => ({ nombre: persona, correo: `${persona}@ejemplo.org` })

/** Una conexión a un servidor propio; con persona, ya dentro de su cuenta. */
export async function conectarA(host: string, persona?: string): Promise<Firestore> {
  const bd = abrirConexion('pradelo', { host, ssl: false })
  if (!persona) return bd
  const pedido = { method: 'POST', body: JSON.stringify(fichaDe(persona)) }
  const { credencial } = await (await fetch(`http://${host}/cuentas`, pedido)).json()
  const auth = initializeAuth(bd.app, { persistence: inMemoryPersistence })
  connectAuthEmulator(auth, `http://${host}`, { disableWarnings: true })
  await signInWithCredential(auth, GoogleAuthProvider.credential(credencial))
  return bd
}

export async function servir(carpeta: string, reglas: string, puerto = 0) {
  const almacen = abrirAlmacen(carpeta)
  const cuentas = abrirCuentas(almacen)
  const base = abrirBase({ almacen, cuentas, reglas: leerReglas(reglas) })
  const servidor = createServer((peticion, respuesta) => {
    const direccion = new URL(`http://${peticion.headers.host}${peticion.url}`)
    const atendida = [cuentas, base].some(modulo => modulo.atender(peticion, respuesta, direccion))
    if (!atendida) respuesta.writeHead(404).end()
  })
  await new Promise<void>(listo => servidor.listen(puerto, '127.0.0.1', listo))
  return {
    base,
    cuentas,
    puerto: (servidor.address() as AddressInfo).port,
    async cerrar() {
      await base.cerrar()
      servidor.closeAllConnections()
      await new Promise(listo => servidor.close(listo))
    },
  }
}

async function bancoDelEmulador(reglas: string, emulador: string): Promise<Banco> {
  const proyecto = `banco-${crypto.randomUUID()}`
  const respuesta = await fetch(`http://${emulador}/emulator/v1/projects/${proyecto}:securityRules`, {
    method: 'PUT',
    body: JSON.stringify({ rules: { files: [{ content: reglas }] } }),
  })
  if (!respuesta.ok) throw new Error(await respuesta.text())
  const conexiones: Firestore[] = []
  const [anfitrion, puerto] = emulador.split(':')
  const conectarCon = (mockUserToken?: EmulatorMockTokenOptions | string) => {
    const bd = abrirConexion(proyecto, {})
    conexiones.push(bd)
    firestore.connectFirestoreEmulator(bd, anfitrion, Number(puerto), { mockUserToken })
    return bd
  }
  // A quien lleva este token el emulador no le mira las reglas.
  const deLaCasa = conectarCon('owner')
  return {
    conectar: async persona =>
      conectarCon(persona ? { sub: persona, email: `${persona}@ejemplo.org` } : undefined),
    async sembrar(documentos) {
      const lote = firestore.writeBatch(deLaCasa)
      for (const [ruta, datos] of Object.entries(documentos)) lote.set(firestore.doc(deLaCasa, ruta), datos)
      await lote.commit()
    },
    leer: async ruta => (await firestore.getDoc(firestore.doc(deLaCasa, ruta))).data(),
    async reiniciar() {
      throw new Error('El emulador no guarda sus datos.')
    },
    cerrar: () => cerrarConexiones(conexiones),
  }
}

function abrirConexion(projectId: string, ajustes: object): Firestore {
  const app = initializeApp({ projectId, apiKey: 'pradelo' }, crypto.randomUUID())
  return firestore.initializeFirestore(app, {
    ...ajustes,
    ignoreUndefinedProperties: true,
    // Como en un teléfono, lo que se leyó una vez sigue ahí.
    localCache: firestore.memoryLocalCache({ garbageCollector: firestore.memoryLruGarbageCollector() }),
  })
}

async function cerrarConexiones(conexiones: Firestore[]) {
  for (const bd of conexiones) {
    await firestore.terminate(bd)
    await deleteApp(bd.app)
  }
}

/** Espera a que lo que se escucha cumpla la condición, y deja de escuchar. */
export function hasta(que: Query, condicion: (foto: QuerySnapshot) => boolean): Promise<QuerySnapshot>
export function hasta(
  que: DocumentReference,
  condicion: (foto: DocumentSnapshot) => boolean,
): Promise<DocumentSnapshot>
export function hasta(que: Query | DocumentReference, condicion: (foto: never) => boolean) {
  return new Promise((cumplir, fallar) => {
    const alCambiar = (foto: unknown) => {
      if (!condicion(foto as never)) return
      soltar()
      cumplir(foto)
    }
    const soltar = firestore.onSnapshot(que as Query, { includeMetadataChanges: true }, alCambiar, fallar)
  })
}
