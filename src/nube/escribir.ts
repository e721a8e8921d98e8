import type {
  CollectionReference,
  DocumentData,
  DocumentReference,
  DocumentSnapshot,
  Firestore,
  SetOptions,
  Transaction,
  UpdateData,
  WriteBatch,
} from 'firebase/firestore'
import * as sdk from 'firebase/firestore'
import { sinPermiso } from '../shell/errores.ts'
import { conPlazo, hayRed, sinConexion, traducirFallo } from './conexion.ts'
import { olvidarLeidos } from './hacePoco.ts'
import { llamarYa } from './llamarYa.ts'
import { crearSello } from './sello.ts'
import { uso } from './uso.ts'

/** La última escritura. Tras ella, la siguiente no espera a que el SDK llame por su cuenta al servidor. */
let quedoSinRespuesta = false

/**
 * Una escritura que alguien espera. Sin red no llega ni a empezar, y así «no se pudo» es verdad. Lo que ya
 * se entregó al SDK, en cambio, no se puede retirar: pasado el plazo se dice «sin-conexion», pero la
 * escritura sigue guardada en el aparato y saldrá cuando el servidor vuelva a contestar.
 */
async function confirmar<T>(
  bd: Firestore,
  escribir: () => Promise<T>,
  escrito?: DocumentReference,
): Promise<T> {
  if (!hayRed()) throw sinConexion()
  try {
    const hecho = await conPlazo(quedoSinRespuesta ? llamarYa(bd).then(escribir) : escribir())
    quedoSinRespuesta = false
    return hecho
  } catch (error) {
    quedoSinRespuesta = (error as Error).message === 'sin-conexion'
    throw error
  } finally {
    if (escrito) olvidarLeidos(new Set([escrito.path]))
  }
}

export function setDoc(documento: DocumentReference, datos: DocumentData, opciones: SetOptions = {}) {
  uso.escrituras++
  const sellados = mezcla(opciones) ? { ...datos, ...crearSello() } : datos
  return confirmar(documento.firestore, () => sdk.setDoc(documento, sellados, opciones), documento)
}

export function updateDoc(documento: DocumentReference, cambios: UpdateData<DocumentData>) {
  uso.escrituras++
  return confirmar(
    documento.firestore,
    () => sdk.updateDoc(documento, { ...cambios, ...crearSello() }),
    documento,
  )
}

export function deleteDoc(documento: DocumentReference) {
  uso.borrados++
  return confirmar(documento.firestore, () => sdk.deleteDoc(documento), documento)
}

interface Alta {
  documento: DocumentReference
  escrita?: Promise<void>
}

/** Altas que no se confirmaron a tiempo: quien repite el intento quiere la misma, no otra más. */
const sinConfirmar = new Map<string, Alta>()

export async function addDoc(
  coleccion: CollectionReference,
  datos: DocumentData,
): Promise<DocumentReference> {
  uso.escrituras++
  const clave = `${coleccion.path} ${sinHoras(datos)}`
  const pendiente = sinConfirmar.get(clave)
  // Quien salió y volvió a entrar tiene otra base, y de la anterior ya no sale nada.
  const alta: Alta =
    pendiente?.documento.firestore === coleccion.firestore ? pendiente : { documento: sdk.doc(coleccion) }
  sinConfirmar.delete(clave)
  try {
    await confirmar(
      coleccion.firestore,
      // Con sello: si se corta justo al llegar, el SDK la repite, y crear lo que ya existe no se permite.
      () => (alta.escrita ??= sdk.setDoc(alta.documento, { ...datos, ...crearSello() }, { merge: true })),
      alta.documento,
    )
  } catch (error) {
    if ((error as Error).message === 'sin-conexion') recordar(clave, alta)
    throw error
  }
  return alta.documento
}

function recordar(clave: string, alta: Alta) {
  sinConfirmar.set(clave, alta)
  // Si al final llegó, al rato ya nadie la está reintentando: lo mismo dicho otra vez vuelve a ser nuevo.
  const olvidar = () => setTimeout(() => sinConfirmar.delete(clave), 5 * 60_000)
  alta.escrita?.then(olvidar, olvidar)
}

