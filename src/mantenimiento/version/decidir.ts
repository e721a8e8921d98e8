import type { CodigoPublicado, ManifiestoVersion } from './manifiesto.ts'

/** Lo que hay en este teléfono. */
export interface Puesto {
  version: string
  /** Cuándo se publicó, en milisegundos. */
  fecha: number
  /** El número de su paquete de Android, y si lo puso la tienda. */
  nativo: number
  dePlay: boolean
  /** Las versiones que aquí no arrancaron. */
  fallidas: string[]
}

export type Decision =
  { tipo: 'codigo'; codigo: CodigoPublicado } | { tipo: 'apk'; version: ManifiestoVersion }

/** Lo que toca poner de lo publicado. Un código que aquí sirve va antes que un paquete, que hay que instalar. */
export function decidir(manifiesto: ManifiestoVersion, puesto: Puesto, fichaPlay = ''): Decision | null {
  const { web, play, codigo } = manifiesto
  if (web && sirve(web, puesto)) return { tipo: 'codigo', codigo: web }

  const { dePlay, nativo } = puesto
  const publicado = dePlay ? play : codigo
  if (typeof publicado !== 'number' || publicado <= nativo) return null
  const version = dePlay ? { ...manifiesto, codigo: play, enlace: fichaPlay } : manifiesto
  return { tipo: 'apk', version }
}

/** Una copia vieja de lo publicado, o una que alguien vuelve a poner, no lleva a nadie hacia atrás. */
export const esMasNuevo = (web: CodigoPublicado, { version, fecha }: Puesto) =>
  web.version !== version && Date.parse(web.publicado) > fecha

export const yaFallo = (web: CodigoPublicado, puesto: Puesto) =>
  esMasNuevo(web, puesto) && puesto.fallidas.includes(web.version)

export function sirve(web: CodigoPublicado, puesto: Puesto): boolean {
  const cabe = web.nativo_minimo <= puesto.nativo && puesto.nativo <= web.nativo
  return esMasNuevo(web, puesto) && cabe && !puesto.fallidas.includes(web.version)
}

/** Por el nombre, sin mirar el «commit»: 9.10 va después de 9.09. */
export function compararPorNombre(a: string, b: string): number {
  const [deA, deB] = [a, b].map(texto => texto.split(/[.-]/).map(trozo => Number(trozo) || 0))
  return deA[0] - deB[0] || (deA[1] ?? 0) - (deB[1] ?? 0)
}

export interface Guardado {
  id: string
  version: string
}

/** De los códigos guardados queda uno: el que se va a poner o, si no se sabe cuál, el más nuevo que el que corre. */
export function sobran(guardados: Guardado[], corre: string, conservar?: string): Guardado[] {
  const queda =
    conservar ??
    guardados
      .map(({ version }) => version)
      .filter(version => compararPorNombre(version, corre) > 0)
      .sort(compararPorNombre)
      .at(-1)
  return guardados.filter(({ version }) => version !== queda)
}
