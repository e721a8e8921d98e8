import { mkdtempSync, rmSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { abrirAlmacen } from './almacen.ts'
import { abrirBase } from './base.ts'
import type { Cuentas } from './cuentas/tipos.ts'
import { Fallo } from './protocolo.ts'
import type { Reglas } from './reglas/tipos.ts'

/** Para las pruebas: una base con cuentas y reglas de juguete, y el protocolo del SDK a pelo. */

const DATABASE = 'projects/prueba/databases/(default)'
export const RAIZ = `${DATABASE}/documents`

export const carpetaNueva = () => mkdtempSync(join(tmpdir(), 'pradelo-'))

/** El token de cada persona es su uid; el de quien ya no está es `nadie`. */
const CUENTAS: Cuentas = {
  atender: () => false,
  cerrar() {},
  alEntrar() {},
  existe: () => true,
  todas: () => [],
  personaDe: uid => ({ uid, correo: `${uid}@ejemplo.org`, nombre: uid, creada: 0 }),
  crearPersona: persona => ({ uid: 'nueva', creada: 0, ...persona }),
  credencialDe(sub) {
    if (sub === 'nadie') throw new Fallo('UNAUTHENTICATED', 'No se sabe quién es.')
    return { sub }
  },
}

export async function levantar(permite: Reglas['permite'] = () => true, carpeta = carpetaNueva()) {
  const base = abrirBase({ almacen: abrirAlmacen(carpeta), cuentas: CUENTAS, reglas: { permite } })
  const servidor = createServer((peticion, respuesta) => {
    if (!base.atender(peticion, respuesta, new URL(`http://x${peticion.url}`))) respuesta.writeHead(404).end()
  })
  await new Promise<void>(listo => servidor.listen(0, '127.0.0.1', listo))
  return {
    base,
    carpeta,
    direccion: `http://127.0.0.1:${(servidor.address() as AddressInfo).port}`,
    async cerrar() {
      await base.cerrar()
      servidor.closeAllConnections()
      servidor.close()
      rmSync(carpeta, { recursive: true })
    },
  }
}

export interface Mensaje {
  targetChange?: { targetChangeType?: string; targetIds?: number[]; resumeToken?: string }
  documentChange?: object
  documentDelete?: object
  commitTime?: string
  error?: { message: string }
  writeResults?: object[]
}

export async function abrirCanal(direccion: string, tipo: 'Listen' | 'Write', persona = 'ana') {
  const canal = `${direccion}/google.firestore.v1.Firestore/${tipo}/channel?VER=8`
  let sid = ''
  let recibido = 0
  let enviados = 0

  async function mandar(mensajes: object[], desde = enviados) {
    const formulario = new URLSearchParams({ count: String(mensajes.length), ofs: String(desde) })
    if (!sid) formulario.set('headers', `Content-Type:text/plain\r\nAuthorization:Bearer ${persona}\r\n`)
    for (const [i, mensaje] of mensajes.entries())
      formulario.set(`req${i}___data__`, JSON.stringify({ database: DATABASE, ...mensaje }))
    enviados = desde + mensajes.length
    return fetch(`${canal}&AID=${recibido}${sid && `&SID=${sid}`}`, { method: 'POST', body: formulario })
  }

  /** Lee del canal de vuelta, sin señales de vida, hasta que `basta`. */
  async function recibir(
    basta: (mensajes: Mensaje[]) => boolean,
    { porTrozos = true, desde = recibido } = {},
  ) {
    const corte = new AbortController()
    const parametros = `&RID=rpc&SID=${sid}&AID=${desde}&CI=${porTrozos ? 0 : 1}`
    const respuesta = await fetch(canal + parametros, { signal: corte.signal })
    const mensajes: Mensaje[] = []
    let texto = ''
    for await (const trozo of respuesta.body?.pipeThrough(new TextDecoderStream()) ?? []) {
      texto += trozo
      for (let leido = leerTrozo(texto); leido; leido = leerTrozo(texto)) {
        texto = leido.resto
        for (const [numero, [mensaje]] of leido.partes) {
          recibido = numero
          if (mensaje !== 'noop') mensajes.push(mensaje)
        }
      }
      if (basta(mensajes)) break
    }
    corte.abort()
    return mensajes
  }

  const bienvenida = leerTrozo(await (await mandar([])).text())
  sid = bienvenida?.partes[0][1][1]
  return { sid, mandar, recibir, terminar: () => fetch(`${canal}&SID=${sid}&TYPE=terminate`) }
}

function leerTrozo(texto: string) {
  const fin = texto.indexOf('\n') + 1
  const largo = Number(texto.slice(0, fin))
  if (!fin || texto.length < fin + largo) return
  return { partes: JSON.parse(texto.slice(fin, fin + largo)), resto: texto.slice(fin + largo) }
}
