import { Capacitor, CapacitorHttp } from '@capacitor/core'
import { configuracion } from '../../shell/configuracion.ts'
import { guardarLocal, leerLocal, leerLocalJson } from '../../shell/local.ts'
import { estaEntera, type Reunion, salaDeEnlace } from './reuniones.ts'

/** Lo que quienes llevan las comunidades publican en `comunidad.json`. */
export interface ConfigComunidad {
  bienvenida?: string
  enlaces: EnlaceComunidad[]
  reuniones: Reunion[]
  portero?: string
}

/** Un grupo («whatsapp», «telegram») o un sitio en las redes. */
export interface EnlaceComunidad {
  id: string
  tipo: string
  nombre: string
  descripcion?: string
  url: string
}

const CLAVE = 'brisel.comunidad'
const CLAVE_FECHA = 'brisel.comunidad.fecha'
const VIGENCIA_MS = 6 * 3_600_000

/** La última copia buena que guarda este aparato, sin lo que esté a medias; vacía si nunca la hubo. */
export function comunidadGuardada(): ConfigComunidad {
  const { bienvenida, enlaces, reuniones, portero } = leerLocalJson<Partial<ConfigComunidad>>(CLAVE, {})
  return {
    bienvenida,
    enlaces: Array.isArray(enlaces) ? enlaces.filter(enlace => typeof enlace?.nombre === 'string') : [],
    reuniones: Array.isArray(reuniones) ? reuniones.filter(estaEntera) : [],
    portero: typeof portero === 'string' ? portero : undefined,
  }
}

/** La de ahora: cada seis horas, o si se fuerza, se pide. Si no llega o no vale, sigue la que había. */
export async function cargarComunidad(forzar = false): Promise<ConfigComunidad> {
  if (forzar || configVencida()) {
    const nueva = await leerJsonSinCache(`${configuracion.sitio}/comunidad.json`)
    if (estaCompleta(nueva)) {
      guardarLocal(CLAVE, JSON.stringify(nueva))
      guardarLocal(CLAVE_FECHA, `${Date.now()}`)
    } else if (!leerLocal(CLAVE) && configuracion.sitio !== location.origin) await tomarLaDeCasa()
  }
  return comunidadGuardada()
}

const estaCompleta = (config: unknown) => Array.isArray((config as Partial<ConfigComunidad> | null)?.enlaces)

/** Recién instalada y sin red, vale la que vino con la aplicación. La próxima vez se pregunta otra vez. */
async function tomarLaDeCasa() {
  const suya = await fetch('/comunidad.json').then(
    respuesta => respuesta.json(),
    () => null,
  )
  if (estaCompleta(suya)) guardarLocal(CLAVE, JSON.stringify(suya))
}

function configVencida(): boolean {
  return Date.now() - (Number(leerLocal(CLAVE_FECHA)) || 0) > VIGENCIA_MS
}

/** Un archivo tal como está ahora en el servidor; null si no se pudo. */
export async function leerJsonSinCache(url: string): Promise<unknown> {
  try {
    if (!Capacitor.isNativePlatform()) {
      const respuesta = await fetch(url, { cache: 'no-cache', signal: AbortSignal.timeout(15_000) })
      return respuesta.ok ? await respuesta.json() : null
    }
    const { status, data } = await CapacitorHttp.get({
      url,
      headers: { 'Cache-Control': 'no-cache' },
      connectTimeout: 15_000,
      readTimeout: 15_000,
    })
    if (status < 200 || status > 299) return null
    return typeof data === 'string' ? JSON.parse(data) : data
  } catch {
    return null
  }
}

/** Si se puede enseñar: una sala o una página segura, y no la dirección que aún está por poner. */
export function enlaceValido(url: unknown): url is string {
  return (
    typeof url === 'string' &&
    !/pon_aqui/i.test(url) &&
    (url.startsWith('https://') || salaDeEnlace(url) !== null)
  )
}
