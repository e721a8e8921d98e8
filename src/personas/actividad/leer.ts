import type { QueryDocumentSnapshot } from 'firebase/firestore'
import { nube } from '../../nube/nube.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { type Firma, firmaDe } from '../cuenta/firma.ts'

/** Algo que un hermano contó: un versículo resaltado, una racha, un plan que avanza. */
export interface EntradaActividad extends Firma {
  id: string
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
  /** Cuándo se pidió: los gustos y los comentarios pueden ser los de entonces. */
  leida: number
}

/** Lo último de todos. Durante tres minutos se responde con lo mismo. */
export const leerActividadReciente = pregunta(traerReciente, { dura: 180_000 })

async function traerReciente(): Promise<EntradaActividad[]> {
  const { bd, collection, getDocs, limit, orderBy, query } = await nube()
  const ultimas = query(collection(bd, 'actividad'), orderBy('cuando', 'desc'), limit(80))
  // Lo que recuerda el aparato puede ser muy viejo.
  const leida = Date.now()
  const { docs } = await getDocs(ultimas, { delServidor: true })
  return docs.map(documento => entradaDe(documento, leida))
}

/** Lo de una persona. */
export const leerActividadDeUno = pregunta(traerDeUno, { dura: 2000 })

/** Se ordena aquí: pedirlo ya ordenado necesitaría un índice en la base. */
async function traerDeUno(uid: string): Promise<EntradaActividad[]> {
  const { bd, collection, getDocs, limit, query, where } = await nube()
  const leida = Date.now()
  const { docs } = await getDocs(query(collection(bd, 'actividad'), where('uid', '==', uid), limit(200)))
  return docs
    .map(documento => entradaDe(documento, leida))
    .sort((una, otra) => otra.cuando - una.cuando)
    .slice(0, 40)
}

/** Quien acaba de contar o de retirar algo lo ve sin esperar. */
export function olvidarActividad() {
  leerActividadReciente.olvidar()
  leerActividadDeUno.olvidar()
}

export const guardarGusta = conCuenta(async (yo, entrada: string, gusta: boolean) => {
  const { arrayRemove, arrayUnion, bd, doc, updateDoc } = await nube()
  await updateDoc(doc(bd, 'actividad', entrada), { gustan: gusta ? arrayUnion(yo) : arrayRemove(yo) })
})

function entradaDe(documento: QueryDocumentSnapshot, leida: number): EntradaActividad {
  const datos = documento.data()
  const texto = (campo: string) => (typeof datos[campo] === 'string' ? datos[campo] : undefined)
  const numero = (campo: string) => (typeof datos[campo] === 'number' ? datos[campo] : undefined)
  return {
    id: documento.id,
    ...firmaDe(datos),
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
    leida,
  }
}
