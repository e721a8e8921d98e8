import { LIMITES } from '../limites.ts'
import type { Corriente, Sesion } from './canales.ts'
import { type Busqueda, prepararBusqueda, prepararDocumento } from './consultas.ts'
import { crearDependencias } from './dependencias.ts'
import { type Cambio, coleccionDe, type Documentos, fichaDe } from './documentos.ts'
import { explicar } from './fallos.ts'
import { aInstante } from './instantes.ts'
import { esObjeto, leerLista, leerRaiz, leerRuta, leerRutaDeDocumento, mal, type Objeto } from './lectura.ts'
import type { Permisos } from './permisos.ts'
import { Fallo } from './protocolo.ts'
import { crearVistas } from './vistas.ts'

/** Un documento o una consulta que alguien sigue. */
interface Escucha {
  id: number
  raiz: string
  sesion: Sesion
  busqueda: Busqueda
  quitar(): void
}

/** De un documento que cambia: en qué escuchas de una sesión está, y de cuáles ha salido. */
interface Aviso {
  raiz: string
  esta: number[]
  sale: number[]
}

/**
 * Lo que el SDK escucha. Si cambia un documento del que dependía el permiso de una escucha (el propio, o el
 * que dice quién es miembro), se vuelve a pedir antes de contar nada, y la que ya no lo tiene acaba ahí.
 */
export function crearEscuchas(documentos: Documentos, permisos: Permisos) {
  const vistas = crearVistas<Escucha>(documentos)
  const dependencias = crearDependencias<Escucha>()

  function pedirPermiso(escucha: Escucha) {
    dependencias.olvidar(escucha)
    permisos.leer(escucha.busqueda, escucha.sesion.credencial, ruta => dependencias.anotar(escucha, ruta))
  }

  function abrir(sesion: Sesion): Corriente {
    const suyas = new Map<number, Escucha>()

    function seguir(id: number, pedido: Objeto, raiz: string) {
      if (suyas.size >= LIMITES.escuchasPorSesion) mal('Hay demasiadas escuchas.')
      const busqueda = leerObjetivo(pedido, raiz)
      const escucha: Escucha = {
        id,
        raiz,
        sesion,
        busqueda,
        quitar() {
          suyas.delete(id)
          dependencias.olvidar(escucha)
          vistas.soltar(escucha)
        },
      }
      suyas.set(id, escucha)
      pedirPermiso(escucha)
      const clave = JSON.stringify([pedido.documents, pedido.query])
      const resultado = vistas.escuchar(clave, busqueda, escucha)

      const targetIds = [id]
      const version = versionDe(documentos.ultimo())
      sesion.enviar(estado({ targetChangeType: 'ADD', targetIds }))
      if (!sigueIgual(busqueda, pedido.resumeToken, documentos)) {
        if (pedido.resumeToken) sesion.enviar(estado({ targetChangeType: 'RESET', targetIds }))
        documentos.uso.leyo(busqueda.coleccion, resultado.length)
        for (const documento of resultado) sesion.enviar(cambiado(fichaDe(documento, raiz), targetIds, []))
        if (busqueda.ruta && !resultado.length)
          sesion.enviar(borrado(`${raiz}/${busqueda.ruta}`, targetIds, version.readTime))
      }
      sesion.enviar(estado({ targetChangeType: 'CURRENT', targetIds, ...version }))
      sesion.enviar(estado(version))
    }

    return {
      recibir({ database, addTarget, removeTarget }) {
        if (removeTarget) {
          suyas.get(Number(removeTarget))?.quitar()
          sesion.enviar(estado({ targetChangeType: 'REMOVE', targetIds: [removeTarget] }))
        }
        if (!esObjeto(addTarget)) return
        const id = Number(addTarget.targetId)
        suyas.get(id)?.quitar()
        try {
          seguir(id, addTarget, leerRaiz(database))
        } catch (error) {
          suyas.get(id)?.quitar()
          // Lo que ahora no cabe sí cabrá luego: falla la sesión, que se vuelve a intentar, y no la escucha.
          if (error instanceof Fallo && error.estado === 'RESOURCE_EXHAUSTED') throw error
          sesion.enviar(rechazo(id, error))
        }
      },
      cerrar() {
        for (const escucha of suyas.values()) escucha.quitar()
      },
    }
  }

  function alCambiar(cambios: Map<string, Cambio>, momento: number) {
    for (const escucha of dependencias.de(cambios.keys())) {
      try {
        pedirPermiso(escucha)
      } catch (error) {
        escucha.quitar()
        escucha.sesion.enviar(rechazo(escucha.id, error))
      }
    }
    const porSesion = new Map<Sesion, Map<string, Aviso>>()
    for (const { oyentes, entran, salen } of vistas.alCambiar(cambios)) {
      for (const escucha of oyentes) {
        for (const { ruta } of entran) avisoPara(escucha, ruta, porSesion).esta.push(escucha.id)
        for (const ruta of salen) avisoPara(escucha, ruta, porSesion).sale.push(escucha.id)
      }
    }
    const fichas = new Map<string, string>()
    const version = versionDe(momento)
    for (const [sesion, avisos] of porSesion) {
      for (const [ruta, aviso] of avisos) sesion.enviar(contar(sesion, ruta, aviso))
      sesion.enviar(estado(version))
    }

    function contar(sesion: Sesion, ruta: string, { raiz, esta, sale }: Aviso): string {
      const nombre = `${raiz}/${ruta}`
      const documento = documentos.leer(ruta)
      if (!documento) return borrado(nombre, sale, version.readTime)
      // De lo que sale de una consulta, la versión nueva sólo la ve quien podría leerla por sí misma.
      if (!esta.length && !(cambios.has(ruta) && puedeVer(sesion, ruta))) return retirado(nombre, sale)
      documentos.uso.leyo(coleccionDe(ruta))
      const ficha = fichas.get(nombre) ?? fichaDe(documento, raiz)
      fichas.set(nombre, ficha)
      return cambiado(ficha, esta, sale)
    }
  }

  function puedeVer({ credencial }: Sesion, ruta: string): boolean {
    try {
      permisos.leer(prepararDocumento(ruta), credencial)
      return true
    } catch {
      return false
    }
  }

  return { abrir, alCambiar }
}