/** Los datos como texto, sin sus horas en milisegundos: es lo único que cambia de un intento a otro. */
function sinHoras(datos: DocumentData) {
  return JSON.stringify(datos, (_campo, valor) =>
    typeof valor === 'number' && valor > 1e12 ? 'hora' : valor,
  )
}

/** Una transacción habla con el servidor en el momento: vencido el plazo no se vuelve a intentar. */
export async function runTransaction<T>(
  bd: Firestore,
  cambiar: (transaccion: Transaction) => Promise<T>,
): Promise<T> {
  let vencida = false
  const seguir = () => {
    if (vencida) throw sinConexion()
  }
  const sello = crearSello()
  const escritos = new Set<string>()
  let fotos: Promise<DocumentSnapshot>[] = []
  const intentar = async (transaccion: Transaction) => {
    seguir()
    fotos = []
    const resultado = await cambiar(contada(transaccion, sello, escritos, fotos))
    seguir()
    return resultado
  }
  // Si otro se adelantó por un instante, las reglas niegan lo que ya no viene al caso: se mira otra vez. Cuando tocan
  // varios pasa más de una; negado dos veces con lo mismo delante, es que no se puede.
  const hacer = async (antes?: string): Promise<T> => {
    try {
      return await sdk.runTransaction(bd, intentar)
    } catch (fallo) {
      if (!sinPermiso(fallo)) throw fallo
      const datos = fotos.map(foto =>
        foto.then(
          foto => foto.data(),
          () => null,
        ),
      )
      const leido = JSON.stringify(await Promise.all(datos))
      if (leido === antes) throw fallo
      return hacer(leido)
    }
  }
  try {
    return await confirmar(bd, () => hacer())
  } catch (error) {
    vencida = true
    traducirFallo(error)
  } finally {
    olvidarLeidos(escritos)
  }
}

/** Todo a la vez y ahora, o nada: no sale nada hasta que el servidor contesta qué hay en `testigo`. */
export function escribirAhora(
  testigo: DocumentReference,
  escribir: (transaccion: Transaction) => void,
): Promise<void> {
  return runTransaction(testigo.firestore, async transaccion => {
    await transaccion.get(testigo)
    escribir(transaccion)
  })
}

/**
 * Lo que puede esperar a que haya red, como un mensaje. Se ve ya en lo que escucha este aparato, sale una sola vez en
 * cuanto se pueda, aunque entre tanto se cierre la página, y la promesa se cumple cuando el servidor lo tiene. Un
 * documento nuevo se escribe con `merge`: sólo así se sabe que el repetido es el mismo.
 */
export async function escribirCuandoSePueda(bd: Firestore, escribir: (lote: WriteBatch) => void) {
  const lote = sdk.writeBatch(bd)
  escribir(contada(lote, crearSello()))
  await lote.commit()
}

const CUENTA = { get: 'lecturas', set: 'escrituras', update: 'escrituras', delete: 'borrados' } as const

/** Lo que sustituye un documento entero no puede llevar sello: el campo que quita sería uno suyo. */
const mezcla = (opciones: object = {}) => 'merge' in opciones && opciones.merge === true

/** La misma transacción, o el mismo lote, que además apunta cada documento que toca y sella lo que cambia en él. */
function contada<T extends Transaction | WriteBatch>(
  transaccion: T,
  sello: object,
  escritos?: Set<string>,
  fotos?: Promise<DocumentSnapshot>[],
): T {
  const metodos = transaccion as unknown as Record<string, (...datos: (object | undefined)[]) => unknown>
  for (const [nombre, campo] of Object.entries(CUENTA)) {
    if (!(nombre in transaccion)) continue
    const original = metodos[nombre].bind(transaccion)
    metodos[nombre] = (documento, datos, opciones) => {
      uso[campo]++
      if (nombre !== 'get') escritos?.add((documento as DocumentReference).path)
      const seSella = nombre === 'update' || (nombre === 'set' && mezcla(opciones))
      const resto = [seSella ? { ...datos, ...sello } : datos, opciones]
      const hecho = original(documento, ...resto.filter(Boolean))
      if (nombre === 'get') fotos?.push(hecho as Promise<DocumentSnapshot>)
      return hecho
    }
  }
  return transaccion
}
