import { createHash } from 'node:crypto'
import type { Configuracion } from '../src/shell/configuracion.ts'

/**
 * Lo que la página puede cargar, y de dónde. Todo lo demás lo impide el navegador; también un `onclick="…"` escrito en ella. A
 * quién se le pide algo desde el teléfono se cuenta en `herramientas/sitio/paginas/privacidad.ts`.
 */
const DE_CASA = {
  'default-src': ["'none'"],
  // El reproductor de YouTube, que sólo se carga al ver en una sala un vídeo suyo.
  'script-src': ["'self'", 'https://www.youtube.com'],
  // Los estilos van también escritos en la página y en sus elementos: pueden afear, pero no hacer nada.
  'style-src': ["'self'", "'unsafe-inline'"],
  // Las fotos de la gente: las de la aplicación van escritas en sus datos, y hay quien trae la de Google.
  'img-src': ["'self'", 'data:', 'blob:', 'https://*.googleusercontent.com', 'https://i.ytimg.com'],
  'font-src': ["'self'", 'data:'],
  'media-src': ["'self'", 'data:', 'blob:'],
  // OpenRouter escribe mensajes nuevos a quien tiene allí su clave. A los otros se les pregunta cómo se titula un vídeo.
  'connect-src': ["'self'", 'https://openrouter.ai', 'https://www.youtube.com', 'https://noembed.com'],
  'manifest-src': ["'self'"],
  // El metrónomo, que sigue contando con la pestaña escondida, va escrito en su dirección.
  'worker-src': ["'self'", 'data:'],
  'frame-src': ['https://www.youtube.com'],
  'base-uri': ["'none'"],
  'form-action': ["'none'"],
  'frame-ancestors': ["'none'"],
}

/** Lo que pide el navegador antes de dejar usar algo del aparato: aquí, sólo el micrófono. */
const PERMISOS = ['camera', 'display-capture', 'geolocation', 'payment', 'usb', 'serial', 'midi', 'hid']

/** Las cabeceras con que se sirve un archivo. De una página se miran sus guiones y con qué servicios habla. */
export function cabecerasDe(pagina = ''): Record<string, string> {
  const politica = structuredClone(DE_CASA)
  for (const [, guion] of pagina.matchAll(/<script(?![^>]* src=)[^>]*>(.*?)<\/script>/gs))
    politica['script-src'].push(`'sha256-${createHash('sha256').update(guion).digest('base64')}'`)

  const [, ajustes = '{}'] = /<script[^>]* id="configuracion">(.*?)<\/script>/s.exec(pagina) ?? []
  const { firebase, emulador, anfitrion, sitio, videos, dominioPortero }: Partial<Configuracion> =
    JSON.parse(ajustes)
  const conecta = politica['connect-src']
  if (emulador) conecta.push(`http://${emulador}`)
  if (sitio) {
    conecta.push(new URL(sitio).origin)
    politica['media-src'].push(new URL(sitio).origin)
    politica['img-src'].push(new URL(sitio).origin)
  }
  if (videos) for (const que of ['media-src', 'img-src'] as const) politica[que].push(new URL(videos).origin)
  const porteros = [
    ...(anfitrion ? [new URL(anfitrion).origin] : []),
    ...(dominioPortero ? [`https://${dominioPortero}`, `https://*.${dominioPortero}`] : []),
  ]
  conecta.push(...porteros.flatMap(conEnchufe))
  // Las fotos de quienes comentan en la escuela.
  politica['img-src'].push(...porteros)
  if (firebase) {
    conecta.push('https://*.googleapis.com')
    // La ventana para entrar con Google.
    politica['script-src'].push('https://apis.google.com')
    politica['frame-src'].push(`https://${firebase.authDomain}`)
  }

  return {
    'Content-Security-Policy': Object.entries(politica)
      .map(([que, donde]) => [que, ...(donde.length ? donde : ["'none'"])].join(' '))
      .join('; '),
    'Permissions-Policy': ['microphone=(self)', ...PERMISOS.map(permiso => `${permiso}=()`)].join(', '),
    'Cross-Origin-Opener-Policy': 'same-origin-allow-popups',
    'Referrer-Policy': 'strict-origin',
    'X-Content-Type-Options': 'nosniff',
    'X-Frame-Options': 'DENY',
  }
}

/** El mismo sitio, también para hablar por WebSocket. */
const conEnchufe = (origen: string) => [origen, origen.replace(/^http/, 'ws')]
