import type { QueryDocumentSnapshot } from 'firebase/firestore'
import { sePideDeNuevo } from './hacePoco.ts'
import { loUltimo } from './loUltimo.ts'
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
  /** Lo que vale lo que ya se leyó, y con qué nombre se recuerda. Sin ello llega cada vez lo nuevo. */
  hacePoco?: { vale: number; como: string }
  /** Hasta cuándo recuerda el aparato todas las de esas personas. */
  enteraHasta?: number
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
  const grupos = de ? enGrupos(de) : [undefined]
  const suyas = await Promise.all(grupos.map(de => buscar(lista, momento, { de, ...opciones })))
  return enOrden(suyas, momento).slice(0, opciones.cuantas)
}

/**
 * Lo mismo, cuando de momento sólo se ven las `primeras`: llegan ellas, como están ahora, y detrás va lo que recuerda el
 * aparato, donde puede faltar algo. Nada, si con eso no basta y hay que pedirlas todas.
 */
export async function primerasDeVarios(
  lista: string,
  momento: string,
  { de, cuantas, primeras, sin }: { de: string[]; cuantas: number; primeras: number; sin: Set<string> },
): Promise<QueryDocumentSnapshot[] | undefined> {
  if (sePideDeNuevo()) return
  const { bd, collection, getDocs, limit, losRecordados, orderBy, query, where } = await nube()
  const hasta = where(momento, '<', hastaPasadoManana())
  const suyas = enGrupos(de).map(de =>
    query(collection(bd, lista), hasta, where('uid', 'in', de), orderBy(momento, 'desc')),
  )
  const sabidas = enOrden(
    await Promise.all(suyas.map(suya => losRecordados(query(suya, limit(cuantas))))),
    momento,
  )
  if (sabidas.length < primeras) return
  // Más viejas que éstas no pueden ser, si nadie quitó ninguna.
  const desde = where(momento, '>=', sabidas[primeras - 1].get(momento))
  const llegan = await Promise.all(
    suyas.map(suya => getDocs(query(suya, desde, limit(primeras)), { delServidor: true })),
  )
  const nuevas = enOrden(
    llegan.map(({ docs }) => docs),
    momento,
  ).slice(0, primeras)
  const cabe = quienCabe(sin)
  if (nuevas.length < primeras || !nuevas.every(cabe)) return
  const siguen = sabidas.filter(una => una.get(momento) < nuevas[primeras - 1].get(momento))
  return [...nuevas, ...siguen.filter(cabe)].slice(0, cuantas)
}

const enGrupos = (de: string[]) =>
  Array.from({ length: Math.ceil(de.length / SE_BUSCAN) }, (_, n) =>
    de.slice(n * SE_BUSCAN, (n + 1) * SE_BUSCAN),
  )

const enOrden = (listas: QueryDocumentSnapshot[][], momento: string) =>
  listas.flat().sort((una, otra) => otra.get(momento) - una.get(momento))

/** Dice de cada una, por orden, si sale: de cada persona, unas pocas. */
function quienCabe(sin: Set<string>) {
  const veces = new Map<string, number>()
  return (una: QueryDocumentSnapshot) => {
    const { uid } = una.data()
    const suyas = veces.get(uid) ?? 0
    veces.set(uid, suyas + 1)
    return !sin.has(uid) && suyas < DE_CADA_UNO
  }
}

async function buscar(
  lista: string,
  momento: string,
  { cuantas, de, sin, hacePoco, enteraHasta }: OpcionesDeUltimas,
) {
  const { bd, collection, getDocs, limit, orderBy, query, startAfter, where } = await nube()
  const salen: QueryDocumentSnapshot[] = []
  const cabe = quienCabe(sin)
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
    const suyas = query(collection(bd, lista), hasta, ...deQuien())
    const traer = async () => {
      if (vez === 0 && !hacePoco)
        return loUltimo({ de: suyas, por: momento, tope: cuantas, primeros: 1, enteraHasta })
      const recuerdo = hacePoco && { vale: hacePoco.vale, como: `${hacePoco.como}${vez}` }
      const siguientes = query(suyas, orderBy(momento, 'desc'), ...desde, limit(cuantas))
      return (await getDocs(siguientes, { delServidor: true, ...recuerdo })).docs
    }
    const docs = await traer().catch((fallo): QueryDocumentSnapshot[] => {
      // Lo que ya vino vale.
      if (vez > 0) return []
      throw fallo
    })
    for (const documento of docs) {
      if (cabe(documento)) salen.push(documento)
      else sobran.add(documento.data().uid)
    }
    if (docs.length < cuantas) break
    desde = [startAfter(docs.at(-1))]
  }
  return salen
}
