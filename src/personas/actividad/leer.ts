import type { QueryDocumentSnapshot } from 'firebase/firestore'
import { UNA_SEMANA } from '../../nube/hacePoco.ts'
import { nube } from '../../nube/nube.ts'
import { conCuenta, recordar } from '../../nube/sesion.ts'
import { type OpcionesDeUltimas, primerasDeVarios, ultimasDeVarios } from '../../nube/ultimas.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { cifraSiHay, type De, forma, numero, texto, textoSiHay, textos } from '../../shell/forma.ts'
import { leerLocal } from '../../shell/local.ts'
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

/** Lo último de todos, para saber quiénes hay. De una semana a otra son casi los mismos. */
export const leerActividadReciente = pregunta(
  () => traerReciente(80, undefined, { hacePoco: { vale: UNA_SEMANA, como: 'quienes-hay' } }),
  { dura: 180_000 },
)

const DE_VARIOS = 60
/** De cuándo es lo más nuevo de la última vez que llegó todo lo de varios. */
const ENTERA = 'pradelo.muro.entero'

/** Lo último de esas personas; igual, durante tres minutos. */
export const leerActividadDeVarios = pregunta(
  async (...de: string[]) => {
    const enteraHasta = Number(leerLocal(ENTERA) ?? Infinity)
    const ultimas = await traerReciente(DE_VARIOS, de, { enteraHasta })
    recordar(ENTERA, ultimas.length ? `${ultimas[0].cuando}` : null)
    return ultimas
  },
  { dura: 180_000 },
)

/** Cuántas se ven antes de pedir más. */
export const PRIMERAS = 6

/** Lo mismo, para quien acaba de abrirlo: al día están las primeras, y entre las demás puede faltar alguna. */
export const leerPrimerasDeVarios = pregunta(
  async (...de: string[]) => {
    const sin = await leerBloqueados()
    const leida = Date.now()
    const pedidas = { de, cuantas: DE_VARIOS, primeras: PRIMERAS, sin }
    const ultimas = await primerasDeVarios('actividad', 'cuando', pedidas)
    return ultimas?.map(documento => entradaDe(documento, leida)) ?? leerActividadDeVarios(...de)
  },
  { dura: 180_000 },
)

async function traerReciente(
  cuantas: number,
  de?: string[],
  recuerdo?: Pick<OpcionesDeUltimas, 'hacePoco' | 'enteraHasta'>,
): Promise<EntradaActividad[]> {
  const sin = await leerBloqueados()
  // Lo que recuerda el aparato puede ser muy viejo.
  const leida = Date.now()
  const ultimas = await ultimasDeVarios('actividad', 'cuando', { cuantas, de, sin, ...recuerdo })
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
  leerPrimerasDeVarios.olvidar()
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
