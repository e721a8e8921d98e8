import type { DatabaseSync } from 'node:sqlite'
import { aInstante } from './instantes.ts'
import { LIMITES } from './limites.ts'
import type { Campos, Valor } from './protocolo.ts'
import { buscarCampo } from './valores.ts'

/** Una versión de un documento; cambiarlo es poner otra en su lugar. */
export interface Documento {
  readonly ruta: string
  /** En microsegundos, como todos los instantes de la base. */
  readonly creado: number
  readonly cambiado: number
  /** Los campos, salvo los muy largos (una foto, una voz), que aquí son null. */
  readonly cortos: Record<string, Valor | null>
  /** Todos los campos. Si hay alguno largo, cada lectura va al disco. */
  readonly campos: Campos
}

/** El mismo documento antes y después; falta el que no existe. */
export interface Cambio {
  antes?: Documento
  despues?: Documento
}

export type Documentos = ReturnType<typeof abrirDocumentos>

/**
 * Los documentos están en memoria, repartidos por colección, y en el disco, que va siempre por delante: nadie
 * ve una escritura antes de que esté a salvo.
 */
export function abrirDocumentos(almacen: DatabaseSync) {
  almacen.exec(`
    CREATE TABLE IF NOT EXISTS documentos (
      ruta TEXT PRIMARY KEY,
      creado INTEGER NOT NULL,
      cambiado INTEGER NOT NULL,
      cortos TEXT NOT NULL,
      largos TEXT
    ) STRICT;
    CREATE TABLE IF NOT EXISTS reloj (ultimo INTEGER NOT NULL) STRICT;
    INSERT INTO reloj SELECT ${Date.now() * 1000} WHERE NOT EXISTS (SELECT * FROM reloj);
  `)
  const ponerFila = almacen.prepare('INSERT OR REPLACE INTO documentos VALUES (?, ?, ?, ?, ?)')
  const quitarFila = almacen.prepare('DELETE FROM documentos WHERE ruta = ?')
  const leerLargos = almacen.prepare('SELECT largos FROM documentos WHERE ruta = ?')
  const ponerReloj = almacen.prepare('UPDATE reloj SET ultimo = ?')

  const colecciones = new Map<string, Map<string, Documento>>()
  const cambiadas = new Map<string, number>()
  const arranque = Number(almacen.prepare('SELECT ultimo FROM reloj').get()?.ultimo)
  let ultimo = arranque
  let deshacer: (() => void)[] = []

  const filas = almacen.prepare(
    'SELECT ruta, creado, cambiado, cortos, largos IS NOT NULL AS tieneLargos FROM documentos',
  )
  for (const fila of filas.iterate()) {
    const { ruta, creado, cambiado, cortos, tieneLargos } = fila as Record<string, string | number>
    const documento = { ruta: String(ruta), creado: Number(creado), cambiado: Number(cambiado) }
    enMemoria(documento.ruta, completar(documento, JSON.parse(String(cortos)), Boolean(tieneLargos)))
  }

  function completar(
    documento: Pick<Documento, 'ruta' | 'creado' | 'cambiado'>,
    cortos: Documento['cortos'],
    tieneLargos: boolean,
  ): Documento {
    if (!tieneLargos) return { ...documento, cortos, campos: cortos as Campos }
    return {
      ...documento,
      cortos,
      get campos() {
        return { ...(cortos as Campos), ...JSON.parse(String(leerLargos.get(documento.ruta)?.largos)) }
      },
    }
  }

  function enMemoria(ruta: string, documento?: Documento) {
    const nombre = coleccionDe(ruta)
    const coleccion = colecciones.get(nombre) ?? new Map<string, Documento>()
    if (documento) coleccion.set(ruta, documento)
    else coleccion.delete(ruta)
    if (coleccion.size) colecciones.set(nombre, coleccion)
    else colecciones.delete(nombre)
  }

  const leer = (ruta: string) => colecciones.get(coleccionDe(ruta))?.get(ruta)

  return {
    leer,

    deColeccion: (nombre: string): Iterable<Documento> => colecciones.get(nombre)?.values() ?? [],

    /** Los de todas las colecciones que acaban en ese nombre, cuelguen de donde cuelguen. */
    *deGrupo(id: string): Iterable<Documento> {
      for (const [nombre, coleccion] of colecciones) {
        if (nombre === id || nombre.endsWith(`/${id}`)) yield* coleccion.values()
      }
    },

    /** El instante de la última escritura: a él corresponde todo lo que se lee. */
    ultimo: () => ultimo,

    /** Un instante que nadie ha tenido ni tendrá, aunque el reloj de la máquina vuelva atrás. */
    siguiente() {
      ultimo = Math.max(Date.now() * 1000, ultimo + 1)
      return ultimo
    },

    /** Si la colección es la misma que en aquel instante. De antes de arrancar no se recuerda nada. */
    sigueIgual: (nombre: string, desde: number) =>
      desde <= ultimo && desde >= (cambiadas.get(nombre) ?? arranque),

    /** Al volver, todo lo que `trabajo` puso está en el disco; si algo falla, no queda nada. */
    transaccion(trabajo: () => void) {
      deshacer = []
      almacen.exec('BEGIN IMMEDIATE')
      try {
        trabajo()
        ponerReloj.run(ultimo)
        almacen.exec('COMMIT')
      } catch (error) {
        if (almacen.isTransaction) almacen.exec('ROLLBACK')
        for (const volver of deshacer.reverse()) volver()
        throw error
      }
    },

    /** Dentro de una transacción: pone el documento, o lo borra si no hay campos. */
    poner(ruta: string, campos: Campos | undefined, momento: number): Cambio {
      const antes = leer(ruta)
      // Quien lo escucha ha de comparar las dos versiones, y los campos largos de ésta van a dejar el disco.
      if (antes && antes.campos !== antes.cortos)
        Object.defineProperty(antes, 'campos', { value: antes.campos })
      let despues: Documento | undefined
      if (campos) {
        const { cortos, largos } = repartir(campos)
        const creado = antes?.creado ?? momento
        ponerFila.run(ruta, creado, momento, JSON.stringify(cortos), largos && JSON.stringify(largos))
        despues = completar({ ruta, creado, cambiado: momento }, cortos, Boolean(largos))
      } else quitarFila.run(ruta)
      deshacer.push(() => enMemoria(ruta, antes))
      enMemoria(ruta, despues)
      cambiadas.set(coleccionDe(ruta), momento)
      return { antes, despues }
    },
  }
}

