import { readFileSync } from 'node:fs'
import { deleteApp, initializeApp } from 'firebase/app'
import type { DocumentReference, DocumentSnapshot, Firestore, Query, QuerySnapshot } from 'firebase/firestore'
import { firestore } from './sdk.ts'

/** Reglas que dejan todo a quien haya entrado. */
export const ABIERTO = readFileSync(new URL('./abierto.rules', import.meta.url), 'utf8')

/** Una base de datos recién creada con sus reglas, y quien se conecte a ella. */
export interface Banco {
  /** Una conexión nueva de esa persona, que es también su uid; sin persona, de quien no ha entrado. */
  conectar(persona?: string): Promise<Firestore>
  cerrar(): Promise<void>
}

/** La del servidor propio o, si la variable EMULADOR dice dónde está, la del emulador de Google. */
export function abrirBanco(reglas: string): Promise<Banco> {
  const emulador = process.env.EMULADOR
  return bancoDelEmulador(emulador!, reglas)
}

async function bancoDelEmulador(direccion: string, reglas: string): Promise<Banco> {
  const projectId = `banco-${crypto.randomUUID()}`
  const respuesta = await fetch(`http://${direccion}/emulator/v1/projects/${projectId}:securityRules`, {
    method: 'PUT',
    body: JSON.stringify({ rules: { files: [{ content: reglas }] } }),
  })
  if (!respuesta.ok) throw new Error(await respuesta.text())
  const conexiones: Firestore[] = []
  return {
    async conectar(persona) {
      const app = initializeApp({ projectId, apiKey: 'x' }, crypto.randomUUID())
      const bd = firestore.initializeFirestore(app, {})
      const [anfitrion, puerto] = direccion.split(':')
      const mockUserToken = persona ? { sub: persona, email: `${persona}@ejemplo.org` } : undefined
      firestore.connectFirestoreEmulator(bd, anfitrion, Number(puerto), { mockUserToken })
      conexiones.push(bd)
      return bd
    },
    async cerrar() {
      await Promise.all(
        conexiones.map(async bd => {
          await firestore.terminate(bd)
          await deleteApp(bd.app)
        }),
      )
    },
  }
}

/** Espera a que lo que se escucha cumpla la condición, y deja de escuchar. */
export function hasta<T extends Query | DocumentReference>(
  que: T,
  condicion: (foto: T extends Query ? QuerySnapshot : DocumentSnapshot) => boolean,
) {
  type Foto = T extends Query ? QuerySnapshot : DocumentSnapshot
  return new Promise<Foto>((cumplir, fallar) => {
    const soltar = firestore.onSnapshot(
      que as Query,
      { includeMetadataChanges: true },
      foto => {
        if (!condicion(foto as unknown as Foto)) return
        cumplir(foto as unknown as Foto)
        queueMicrotask(() => soltar())
      },
      fallar,
    )
  })
}
