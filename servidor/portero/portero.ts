/*
 * Joins the parts of the portero and answers its requests. abrirPortero builds the voice places,
 * reactions, notebook, recordings and backups over one shared base and hands back a Modulo. Its
 * atender chooses by method and path, and contestar then either passes the raw request to a direct
 * handler or reads the JSON, finds whose token it is and calls the handler of that path. Meanwhile
 * a timer goes over the same voice places and closes those out of time or no longer admitted.
 * Whoever opens it has to call cerrar, which stops that timer and cuts the open voices.
 */
import { randomBytes } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { join } from 'node:path'
import type { DatabaseSync } from 'node:sqlite'
import type { Ruta } from '../../src/nube/portero.ts'
import { direccionDe, FalloHttp, leerJson, responderJson } from '../http.ts'
import type { Modulo } from '../tipos.ts'
import { impedimento } from './admision.ts'
import { conCadaUno, sinPisarse } from './aSuTiempo.ts'
import type { Atiende, Visita } from './atender.ts'
import { AUSENTES, ausentesDelDueno } from './ausentes.ts'
import type { BaseDelPortero } from './base.ts'
import { llevarCuaderno } from './cuaderno/llevar.ts'
import { peticionDeCuantos } from './cuantos.ts'
import { contarCumples } from './cumples.ts'
import { peticionesDeCampana } from './dueno/campana.ts'
import { esDeUnDevocional, peticionesDeDevocionales, textosDeDevocionales } from './dueno/devocionales.ts'
import { peticionesDeMotivos } from './dueno/motivos.ts'
import { llevarRespaldos } from './dueno/respaldo.ts'
import { FOTO, fotosDeGente } from './escuela/foto.ts'
import { peticionesSociales } from './escuela/peticiones.ts'
import { abrirVideos } from './escuela/videos.ts'
import { abrirArchivo } from './grabaciones/archivo.ts'
import { peticionesDeGrabaciones, sonidoDeGrabaciones } from './grabaciones/peticiones.ts'
import { LIMITES } from './limites.ts'
import { Negativa } from './negativa.ts'
import { peticionesDeVideos } from './paraTodos.ts'
import { peticionDePase } from './pase.ts'
import { abrirReacciones } from './reacciones.ts'
import type { ServicioDeAvisos } from './servicioDeAvisos.ts'
import { peticionesDelTimbre } from './timbre.ts'
import { mirarPalabra } from './voz/palabra.ts'
import { peticionesDeVoz } from './voz/peticiones.ts'
import { direccionesDeAqui, tubosPor } from './voz/tubo.ts'
import { abrirUnidad, type Plaza } from './voz/unidad.ts'

export interface OpcionesDelPortero {
  base: BaseDelPortero
  /** Donde apunta lo que pasa cada día. */
  almacen: DatabaseSync
  /** Donde viven los datos: las reuniones grabadas, las copias de la base, las listas de quien lleva la aplicación. */
  carpeta: string
  /** Con qué nombre se publicó la última versión de la página. */
  versionVigente?: () => Promise<string | undefined>
  /** Firma pases y sellos. Guardada con los datos, una llamada sigue viva tras reiniciar el servidor. */
  clave?: Buffer
  /** La dirección de esta máquina por la que va la voz; sin ella, las que sirven desde ella misma. */
  direccionDeVoz?: string
  /** Con qué se llega a los teléfonos que tienen la aplicación cerrada. */
  avisos?: ServicioDeAvisos
}

