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

/** Un campo mal escrito no compila: se perdería sin decir nada. */
export type SinSobrar<N, R> = N extends object ? N & { [C in Exclude<keyof N, keyof Leido<R>>]: never } : N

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
    saberSiEsLoUltimo: (loEs: boolean) => void = () => {},
  ) =>
    escuchar(
      operaciones =>
        operaciones.onSnapshot(
          fuente(operaciones),
          foto => {
            saberSiEsLoUltimo(!foto.metadata.fromCache)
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

    /**
     * Lo añade a lo que haya, con red o sin ella: se ve ya en lo que escucha este aparato, y sale en cuanto se pueda. Lo de
     * dentro de un mapa se junta; lo demás se sustituye. La promesa se cumple cuando el servidor lo tiene.
     */
    async juntar(id: string, parte: Partial<R>): Promise<void> {
      const operaciones = await nube()
      const escrita = forma.escribir({ ...forma.lleno, ...parte })
      const suya = Object.fromEntries(Object.keys(parte).map(campo => [campo, escrita[campo]]))
      await operaciones.escribirCuandoSePueda(operaciones.bd, lote =>
        lote.set(documento(operaciones, id), suya, { merge: true }),
      )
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
      ) => SinSobrar<N, R> | Promise<SinSobrar<N, R>>,
    ): Promise<N> {
      const operaciones = await nube()
      const suyo = documento(operaciones, id)
      return operaciones.runTransaction(operaciones.bd, async transaccion => {
        const antes = leer(await transaccion.get(suyo))
        const nuevo = (await cambio(antes, transaccion, suyo)) as N
        if (nuevo === null && antes) transaccion.delete(suyo)
        // Con «merge», si se corta justo al llegar y el SDK lo repite, se sabe que es el mismo.
        else if (nuevo && !antes) transaccion.set(suyo, forma.escribir(nuevo), { merge: true })
        else if (nuevo && antes) {
          const cambios = loQueCambia(antes, nuevo, operaciones)
          if (Object.keys(cambios).length > 0) transaccion.update(suyo, cambios)
        }
        return nuevo
      })
    },

    /**
     * Avisa ahora y con cada cambio. Devuelve cómo dejarlo. Con `alDia`, `saberSiEsLoUltimo` dice cuándo deja de saberse cómo
     * está, porque no hay red, y cuándo vuelve a saberse.
     */
    seguir: (
      id: string,
      avisar: (registro: Leido<R> | null) => void,
      fallar: (error: unknown) => void = () => avisar(null),
      saberSiEsLoUltimo?: (loEs: boolean) => void,
    ) =>
      seguir(
        operaciones => documento(operaciones, id),
        foto => avisar(leer(foto)),
        fallar,
        saberSiEsLoUltimo,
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

  /** Sólo los campos que cambian: lo que puso una aplicación más nueva se queda, aunque ésta no sepa leerlo. */
  function loQueCambia(antes: R, ahora: R, { deleteField }: Nube) {
    const [viejo, nuevo] = [antes, ahora].map(forma.escribir)
    const cambian = Object.keys(forma.lleno).filter(
      campo => JSON.stringify(viejo[campo]) !== JSON.stringify(nuevo[campo]),
    )
    return Object.fromEntries(
      cambian.map(campo => [campo, nuevo[campo] === undefined ? deleteField() : nuevo[campo]]),
    )
  }
}
