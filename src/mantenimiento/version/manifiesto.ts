import { leerJsonSinCache } from '../../comunidad/comunidades/configuracion.ts'
import { configuracion } from '../../shell/configuracion.ts'

/** Lo que se cuenta de las versiones publicadas: version.json. De fuera llega cualquier cosa, y todo puede faltar. */
export interface ManifiestoVersion {
  web?: CodigoPublicado
  /** De la más nueva a la más vieja. */
  historial?: EntradaHistorial[]
  /** Los `uid` de quienes no la pueden dejar para luego. */
  obligarA?: string[]
  /** El último paquete de Android para quien lo descarga, y el que ya está en la tienda. */
  codigo?: number
  play?: number
  nombre?: string
  novedades?: string[]
  enlace?: string
  importante?: boolean
}

/** El código más nuevo, que un teléfono cambia sin instalar nada. */
export interface CodigoPublicado {
  version: string
  nombre: string
  publicado: string
  novedades?: string[]
  /** Los paquetes de Android en los que funciona, del primero al último. */
  nativo_minimo: number
  nativo: number
  url: string
  checksum: string
  firma?: string
  importante?: boolean
}

export interface EntradaHistorial {
  nombre: string
  publicado: string
  version?: string
  novedades?: string[]
}

/** Se publica en los dos sitios: si uno no contesta, queda el otro. */
export const SITIOS = [...new Set([configuracion.anfitrion, configuracion.sitio])]

export async function ultimaPublicada(): Promise<ManifiestoVersion | null> {
  for (const sitio of SITIOS) {
    const manifiesto = await leerJsonSinCache(`${sitio}/version.json?t=${Date.now()}`)
    if (manifiesto) return manifiesto as ManifiestoVersion
  }
  return null
}

/** `null` si no se pudo preguntar. */
export async function historialDeVersiones(): Promise<EntradaHistorial[] | null> {
  const manifiesto = await ultimaPublicada()
  if (!manifiesto) return null
  const { historial, web } = manifiesto
  const entradas = Array.isArray(historial) && historial.length > 0 ? historial : [web]
  return entradas.filter(
    entrada => typeof entrada?.nombre === 'string' && typeof entrada.publicado === 'string',
  ) as EntradaHistorial[]
}

export const textosDe = (novedades: unknown): string[] =>
  Array.isArray(novedades) ? novedades.filter(linea => typeof linea === 'string') : []
