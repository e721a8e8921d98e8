import type {
  DocumentReference,
  DocumentSnapshot,
  Query,
  QueryConstraint,
  Transaction,
} from 'firebase/firestore'
import type { Forma } from '../shell/forma.ts'
import { sinConexion } from './conexion.ts'
import type { Vigencia } from './leer.ts'
import { escuchar, type Nube, nube } from './nube.ts'

/** Cuáles, y en qué orden: `({ orderBy, where }) => [where('com', '==', 'voz'), orderBy('cuando')]`. */
export type Cuales = (nube: Nube) => QueryConstraint[]
const TODOS: Cuales = () => []

/** Lo leído trae su `id`, que es el nombre del documento. */
export type Leido<R> = R & { id: string }

export type Coleccion<R extends object> = ReturnType<typeof coleccion<R>>

/**
 * Un sitio de la base y la forma de lo que guarda, dichos una vez:
 *
 *     const EVENTOS = coleccion(EVENTO, 'eventos')
 *     await EVENTOS.lista(({ orderBy }) => [orderBy('cuando')])
 *     await EVENTOS.cambiar(id, evento => evento && { ...evento, lugar })
 *
 * Lo que no existe es null. Sin red vale lo que este aparato recuerda, salvo con `alDia`: para lo que cambia a cada momento,
 * o se escribe según lo que haya, lo recordado no dice nada, y leerlo falla con «sin-conexion».
 */
export function coleccion<R extends object>(forma: Forma<R>, ruta: string, { alDia = false } = {}) {
  const documento = ({ bd, doc }: Nube, id: string) => doc(bd, ruta, id)
  const consulta = (operaciones: Nube, cuales: Cuales) =>
    operaciones.query(operaciones.collection(operaciones.bd, ruta), ...cuales(operaciones))

  const leer = (foto: DocumentSnapshot): Leido<R> | null =>
    foto.exists() ? { ...forma.leer(foto.data()), id: foto.id } : null
  const leerTodos = ({ docs }: { docs: DocumentSnapshot[] }) => docs.flatMap(foto => leer(foto) ?? [])

  /** Quien no dice qué hacer si la base se lo niega, ve que no hay nada. */
  const seguir = <F extends DocumentReference | Query>(
    fuente: (operaciones: Nube) => F,
    avisar: (foto: F extends DocumentReference ? DocumentSnapshot : { docs: DocumentSnapshot[] }) => void,
    fallar: (error: unknown) => void,
  ) =>
    escuchar(
      operaciones =>
        operaciones.onSnapshot(
          fuente(operaciones),
          foto => {
            if (!alDia || !foto.metadata.fromCache) avisar(foto as never)
          },
          fallar,
          { includeMetadataChanges: alDia },
        ),
      fallar,
    )

  return {
    async uno(id: string, vigencia?: Vigencia): Promise<Leido<R> | null> {
      const operaciones = await nube()
      const foto = await operaciones.getDoc(documento(operaciones, id), vigencia)
      if (alDia && foto.metadata.fromCache) throw sinConexion()
      return leer(foto)
    },

    /** Con `delServidor` falla antes que responder con lo recordado, a lo que puede faltarle algo. */
    async lista(cuales = TODOS, { delServidor = alDia } = {}): Promise<Leido<R>[]> {
      const operaciones = await nube()
      return leerTodos(await operaciones.getDocs(consulta(operaciones, cuales), { delServidor }))
    },

    /** Los cuenta el servidor, sin traerlos. */
    async cuantos(cuales = TODOS): Promise<number> {
      const operaciones = await nube()
      return (await operaciones.getCountFromServer(consulta(operaciones, cuales))).data().count
    },

    /** Uno más; responde su id. */
    async anadir(registro: R): Promise<string> {
      const { addDoc, bd, collection } = await nube()
      return (await addDoc(collection(bd, ruta), forma.escribir(registro))).id
    },

    async quitar(id: string) {
      const operaciones = await nube()
      await operaciones.deleteDoc(documento(operaciones, id))
    },

    /**
     * Lo cambia según cómo está ahora: pasa ya, o falla. Con null se borra, y sin nada se queda como estaba. Si otro aparato
     * escribe entretanto, `cambio` se llama otra vez con lo que dejó. Lo que deba ir con él, todo o nada, se escribe en la
     * `transaccion`. Responde lo que respondió `cambio`.
     */
    async cambiar<N extends R | null | undefined>(
      id: string,
      cambio: (
        antes: Leido<R> | null,
        transaccion: Transaction,
        documento: DocumentReference,
      ) => N | Promise<N>,
    ): Promise<N> {
      const operaciones = await nube()
      const suyo = documento(operaciones, id)
      return operaciones.runTransaction(operaciones.bd, async transaccion => {
        const antes = leer(await transaccion.get(suyo))
        const nuevo = await cambio(antes, transaccion, suyo)
        if (nuevo === null) transaccion.delete(suyo)
        else if (nuevo && antes) transaccion.update(suyo, sustituir(nuevo, operaciones))
        else if (nuevo) transaccion.set(suyo, forma.escribir(nuevo))
        return nuevo
      })
    },

    /** Avisa ahora y con cada cambio. Devuelve cómo dejarlo. */
    seguir: (
      id: string,
      avisar: (registro: Leido<R> | null) => void,
      fallar: (error: unknown) => void = () => avisar(null),
    ) =>
      seguir(
        operaciones => documento(operaciones, id),
        foto => avisar(leer(foto)),
        fallar,
      ),

    seguirLista: (
      cuales: Cuales,
      avisar: (lista: Leido<R>[]) => void,
      fallar: (error: unknown) => void = () => avisar([]),
    ) =>
      seguir(
        operaciones => consulta(operaciones, cuales),
        fotos => avisar(leerTodos(fotos)),
        fallar,
      ),
  }

  /** Todos los campos de la forma, y sólo ellos: los que puso una aplicación más nueva se quedan. */
  function sustituir(registro: R, { deleteField }: Nube) {
    const faltan = Object.fromEntries(Object.keys(forma.lleno).map(campo => [campo, deleteField()]))
    return { ...faltan, ...forma.escribir(registro) }
  }
}
