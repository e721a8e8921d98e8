import { configuracion } from '../configuracion.ts'
import { guardarLocal, leerLocal, leerLocalJson } from '../local.ts'

export interface Firma {
  /** La cuenta del producto en las redes, con su arroba. */
  usuario: string
  /** Dónde se descarga, sin esquema. */
  enlaceApp: string
}

const ENCENDIDA = 'brisel.firma'
const SITIO = configuracion.sitio.replace(/^https?:\/\//, '')
export const SITIO_DESCARGA = `${SITIO}/descargar`
const ALOJAMIENTO = /\.(web\.app|firebaseapp\.com)(\/|$)/i

/** La firma de la casa, con lo que cambie la configuración de la comunidad. */
export function leerFirma(): Firma {
  const firma: Firma = { usuario: configuracion.redes ?? '', enlaceApp: SITIO }
  const { firma: cambios } = leerLocalJson<{ firma?: Partial<Firma> }>('brisel.comunidad', {})
  if (typeof cambios?.usuario === 'string') firma.usuario = cambios.usuario
  if (typeof cambios?.enlaceApp === 'string') firma.enlaceApp = cambios.enlaceApp
  // La dirección del alojamiento no se reparte: la gente conoce la del producto.
  if (ALOJAMIENTO.test(firma.enlaceApp)) firma.enlaceApp = SITIO
  return firma
}

/** El texto con la cuenta del producto y dónde descargarlo, una sola vez. */
export function conFirma(texto: string): string {
  const sitio = SITIO.split('/')[0].toLowerCase()
  if (texto.toLowerCase().includes(`${sitio}/descargar`)) return texto
  const { usuario, enlaceApp } = leerFirma()
  const enlace = enlaceApp.includes('descargar') ? enlaceApp : `${enlaceApp.replace(/\/+$/, '')}/descargar`
  const firmado = usuario && firmaActiva() ? `${usuario}\n` : ''
  return `${texto}\n\n${firmado}📲 Descarga Pradelo gratis: ${enlace}`
}

/** La persona puede compartir sin la cuenta del producto; dónde descargarlo va siempre. */
export function firmaActiva(): boolean {
  return leerLocal(ENCENDIDA) !== 'no'
}

export function activarFirma(encendida: boolean) {
  guardarLocal(ENCENDIDA, encendida ? 'si' : 'no')
}
