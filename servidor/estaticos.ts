import { createReadStream, readFileSync, statSync } from 'node:fs'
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
    atender(peticion, respuesta, { pathname }) {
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
      respuesta.writeHead(200, {
        'Content-Type': TIPOS[extname(archivo.ruta)] ?? 'application/octet-stream',
        'Content-Length': archivo.datos.size,
      })
      if (peticion.method === 'HEAD') respuesta.end()
      // También cierra el archivo cuando el navegador se va a medias.
      else pipeline(createReadStream(archivo.ruta), respuesta, () => {})
      return true
    },
    cerrar() {},
  }
}
