import type { IncomingMessage, ServerResponse } from 'node:http'
import type { DatabaseSync } from 'node:sqlite'
import { direccionDe, leerCuerpo, responderJson, responderTexto } from '../http.ts'
import { LIMITES } from '../limites.ts'
import type { Base } from '../tipos.ts'
import { crearCanales, type Remitente } from './canales.ts'
import type { Cuentas } from './cuentas/tipos.ts'
import { aCampos, aDatos } from './datos.ts'
import { abrirDocumentos, camposDe, type Documento } from './documentos.ts'
import { abrirEnvios, type PrepararPara } from './envios.ts'
import { prepararLote } from './escrituras.ts'
import { crearEscuchas } from './escuchas.ts'
import { explicar } from './fallos.ts'
import { horaDe } from './instantes.ts'
import { esObjeto, leerLista, leerMensaje, leerRaiz, mal } from './lectura.ts'
import { crearPermisos } from './permisos.ts'
import { crearPorLeer } from './porLeer.ts'
import { abrirRecibos } from './recibos.ts'
import type { Credencial, Reglas } from './reglas/tipos.ts'
import { crearRest } from './rest.ts'
import { crearRitmo } from './ritmo.ts'
import { crearSeguidores } from './seguidores.ts'
import { crearTandas } from './tandas.ts'
import { esperarTurno, porTurno } from './turno.ts'
import { compararRutas } from './valores.ts'

interface Piezas {
  almacen: DatabaseSync
  cuentas: Cuentas
  reglas: Reglas
}

const CANAL = /^\/google\.firestore\.v1\.Firestore\/(Listen|Write)\/channel$/
const SUELTA = /^\/v1\/(projects\/[^/]+\/databases\/[^/]+)\/documents(?:\/([^:]*))?(?::(\w+))?$/

const conSuId = (documento: Documento) => ({
  id: documento.ruta.slice(documento.ruta.lastIndexOf('/') + 1),
  datos: aDatos(camposDe(documento)),
})

/** Quienes no entraron en ninguna cuenta se distinguen por su dirección. */
const claveDe = ({ credencial, desde }: Remitente) => credencial?.sub ?? desde

/** Con la que el propio servidor nombra los documentos; a cada cliente se le contesta con la suya. */
const RAIZ = leerRaiz('projects/pradelo/databases/(default)')

/** La base de documentos que usan la aplicación, con el SDK de Firebase, y el resto del servidor. */
export function abrirBase({ almacen, cuentas, reglas }: Piezas): Base {
  const documentos = abrirDocumentos(almacen)
  const permisos = crearPermisos(reglas, documentos)
  const escuchas = crearEscuchas(documentos, permisos)
  const seguidores = crearSeguidores()
  const tandas = crearTandas(documentos, (cambios, momento) => {
    escuchas.alCambiar(cambios, momento)
    seguidores.alCambiar(cambios)
  })
  const recibos = abrirRecibos(almacen, documentos)
  const pedir = crearRitmo('Demasiadas peticiones seguidas.')
  const gastar = crearRitmo('Eso es escribir demasiado en poco tiempo.')
  const contar = (quien: Remitente) => pedir(claveDe(quien), LIMITES.peticiones)
  const porLeer = crearPorLeer()
  const prepararPara: PrepararPara = (escrituras, raiz, quien) => {
    const { credencial, peso } = quien
    // Borrar no ocupa: quien se va deja vacío lo de diez años.
    const cuantas = leerLista(escrituras).filter(una => esObjeto(una) && una.update).length
    if (credencial) gastar(claveDe(quien), LIMITES.escrito, Math.max(peso, cuantas * LIMITES.menorEscrito))
    else gastar(claveDe(quien), LIMITES.escritoSinCuenta, cuantas)
    return momento => {
      const hora = horaDe(momento)
      return recibos.hacer(credencial?.sub ?? '', escrituras, () =>
        prepararLote(escrituras, raiz, { momento, hora }, documentos, permisos.juezDe(credencial, hora)),
      )
    }
  }
  const verbos = crearRest(documentos, permisos, tandas, prepararPara)
  const canales = crearCanales(
    { identificar, contar },
    { Listen: escuchas.abrir, Write: sesion => abrirEnvios(sesion, tandas, recibos, prepararPara) },
  )

  function identificar(autorizacion?: string): Credencial | null {
    return autorizacion ? cuentas.credencialDe(autorizacion.replace(/^Bearer /i, '')) : null
  }

  async function atenderSuelta(
    [, database, ruta = '', verbo = '']: string[],
    parametros: URLSearchParams,
    peticion: IncomingMessage,
    respuesta: ServerResponse,
  ) {
    const credencial = identificar(peticion.headers.authorization)
    const desde = direccionDe(peticion)
    contar({ credencial, desde })
    const raiz = leerRaiz(decodeURIComponent(database))
    const texto = await leerCuerpo(peticion, LIMITES.mensaje)
    if (peticion.method !== 'POST' || !Object.hasOwn(verbos, verbo)) return mal('Eso no se puede pedir.')
    const pedido = { ruta: decodeURIComponent(ruta), raiz, parametros, credencial, desde, peso: texto.length }
    await esperarTurno(credencial?.sub)
    porLeer.exigirSitio(credencial?.sub)
    const json = await porTurno(() => verbos[verbo]({ ...pedido, cuerpo: leerMensaje(texto) }))
    porLeer.apuntar(credencial?.sub, json.length, respuesta)
    responderTexto(respuesta, 200, json)
  }

  return {
    atender(peticion, respuesta, { pathname, searchParams }) {
      const [, tipo] = CANAL.exec(pathname) ?? []
      const suelta = SUELTA.exec(pathname)
      if (!tipo && !suelta) return false
      const trabajo = suelta
        ? atenderSuelta(suelta, searchParams, peticion, respuesta)
        : canales.atender(tipo, searchParams, peticion, respuesta)
      trabajo.catch(error => {
        const { http: code, estado: status, mensaje: message } = explicar(error)
        responderJson(respuesta, code, { error: { code, status, message } })
      })
      return true
    },

    leer(ruta) {
      const campos = documentos.campos(ruta)
      return campos && aDatos(campos)
    },

    listar: coleccion =>
      [...documentos.deColeccion(coleccion)].sort((a, b) => compararRutas(a.ruta, b.ruta)).map(conSuId),

    ultimos: (coleccion, cuantos) =>
      [...documentos.deColeccion(coleccion)]
        .sort((a, b) => b.creado - a.creado)
        .slice(0, cuantos)
        .map(conSuId),

    escribir(cambios) {
      const escrituras = Object.entries(cambios).map(([ruta, datos]) => {
        const name = `${RAIZ}/${ruta}`
        return datos ? { update: { name, fields: aCampos(datos) } } : { delete: name }
      })
      tandas.escribirYa(momento =>
        prepararLote(escrituras, RAIZ, { momento, hora: horaDe(momento) }, documentos, () => {}),
      )
    },

    seguir: seguidores.seguir,
    personaDe: cuentas.personaDe,
    crearPersona: cuentas.crearPersona,
    existe: cuentas.existe,
    cuentas: cuentas.todas,
    tomarUso: documentos.uso.tomar,

    async cerrar() {
      tandas.despachar()
      // Quien acaba de escribir recibe su respuesta antes de que se cuelgue: si no, escribiría otra vez.
      await new Promise(setImmediate)
      canales.cerrar()
      almacen.close()
    },
  }
}
