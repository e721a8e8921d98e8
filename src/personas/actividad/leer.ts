import type { DocumentData, Query } from 'firebase/firestore'
import { nombreBonito } from '../cuenta/nombreBonito.ts'
import { miUid } from '../cuenta/sesion.ts'
import { type Nube, nube } from '../nube/nube.ts'

/** Algo que un hermano contó: un versículo resaltado, una racha, un plan que avanza. */
export interface EntradaActividad {
  id: string
  uid: string
  nombre: string
  usuario: string
  /** Uno de `TipoActividad`, o uno de una versión más nueva. */
  tipo: string
  cuando: number
  /** A quiénes les gusta. */
  gustan: string[]
  /** Cuántos comentarios tiene. */
  comentarios: number
  ref?: string
  texto?: string
  color?: string
  fuente?: string
  valor?: number
  total?: number
  /** Cuándo se leyó: los gustos y los comentarios son los de entonces. */
  leida: number
}

const VIGENCIA_MS = 180_000
let reciente: { en: number; lista: Promise<EntradaActividad[]> } | undefined

/**
 * Lo último de todos. Durante tres minutos se responde con lo mismo, salvo que se quiera lo de ahora. Falla si no
 * contesta el servidor: lo que recuerda el aparato puede ser muy viejo.
 */
export function leerActividadReciente(deAhora = false): Promise<EntradaActividad[]> {
  if (deAhora || !reciente || Date.now() - reciente.en >= VIGENCIA_MS) {
    const esta = { en: Date.now(), lista: leerUltimas(80, { delServidor: true }) }
    reciente = esta
    esta.lista.catch(() => {
      if (reciente === esta) reciente = undefined
    })
  }
  return reciente.lista
}

/** Lo último de unas cuantas personas. */
export async function leerActividadDe(uids: Set<string>, cuantas = 60): Promise<EntradaActividad[]> {
  const ultimas = await leerUltimas(250)
  return ultimas.filter(({ uid }) => uids.has(uid)).slice(0, cuantas)
}

function leerUltimas(cuantas: number, opciones?: { delServidor: boolean }) {
  return leer(
    ({ bd, collection, limit, orderBy, query }) =>
      query(collection(bd, 'actividad'), orderBy('cuando', 'desc'), limit(cuantas)),
    opciones,
  )
}

/** Lo de una persona. Se ordena aquí: pedirlo ya ordenado necesitaría un índice en la base. */
export async function leerActividadDeUno(uid: string, cuantas = 40): Promise<EntradaActividad[]> {
  const suya = await leer(({ bd, collection, limit, query, where }) =>
    query(collection(bd, 'actividad'), where('uid', '==', uid), limit(200)),
  )
  return suya.sort((una, otra) => otra.cuando - una.cuando).slice(0, cuantas)
}

async function leer(
  consulta: (nube: Nube) => Query,
  opciones?: { delServidor: boolean },
): Promise<EntradaActividad[]> {
  const operaciones = await nube()
  const { docs } = await operaciones.getDocs(consulta(operaciones), opciones)
  return docs.map(entrada => entradaDeActividad(entrada.id, entrada.data()))
}

/** Pone o quita lo que me gusta de una entrada, y devuelve a quiénes les gusta ahora. */
export async function alternarGusta({
  id,
  gustan,
}: Pick<EntradaActividad, 'id' | 'gustan'>): Promise<string[]> {
  const uid = await miUid()
  if (!uid) throw new Error('sin-cuenta')
  const { arrayRemove, arrayUnion, bd, doc, updateDoc } = await nube()
  const gustaba = gustan.includes(uid)
  await updateDoc(doc(bd, 'actividad', id), { gustan: gustaba ? arrayRemove(uid) : arrayUnion(uid) })
  return gustaba ? gustan.filter(otro => otro !== uid) : [...gustan, uid]
}

export function entradaDeActividad(id: string, datos: DocumentData): EntradaActividad {
  const texto = (campo: string) => (typeof datos[campo] === 'string' ? datos[campo] : undefined)
  const numero = (campo: string) => (typeof datos[campo] === 'number' ? datos[campo] : undefined)
  return {
    id,
    uid: datos.uid ?? '',
    nombre: nombreBonito(datos.nombre),
    usuario: datos.usuario ?? '',
    tipo: datos.tipo ?? '',
    cuando: numero('cuando') ?? 0,
    gustan: Array.isArray(datos.gustan) ? datos.gustan.filter(uid => typeof uid === 'string') : [],
    comentarios: Math.max(0, numero('comentarios') ?? 0),
    ref: texto('ref'),
    texto: texto('texto'),
    color: texto('color'),
    fuente: texto('fuente'),
    valor: numero('valor'),
    total: numero('total'),
    leida: Date.now(),
  }
}
