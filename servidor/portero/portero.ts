import { randomBytes } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { DatabaseSync } from 'node:sqlite'
import { direccionDe, FalloHttp, leerJson, responderJson } from '../http.ts'
import type { Base, Modulo, Persona } from '../tipos.ts'
import { impedimento, papelEn } from './admision.ts'
import { AUSENTES } from './ausentes.ts'
import { llevarCuaderno } from './cuaderno/llevar.ts'
import { abrirArchivo } from './grabaciones/archivo.ts'
import { peticionesDeGrabaciones, sonidoDeGrabaciones } from './grabaciones/peticiones.ts'
import { LIMITES } from './limites.ts'
import { Negativa } from './negativa.ts'
import { peticionesDeVideos } from './paraTodos.ts'
import { peticionDePase } from './pase.ts'
import { abrirReacciones } from './reacciones.ts'
import type { ServicioDeAvisos } from './servicioDeAvisos.ts'
import { peticionesDelTimbre } from './timbre.ts'
import { peticionesDeVoz } from './voz/peticiones.ts'
import { tubosPor } from './voz/tubo.ts'
import { abrirUnidad } from './voz/unidad.ts'

export interface OpcionesDelPortero {
  base: Pick<
    Base,
    'leer' | 'listar' | 'ultimos' | 'escribir' | 'seguir' | 'personaDe' | 'existe' | 'tomarUso'
  >
  /** Donde apunta lo que pasa cada día. */
  almacen: DatabaseSync
  /** La carpeta donde guarda las reuniones grabadas. */
  grabaciones: string
  /** Firma pases y sellos. Guardada con los datos, una llamada sigue viva tras reiniciar el servidor. */
  clave?: Buffer
  /** La dirección de esta máquina por la que va la voz. Con la de costumbre sólo se llega desde ella misma. */
  direccionDeVoz?: string
  /** Con qué se llega a los teléfonos que tienen la aplicación cerrada. */
  avisos?: ServicioDeAvisos
}

/** Quién pide: su cuenta, si trae un token que vale, y desde qué dirección. */
export interface Visita {
  persona?: Persona
  desde: string
}

/** El servicio propio de la aplicación: da paso a las salas, lleva su voz y reparte lo que se dicen. */
export function abrirPortero({
  base,
  almacen,
  grabaciones,
  clave = randomBytes(32),
  direccionDeVoz = '127.0.0.1',
  avisos,
}: OpcionesDelPortero): Modulo {
  const unidad = abrirUnidad(tubosPor(direccionDeVoz), ({ id }) => reacciones.callar(id))
  const reacciones = abrirReacciones({
    base,
    esSuVoz(sesion, uid, canal) {
      const plaza = unidad.buscar(sesion)
      return plaza?.uid === uid && plaza.canal === canal
    },
  })

  const cuaderno = llevarCuaderno(almacen, base, clave)
  const archivo = abrirArchivo(grabaciones)
  const sonido = sonidoDeGrabaciones(archivo, base)

  const ronda = setInterval(() => {
    reacciones.ronda()
    cuaderno.ronda()
    archivo.ronda()
    for (const plaza of [...unidad.todas()]) {
      const { uid, canal, hasta, voz } = plaza
      cuaderno.hablo(uid, canal, LIMITES.rondaMs)
      if (hasta < Date.now() || impedimento(base, uid, canal)) unidad.cerrar(plaza)
      else voz.conPalabra = papelEn(base, uid, canal).habla
    }
  }, LIMITES.rondaMs)
  ronda.unref()

  const peticiones: Record<
    string,
    (cuerpo: Record<string, unknown>, llegada: number, visita: Visita) => unknown
  > = {
    '/': peticionDePase({
      base,
      clave,
      alRenovar({ uid, canal, x }, habla) {
        for (const plaza of unidad.todas()) {
          if (plaza.uid !== uid || plaza.canal !== canal) continue
          plaza.hasta = x * 1000
          plaza.voz.conPalabra = habla
        }
      },
    }),
    ...peticionesDeVoz({ base, clave, unidad }),
    ...cuaderno.peticiones,
    ...peticionesDelTimbre(base, avisos),
    ...peticionesDeVideos(base),
    ...peticionesDeGrabaciones(archivo, base),
  }

  async function contestar(peticion: IncomingMessage, respuesta: ServerResponse, direccion: URL) {
    const { pathname: ruta } = direccion
    const llegada = Date.now()
    try {
      const llevar = sonido.get(ruta)
      if (llevar) return await llevar(peticion, respuesta, direccion)
      const esRecado = Object.hasOwn(cuaderno.peticiones, ruta)
      const cuerpo = await leerJson(peticion, esRecado ? LIMITES.bytesPorRecado : undefined)
      const persona = typeof cuerpo.token === 'string' ? base.personaDe(cuerpo.token) : undefined
      const visita = { persona, desde: direccionDe(peticion) }
      if (esRecado) cuaderno.frenar(visita)
      if (persona) cuaderno.vino(persona.uid)
      responderJson(respuesta, 200, await peticiones[ruta](cuerpo, llegada, visita))
    } catch (fallo) {
      if (fallo instanceof FalloHttp) {
        const porque = fallo instanceof Negativa ? fallo.porque : PORQUE_DE_COSTUMBRE
        responderJson(respuesta, fallo.estado, { error: fallo.message, porque })
      } else if (!respuesta.destroyed) {
        console.error(`portero ${ruta}:`, fallo)
        // 502 es sólo «falló la voz»: al cuarto seguido, la aplicación la rehace entera.
        const estado = ruta.startsWith('/rtc/') ? 502 : 500
        responderJson(respuesta, estado, { error: 'fallo', porque: PORQUE_DE_COSTUMBRE })
      }
    }
  }

  return {
    atender(peticion, respuesta, direccion) {
      const { pathname: ruta } = direccion
      if (peticion.method === 'GET' && ruta === '/hora') {
        responderJson(respuesta, 200, { llegada: Date.now(), ahora: Date.now() })
        return true
      }
      if (peticion.method !== 'POST') return false
      const ausente = AUSENTES.get(ruta)
      if (ausente) responderJson(respuesta, 501, { error: 'sin-servicio', porque: ausente })
      else if (sonido.has(ruta) || Object.hasOwn(peticiones, ruta)) contestar(peticion, respuesta, direccion)
      else return false
      return true
    },
    subir(peticion, enchufe, cabeza, direccion) {
      if (direccion.pathname !== '/sala/reacciones') return false
      reacciones.subir(peticion, enchufe, cabeza, direccion)
      return true
    },
    cerrar() {
      clearInterval(ronda)
      cuaderno.cerrar()
      reacciones.cerrar()
      for (const plaza of [...unidad.todas()]) unidad.cerrar(plaza)
    },
  }
}

const PORQUE_DE_COSTUMBRE = 'No se pudo. Vuelve a probar.'
