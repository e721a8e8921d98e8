import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { createServer, type ServerResponse } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { onTestFinished } from 'vitest'
import { abrirAlmacen } from '../servidor/base/almacen.ts'
import { abrirBase } from '../servidor/base/base.ts'
import { abrirCuentas } from '../servidor/base/cuentas/cuentas.ts'
import { leerReglas } from '../servidor/base/reglas/reglas.ts'
import { ponerEjemplo } from '../servidor/ejemplo/ejemplo.ts'
import { abrirEstaticos } from '../servidor/estaticos.ts'
import { enEsteProceso } from '../servidor/portero/base.ts'
import { abrirPortero } from '../servidor/portero/portero.ts'
import type { Base } from '../servidor/tipos.ts'

/** Lo que se manda de la base: dónde empieza y acaba cada escucha, cada documento o su falta, y cada cuenta. */
const ENVIADO =
  /"targetChangeType":"(ADD|CURRENT)"|(?:"name"|"documentDelete":\{"document"|"missing"):"[^"]*?\/documents\/([^"]+)"[,}]|"(aggregateFields)"/g

const coleccionDe = (ruta: string) => ruta.slice(0, ruta.lastIndexOf('/'))

export type Servidor = Awaited<ReturnType<typeof encenderContando>>

/** Pradelo entero, que cuenta como lo cobra Firestore lo que recibe una persona, la única con un navegador de verdad. */
export async function encenderContando(uid: string, preparar: (base: Base) => void = () => {}) {
  const carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
  const almacen = abrirAlmacen(carpeta)
  const cuentas = abrirCuentas(almacen)
  const reglas = leerReglas(readFileSync('firestore.rules', 'utf8'))

  /** Documentos leídos por colección, y los que miran las reglas para decidir si puede. */
  const leidos = new Map<string, number>()
  let deLasReglas = 0
  let octetos = 0
  /** Cuántos hay que mirar para cada cosa que sigue: se cobran otra vez con cada novedad. */
  const deQueDepende = new Map<string, number>()
  const leyo = (que: string, cuantos = 1) => leidos.set(que, (leidos.get(que) ?? 0) + cuantos)

  const base = abrirBase({
    almacen,
    cuentas,
    reglas: {
      permite(peticion) {
        const miradas = new Set<string>()
        const leer: typeof peticion.leer = (ruta, despues) => {
          miradas.add(ruta)
          return peticion.leer(ruta, despues)
        }
        const permitido = reglas.permite({ ...peticion, leer })
        if (peticion.credencial?.sub !== uid) return permitido
        deLasReglas += miradas.size
        if (peticion.operacion === 'get' || peticion.operacion === 'list')
          deQueDepende.set(peticion.ruta, miradas.size)
        return permitido
      },
    },
  })
  const portero = abrirPortero({ base: enEsteProceso(base), almacen, carpeta })
  const modulos = [cuentas, base, portero, abrirEstaticos('dist')]
  const dejarEjemplo = ponerEjemplo(base)
  preparar(base)

  function contar(respuesta: ServerResponse) {
    let empieza = false
    let vacia = false
    for (const que of ['write', 'end'] as const) {
      const mandar = respuesta[que].bind(respuesta) as (...datos: unknown[]) => never
      respuesta[que] = (trozo?: unknown, ...resto: unknown[]) => {
        const texto = typeof trozo === 'string' || Buffer.isBuffer(trozo) ? String(trozo) : ''
        octetos += Buffer.byteLength(texto)
        for (const [, marca, ruta, cuenta] of texto.matchAll(ENVIADO)) {
          if (marca) {
            // De lo que está vacío se cobra uno.
            if (marca === 'CURRENT' && vacia) leyo('(nada)')
            empieza = vacia = marca === 'ADD'
          } else if (cuenta) leyo('(cuentas)')
          else {
            vacia = false
            leyo(coleccionDe(ruta))
            if (!empieza) deLasReglas += deQueDepende.get(ruta) ?? deQueDepende.get(coleccionDe(ruta)) ?? 0
          }
        }
        return mandar(trozo, ...resto)
      }
    }
  }

  const servidor = createServer((peticion, respuesta) => {
    const direccion = new URL(`http://localhost${peticion.url}`)
    const pideDatos = peticion.method === 'POST' || direccion.pathname.startsWith('/google.firestore')
    if (pideDatos && /Chrome/.test(peticion.headers['user-agent'] ?? '')) contar(respuesta)
    modulos.some(modulo => modulo.atender(peticion, respuesta, direccion))
  })
  const enchufes: Socket[] = []
  servidor.on('upgrade', (peticion, enchufe: Socket, cabeza) => {
    if (/Chrome/.test(peticion.headers['user-agent'] ?? '')) enchufes.push(enchufe)
    portero.subir?.(peticion, enchufe, cabeza, new URL(`http://localhost${peticion.url}`))
  })
  await new Promise<void>(listo => servidor.listen(0, '127.0.0.1', listo))
  onTestFinished(async () => {
    dejarEjemplo()
    for (const modulo of [portero, base, cuentas]) await modulo.cerrar()
    servidor.closeAllConnections()
    servidor.close()
    rmSync(carpeta, { recursive: true })
  })

  return {
    base,
    origen: `http://localhost:${(servidor.address() as AddressInfo).port}`,
    octetos: () => octetos + enchufes.reduce((suma, { bytesWritten }) => suma + bytesWritten, 0),
    lecturas: () => [...leidos.values()].reduce((suma, cuantos) => suma + cuantos, 0),
    deLasReglas: () => deLasReglas,
    /** De qué son, lo que más primero. */
    desglose: () =>
      [...leidos]
        .sort(([, uno], [, otro]) => otro - uno)
        .map(([que, cuantos]) => `${cuantos} ${que}`)
        .join(', '),
    empezarDeCero() {
      leidos.clear()
      deLasReglas = 0
    },
    /**
     * Pasan más de treinta minutos sin nadie escuchando: lo que se siga escuchando se cobra entero. Este servidor sólo lo
     * manda otra vez si algo cambió en la colección.
     */
    pasaMediaHora() {
      for (const ruta of deQueDepende.keys()) {
        const coleccion = ruta.split('/').length % 2 ? ruta : coleccionDe(ruta)
        for (const datos of [{}, undefined]) base.escribir({ [`${coleccion}/media-hora`]: datos })
      }
    },
  }
}
