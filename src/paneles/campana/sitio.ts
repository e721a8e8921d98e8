import { leerJsonSinCache } from '../../comunidad/comunidades/configuracion.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { type CalendarioRedes, ponerAlDia } from './calendario.ts'
import type { CatalogoCampana } from './catalogo.ts'

/** Dónde están en el sitio las láminas, su catálogo y el calendario. */
const CARPETA_CAMPANA = `${configuracion.sitio}/campana`

/** Nombra archivos: en una dirección no puede llevar a otra parte. */
const NOMBRE = /^[\w-]+$/

export async function leerCatalogo(): Promise<CatalogoCampana> {
  const catalogo = await leerJsonSinCache(`${CARPETA_CAMPANA}/catalogo.json`)
  const { piezas, categorias } = Object(catalogo) as Partial<CatalogoCampana>
  if (!Array.isArray(piezas)) throw new Error('Sin catálogo')
  return {
    piezas: piezas.filter(pieza => NOMBRE.test(pieza?.id)),
    categorias: Array.isArray(categorias) ? categorias : [],
  }
}

/** El de las redes, con las fechas que tocan desde `hoy`. */
export async function leerCalendario(hoy: string): Promise<CalendarioRedes> {
  const calendario = await leerJsonSinCache(`${CARPETA_CAMPANA}/calendario.json`)
  const { semanas, plan } = Object(calendario) as Partial<CalendarioRedes>
  if (!Array.isArray(semanas)) throw new Error('Sin calendario')
  const { piezas } = semanas.some(({ vuelve }) => vuelve) ? await leerCatalogo() : { piezas: [] }
  return {
    semanas: semanas.map(semana => ponerAlDia(semana, hoy, piezas)),
    plan: Array.isArray(plan) ? plan : [],
  }
}

/** «mini», la pequeña; «historia», alta como un teléfono; «feed», la de una página. */
export const laminaDe = (id: string, formato: 'mini' | 'historia' | 'feed') =>
  `${CARPETA_CAMPANA}/${formato}/${id}.jpg`

export async function traerLamina(id: string, formato: 'historia' | 'feed'): Promise<Blob> {
  const respuesta = await fetch(laminaDe(id, formato), { signal: AbortSignal.timeout(30_000) })
  if (!respuesta.ok) throw new Error('Sin imagen')
  return respuesta.blob()
}

/** La de un medio del calendario, esté en la carpeta de la campaña o en otro sitio. */
export function direccionDeMedio(url: string): string {
  const entera = URL.parse(url, `${CARPETA_CAMPANA}/`)
  return entera && /^https?:$/.test(entera.protocol) ? entera.href : ''
}
