import type { DocumentData, QueryDocumentSnapshot, QuerySnapshot } from 'firebase/firestore'
import { useEffect } from 'react'
import { escuchar, nube } from '../../nube/nube.ts'
import { alCambiarDeCuenta } from '../../nube/sesion.ts'
import type { Carga } from '../../shell/cargar/carga.ts'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'

/** Lo más largo que se escribe de una vez. */
export const TOPE_MENSAJE = 2000

/** Lo que tienen los mensajes de todos los chats. */
export interface Mensaje {
  id: string
  uid: string
  nombre: string
  /** Cuándo se escribió, que es su sitio en el hilo. */
  cuando: number
  texto?: string
  /** Está en este teléfono, y el servidor todavía no lo tiene. */
  espera?: boolean
}

/** Los mensajes de un chat hasta donde se ha subido, al día también los viejos. */
export interface Hilo<M> {
  /** Del más viejo al más nuevo. Cada uno es el mismo objeto mientras no cambie. */
  mensajes: M[]
  /** Lo que queda por encima: más, los de días anteriores, o nada. */
  antes: 'mas' | 'otros-dias' | 'nada'
  /** Trae los siguientes hacia arriba. */
  mas: () => void
}

export const POR_TANDA = 20

interface Donde<M> {
  /** La colección: `chats/voz/mensajes`. */
  ruta: string
  leer: (datos: DocumentData) => Omit<M, 'id' | 'espera'>
  /** Empieza por los de ese momento en adelante; los demás, cuando los pidan. */
  desde?: number
  /** Nadie corrige lo que escribió: lo que este aparato ya leyó no llega otra vez. */
  sinCorregir?: boolean
}

export function seguirHilo<M extends Mensaje>(
  { ruta, leer, desde = 0, sinCorregir }: Donde<M>,
  avisar: (hilo: Hilo<M>) => void,
  fallar?: (error: unknown) => void,
): () => void {
  const conocidos = new Map<string, M>()
  const escuchas: (() => void)[] = []
  let antes: Hilo<M>['antes'] = 'nada'
  let trayendo = true
  let suelto = false

  const enOrden = () => [...conocidos.values()].sort((uno, otro) => uno.cuando - otro.cuando)
  const contar = () => avisar({ mensajes: enOrden(), antes, mas })

  function mas() {
    if (trayendo || antes === 'nada') return
    trayendo = true
    if (antes === 'otros-dias') desde = 0
    const [masViejo] = enOrden()
    if (!masViejo) soltar()
    seguirTanda(masViejo?.cuando)
  }

  function soltar(dejando = 0) {
    for (const soltarUna of escuchas.splice(dejando)) soltarUna()
  }

  const aMensaje = (doc: QueryDocumentSnapshot) =>
    ({ ...leer(doc.data()), id: doc.id, espera: doc.metadata.hasPendingWrites }) as M

  /**
   * En el acto, los que recuerda el aparato, y los que lleguen desde el último. Si el servidor no cuenta los mismos, o no
   * contesta, se siguen todos.
   */
  async function seguirDesdeLoSabido() {
    const { bd, collection, getCountFromServer, limit, losRecordados, orderBy, query, where } = await nube()
    const todos = query(collection(bd, ruta), orderBy('cuando', 'desc'))
    const sabidos = (await losRecordados(query(todos, limit(POR_TANDA)))).map(aMensaje)
    if (suelto) return
    const [ultimo] = sabidos
    if (!ultimo) return seguirTanda()
    for (const mensaje of sabidos) conocidos.set(mensaje.id, mensaje)
    antes = sabidos.length === POR_TANDA ? 'mas' : 'nada'
    contar()
    seguirTanda(undefined, ultimo.cuando)

    const entre = [where('cuando', '<=', ultimo.cuando), where('cuando', '>=', sabidos.at(-1)!.cuando)]
    const siguen = await getCountFromServer(query(todos, ...entre)).catch(() => undefined)
    if (suelto || siguen?.data().count === sabidos.length) return
    soltar()
    conocidos.clear()
    trayendo = true
    seguirTanda()
  }

  /** Los más nuevos o, con `hasta`, los que van antes. Cada tanda se sigue aparte, y las de arriba no mueven las de abajo. */
  function seguirTanda(hasta?: number, nuevosDesde = desde) {
    const esta = escuchas.length
    let laDijoElServidor = false
    const anotar = (foto: QuerySnapshot) => {
      const masViejo = foto.docs.at(-1)?.get('cuando')
      const llena = foto.size === POR_TANDA
      const cambios = foto.docChanges({ includeMetadataChanges: true })
      const seVeia = ({ id }: { id: string }) => conocidos.get(id)?.espera === false
      // Vuelve de un corte largo: entre lo que se veía y lo nuevo faltan mensajes.
      if (!hasta && llena && conocidos.size && !foto.docs.some(seVeia)) {
        conocidos.clear()
        soltar(1)
      }
      for (const { type, doc } of cambios) {
        if (type !== 'removed') conocidos.set(doc.id, aMensaje(doc))
        // El que sale por arriba porque llegó otro sigue en el hilo; el borrado, no. Ni el que sólo recordaba el teléfono:
        // entre él y los demás puede haber otros.
        else if (!laDijoElServidor || !llena || doc.get('cuando') > masViejo) conocidos.delete(doc.id)
      }
      laDijoElServidor ||= !foto.metadata.fromCache
      if (laDijoElServidor && esta === escuchas.length - 1) {
        trayendo = false
        const hayMas = llena && masViejo !== hasta
        if (hayMas || nuevosDesde === desde) antes = hayMas ? 'mas' : desde ? 'otros-dias' : 'nada'
      }
      contar()
    }
    escuchas.push(
      escuchar(
        ({ bd, collection, limit, onSnapshot, orderBy, query, where }) =>
          onSnapshot(
            query(
              collection(bd, ruta),
              ...(nuevosDesde ? [where('cuando', '>=', nuevosDesde)] : []),
              ...(hasta ? [where('cuando', '<=', hasta)] : []),
              orderBy('cuando', 'desc'),
              limit(POR_TANDA),
            ),
            anotar,
            fallar,
            { includeMetadataChanges: true },
          ),
        fallar,
      ),
    )
  }

  if (sinCorregir) seguirDesdeLoSabido().catch(fallar)
  else seguirTanda()
  const descansar = escuchar(({ bd, estarPendiente }) => estarPendiente(bd))
  return () => {
    suelto = true
    soltar()
    descansar()
  }
}

/** Lo último que se vio de cada uno: al abrirlo otra vez ya está ahí, mientras se mira si hay más. */
const vistos = new Map<string, Hilo<Mensaje>>()
alCambiarDeCuenta(() => vistos.clear())

/** El mismo, para una pantalla: se suelta al cerrarla. */
export function usarHilo<M extends Mensaje>(donde: Donde<M>): Carga<Hilo<M>> {
  const { ruta } = donde
  // biome-ignore lint/correctness/useExhaustiveDependencies: es otro hilo cuando cambia su ruta.
  const carga = usarEscucha<Hilo<M>>((avisar, fallar) => seguirHilo(donde, avisar, fallar), [ruta])
  useEffect(() => {
    if (carga.valor)
      vistos.set(ruta, { mensajes: carga.valor.mensajes.slice(-POR_TANDA), antes: 'nada', mas() {} })
  }, [ruta, carga.valor])
  const visto = vistos.get(ruta) as Hilo<M> | undefined
  return carga.fase === 'cargando' && visto ? { fase: 'lista', valor: visto } : carga
}
