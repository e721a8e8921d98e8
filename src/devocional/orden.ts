import type { DocumentData } from 'firebase/firestore'
import { escuchar, type Nube, nube } from '../nube/nube.ts'
import { DEVOCIONAL } from '../shell/comunidades.ts'
import { claveEnCaracas } from '../shell/fechas.ts'
import { type Campo, type De, forma, numeroSiHay, texto, textoSiHay } from '../shell/forma.ts'
import { entero, parte, registro, registroSiHay, registros, siEsCierto } from '../shell/formaDeDentro.ts'
import { juntarOrdenes } from './juntarOrdenes.ts'
import { reanclar } from './rueda.ts'

/** Una versión antigua guardaba algún número donde va un texto. */
const comoTexto = (largo: number): Campo<string> => ({ ...texto(largo), leer: valor => String(valor ?? '') })

const ENTRADA = parte({
  /** Vacío en una entrada dañada, que guarda el sitio hasta que alguien vuelva a guardar la lista. */
  id: comoTexto(60),
  nombre: comoTexto(60),
  uid: textoSiHay(128),
  /** Lee, pero no comenta. */
  sinComentario: siEsCierto,
})
export type EntradaOrden = De<typeof ENTRADA>

const CAMBIO = parte({ fecha: texto(10), id: comoTexto(60), nombre: comoTexto(60) })
export type CambioDeComentarista = De<typeof CAMBIO>

const ANCLA = parte({ fecha: texto(10), puesto: entero })

/** Quién lee y quién comenta, en orden: `comunidad/voz/lectura/orden`. */
export const ORDEN = forma({
  lista: registros(1000, ENTRADA),
  /** A quién le toca comentar un día, y de ahí se cuentan los demás. */
  ancla: registro(ANCLA),
  /** Quién comenta ese día en lugar de a quien le toca. */
  cambio: registroSiHay(CAMBIO, ({ nombre }) => nombre !== ''),
  /** Cuándo se guardó: con él se nota que otro lo cambió entretanto. */
  actualizado: numeroSiHay,
})
export type OrdenLectura = De<typeof ORDEN>

/** Null si todavía no hay ninguno. */
export async function leerOrden(): Promise<OrdenLectura | null> {
  const operaciones = await nube()
  return ordenDe((await operaciones.getDoc(documentoDe(operaciones))).data())
}

export function escucharOrden(
  avisar: (orden: OrdenLectura | null) => void,
  fallar?: (error: unknown) => void,
): () => void {
  return escuchar(
    operaciones =>
      operaciones.onSnapshot(documentoDe(operaciones), foto => avisar(ordenDe(foto.data())), fallar),
    fallar,
  )
}

/**
 * `antes` es el orden del que partió el cambio: lo que otros hayan añadido desde entonces se conserva. Para otro cambio
 * hay que leerlo de nuevo.
 */
export async function guardarOrden(orden: OrdenLectura, antes: OrdenLectura | null): Promise<void> {
  const operaciones = await nube()
  const documento = documentoDe(operaciones)
  await operaciones.runTransaction(operaciones.bd, async transaccion => {
    const actual = ordenDe((await transaccion.get(documento)).data())
    const loCambiaron = actual && actual.actualizado !== antes?.actualizado
    const hoy = claveEnCaracas(new Date())
    const junto = loCambiaron ? juntarOrdenes(orden, antes, actual, hoy) : orden
    transaccion.set(documento, ORDEN.escribir({ ...sinHuecos(junto), actualizado: Date.now() }))
  })
}

/** Null deja que comente a quien le toca. Falla si aún no hay orden. */
export async function cambiarComentaristaHoy(cambio: CambioDeComentarista | null) {
  const operaciones = await nube()
  await operaciones.updateDoc(documentoDe(operaciones), {
    cambio: cambio ? CAMBIO.escribir(cambio) : operaciones.deleteField(),
    actualizado: Date.now(),
  })
}

const documentoDe = ({ bd, doc }: Nube) => doc(bd, 'comunidad', DEVOCIONAL.id, 'lectura', 'orden')

const ordenDe = (datos?: DocumentData): OrdenLectura | null => (datos ? ORDEN.leer(datos) : null)

/** Sin las entradas dañadas los demás cambian de puesto, y el ancla con ellos. */
function sinHuecos(orden: OrdenLectura): OrdenLectura {
  const lista = orden.lista.filter(({ id }) => id)
  if (lista.length === orden.lista.length) return orden
  return { ...orden, lista, ancla: reanclar(orden, lista, orden.ancla.fecha) }
}
