import type { QueryDocumentSnapshot } from 'firebase/firestore'
import { nube } from '../../nube/nube.ts'
import { conCuenta } from '../../nube/sesion.ts'
import { ultimasDeVarios } from '../../nube/ultimas.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { cifraSiHay, type De, forma, numero, texto, textoSiHay, textos } from '../../shell/forma.ts'
import { FIRMA } from '../cuenta/firma.ts'
import { leerBloqueados } from '../muro/convivencia.ts'

/** Algo que un hermano contó: un versículo resaltado, una racha, un plan que avanza. */
export const ACTIVIDAD = forma({
  ...FIRMA,
  /** Uno de `TipoActividad`, o uno de una versión más nueva. */
  tipo: texto(20),
  cuando: numero,
  ref: textoSiHay(80),
  texto: textoSiHay(700),
  color: textoSiHay(80),
  fuente: textoSiHay(80),
  valor: cifraSiHay,
  total: cifraSiHay,
})

export type EntradaActividad = De<typeof ACTIVIDAD> & {
  id: string
  /** A quiénes les gusta. */
  gustan: string[]
  /** Cuántos comentarios tiene. */
  comentarios: number
  /** Cuándo se pidió: los gustos y los comentarios pueden ser los de entonces. */
  leida: number
}

/** Lo último de todos. Durante tres minutos se responde con lo mismo. */
export const leerActividadReciente = pregunta(() => traerReciente(80), { dura: 180_000 })

/** Lo último de esas personas; igual, durante tres minutos. */
export const leerActividadDeVarios = pregunta((...de: string[]) => traerReciente(60, de), { dura: 180_000 })

async function traerReciente(cuantas: number, de?: string[]): Promise<EntradaActividad[]> {
  const sin = await leerBloqueados()
  // Lo que recuerda el aparato puede ser muy viejo.
  const leida = Date.now()
  const ultimas = await ultimasDeVarios('actividad', 'cuando', { cuantas, de, sin, delServidor: true })
  return ultimas.map(documento => entradaDe(documento, leida))
}

/** Lo de una persona. */
export const leerActividadDeUno = pregunta(traerDeUno, { dura: 2000 })

/** El orden va en la pregunta, con su índice en `firestore.indexes.json`: de lo mucho, lo último. */
async function traerDeUno(uid: string): Promise<EntradaActividad[]> {
  const { bd, collection, getDocs, limit, orderBy, query, where } = await nube()
  const leida = Date.now()
  const suyas = query(
    collection(bd, 'actividad'),
    where('uid', '==', uid),
    orderBy('cuando', 'desc'),
    limit(40),
  )
  return (await getDocs(suyas)).docs.map(documento => entradaDe(documento, leida))
}

/** Quien acaba de contar o de retirar algo lo ve sin esperar. */
export function olvidarActividad() {
  leerActividadReciente.olvidar()
  leerActividadDeVarios.olvidar()
  leerActividadDeUno.olvidar()
}

export const guardarGusta = conCuenta(async (yo, entrada: string, gusta: boolean) => {
  const { arrayRemove, arrayUnion, bd, doc, updateDoc } = await nube()
  await updateDoc(doc(bd, 'actividad', entrada), { gustan: gusta ? arrayUnion(yo) : arrayRemove(yo) })
})

function entradaDe(documento: QueryDocumentSnapshot, leida: number): EntradaActividad {
  const datos = documento.data()
  return {
    id: documento.id,
    ...ACTIVIDAD.leer(datos),
    gustan: DE_OTROS.gustan.leer(datos.gustan),
    comentarios: Math.max(0, DE_OTROS.comentarios.leer(datos.comentarios)),
    leida,
  }
}

/** Lo que le ponen los demás. */
const DE_OTROS = { gustan: textos(0, 128), comentarios: numero }
