import type { FieldPath, Query, QueryDocumentSnapshot } from 'firebase/firestore'
import { sePideDeNuevo } from './hacePoco.ts'
import { nube } from './nube.ts'

interface Lista {
  /** La colección, con sus filtros. */
  de: Query
  /** El campo que dice cuándo; o el id, si cuenta hacia atrás y lo más nuevo va delante. */
  por: string | FieldPath
  tope: number
  /** Los que se ven al abrirla: llegan cada vez, con lo que otros les pusieran. */
  primeros: number
  /** Sólo hasta ese momento recuerda el aparato todos: de después puede faltarle alguno. */
  enteraHasta?: number
}

/**
 * Lo último de una lista, sin traer otra vez lo que este aparato ya tiene: llegan los primeros y lo nuevo, y los demás se
 * cuentan, que cuesta como leer uno. Si no salen las cuentas es que alguien quitó algo, y se trae entera.
 */
export async function loUltimo({
  de,
  por,
  tope,
  primeros: pedidos,
  enteraHasta = Infinity,
}: Lista): Promise<QueryDocumentSnapshot[]> {
  const { getCountFromServer, getDocs, limit, losRecordados, orderBy, query, where } = await nube()
  const haciaAtras = typeof por !== 'string'
  const enOrden = orderBy(por, haciaAtras ? 'asc' : 'desc')
  const lista = query(de, enOrden, limit(tope))
  const traer = (cuales: Query) => getDocs(cuales, { delServidor: true })

  const sabidos = await losRecordados(lista)
  const puesto = (documento: QueryDocumentSnapshot) => (haciaAtras ? documento.id : documento.get(por))
  const dudosos = sabidos.filter(uno => puesto(uno) > enteraHasta).length
  const primeros = Math.max(pedidos, dudosos + 1)
  if (sePideDeNuevo() || sabidos.length <= primeros) return (await traer(lista)).docs
  const corte = puesto(sabidos[primeros - 1])
  const [hastaElCorte, despues, hastaElUltimo] = haciaAtras
    ? (['<=', '>', '<='] as const)
    : (['>=', '<', '>='] as const)
  const [nuevos, siguen] = await Promise.all([
    traer(query(de, where(por, hastaElCorte, corte), enOrden, limit(tope))),
    getCountFromServer(
      query(
        de,
        where(por, despues, corte),
        where(por, hastaElUltimo, puesto(sabidos.at(-1)!)),
        enOrden,
        limit(tope),
      ),
    ),
  ])
  if (nuevos.size === tope) return nuevos.docs
  const cuadra = siguen.data().count === sabidos.length - primeros
  return cuadra ? losRecordados(lista) : (await traer(lista)).docs
}
