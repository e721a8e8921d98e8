import type { IncomingMessage, ServerResponse } from 'node:http'
import { LIMITES } from './limites.ts'

/** Una petición que no se puede atender: el estado HTTP y lo que se le dice a quien pide. */
export class FalloHttp extends Error {
  readonly estado: number
  constructor(estado: number, mensaje: string) {
    super(mensaje)
    this.estado = estado
  }
}

/** Desde qué dirección se pide. */
export const direccionDe = (peticion: IncomingMessage) => peticion.socket.remoteAddress ?? ''

interface Lectura {
  trozos: Buffer[]
  octetos: number
  /** Pasó de su límite, o del de todas: lo que falte se lee sin guardarlo, que hasta el final no se oye el fallo. */
  fallo?: FalloHttp
}

/** Los cuerpos a medio leer. Si entre todos pasan de un límite cae el mayor, y quien manda poco no lo nota. */
const lecturas = new Set<Lectura>()

function abandonar(lectura: Lectura, fallo: FalloHttp) {
  Object.assign(lectura, { fallo, trozos: [], octetos: 0 })
}

function hacerSitio() {
  const todas = [...lecturas]
  if (todas.reduce((suma, { octetos }) => suma + octetos, 0) <= LIMITES.cuerpos) return
  const mayor = todas.reduce((una, otra) => (otra.octetos > una.octetos ? otra : una))
  abandonar(mayor, new FalloHttp(503, 'ocupado'))
}

export async function leerOctetos(peticion: IncomingMessage, limite = 1_000_000): Promise<Buffer> {
  const lectura: Lectura = { trozos: [], octetos: 0 }
  lecturas.add(lectura)
  try {
    for await (const trozo of peticion) {
      if (lectura.fallo) continue
      lectura.trozos.push(trozo)
      lectura.octetos += trozo.length
      if (lectura.octetos > limite) abandonar(lectura, new FalloHttp(413, 'demasiado-grande'))
      hacerSitio()
    }
  } catch {
    throw new FalloHttp(400, 'a-medias')
  } finally {
    lecturas.delete(lectura)
  }
  if (lectura.fallo) throw lectura.fallo
  return Buffer.concat(lectura.trozos)
}

export async function leerCuerpo(peticion: IncomingMessage, limite?: number): Promise<string> {
  return (await leerOctetos(peticion, limite)).toString()
}

export async function leerJson(peticion: IncomingMessage, limite?: number): Promise<Record<string, unknown>> {
  const texto = await leerCuerpo(peticion, limite)
  try {
    const valor: unknown = JSON.parse(texto || '{}')
    if (valor && typeof valor === 'object' && !Array.isArray(valor)) return valor as Record<string, unknown>
  } catch {}
  throw new FalloHttp(400, 'json-invalido')
}

export function responderJson(respuesta: ServerResponse, estado: number, valor: unknown) {
  responderTexto(respuesta, estado, JSON.stringify(valor))
}

/** Lo mismo, si ya está escrito en JSON. */
export function responderTexto(respuesta: ServerResponse, estado: number, json: string) {
  if (respuesta.headersSent || respuesta.destroyed) return
  respuesta.writeHead(estado, {
    'Content-Type': 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
    'X-Content-Type-Options': 'nosniff',
  })
  respuesta.end(json)
}
