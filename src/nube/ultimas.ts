import type { QueryDocumentSnapshot } from 'firebase/firestore'
import { nube } from './nube.ts'
import { hastaPasadoManana } from './reloj.ts'

/** Lo que sale de una misma persona. */
const DE_CADA_UNO = 5
/** A cuántas personas se busca, o se aparta, en una pregunta. */
const SE_BUSCAN = 30
const SE_APARTAN = 10
/** Con una no basta si sobra mucho; de quien tiene cien cuentas tampoco se libra nadie con más. */
const PREGUNTAS = 5

export interface OpcionesDeUltimas {
  cuantas: number
  /** De quiénes; si falta, de cualquiera. */
  de?: string[]
  /** De quiénes no se quiere ver nada. */
  sin: Set<string>
  delServidor?: boolean
}

/**
 * Lo último de una lista en la que escriben muchos, lo más nuevo primero. De cada persona salen unas pocas, y en el sitio
 * de las que sobran vienen las siguientes: quien publica sin parar no tapa a los demás.
 */
export async function ultimasDeVarios(
  lista: string,
  momento: string,
  { de, ...opciones }: OpcionesDeUltimas,
): Promise<QueryDocumentSnapshot[]> {
  const grupos = de
    ? Array.from({ length: Math.ceil(de.length / SE_BUSCAN) }, (_, n) =>
        de.slice(n * SE_BUSCAN, (n + 1) * SE_BUSCAN),
      )
    : [undefined]
  const suyas = await Promise.all(grupos.map(de => buscar(lista, momento, { de, ...opciones })))
  return suyas
    .flat()
    .sort((una, otra) => otra.get(momento) - una.get(momento))
    .slice(0, opciones.cuantas)
}

async function buscar(lista: string, momento: string, { cuantas, de, sin, delServidor }: OpcionesDeUltimas) {
  const { bd, collection, getDocs, limit, orderBy, query, startAfter, where } = await nube()
  const salen: QueryDocumentSnapshot[] = []
  const veces = new Map<string, number>()
  /** De quienes no cabe nada más. */
  const sobran = new Set<string>()
  const deQuien = () => {
    if (de)
      return [
        where(
          'uid',
          'in',
          de.filter(uid => !sobran.has(uid)),
        ),
      ]
    return sobran.size > 0 ? [where('uid', 'not-in', [...sobran].slice(-SE_APARTAN))] : []
  }

  let desde: ReturnType<typeof startAfter>[] = []
  for (let vez = 0; vez < PREGUNTAS && salen.length < cuantas && sobran.size !== de?.length; vez++) {
    const hasta = where(momento, '<', hastaPasadoManana())
    const pregunta = query(
      collection(bd, lista),
      hasta,
      ...deQuien(),
      orderBy(momento, 'desc'),
      ...desde,
      limit(cuantas),
    )
    const { docs } = await getDocs(pregunta, { delServidor }).catch(fallo => {
      // Lo que ya vino vale.
      if (vez > 0) return { docs: [] }
      throw fallo
    })
    for (const documento of docs) {
      const { uid } = documento.data()
      const suyas = veces.get(uid) ?? 0
      veces.set(uid, suyas + 1)
      if (sin.has(uid) || suyas >= DE_CADA_UNO) sobran.add(uid)
      else salen.push(documento)
    }
    if (docs.length < cuantas) break
    desde = [startAfter(docs.at(-1))]
  }
  return salen
}
