import { FalloHttp } from '../http.ts'
import { type Estado, Fallo } from './protocolo.ts'

/** Cada estado, como lo dice HTTP y como lo numera el protocolo. */
const CODIGOS: Record<Estado, { http: number; rpc: number }> = {
  INVALID_ARGUMENT: { http: 400, rpc: 3 },
  NOT_FOUND: { http: 404, rpc: 5 },
  ALREADY_EXISTS: { http: 409, rpc: 6 },
  PERMISSION_DENIED: { http: 403, rpc: 7 },
  RESOURCE_EXHAUSTED: { http: 429, rpc: 8 },
  FAILED_PRECONDITION: { http: 400, rpc: 9 },
  ABORTED: { http: 409, rpc: 10 },
  INTERNAL: { http: 500, rpc: 13 },
  UNAVAILABLE: { http: 503, rpc: 14 },
  UNAUTHENTICATED: { http: 401, rpc: 16 },
}

/** Lo que se le cuenta al cliente. Lo inesperado va al registro, que no lleva nada de lo que mandó. */
export function explicar(error: unknown) {
  const { estado, message } = comoFallo(error)
  return { estado, mensaje: message, ...CODIGOS[estado] }
}

/** Así falla lo que llega mal escrito, o con más niveles de los que caben en la pila. */
const MAL_ESCRITO = [FalloHttp, SyntaxError, URIError, RangeError]

function comoFallo(error: unknown): Fallo {
  if (error instanceof Fallo) return error
  if (MAL_ESCRITO.some(clase => error instanceof clase))
    return new Fallo('INVALID_ARGUMENT', 'La petición no vale.')
  console.error(error)
  return new Fallo('INTERNAL', 'Fallo interno.')
}
