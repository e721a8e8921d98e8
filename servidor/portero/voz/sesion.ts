import { randomInt } from 'node:crypto'
import { Negativa } from '../negativa.ts'
import {
  escribirLinea,
  type Linea,
  lineaParaBajar,
  microfono,
  primeraViva,
  seguirOferta,
  seguirRespuesta,
  soltar,
} from './lineas.ts'
import { numerarSeguido } from './numeracion.ts'
import { type DescripcionEscrita, escribirSdp, leerSdp } from './sdp.ts'
import type { AbrirTubo, Trozo, Tubo } from './tubo.ts'

/** La voz de un navegador: publica un micrófono como mucho y recibe los de los demás. */
export interface SesionDeVoz {
  readonly publica: boolean
  readonly conectada: boolean
  /** Sin la palabra, lo que diga no llega a nadie; el micrófono sigue puesto por si se le devuelve. */
  conPalabra: boolean
  /** El navegador ofrece su micrófono; devuelve nuestra respuesta. */
  publicar(oferta: string): Promise<string>
  /** Abre una línea para oír a otra sesión; devuelve la oferta que el navegador ha de responder. */
  traer(otra: SesionDeVoz): Promise<{ mid: string; oferta: string }>
  responder(respuesta: string): Promise<void>
  soltar(mids: string[]): Promise<void>
  /** Manda a `oyente` lo que suene aquí; devuelve cómo dejarlo. */
  escuchar(oyente: (trozo: Trozo) => void): () => void
  cerrar(): void
}

/** `alMorir` avisa de que el navegador se fue sin despedirse. */
export function crearSesion(abrirTubo: AbrirTubo, alMorir: () => void): SesionDeVoz {
  const lineas: Linea[] = []
  const oyentes = new Set<(trozo: Trozo) => void>()
  const seguir = numerarSeguido()
  let tubo: Tubo | undefined
  /** La línea a la que el navegador ató el tubo: la primera viva al conectarlo. */
  let cabeza: Linea | undefined
  let papel: 'active' | 'passive' = 'passive'
  let version = 0
  let cerrada = false

  // Una petición detrás de otra: cada una parte de las líneas que dejó la anterior.
  let cola: Promise<unknown> = Promise.resolve()
  function enCola<T>(tarea: () => T | Promise<T>): Promise<T> {
    const turno = cola.then(() => {
      if (cerrada) throw sesionPerdida()
      return tarea()
    })
    cola = turno.catch(() => {})
    return turno
  }

  async function nuevoTubo(): Promise<Tubo> {
    const nuevo = await abrirTubo({
      recibir(trozo) {
        if (!sesion.conPalabra || !microfono(lineas)) return
        const seguido = seguir(trozo, performance.now())
        for (const oyente of oyentes) oyente(seguido)
      },
      morir() {
        if (nuevo === tubo) alMorir()
      },
    })
    if (cerrada) nuevo.cerrar()
    return nuevo
  }

  function describir({ local, candidatos }: Tubo, como: DescripcionEscrita['papel']) {
    version += 1
    return escribirSdp({
      version,
      transporte: local,
      candidatos,
      papel: como,
      lineas: lineas.map(escribirLinea),
    })
  }

  const sesion: SesionDeVoz = {
    conPalabra: true,

    get publica() {
      return microfono(lineas) !== undefined
    },

    get conectada() {
      return tubo?.conectado === true
    },

    publicar: oferta =>
      enCola(async () => {
        const { transporte, lineas: leidas } = leerSdp(oferta)
        if (!transporte || leidas.some(({ rechazada, opus }) => !rechazada && !opus)) throw noSeEntiende()
        seguirOferta(lineas, leidas)
        // Al cambiar la primera línea viva, el navegador estrena transporte y el nuestro ya no le sirve.
        if (!tubo || cabeza !== primeraViva(lineas)) {
          const nuevo = await nuevoTubo()
          tubo?.cerrar()
          tubo = nuevo
          papel = 'passive'
          cabeza = primeraViva(lineas)
          tubo.conectar(transporte, papel, false)
        }
        return describir(tubo, papel)
      }),

    traer: otra =>
      enCola(async () => {
        tubo ??= await nuevoTubo()
        // Pedir otra vez la misma voz es que la respuesta anterior se perdió por el camino.
        lineas.filter(({ bajada }) => bajada?.de === otra).forEach(soltar)
        const linea = lineaParaBajar(lineas)
        const ssrc = randomInt(1, 2 ** 32)
        const dejar = otra.escuchar(trozo => tubo?.enviar(trozo, ssrc, linea.opus))
        linea.estado = 'activa'
        linea.bajada = { de: otra, ssrc, nombre: `voz-${ssrc}`, dejar }
        return { mid: linea.mid, oferta: describir(tubo, 'actpass') }
      }),

    responder: respuesta =>
      enCola(() => {
        const { transporte, papel: suyo, lineas: leidas } = leerSdp(respuesta)
        if (!tubo || !transporte) throw noSeEntiende()
        seguirRespuesta(lineas, leidas)
        if (cabeza) return
        papel = suyo === 'passive' ? 'active' : 'passive'
        cabeza = primeraViva(lineas)
        tubo.conectar(transporte, papel, true)
      }),

    soltar: mids =>
      enCola(() => {
        lineas.filter(({ mid }) => mids.includes(mid)).forEach(soltar)
      }),

    escuchar(oyente) {
      oyentes.add(oyente)
      return () => void oyentes.delete(oyente)
    },

    cerrar() {
      cerrada = true
      lineas.forEach(soltar)
      oyentes.clear()
      tubo?.cerrar()
    },
  }
  return sesion
}

/** No es culpa de quien pide: la aplicación ha de rehacer su voz, y el 502 se lo dice. */
export const sesionPerdida = () => new Negativa(502, 'sesion-perdida', 'Se cortó la voz.')

const noSeEntiende = () => new Negativa(400, 'descripcion-invalida', 'No se pudo conectar la voz.')
