import type { Base, Datos, Persona } from '../tipos.ts'

interface ConId {
  id: string
  datos: Datos
}

/**
 * La base como la ve el portero. Puede estar en otra máquina: contesta cuando puede, y cada llamada acaba o falla. Entre una
 * respuesta y la siguiente pasa de todo, así que lo que se escribe según lo que había se escribe con `cambiar`.
 */
export interface BaseDelPortero {
  leer(ruta: string): Promise<Datos | undefined>
  /** Documentos de una colección, ordenados por id. */
  listar(coleccion: string): Promise<ConId[]>
  /** De una colección, los últimos que se crearon, el más nuevo delante. */
  ultimos(coleccion: string, cuantos: number): Promise<ConId[]>
  /** Escribe todo o nada; `undefined` borra el documento. */
  escribir(cambios: Record<string, Datos | undefined>): Promise<void>
  /**
   * Lo mismo, con cada documento según como está en ese momento: nadie escribe entretanto. Devolver el que llega lo deja
   * como estaba. La función puede correr más de una vez.
   */
  cambiar(cambios: Record<string, (ahora: Datos | undefined) => Datos | undefined>): Promise<void>
  /**
   * Avisa de cada documento de esa colección que cambia o se borra, por orden y con lo que tenía entonces: al ir a leerlo puede
   * ser otro, o no estar. Devuelve cómo dejarlo.
   */
  seguir(coleccion: string, avisar: (id: string, datos: Datos | undefined) => void): () => void
  /** La persona de un token de sesión, o undefined si no vale o caducó. */
  personaDe(token: string): Promise<Persona | undefined>
  /** Si esa cuenta sigue abierta. */
  existe(uid: string): Promise<boolean>
  /** Las que hay, con cuándo se hicieron, y cuándo entró alguien la última vez; null, si nunca. */
  cuentas(): Promise<{ uid: string; creada: number; entro: number | null }[]>
  /** Lo que se ha leído, escrito y borrado desde la última vez que se preguntó. */
  tomarUso(): Promise<Iterable<[nombre: string, cuantos: number]>>
}

/** La que vive en este mismo proceso. */
export function enEsteProceso(
  base: Pick<
    Base,
    'leer' | 'listar' | 'ultimos' | 'escribir' | 'seguir' | 'personaDe' | 'existe' | 'cuentas' | 'tomarUso'
  >,
): BaseDelPortero {
  return {
    leer: async ruta => base.leer(ruta),
    listar: async coleccion => base.listar(coleccion),
    ultimos: async (coleccion, cuantos) => base.ultimos(coleccion, cuantos),
    escribir: async cambios => base.escribir(cambios),
    async cambiar(cambios) {
      const nuevos = Object.entries(cambios).flatMap(([ruta, cambio]) => {
        const ahora = base.leer(ruta)
        const nuevo = cambio(ahora)
        return nuevo === ahora ? [] : [[ruta, nuevo] as const]
      })
      if (nuevos.length > 0) base.escribir(Object.fromEntries(nuevos))
    },
    seguir: (coleccion, avisar) => base.seguir(coleccion, id => avisar(id, base.leer(`${coleccion}/${id}`))),
    personaDe: async token => base.personaDe(token),
    existe: async uid => base.existe(uid),
    cuentas: async () => base.cuentas(),
    tomarUso: async () => base.tomarUso(),
  }
}
