import { once } from 'node:events'
import { readFileSync } from 'node:fs'
import { createServer, type IncomingMessage, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { vigenteDe } from '../src/mantenimiento/version/vigente.ts'
import { abrirAlmacen, claveGuardada, Impedimento, siNoSePuede } from './base/almacen.ts'
import { abrirBase } from './base/base.ts'
import { abrirCuentas } from './base/cuentas/cuentas.ts'
import { leerReglas } from './base/reglas/reglas.ts'
import { ponerEjemplo } from './ejemplo/ejemplo.ts'
import { esDeCasa } from './guardia.ts'
import { responderJson } from './http.ts'
import { enEsteProceso } from './portero/base.ts'
import { abrirPortero } from './portero/portero.ts'
import type { Base, Modulo } from './tipos.ts'

interface Opciones {
  /** Lo que sirve la página; recibe todo lo que la base y el portero no quieren. */
  pagina: Modulo
  /** 0 elige uno libre. */
  puerto?: number
  /** Dónde viven los datos. */
  carpeta?: string
  /** Gente y comunidades de ejemplo en una base recién nacida. */
  ejemplo?: boolean
  /** El correo de quien será dueño cuando entre, aunque lo haya o lo hubiera. */
  dueno?: string
}

export interface Servidor {
  origen: string
  base: Base
  apagar(): Promise<void>
}

/** Todo Pradelo en un proceso: cuentas, base de documentos, portero con su voz, y la página. */
export async function encender({
  pagina,
  puerto = 0,
  carpeta = 'datos',
  ejemplo = true,
  dueno,
}: Opciones): Promise<Servidor> {
  const servidor = createServer()
  // Primero el puerto: si Pradelo ya está abierto, se descubre antes de tocar sus datos.
  await escuchar(servidor, puerto)

  const origen = () => `http://localhost:${(servidor.address() as AddressInfo).port}`

  const almacen = abrirAlmacen(carpeta)
  const reglas = leerReglas(readFileSync('firestore.rules', 'utf8'))
  const { base, cuentas } = siNoSePuede(carpeta, () => {
    const cuentas = abrirCuentas(almacen)
    return { cuentas, base: abrirBase({ almacen, cuentas, reglas }) }
  })
  const portero = abrirPortero({
    base: enEsteProceso(base),
    almacen,
    carpeta,
    versionVigente: () => versionDe(origen()),
    clave: claveGuardada(almacen, 'portero'),
    direccionDeVoz: process.env.PRADELO_VOZ,
  })
  const modulos: Modulo[] = [cuentas, base, portero, pagina]

  const dejarEjemplo = ejemplo ? ponerEjemplo(base) : undefined
  cuentas.alEntrar(persona => {
    const { nombre, correo } = persona
    const duenos = base.listar('moderadores').filter(({ datos }) => datos.dueno === true)
    // El primero lo es para siempre: borrada su cuenta, su sitio no es de quien pase por aquí.
    const leToca = duenos.length === 0 || correo === dueno
    if (!leToca || duenos.some(({ id }) => id === persona.uid)) return
    base.escribir({
      [`moderadores/${persona.uid}`]: { nombre, usuario: '', correo, desde: Date.now(), dueno: true },
    })
  })

  servidor.on('request', (peticion, respuesta) => {
    const direccion = direccionDe(peticion)
    if (!direccion) return responderJson(respuesta, 403, { error: 'origen-ajeno' })
    if (!modulos.some(modulo => modulo.atender(peticion, respuesta, direccion)))
      responderJson(respuesta, 404, { error: 'no-existe' })
  })
  servidor.on('upgrade', (peticion, enchufe, cabeza) => {
    const direccion = direccionDe(peticion)
    if (!direccion || !modulos.some(modulo => modulo.subir?.(peticion, enchufe, cabeza, direccion)))
      enchufe.destroy()
  })

  return {
    origen: origen(),
    base,
    async apagar() {
      dejarEjemplo?.()
      for (const modulo of [pagina, portero, base, cuentas]) await modulo.cerrar()
      servidor.closeAllConnections()
      await new Promise(hecho => servidor.close(hecho))
    },
  }
}

/** Enciende, dice dónde está y se apaga con orden al recibir Ctrl+C. */
export async function encenderConAviso({ pagina }: Pick<Opciones, 'pagina'>) {
  const servidor = await encender({
    pagina,
    puerto: Number(process.env.PUERTO ?? 5050),
    carpeta: process.env.PRADELO_DATOS,
    ejemplo: process.env.PRADELO_EJEMPLO !== 'no',
    dueno: process.env.PRADELO_DUENO?.trim().toLowerCase(),
  }).catch(error => {
    if (!(error instanceof Impedimento)) throw error
    console.error(error.message)
    process.exit(1)
  })

  // Un solo Ctrl+C llega varias veces: de la terminal, y reenviado por npm y por `arrancar.mjs`.
  let apagando = false
  async function apagar() {
    if (apagando) return
    apagando = true
    await servidor.apagar()
    process.exit(0)
  }
  process.on('SIGINT', apagar)
  process.on('SIGTERM', apagar)
  console.log(`\n  Pradelo está en ${servidor.origen}\n`)
}

/** La última que se publicó, como la ven los teléfonos. */
async function versionDe(origen: string): Promise<string | undefined> {
  try {
    const respuesta = await fetch(`${origen}/version.json`, { signal: AbortSignal.timeout(2000) })
    return vigenteDe(await respuesta.json())?.version
  } catch {
    // Una página sin ella, o a medio compilar.
  }
}

/** Lo que se pide, si se puede pedir. Cualquiera escribe `//` detrás del nombre, y eso solo no es una dirección. */
function direccionDe(peticion: IncomingMessage): URL | null {
  return esDeCasa(peticion) ? URL.parse(`http://localhost${peticion.url}`) : null
}

async function escuchar(servidor: Server, puerto: number) {
  try {
    servidor.listen(puerto, '127.0.0.1')
    await once(servidor, 'listening')
  } catch (error) {
    const { code, message } = error as NodeJS.ErrnoException
    throw new Impedimento(
      code === 'EADDRINUSE'
        ? `El puerto ${puerto} está ocupado. ¿Está ya abierto Pradelo? Con PUERTO=${puerto + 1} npm start se usa otro.`
        : `No se puede usar el puerto ${puerto}: ${message}`,
    )
  }
}
