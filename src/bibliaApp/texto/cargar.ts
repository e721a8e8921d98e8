import { type IdVersion, VERSIONES, versionBiblia, versionServida } from '../versiones.ts'
import { modernizar } from './modernizar.ts'
import type { Unidos } from './versos.ts'

/** Un libro listo para leer. Es el mismo para todos los que lo piden: nadie lo cambia. */
export interface LibroCargado {
  /** `c[capítulo - 1][versículo - 1]`. Vacío, el versículo va unido al anterior. */
  c: readonly (readonly string[])[]
  r: readonly Unidos[]
}

const cargas = new Map<string, Promise<LibroCargado>>()
const llegados = new Map<string, LibroCargado>()

const claveDe = (cod: string, version: IdVersion) => `${versionServida(version)}/${cod}`

/** El libro, si ya llegó: para enseñarlo al momento, sin esperar a ninguna promesa. */
export const libroQueLlego = (cod: string, version: IdVersion) => llegados.get(claveDe(cod, version))

/** Cada libro se pide una sola vez, lo pidan cuantos lo pidan; si falla, se pide de nuevo la próxima. */
export function cargarLibroCompleto(
  cod: string,
  version: IdVersion = versionBiblia(),
): Promise<LibroCargado> {
  const clave = claveDe(cod, version)
  let carga = cargas.get(clave)
  if (!carga) {
    carga = pedirLibro(cod, versionServida(version))
    cargas.set(clave, carga)
    carga.then(
      libro => llegados.set(clave, libro),
      () => cargas.delete(clave),
    )
  }
  return carga
}

export async function cargarLibro(cod: string, version?: IdVersion): Promise<LibroCargado['c']> {
  return (await cargarLibroCompleto(cod, version)).c
}

async function pedirLibro(cod: string, version: IdVersion): Promise<LibroCargado> {
  const respuesta = await fetch(`/${VERSIONES[version].carpeta}/${cod}.json`)
  if (!respuesta.ok) throw new Error(`No se pudo leer ${cod} (${respuesta.status})`)
  const { c, r = [] }: { c: string[][]; r?: Unidos[] } = await respuesta.json()
  if (version !== 'rv1909') return { c, r }
  return {
    c: alMirarlos(c, (versos, i) =>
      versos.map((texto, j) => modernizar(texto, { cod, cap: i + 1, verso: j + 1 })),
    ),
    r,
  }
}

/** Como `map`, pero cada uno se hace la primera vez que alguien lo mira: de un libro se suele abrir un capítulo. */
function alMirarlos<T, U>(lista: readonly T[], hacer: (uno: T, i: number) => U): readonly U[] {
  const hechos: U[] = []
  for (const [i, uno] of lista.entries()) {
    Object.defineProperty(hechos, i, {
      configurable: true,
      enumerable: true,
      get() {
        const value = hacer(uno, i)
        Object.defineProperty(hechos, i, { value })
        return value
      },
    })
  }
  return hechos
}
