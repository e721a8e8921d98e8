import type { DatabaseSync } from 'node:sqlite'
import { LIMITES } from '../limites.ts'
import { Danado } from './almacen.ts'
import { aInstante } from './instantes.ts'
import type { Campos, Valor } from './protocolo.ts'
import { abrirReserva } from './reserva.ts'
import { contarUso } from './uso.ts'
import { buscarCampo } from './valores.ts'

/** Una versión de un documento; cambiarlo es poner otra en su lugar. */
export interface Documento {
  readonly ruta: string
  /** En microsegundos, como todos los instantes de la base. */
  readonly creado: number
  readonly cambiado: number
  /** Los campos, salvo los muy largos (una foto, una voz), que aquí son null. */
  readonly cortos: Record<string, Valor | null>
  /** Si hay alguno largo, trae del disco todos los campos, escritos en JSON. */
  enDisco?: () => string
  /** Lo que ocupan en el disco, si hay alguno largo. */
  readonly peso?: number
}

export const textoDe = ({ enDisco, cortos }: Documento): string => enDisco?.() ?? JSON.stringify(cortos)

export const camposDe = ({ enDisco, cortos }: Documento): Campos =>
  enDisco ? JSON.parse(enDisco()) : (cortos as Campos)

/** Lo que ocupa, más o menos, sin ir a buscarlo. */
export const pesoDe = ({ peso = LIMITES.campoEnMemoria }: Documento): number => peso