/** La colección de un documento, o el documento del que cuelga una colección. */
export const coleccionDe = (ruta: string) => ruta.slice(0, Math.max(0, ruta.lastIndexOf('/')))

/** El documento como lo conoce el cliente. */
export function fichaDe({ ruta, campos, creado, cambiado }: Documento, raiz: string) {
  const createTime = aInstante(creado)
  return { name: `${raiz}/${ruta}`, fields: campos, createTime, updateTime: aInstante(cambiado) }
}

export function campoDe(documento: Documento, camino: string[]): Valor | undefined {
  const { cortos } = documento
  const esLargo = Object.hasOwn(cortos, camino[0]) && cortos[camino[0]] === null
  return buscarCampo(esLargo ? documento.campos : (cortos as Campos), camino)
}

function repartir(campos: Campos): { cortos: Documento['cortos']; largos: Campos | null } {
  const entradas = Object.entries(campos)
  const esLargo = ([, valor]: [string, Valor]) => JSON.stringify(valor).length > LIMITES.campoEnMemoria
  const largos = entradas.filter(esLargo)
  if (!largos.length) return { cortos: campos, largos: null }
  return {
    cortos: { ...campos, ...Object.fromEntries(largos.map(([clave]) => [clave, null])) },
    largos: Object.fromEntries(largos),
  }
}
