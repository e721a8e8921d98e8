import { createReadStream, readFileSync, statSync } from 'node:fs'
import type { IncomingMessage } from 'node:http'
import { extname, join, resolve, sep } from 'node:path'
import { pipeline } from 'node:stream'
import { cabecerasDe } from './politica.ts'
import type { Modulo } from './tipos.ts'

const TIPOS: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.txt': 'text/plain; charset=utf-8',
  '.webp': 'image/webp',
  '.mp4': 'video/mp4',
  '.woff2': 'font/woff2',
  '.webmanifest': 'application/manifest+json',
}

/**
 * Sirve una carpeta compilada. Una dirección sin extensión es la de una página suelta, como /descargar; si no la hay, es
 * de la aplicación y recibe index.html.
 */
export function abrirEstaticos(carpeta: string): Modulo {
  const raiz = resolve(carpeta) + sep
  const deCualquiera = cabecerasDe()
  /** Las de cada página, con la versión para la que valen. */
  const dePagina = new Map<string, { etiqueta: string; cabeceras: Record<string, string> }>()

  function cabecerasPara(ruta: string, etiqueta: string) {
    if (extname(ruta) !== '.html') return deCualquiera
    const sabidas = dePagina.get(ruta)
    if (sabidas?.etiqueta === etiqueta) return sabidas.cabeceras
    const cabeceras = cabecerasDe(readFileSync(ruta, 'utf8'))
    dePagina.set(ruta, { etiqueta, cabeceras })
    return cabeceras
  }

  function buscar(camino: string) {
    try {
      const ruta = join(raiz, decodeURIComponent(camino))
      if (!ruta.startsWith(raiz)) return
      const datos = statSync(ruta)
      return datos.isFile() ? { ruta, datos } : undefined
    } catch {
      // No existe, o ni siquiera puede ser el nombre de un archivo.
    }
  }

  return {
    atender(peticion, respuesta, { pathname, searchParams }) {
      if (peticion.method !== 'GET' && peticion.method !== 'HEAD') return false
      const suelta = () => buscar(`${pathname.split('/')[1]}.html`) ?? buscar('index.html')
      const archivo = buscar(pathname) ?? (extname(pathname) ? undefined : suelta())
      if (!archivo) return false

      const etiqueta = `"${archivo.datos.size.toString(36)}-${Math.round(archivo.datos.mtimeMs).toString(36)}"`
      for (const [nombre, valor] of Object.entries(cabecerasPara(archivo.ruta, etiqueta)))
        respuesta.setHeader(nombre, valor)
      respuesta.setHeader('ETag', etiqueta)
      // Los archivos de `assets` llevan su huella en el nombre: nunca cambian. Los demás se preguntan cada vez.
      const eterno = archivo.ruta.startsWith(join(raiz, 'assets', sep))
      respuesta.setHeader('Cache-Control', eterno ? 'public, max-age=31536000, immutable' : 'no-cache')
      if (peticion.headers['if-none-match'] === etiqueta) {
        respuesta.writeHead(304).end()
        return true
      }
      // Si no, un vídeo se abriría en vez de guardarse.
      if (extname(pathname) === '.mp4' && searchParams.has('descargar'))
        respuesta.setHeader('Content-Disposition', 'attachment')
      const { size } = archivo.datos
      respuesta.setHeader('Accept-Ranges', 'bytes')
      const trozo = trozoPedido(peticion, etiqueta, size)
      if (trozo === 'ninguno') {
        respuesta.writeHead(416, { 'Content-Range': `bytes */${size}` }).end()
        return true
      }
      const { desde, hasta } = trozo ?? { desde: 0, hasta: size - 1 }
      respuesta.writeHead(trozo ? 206 : 200, {
        'Content-Type': TIPOS[extname(archivo.ruta)] ?? 'application/octet-stream',
        'Content-Length': hasta - desde + 1,
        ...(trozo && { 'Content-Range': `bytes ${desde}-${hasta}/${size}` }),
      })
      if (peticion.method === 'HEAD' || size === 0) respuesta.end()
      // También cierra el archivo cuando el navegador se va a medias.
      else pipeline(createReadStream(archivo.ruta, { start: desde, end: hasta }), respuesta, () => {})
      return true
    },
    cerrar() {},
  }
}

/**
 * Qué bytes se piden, si no son todos: sin poder pedirlos así, ningún navegador adelanta un vídeo. Una petición que no se entiende,
 * de varios trozos o de otra versión del archivo recibe el archivo entero.
 */
function trozoPedido({ method, headers }: IncomingMessage, etiqueta: string, size: number) {
  const [, desde = '', hasta = ''] = /^bytes=(\d*)-(\d*)$/.exec(headers.range ?? '') ?? []
  const esDeOtra = headers['if-range'] !== undefined && headers['if-range'] !== etiqueta
  if (method !== 'GET' || esDeOtra || (!desde && !hasta)) return undefined
  // «-500» son los 500 últimos.
  const trozo = desde
    ? { desde: Number(desde), hasta: Math.min(hasta ? Number(hasta) : size, size - 1) }
    : { desde: Math.max(0, size - Number(hasta)), hasta: size - 1 }
  if (desde && hasta && Number(hasta) < Number(desde)) return undefined
  return trozo.desde > trozo.hasta ? 'ninguno' : trozo
}
