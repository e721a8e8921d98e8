import { randomBytes } from 'node:crypto'
import { createReadStream, mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { open, rename, rm, statfs, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Readable } from 'node:stream'
import { bytesDeParte, type GrabacionEnLaNube } from '../../../src/grabaciones/porPartes.ts'
import type { IdComunidad } from '../../../src/shell/comunidades.ts'
import { FalloHttp } from '../../http.ts'
import { LIMITES } from '../limites.ts'
import { Negativa } from '../negativa.ts'

type Entera = GrabacionEnLaNube
type Datos = Omit<Entera, 'id' | 'cuando'>
interface Subida extends Datos {
  id: string
  de: string
  /** La última vez que se supo de ella. */
  en: number
  llegadas: Set<number>
  llegando?: Readable
  terminando?: Promise<void>
}

export type Archivo = ReturnType<typeof abrirArchivo>

/** Sólo lo que se llama así es una grabación: con otra cosa no se toca el disco. */
const ID = /^(voz|oracion|semanal)_[0-9a-f]{24}$/
const FICHA = 'ficha.json'

/**
 * Las grabaciones en el disco: cada una en su carpeta, con una parte por archivo. La que está entera lleva su ficha; la que
 * no la lleva es una subida a medias, y al volver a encender ya no la espera nadie.
 */
export function abrirArchivo(carpeta: string) {
  const enteras = new Map<string, Entera>()
  const subidas = new Map<string, Subida>()
  const rutaDe = (id: string, archivo = '') => {
    if (!ID.test(id)) throw new Error('No es una grabación.')
    return join(carpeta, id, archivo)
  }
  const tirar = (id: string) => rm(rutaDe(id), { recursive: true, force: true })

  for (const id of existentes(carpeta)) {
    try {
      enteras.set(id, { ...JSON.parse(readFileSync(rutaDe(id, FICHA), 'utf8')), id })
    } catch {
      rmSync(rutaDe(id), { recursive: true, force: true })
    }
  }

  async function borrar(id: string) {
    await tirar(id)
    enteras.delete(id)
  }

  async function abandonar({ id, llegando }: Subida) {
    subidas.delete(id)
    llegando?.destroy()
    // Si no se deja quitar, se quitará al volver a encender.
    await tirar(id).catch(() => {})
  }

  async function comprobarSitio(octetos: number) {
    const { bavail, bsize } = await statfs(carpeta)
    if (bavail * bsize < octetos + LIMITES.sitioQueQueda)
      throw new Negativa(507, 'sin-sitio', 'En el servidor no queda sitio para ella.')
  }

  /** Las de una comunidad, la última que se subió delante. */
  const de = (com: IdComunidad) =>
    [...enteras.values()].filter(entera => entera.com === com).sort((a, b) => b.cuando - a.cuando)

  async function publicar({ de: _, en: __, llegadas, llegando: ___, terminando: ____, ...ficha }: Subida) {
    const entera = { ...ficha, cuando: Date.now() }
    await writeFile(rutaDe(entera.id, FICHA), JSON.stringify(entera), { flush: true })
    subidas.delete(entera.id)
    const anteriores = de(entera.com)
    enteras.set(entera.id, entera)
    // El teléfono no recuerda cuál subió ya: la misma otra vez ocupa el sitio de la de antes.
    const otras = anteriores.filter(otra => !esLaMisma(otra, entera))
    const quedan = otras.slice(0, LIMITES.grabacionesPorComunidad - 1)
    for (const sobra of anteriores) if (!quedan.includes(sobra)) await borrar(sobra.id)
  }

  return {
    buscar: (id: string) => enteras.get(id),
    borrar,
    de,

    /** Quien empieza otra pierde la que dejó a medias hace más. */
    async empezar(datos: Datos, de: string): Promise<string> {
      const suyas = [...subidas.values()].filter(subida => subida.de === de).sort((a, b) => b.en - a.en)
      const id = `${datos.com}_${randomBytes(12).toString('hex')}`
      // Cuenta desde ya: quien empieza muchas a la vez tampoco tiene más.
      const subida = { ...datos, id, de, en: Date.now(), llegadas: new Set<number>() }
      subidas.set(id, subida)
      try {
        mkdirSync(rutaDe(id), { recursive: true, mode: 0o700 })
        for (const sobra of suyas.slice(LIMITES.subidasPorPersona - 1)) await abandonar(sobra)
        await comprobarSitio(datos.bytes)
      } catch (fallo) {
        await abandonar(subida)
        throw fallo
      }
      return id
    },

    subidaDe(id: string, de: string): Subida | undefined {
      const subida = subidas.get(id)
      return subida?.de === de ? subida : undefined
    },

    /** Del navegador al disco sin juntarla en memoria. Repetida, vale la última. */
    async recibir(subida: Subida, parte: number, octetos: Readable) {
      // Quien la manda otra vez ya no espera a la de antes.
      subida.llegando?.destroy()
      subida.llegando = octetos
      subida.en = Date.now()
      const cabe = bytesDeParte(subida.bytes, parte)
      const aMedias = rutaDe(subida.id, `${randomBytes(6).toString('hex')}.a-medias`)
      try {
        // Otras pudieron llenar el disco desde que ésta empezó.
        await comprobarSitio(cabe)
        if ((await escribir(octetos, aMedias, cabe)) !== cabe) throw new FalloHttp(400, 'a-medias')
        // Lo que ya oyen los demás no cambia.
        if (subida.terminando || !subidas.has(subida.id)) throw new FalloHttp(409, 'ya-termino')
        await rename(aMedias, rutaDe(subida.id, `${parte}`))
        subida.llegadas.add(parte)
      } catch (fallo) {
        await rm(aMedias, { force: true })
        throw fallo
      } finally {
        if (subida.llegando === octetos) subida.llegando = undefined
        subida.en = Date.now()
      }
    },

    /** Desde aquí la oyen los demás. Cada parte se midió al llegar: si están todas, está entera. */
    async terminar(subida: Subida) {
      if (subida.llegadas.size < subida.partes)
        throw new Negativa(409, 'incompleta', 'No llegó entera: súbela otra vez.')
      // Dicho dos veces a la vez, se hace una: la segunda la tomaría por repetida, y la borraría.
      subida.terminando ??= publicar(subida).finally(() => {
        subida.terminando = undefined
      })
      await subida.terminando
    },

    leer: ({ id }: Entera, parte: number) => createReadStream(rutaDe(id, `${parte}`)),

    /** De la que hace rato que no llega nada, ya no va a llegar. */
    async ronda() {
      for (const subida of [...subidas.values()])
        if (!subida.llegando && Date.now() - subida.en > LIMITES.subidaMs) await abandonar(subida)
    },
  }
}

const esLaMisma = (una: Datos, otra: Datos) =>
  una.fecha === otra.fecha && una.bytes === otra.bytes && una.segundos === otra.segundos

function existentes(carpeta: string): string[] {
  try {
    return readdirSync(carpeta).filter(nombre => ID.test(nombre))
  } catch {
    // Todavía no se ha subido ninguna.
    return []
  }
}

/** Cuántos octetos llegaron. Cada trozo se suelta en cuanto está en el disco: esperando al recolector se juntan decenas de megas. */
async function escribir(octetos: AsyncIterable<Buffer>, ruta: string, caben: number): Promise<number> {
  const archivo = await open(ruta, 'wx', 0o600)
  try {
    let van = 0
    for await (const trozo of octetos) {
      van += trozo.length
      if (van > caben) throw new FalloHttp(413, 'demasiado-grande')
      await archivo.writeFile(trozo)
      const memoria = trozo.buffer as ArrayBuffer
      // La que comparte con otros no es suya.
      if (memoria.byteLength === trozo.length) memoria.transfer(0)
    }
    await archivo.datasync()
    return van
  } finally {
    await archivo.close()
  }
}