interface Fila extends Pick<Documento, 'ruta' | 'creado' | 'cambiado'> {
  largo: number
  texto: string
  conLargos: 0 | 1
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
      cortos TEXT,
      campos TEXT NOT NULL
    ) STRICT;
    CREATE TABLE IF NOT EXISTS reloj (ultimo INTEGER NOT NULL) STRICT;
    INSERT INTO reloj SELECT ${Date.now() * 1000} WHERE NOT EXISTS (SELECT * FROM reloj);
  `)
  const ponerFila = almacen.prepare(`
    INSERT INTO documentos VALUES (?, ?, ?, ?, ?) ON CONFLICT (ruta)
    DO UPDATE SET cambiado = excluded.cambiado, cortos = excluded.cortos, campos = excluded.campos
  `)
  const quitarFila = almacen.prepare('DELETE FROM documentos WHERE ruta = ?')
  const leerCampos = almacen.prepare('SELECT campos FROM documentos WHERE ruta = ?')
  const ponerReloj = almacen.prepare('UPDATE reloj SET ultimo = ?')

  const colecciones = new Map<string, Map<string, Documento>>()
  const cambiadas = new Map<string, number>()
  let ultimo = Number(almacen.prepare('SELECT ultimo FROM reloj').get()?.ultimo)
  const arranque = siguiente()
  let deshacer: (() => void)[] = []
  const reserva = abrirReserva(almacen)
  const uso = contarUso()

  const filas = almacen.prepare(`
    SELECT ruta, creado, cambiado, ifnull(cortos, campos) AS texto, cortos IS NOT NULL AS conLargos, length(campos) AS largo
    FROM documentos
  `)
  for (const fila of filas.iterate()) {
    const { ruta, creado, cambiado, texto, conLargos, largo } = fila as unknown as Fila
    const enDisco = conLargos ? deDisco(ruta) : undefined
    enMemoria(ruta, {
      ruta,
      creado,
      cambiado,
      cortos: leerGuardado(ruta, texto),
      enDisco,
      peso: enDisco && largo,
    })
  }

  /** Un instante que nadie ha tenido ni tendrá, aunque el reloj de la máquina vuelva atrás. */
  function siguiente(): number {
    ultimo = Math.max(Date.now() * 1000, ultimo + 1)
    return ultimo
  }

  function deDisco(ruta: string) {
    return () => String(leerCampos.get(ruta)?.campos)
  }

  function enMemoria(ruta: string, documento?: Documento) {
    const nombre = coleccionDe(ruta)
    const coleccion = colecciones.get(nombre) ?? new Map<string, Documento>()
    if (documento) coleccion.set(ruta, documento)
    else coleccion.delete(ruta)
    if (coleccion.size) colecciones.set(nombre, coleccion)
    else colecciones.delete(nombre)
  }

  /** Al volver, todo lo que `trabajo` puso está en el disco; si algo falla, no queda nada. */
  function transaccion(trabajo: () => void, revisar = () => {}) {
    deshacer = []
    almacen.exec('BEGIN IMMEDIATE')
    try {
      trabajo()
      ponerReloj.run(ultimo)
      revisar()
      almacen.exec('COMMIT')
    } catch (error) {
      if (almacen.isTransaction) almacen.exec('ROLLBACK')
      for (const volver of deshacer.reverse()) volver()
      throw error
    }
  }

  const leer = (ruta: string) => colecciones.get(coleccionDe(ruta))?.get(ruta)

  return {
    leer,
    uso,

    campos(ruta: string): Campos | undefined {
      const documento = leer(ruta)
      return documento && camposDe(documento)
    },

    deColeccion: (nombre: string): Iterable<Documento> => colecciones.get(nombre)?.values() ?? [],

    /** El instante de la última escritura: a él corresponde todo lo que se lee. */
    ultimo: () => ultimo,

    siguiente,

    /** Si la colección es la misma que en aquel instante. De antes de arrancar no se sabe: pudo reponerse una copia. */
    sigueIgual: (nombre: string, desde: number) =>
      desde <= ultimo && desde >= (cambiadas.get(nombre) ?? arranque),

    transaccion,

    /** Lo mismo con el disco lleno: sólo se logra lo que no ocupa más, como borrar. */
    transaccionApurada: (trabajo: () => void) => reserva.usar(revisar => transaccion(trabajo, revisar)),

    /** Dentro de una transacción: lo que hay que hacer si al final no queda nada de ella. */
    alDeshacer: (volver: () => void) => void deshacer.push(volver),

    /** Dentro de una transacción: pone el documento, o lo borra si no hay campos. */
    poner(ruta: string, campos: Campos | undefined, momento: number): Cambio {
      const antes = leer(ruta)
      if (antes?.enDisco) {
        // Quien lo escucha ha de comparar las dos versiones, y ésta va a dejar el disco.
        const texto = antes.enDisco()
        antes.enDisco = () => texto
      }
      let despues: Documento | undefined
      if (campos) {
        const texto = JSON.stringify(campos)
        const cortos = texto.length > LIMITES.campoEnMemoria ? sinLargos(campos) : campos
        const enDisco = cortos === campos ? undefined : deDisco(ruta)
        despues = {
          ruta,
          creado: antes?.creado ?? momento,
          cambiado: momento,
          cortos,
          enDisco,
          peso: enDisco && texto.length,
        }
        ponerFila.run(ruta, despues.creado, momento, enDisco ? JSON.stringify(cortos) : null, texto)
      } else quitarFila.run(ruta)
      deshacer.push(() => enMemoria(ruta, antes))
      if (campos) uso.escribio()
      else uso.borro()
      enMemoria(ruta, despues)
      cambiadas.set(coleccionDe(ruta), momento)
      return { antes, despues }
    },
  }
}

function leerGuardado(ruta: string, texto: string): Documento['cortos'] {
  try {
    return JSON.parse(texto)
  } catch {
    throw new Danado(`no se entiende el documento «${ruta}»`)
  }
}

/** La colección de un documento, o el documento del que cuelga una colección. */
export const coleccionDe = (ruta: string) => ruta.slice(0, Math.max(0, ruta.lastIndexOf('/')))

/** El documento como lo conoce el cliente, ya escrito. */
export function fichaDe(documento: Documento, raiz: string): string {
  const [createTime, updateTime] = [documento.creado, documento.cambiado].map(aInstante)
  const resto = JSON.stringify({ name: `${raiz}/${documento.ruta}`, createTime, updateTime })
  return `{"fields":${textoDe(documento)},${resto.slice(1)}`
}

export function campoDe(documento: Documento, camino: string[]): Valor | undefined {
  const { cortos } = documento
  const esLargo = Object.hasOwn(cortos, camino[0]) && cortos[camino[0]] === null
  return buscarCampo(esLargo ? camposDe(documento) : (cortos as Campos), camino)
}

function sinLargos(campos: Campos): Documento['cortos'] {
  const entradas = Object.entries(campos).map(([clave, valor]) => {
    return [clave, JSON.stringify(valor).length > LIMITES.campoEnMemoria ? null : valor]
  })
  return entradas.some(([, valor]) => valor === null) ? Object.fromEntries(entradas) : campos
}
