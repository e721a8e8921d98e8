import type { DocumentData } from 'firebase/firestore'
import { escuchar, type Nube, nube } from '../nube/nube.ts'
import { DEVOCIONAL } from '../shell/comunidades.ts'
import { claveDeFecha } from '../shell/fechas.ts'
import { recortar } from '../shell/textos.ts'
import { juntarOrdenes } from './juntarOrdenes.ts'
import { reanclar } from './rueda.ts'

/** Quién lee y quién comenta, en orden: `comunidad/voz/lectura/orden`. */
export interface OrdenLectura {
  lista: EntradaOrden[]
  /** A quién le toca comentar un día, y de ahí se cuentan los demás. */
  ancla: { fecha: string; puesto: number }
  /** Quién comenta ese día en lugar de a quien le toca. */
  cambio?: CambioDeComentarista
  /** Cuándo se guardó: con él se nota que otro lo cambió entretanto. */
  actualizado?: number
}

export interface EntradaOrden {
  /** Vacío en una entrada dañada, que guarda el sitio hasta que alguien vuelva a guardar la lista. */
  id: string
  nombre: string
  uid?: string
  /** Lee, pero no comenta. */
  sinComentario?: true
}

export interface CambioDeComentarista {
  fecha: string
  id: string
  nombre: string
}

/** Null si todavía no hay ninguno. */
export async function leerOrden(): Promise<OrdenLectura | null> {
  const operaciones = await nube()
  return normalizarOrden((await operaciones.getDoc(documentoDe(operaciones))).data())
}

export function escucharOrden(
  avisar: (orden: OrdenLectura | null) => void,
  fallar?: (error: unknown) => void,
): () => void {
  return escuchar(
    operaciones =>
      operaciones.onSnapshot(documentoDe(operaciones), foto => avisar(normalizarOrden(foto.data())), fallar),
    fallar,
  )
}

/**
 * `leido` es el orden del que partió el cambio: lo que otros hayan añadido desde entonces se conserva. Para otro cambio
 * hay que leerlo de nuevo.
 */
export async function guardarOrden(orden: OrdenLectura, leido: OrdenLectura | null): Promise<void> {
  const operaciones = await nube()
  const documento = documentoDe(operaciones)
  await operaciones.runTransaction(operaciones.bd, async transaccion => {
    const actual = normalizarOrden((await transaccion.get(documento)).data())
    const loCambiaron = actual && actual.actualizado !== leido?.actualizado
    const hoy = claveDeFecha(new Date())
    const junto = loCambiaron ? juntarOrdenes(orden, leido, actual, hoy) : orden
    transaccion.set(documento, { ...sinHuecos(junto), actualizado: Date.now() })
  })
}

/** Null deja que comente a quien le toca. Falla si aún no hay orden. */
export async function cambiarComentaristaHoy(cambio: CambioDeComentarista | null) {
  const operaciones = await nube()
  await operaciones.updateDoc(documentoDe(operaciones), {
    cambio: cambio
      ? { fecha: cambio.fecha, id: recortar(cambio.id, 60), nombre: recortar(cambio.nombre, 60) }
      : operaciones.deleteField(),
    actualizado: Date.now(),
  })
}

const documentoDe = ({ bd, doc }: Nube) => doc(bd, 'comunidad', DEVOCIONAL.id, 'lectura', 'orden')

function normalizarOrden(datos?: DocumentData): OrdenLectura | null {
  if (!datos) return null
  const { lista, ancla, cambio, actualizado } = datos
  return {
    lista: Array.isArray(lista) ? lista.map(normalizarEntrada) : [],
    ancla: { fecha: texto(ancla?.fecha), puesto: Number.isInteger(ancla?.puesto) ? ancla.puesto : 0 },
    ...(cambio?.nombre && {
      cambio: { fecha: texto(cambio.fecha), id: texto(cambio.id), nombre: texto(cambio.nombre) },
    }),
    actualizado,
  }
}

function normalizarEntrada(datos?: DocumentData): EntradaOrden {
  if (!datos?.id) return { id: '', nombre: '' }
  const { id, nombre, uid, sinComentario } = datos
  return {
    id: texto(id),
    nombre: texto(nombre),
    ...(uid && { uid: texto(uid) }),
    ...(sinComentario === true && { sinComentario }),
  }
}

const texto = (valor: unknown) => String(valor ?? '')

/** Sin las entradas dañadas los demás cambian de puesto, y el ancla con ellos. */
function sinHuecos(orden: OrdenLectura): OrdenLectura {
  const lista = orden.lista.filter(({ id }) => id)
  if (lista.length === orden.lista.length) return orden
  return { ...orden, lista, ancla: reanclar(orden, lista, orden.ancla.fecha) }
}
