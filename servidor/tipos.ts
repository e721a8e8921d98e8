import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'

/** Una parte del servidor: mira cada petición y atiende sólo las suyas. */
export interface Modulo {
  /** Responde y devuelve true si la petición es suya; si no, no la toca y devuelve false. */
  atender(peticion: IncomingMessage, respuesta: ServerResponse, direccion: URL): boolean
  /** Lo mismo para las peticiones que suben a WebSocket. */
  subir?(peticion: IncomingMessage, enchufe: Duplex, cabeza: Buffer, direccion: URL): boolean
  cerrar(): void | Promise<void>
}

export interface Persona {
  uid: string
  correo: string
  nombre: string
  foto?: string
  /** Cuándo abrió su cuenta. */
  creada: number
}

export type PersonaNueva = Omit<Persona, 'uid' | 'creada'> & { uid?: string }

/** Un documento como objeto corriente: las marcas de tiempo son Date; los mapas, objetos. */
export type Datos = Record<string, unknown>

/** La base de documentos tal como la usa el resto del servidor: con los derechos de la casa, sin reglas. */
export interface Base extends Modulo {
  /** Las rutas son las de firestore.rules, sin prefijo: `salas/devocional-madrugada`. */
  leer(ruta: string): Datos | undefined
  /** Documentos de una colección, ordenados por id. */
  listar(coleccion: string): { id: string; datos: Datos }[]
  /** De una colección, los últimos que se crearon, el más nuevo delante. */
  ultimos(coleccion: string, cuantos: number): { id: string; datos: Datos }[]
  /** Escribe todo o nada; `undefined` borra el documento. Quien escucha se entera como de cualquier escritura. */
  escribir(cambios: Record<string, Datos | undefined>): void
  /** Avisa del id de cada documento de esa colección que cambia o se borra; devuelve cómo dejarlo. */
  seguir(coleccion: string, avisar: (id: string) => void): () => void
  /** La persona de un token de sesión firmado por este servidor, o undefined si no vale o caducó. */
  personaDe(token: string): Persona | undefined
  /** Da de alta una cuenta sin que nadie entre (personas de ejemplo); repetir el correo no crea otra. */
  crearPersona(persona: PersonaNueva): Persona
  /** Si esa cuenta sigue abierta. */
  existe(uid: string): boolean
  /** Cuándo se hizo cada cuenta, y cuándo entró alguien con ella la última vez; null, si nunca. */
  cuentas(): { uid: string; creada: number; entro: number | null }[]
  /** Lo que se ha leído, escrito y borrado desde la última vez que se preguntó. */
  tomarUso(): Iterable<[nombre: string, cuantos: number]>
}
