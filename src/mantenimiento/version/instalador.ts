import { Capacitor, registerPlugin } from '@capacitor/core'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { SITIOS } from './manifiesto.ts'

/**
 * El complemento que instala un paquete de Android encima del que hay. Sólo abre el instalador si el archivo es de
 * esta aplicación y lleva su misma firma.
 */
const Instalador = registerPlugin<{
  origen(): Promise<{ tienda?: string }>
  puedeInstalar(): Promise<{ puede: boolean }>
  pedirPermiso(): Promise<unknown>
  descargarEInstalar(que: { url: string }): Promise<unknown>
  addListener(que: 'progreso', avisar: (avance: { pct: number }) => void): Promise<{ remove(): unknown }>
}>('Instalador')

/** La página de Pradelo en la tienda. */
export const FICHA_PLAY = configuracion.fichaPlay ?? ''

let origen: Promise<boolean> | undefined

/** Si a este teléfono lo pone al día la tienda. */
export function vieneDePlay(): Promise<boolean> {
  origen ??= preguntarOrigen()
  return origen
}

async function preguntarOrigen() {
  if (!Capacitor.isNativePlatform()) return false
  try {
    return (await Instalador.origen()).tienda === 'com.android.vending'
  } catch {
    return false
  }
}

/** `null` si no se puede saber. */
async function puedeInstalar(): Promise<boolean | null> {
  if (!Capacitor.isNativePlatform()) return null
  return Instalador.puedeInstalar().then(
    ({ puede }) => puede,
    () => null,
  )
}

async function descargarEInstalar(url: string, alProgreso: (pct: number) => void) {
  const escucha = await Instalador.addListener('progreso', ({ pct }) => alProgreso(pct))
  try {
    await Instalador.descargarEInstalar({ url })
  } finally {
    escucha.remove()
  }
}

export type PasoDeInstalar = 'tienda' | 'abierto' | 'permiso' | 'bajando' | 'instalando' | 'fallo'

/** Lleva a la tienda, al navegador o al instalador del teléfono, y dice en qué se quedó. */
export async function instalar(
  enlace: string,
  alBajar: (pct: number) => void,
): Promise<Exclude<PasoDeInstalar, 'bajando'>> {
  const direccion = URL.parse(enlace)
  if (direccion?.protocol !== 'https:') return 'fallo'
  if (direccion.origin === URL.parse(FICHA_PLAY)?.origin)
    return (await abrirEnlace(enlace)) ? 'tienda' : 'fallo'

  const puede = await puedeInstalar()
  if (puede === null) return (await abrirEnlace(enlace)) ? 'abierto' : 'fallo'
  if (!puede) {
    await Instalador.pedirPermiso().catch(() => {})
    return 'permiso'
  }
  if (!SITIOS.some(sitio => URL.parse(sitio)?.origin === direccion.origin)) return 'fallo'
  alBajar(0)
  return descargarEInstalar(enlace, alBajar).then(
    () => 'instalando' as const,
    () => 'fallo' as const,
  )
}
