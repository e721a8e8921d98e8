import { createReadStream, statSync } from 'node:fs'
import { extname, join, normalize } from 'node:path'
import type { Modulo } from './tipos.ts'

const TIPOS: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.webmanifest': 'application/manifest+json',
}

/** Sirve una carpeta compilada. Una dirección sin archivo ni extensión es de la aplicación: recibe index.html. */
export function abrirEstaticos(carpeta: string): Modulo {
  const buscar = (camino: string) => {
    const ruta = join(carpeta, camino)
    const datos = statSync(ruta, { throwIfNoEntry: false })
    return datos?.isFile() ? { ruta, datos } : undefined
  }
  return {
    atender(peticion, respuesta, direccion) {
      if (peticion.method !== 'GET' && peticion.method !== 'HEAD') return false
      const camino = caminoSeguro(direccion.pathname)
      if (!camino) return false
      const archivo = buscar(camino) ?? (extname(camino) ? undefined : buscar('index.html'))
      if (!archivo) return false

      const etiqueta = `"${archivo.datos.size.toString(36)}-${Math.round(archivo.datos.mtimeMs).toString(36)}"`
      respuesta.setHeader('ETag', etiqueta)
      // Los archivos de `assets` llevan su huella en el nombre: nunca cambian. Los demás se preguntan cada vez.
      const eterno = camino.startsWith('/assets/')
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
      else
        createReadStream(archivo.ruta)
          .on('error', () => respuesta.destroy())
          .pipe(respuesta)
      return true
    },
    cerrar() {},
  }
}

/** La ruta dentro de la carpeta, o undefined si no se entiende o intenta salir de ella. */
function caminoSeguro(pathname: string): string | undefined {
  try {
    const camino = normalize(decodeURIComponent(pathname)).replaceAll('\\', '/')
    return camino.includes('\0') || camino.startsWith('..') ? undefined : camino
  } catch {
    return undefined
  }
}