function avisoPara(
  { sesion, raiz }: Escucha,
  ruta: string,
  porSesion: Map<Sesion, Map<string, Aviso>>,
): Aviso {
  const avisos = porSesion.get(sesion) ?? new Map<string, Aviso>()
  const aviso = avisos.get(ruta) ?? { raiz, esta: [], sale: [] }
  porSesion.set(sesion, avisos.set(ruta, aviso))
  return aviso
}

function leerObjetivo({ documents, query }: Objeto, raiz: string): Busqueda {
  if (esObjeto(query)) return prepararBusqueda(leerRuta(query.parent, raiz), query.structuredQuery, raiz)
  const [nombre, sobra] = leerLista(esObjeto(documents) ? documents.documents : undefined)
  if (sobra) mal('Los documentos se escuchan de uno en uno.')
  return prepararDocumento(leerRutaDeDocumento(nombre, raiz))
}

/** Quien vuelve conserva lo que tenía si nada ha cambiado en la colección; si no, lo recibe todo de nuevo. */
function sigueIgual({ coleccion }: Busqueda, token: unknown, documentos: Documentos): boolean {
  return typeof token === 'string' && documentos.sigueIgual(coleccion, Number(Buffer.from(token, 'base64')))
}

const versionDe = (momento: number) => ({ resumeToken: btoa(String(momento)), readTime: aInstante(momento) })

/** Sin `targetIds` vale para todas las escuchas, y es lo que hace que el cliente enseñe lo que ha recibido. */
const estado = (targetChange: object) => JSON.stringify({ targetChange })

function rechazo(id: number, error: unknown): string {
  const { rpc: code, mensaje: message } = explicar(error)
  return estado({ targetChangeType: 'REMOVE', targetIds: [id], cause: { code, message } })
}

/** La ficha llega escrita: la misma sirve para todos los que escuchan. */
const cambiado = (ficha: string, esta: number[], sale: number[]) =>
  `{"documentChange":{"document":${ficha},"targetIds":[${esta}],"removedTargetIds":[${sale}]}}`

const borrado = (document: string, removedTargetIds: number[], readTime: string) =>
  JSON.stringify({ documentDelete: { document, removedTargetIds, readTime } })

const retirado = (document: string, removedTargetIds: number[]) =>
  JSON.stringify({ documentRemove: { document, removedTargetIds } })