/** El servicio propio de la aplicación: da paso a las salas, lleva su voz y reparte lo que se dicen. */
export function abrirPortero({
  base,
  almacen,
  carpeta,
  versionVigente = async () => undefined,
  clave = randomBytes(32),
  direccionDeVoz,
  avisos,
}: OpcionesDelPortero): Modulo {
  // unidad and reacciones need each other. The callback names reacciones before it is declared,
  // which works as long as nothing calls it until both exist; earlier it would throw a
  // ReferenceError.
  const unidad = abrirUnidad(tubosPor(direccionDeVoz ? [direccionDeVoz] : direccionesDeAqui()), ({ id }) =>
    reacciones.callar(id),
  )
  const reacciones = abrirReacciones({
    base,
    // A session nobody holds gives false. A real one has to match both person and room, so one's
    // own voice from another room does not count either.
    esSuVoz(sesion, uid, canal) {
      const plaza = unidad.buscar(sesion)
      return plaza?.uid === uid && plaza.canal === canal
    },
  })

  const videos = abrirVideos(base)
  const cuaderno = llevarCuaderno({ almacen, base, clave, carpeta, versionVigente }, videos.olvidar)
  const respaldos = llevarRespaldos(almacen, carpeta)
  const dejarDeContar = contarCumples(base)
  const archivo = abrirArchivo(join(carpeta, 'grabaciones'))
  const limpiarArchivo = sinPisarse('quitar las subidas que nadie sigue', archivo.ronda)
  // These take the request untouched: contestar calls them before reading any JSON, so the body is
  // still theirs to read.
  const directas = new Map([...sonidoDeGrabaciones(archivo, base), [FOTO, fotosDeGente(base, clave)]])

  const deUnDevocional = textosDeDevocionales(base, clave)

  const repasarLasVoces = sinPisarse('repasar las voces', () => conCadaUno(unidad.todas(), repasar))
  // Only the first result decides whether the voice is cut; that of mirarPalabra is dropped. If
  // either of them fails, Promise.all rejects and this pass does not close the place.
  async function repasar(plaza: Plaza) {
    const [negativa] = await Promise.all([
      impedimento(base, plaza.uid, plaza.canal),
      mirarPalabra(base, plaza),
    ])
    if (negativa) unidad.cerrar(plaza)
  }

  const ronda = setInterval(() => {
    reacciones.ronda()
    cuaderno.ronda(unidad.todas())
    void limpiarArchivo()
    respaldos.ronda()
    // Walks a copy, because closing a place may change the list under the loop. A place whose
    // hasta is exactly now still lasts.
    for (const plaza of [...unidad.todas()]) if (plaza.hasta < Date.now()) unidad.cerrar(plaza)
    void repasarLasVoces()
  }, LIMITES.rondaMs)
  // Without this, the timer alone would keep the process alive.
  ronda.unref()

  /** Todo lo que la página pide, menos lo que aquí no se puede. */
  const peticiones: Atiende<Exclude<Ruta, keyof typeof AUSENTES>> = {
    ...peticionDePase({
      base,
      clave,
      // x comes in seconds and hasta is kept in milliseconds: 1700000000 becomes 1700000000000. If
      // hasta were not moved, the round would close the voice when the earlier pass ran out,
      // although it had been renewed.
      alRenovar({ uid, canal, x }) {
        const suyas = [...unidad.todas()].filter(plaza => plaza.uid === uid && plaza.canal === canal)
        for (const plaza of suyas) plaza.hasta = x * 1000
        return Promise.all(suyas.map(plaza => mirarPalabra(base, plaza)))
      },
    }),
    ...peticionesDeVoz({ base, clave, unidad }),
    ...cuaderno.peticiones,
    ...peticionesDelTimbre(base, avisos),
    ...peticionesDeVideos(base),
    ...peticionesSociales(videos, base, clave),
    ...peticionDeCuantos(base),
    ...peticionesDeGrabaciones(archivo, base),
    ...respaldos.peticiones,
    ...peticionesDeMotivos(base),
    ...peticionesDeCampana(base),
    ...peticionesDeDevocionales(base, clave),
    ...ausentesDelDueno,
  }
  // Handlers are looked up by whatever path arrives, so the exact type of each one is given up
  // here. If two groups above shared a path, the later one would win.
  const atender = new Map(Object.entries(peticiones)) as Map<
    string,
    (pide: object, visita: Visita) => Promise<unknown>
  >

  async function contestar(peticion: IncomingMessage, respuesta: ServerResponse, direccion: URL) {
    const { pathname: ruta } = direccion
    try {
      const llevar = esDeUnDevocional(ruta) ? deUnDevocional : directas.get(ruta)
      // The await keeps a rejection inside this try; without it the catch below would be skipped
      // and nobody would answer.
      if (llevar) return await llevar(peticion, respuesta, direccion)
      const esRecado = Object.hasOwn(cuaderno.peticiones, ruta)
      const esBreve = esRecado || ruta.startsWith('/escuela-social/')
      const cuerpo = await leerJson(peticion, esBreve ? LIMITES.bytesPorRecado : undefined)
      const persona = typeof cuerpo.token === 'string' ? await base.personaDe(cuerpo.token) : undefined
      const visita: Visita = {
        persona,
        desde: direccionDe(peticion),
        en: Date.now(),
        // A function, so that the base is read only if a handler asks. Without a person it is
        // false, and dueno has to be exactly true.
        esDueno: async () =>
          persona !== undefined && (await base.leer(`moderadores/${persona.uid}`))?.dueno === true,
      }
      // Goes before vino and the handler: if it throws, the visit is not noted and the request is
      // not carried out.
      if (esRecado) cuaderno.frenar(visita, ruta)
      if (persona) cuaderno.vino(persona.uid)
      responderJson(respuesta, 200, (await atender.get(ruta)?.(cuerpo, visita)) ?? {})
    } catch (fallo) {
      if (fallo instanceof FalloHttp) {
        // Only a Negativa brings its own porque and datos. datos is spread first, so it cannot
        // replace error or porque.
        const { porque = PORQUE_DE_COSTUMBRE, datos = {} } = fallo instanceof Negativa ? fallo : {}
        responderJson(respuesta, fallo.estado, { ...datos, error: fallo.message, porque })
      } else if (!respuesta.destroyed) {
        console.error(`portero ${ruta}:`, fallo)
        // 502 es sólo «falló la voz»: al cuarto seguido, la aplicación la rehace entera.
        const estado = ruta.startsWith('/rtc/') ? 502 : 500
        responderJson(respuesta, estado, { error: 'fallo', porque: PORQUE_DE_COSTUMBRE })
      }
    }
  }

  return {
    // False leaves the request to the caller. True means it is answered or on its way, since
    // contestar is not awaited.
    atender(peticion, respuesta, direccion) {
      const { pathname: ruta } = direccion
      if (peticion.method === 'GET' && ruta === '/hora') {
        responderJson(respuesta, 200, { llegada: Date.now(), ahora: Date.now() })
        return true
      }
      const seTrae = ruta === FOTO || esDeUnDevocional(ruta)
      if (peticion.method !== (seTrae ? 'GET' : 'POST')) return false
      if (Object.hasOwn(AUSENTES, ruta))
        responderJson(respuesta, 501, {
          error: 'sin-servicio',
          porque: AUSENTES[ruta as keyof typeof AUSENTES],
        })
      else if (seTrae || directas.has(ruta) || atender.has(ruta)) contestar(peticion, respuesta, direccion)
      else return false
      return true
    },
    subir(peticion, enchufe, cabeza, direccion) {
      if (direccion.pathname !== '/sala/reacciones') return false
      reacciones.subir(peticion, enchufe, cabeza, direccion)
      return true
    },
    async cerrar() {
      // The timer stops first, so that no round starts over what is being closed.
      clearInterval(ronda)
      dejarDeContar()
      reacciones.cerrar()
      for (const plaza of [...unidad.todas()]) unidad.cerrar(plaza)
      await cuaderno.cerrar()
      await respaldos.cerrar()
    },
  }
}

/**
 * It can sit below its use because contestar runs once the module has loaded.
 */
const PORQUE_DE_COSTUMBRE = 'No se pudo. Vuelve a probar.'
