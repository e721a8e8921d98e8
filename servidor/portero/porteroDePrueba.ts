import { mkdtempSync, rmSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'
import type { Base, Datos, Persona } from '../tipos.ts'
import { type BaseDelPortero, enEsteProceso } from './base.ts'
import { abrirPortero } from './portero.ts'
import type { ServicioDeAvisos } from './servicioDeAvisos.ts'

/** Lo que admite de una vez un proyecto de Firebase; nuestra base, más. */
export const CABEN_DE_UNA_VEZ = 500

/**
 * Para pruebas: un portero de verdad en un puerto libre, con una base en memoria en la que el token de cada
 * persona es su uid; con `tardar`, está lejos. Lo que no es del portero responde una página vacía.
 */
export async function servirPortero(
  documentos: Record<string, Datos> = {},
  almacen = new DatabaseSync(':memory:'),
  avisos?: ServicioDeAvisos,
) {
  const guardado = new Map(Object.entries(documentos))
  const borradas = new Set<string>()
  const cuentas: ReturnType<Base['cuentas']> = []
  const fichas = new Map<string, Partial<Persona>>()
  const seguidores = new Set<[coleccion: string, avisar: (id: string) => void]>()
  const base: Parameters<typeof enEsteProceso>[0] = {
    leer: ruta => guardado.get(ruta),
    listar: coleccion =>
      [...guardado].flatMap(([ruta, datos]) => {
        const id = ruta.slice(coleccion.length + 1)
        return ruta.startsWith(`${coleccion}/`) && !id.includes('/') ? [{ id, datos }] : []
      }),
    ultimos: (coleccion, cuantos) => base.listar(coleccion).reverse().slice(0, cuantos),
    existe: uid => !borradas.has(uid),
    cuentas: () => cuentas.filter(({ uid }) => !borradas.has(uid)),
    tomarUso: () => [],
    escribir(cambios) {
      if (Object.keys(cambios).length > CABEN_DE_UNA_VEZ) throw new Error('Son demasiadas de una vez.')
      for (const [ruta, datos] of Object.entries(cambios)) {
        if (datos) guardado.set(ruta, datos)
        else guardado.delete(ruta)
        const corte = ruta.lastIndexOf('/')
        for (const [coleccion, avisar] of seguidores)
          if (coleccion === ruta.slice(0, corte)) avisar(ruta.slice(corte + 1))
      }
    },
    seguir(...seguidor) {
      seguidores.add(seguidor)
      return () => void seguidores.delete(seguidor)
    },
    personaDe: token =>
      /^[a-z]+$/.test(token)
        ? { uid: token, correo: `${token}@ejemplo.es`, nombre: token, creada: 0, ...fichas.get(token) }
        : undefined,
  }
  const carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
  const lejos = alejar(enEsteProceso(base))
  const portero = abrirPortero({ base: lejos.base, almacen, carpeta, avisos })
  const servidor = createServer((peticion, respuesta) => {
    if (portero.atender(peticion, respuesta, new URL(peticion.url ?? '/', 'http://casa'))) return
    respuesta.setHeader('Content-Type', 'text/html').end('<!doctype html><title>Prueba</title>')
  })
  servidor.on('upgrade', (peticion, enchufe, cabeza) =>
    portero.subir?.(peticion, enchufe, cabeza, new URL(peticion.url ?? '/', 'http://casa')),
  )
  await new Promise<void>(listo => servidor.listen(0, '127.0.0.1', listo))
  const direccion = `http://127.0.0.1:${(servidor.address() as AddressInfo).port}`

  return {
    direccion,
    guardado,
    escribir: base.escribir,
    tardar: lejos.tardar,
    romper: lejos.romper,
    /** Cuentas que ya no están. */
    borradas,
    /** Las que hay, cuando importa desde cuándo. */
    cuentas,
    carpeta,
    /** Lo que la cuenta de alguien tiene de particular. */
    fichas,
    async pedir(ruta: string, cuerpo: object) {
      const respuesta = await fetch(direccion + ruta, { method: 'POST', body: JSON.stringify(cuerpo) })
      return { estado: respuesta.status, ...(await respuesta.json()) }
    },
    async cerrar() {
      await portero.cerrar()
      servidor.close()
      rmSync(carpeta, { recursive: true, force: true })
    },
  }
}

/**
 * La misma base, en otra máquina: cada llamada tarda en llegar y en volver. Lo que cambia se sabe por orden, y también con
 * retraso.
 */
export function alejar(base: BaseDelPortero) {
  let viaja = 0
  let rota = (_que: string) => false
  const viaje = () => viaja && new Promise(seguir => setTimeout(seguir, viaja))
  const lejana = Object.fromEntries(
    Object.entries(base).map(([que, hacer]) => [
      que,
      async (...datos: never[]) => {
        await viaje()
        if (rota(que)) throw new Error('La base no contesta.')
        const respuesta = await (hacer as (...datos: never[]) => unknown)(...datos)
        await viaje()
        return respuesta
      },
    ]),
  ) as unknown as BaseDelPortero
  let avisos: Promise<unknown> = Promise.resolve()
  lejana.seguir = (coleccion, avisar) =>
    base.seguir(coleccion, (...cambio) => {
      if (!viaja) return avisar(...cambio)
      avisos = avisos.then(viaje).then(() => avisar(...cambio))
    })
  return {
    base: lejana,
    /** Los milisegundos que tarda desde ahora cada viaje, de ida o de vuelta. */
    tardar(ms: number) {
      viaja = ms
    },
    /** Mientras está rota, falla todo lo que se le pide, o sólo eso. */
    romper(si: boolean, solo?: keyof BaseDelPortero) {
      rota = que => si && (solo ?? que) === que
    },
  }
}
