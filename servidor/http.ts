import type { IncomingMessage, ServerResponse } from 'node:http'

/** Una petición que no se puede atender: el estado HTTP y lo que se le dice a quien pide. */
export class FalloHttp extends Error {
  readonly estado: number
  constructor(estado: number, mensaje: string) {
    super(mensaje)
    this.estado = estado
  }
}

/** El cuerpo entero como texto. Lo que pasa del límite se lee sin guardarlo: hasta el final no se oye el 413. */
export async function leerCuerpo(peticion: IncomingMessage, limite = 1_000_000): Promise<string> {
  const trozos: Buffer[] = []
  let total = 0
  try {
    for await (const trozo of peticion) {
      total += trozo.length
      if (total <= limite) trozos.push(trozo)
    }
  } catch {
    throw new FalloHttp(400, 'a-medias')
  }
  if (total > limite) throw new FalloHttp(413, 'demasiado-grande')
  return Buffer.concat(trozos).toString()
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
  if (respuesta.headersSent || respuesta.destroyed) return
  respuesta.writeHead(estado, {
    'Content-Type': 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
  })
  respuesta.end(JSON.stringify(valor))
}
