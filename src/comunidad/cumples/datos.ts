import { escuchar, nube } from '../../nube/nube.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { puedoModerar } from '../../personas/cuenta/moderar.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { forma, numero, texto } from '../../shell/forma.ts'
import {
  agenda,
  CUMPLES_POR_HERMANO,
  type Cumpleanos,
  claveCumple,
  type EntradaDirectorio,
  leerCumple,
  leerCumples,
  leerDirectorio,
  NUEVOS,
} from './cumples.ts'

/**
 * Lo que la comunidad de madrugada sabe de los suyos. Las dos listas las lleva el dueño; un cumpleaños que falta lo añade
 * cualquiera de ellos, cada uno en su documento. A quien no es de la comunidad la base no le contesta, y lo ve todo vacío.
 */
const CUMPLEANOS = ['comunidad', DEVOCIONAL.id, 'lectura', 'cumpleanos'] as const
const DIRECTORIO = ['comunidad', DEVOCIONAL.id, 'lectura', 'directorio'] as const
const OCULTOS = ['comunidad', DEVOCIONAL.id, 'cumplesOcultos'] as const

export const CUMPLE_NUEVO = forma({
  nombre: texto(60),
  dia: numero,
  mes: numero,
  /** Quién lo añadió. */
  por: texto(128),
  en: numero,
})
export const CUMPLE_OCULTO = forma({ nombre: texto(60), en: numero })

type Avisar<T> = (valor: T) => void

const leerLista =
  <T>(ruta: readonly [string, string, string, string], leer: (datos?: Record<string, unknown>) => T[]) =>
  async (): Promise<T[]> => {
    const { bd, doc, getDoc } = await nube()
    return leer((await getDoc(doc(bd, ...ruta))).data())
  }
export const traerCumpleanos = leerLista(CUMPLEANOS, leerCumples)
export const traerDirectorio = leerLista(DIRECTORIO, leerDirectorio)

const escucharLista =
  <T>(ruta: readonly [string, string, string, string], leer: (datos?: Record<string, unknown>) => T[]) =>
  (avisar: Avisar<T[]>) => {
    const sinNada = () => avisar([])
    return escuchar(
      ({ bd, doc, onSnapshot }) =>
        onSnapshot(doc(bd, ...ruta), documento => avisar(leer(documento.data())), sinNada),
      sinNada,
    )
  }

export const escucharCumpleanos = escucharLista(CUMPLEANOS, leerCumples)
export const escucharDirectorio = escucharLista(DIRECTORIO, leerDirectorio)

/** El que consta de quien se llama así, para quien puede ver esa lista. */
export const telefonoEnDirectorio = async (nombre: string): Promise<string | undefined> =>
  agenda(await traerDirectorio())(nombre)?.telefono

/** De los que añadieron los hermanos, los que cumplen por esa fecha: son los que se piden al abrir, y pueden ser miles. */
export async function traerNuevosDe(fecha: Date): Promise<Cumpleanos[]> {
  const { bd, collection, getDocs, query, where } = await nube()
  const [dia, mes] = [fecha.getDate(), fecha.getMonth() + 1]
  const suyos = query(
    collection(bd, ...NUEVOS),
    where('mes', '==', mes),
    // Los del 29 de febrero, casi todos los años, el 28.
    where('dia', 'in', mes === 2 && dia === 28 ? [28, 29] : [dia]),
  )
  return leerCumples({ lista: (await getDocs(suyos)).docs.map(nuevo => nuevo.data()) })
}

/** Los que añadieron los hermanos. */
export function escucharCumplesNuevos(avisar: Avisar<Cumpleanos[]>): () => void {
  const sinNada = () => avisar([])
  return escuchar(
    ({ bd, collection, onSnapshot }) =>
      onSnapshot(
        collection(bd, ...NUEVOS),
        ({ docs }) => avisar(leerCumples({ lista: docs.map(nuevo => nuevo.data()) })),
        sinNada,
      ),
    sinNada,
  )
}

/** Los nombres, por su clave, de los que ya no se pregunta la fecha. */
export function escucharOcultos(avisar: Avisar<Set<string>>): () => void {
  const sinNada = () => avisar(new Set())
  return escuchar(
    ({ bd, collection, onSnapshot }) =>
      onSnapshot(
        collection(bd, ...OCULTOS),
        ({ docs }) => avisar(new Set(docs.map(({ id }) => id))),
        sinNada,
      ),
    sinNada,
  )
}

/**
 * Si otro lo puso antes, vale el suyo, y no se deja; salvo a la propia persona, con el nombre con que se la dejó entrar. Falla
 * también si el nombre no tiene letras latinas, y con «no-caben» si ya puso los suyos.
 */
export const ponerCumple = conCuenta(async (yo, nombre: string, dia: number, mes: number) => {
  const { bd, collection, doc, getDocs, limit, query, setDoc, where } = await nube()
  const clave = claveCumple(nombre)
  const losMios = query(collection(bd, ...NUEVOS), where('por', '==', yo), limit(CUMPLES_POR_HERMANO))
  const { docs } = await getDocs(losMios)
  const esOtro = docs.length >= CUMPLES_POR_HERMANO && docs.every(({ id }) => id !== clave)
  if (esOtro && !(await puedoModerar())) throw new Error('no-caben')
  const cumple = CUMPLE_NUEVO.escribir({ nombre, dia, mes, por: yo, en: Date.now() })
  await setDoc(doc(bd, ...NUEVOS, clave), cumple)
})

/** Sólo se lo deja hacer al dueño. De la lista se quita ése y nada más: otro pudo cambiarla mientras se veía. */
export async function quitarCumple({ nombre, dia, mes }: Cumpleanos) {
  const { bd, doc, runTransaction } = await nube()
  const documento = doc(bd, ...CUMPLEANOS)
  const esEse = (entrada: Record<string, unknown>) => {
    const leido = leerCumple(entrada ?? {})
    return leido?.nombre === nombre && leido.dia === dia && leido.mes === mes
  }
  await runTransaction(bd, async transaccion => {
    const guardada = (await transaccion.get(documento)).get('lista')
    const lista = Array.isArray(guardada) ? guardada : []
    const quedan = lista.filter(entrada => !esEse(entrada))
    if (quedan.length < lista.length) {
      transaccion.update(documento, { lista: quedan, actualizado: Date.now() })
    } else {
      transaccion.delete(doc(bd, ...NUEVOS, claveCumple(nombre)))
    }
  })
}

/** Sustituye la lista entera. Sólo se lo deja hacer al dueño. */
export async function guardarDirectorio(lista: EntradaDirectorio[]) {
  const { bd, doc, setDoc } = await nube()
  await setDoc(doc(bd, ...DIRECTORIO), { lista, actualizado: Date.now() })
}

/** Ya no se pregunta cuándo cumple. Sólo se lo deja hacer al dueño. */
export async function ocultarSinFecha(nombre: string) {
  const { bd, doc, setDoc } = await nube()
  const oculto = CUMPLE_OCULTO.escribir({ nombre, en: Date.now() })
  await setDoc(doc(bd, ...OCULTOS, claveCumple(nombre)), oculto)
}
