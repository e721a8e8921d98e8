import { once } from 'node:events'
import { request } from 'node:http'
import { createRequire } from 'node:module'
import { text } from 'node:stream/consumers'

/** Lo justo para las peticiones sueltas del SDK. Cada una abre su conexión: una guardada puede estar ya cerrada. */
class XMLHttpRequest {
  readyState = 0
  status = 0
  responseText = ''
  onreadystatechange?: () => void
  private pedido?: ReturnType<typeof request>

  open(method: string, direccion: string) {
    this.pedido = request(direccion, { method, agent: false })
    this.readyState = 1
  }
  setRequestHeader(nombre: string, valor: string) {
    this.pedido?.setHeader(nombre, valor)
  }
  getResponseHeader() {
    return null
  }
  abort() {
    this.pedido?.destroy()
  }
  async send(cuerpo: string) {
    try {
      const [respuesta] = await once(this.pedido?.end(cuerpo) as never, 'response')
      this.responseText = await text(respuesta)
      this.status = respuesta.statusCode
    } catch {}
    this.readyState = 4
    this.onreadystatechange?.()
  }
}

/**
 * El SDK de Firestore de los navegadores, en Node: el que Node elegiría por su cuenta habla otro protocolo,
 * y éste sólo echa en falta XMLHttpRequest.
 */
Object.assign(globalThis, { XMLHttpRequest })
const paquete = createRequire(import.meta.url).resolve('@firebase/firestore/package.json')
export const firestore: typeof import('firebase/firestore') = await import(
  paquete.replace('package.json', 'dist/index.esm.js')
)
firestore.setLogLevel('silent')
