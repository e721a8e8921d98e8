import { execFileSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, globSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

/** El nombre de la versión, leído de donde se escribe: ese archivo es de la página y aquí no se puede importar. */
const nombre = () =>
  /nombreInstalado = '([^']+)'/.exec(readFileSync('src/mantenimiento/identidad.ts', 'utf8'))?.[1]

/**
 * Pone a cada compilación su identidad: en la página, para que sepa cuál es; en el servicio, con la lista de todo lo
 * que ha de guardar para abrirla sin red; y en version.json, para que las demás sepan que ya hay otra.
 */
export function sello(): Plugin {
  let carpeta = 'dist'
  let version = 'local'
  const fecha = new Date().toISOString()
  return {
    name: 'sello',
    apply: 'build',
    configResolved(configuracion) {
      carpeta = configuracion.build.outDir
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle, filename }) {
        if (!filename.endsWith('index.html')) return html
        version = `${nombre()}-${commit()}-${huella([html, ...Object.keys(bundle ?? {})].sort().join())}`
        return html.replace(/(id="version">){}/, `$1${JSON.stringify({ version, fecha })}`)
      },
    },
    writeBundle() {
      const servicio = join(carpeta, 'servicio.js')
      cambiar(servicio, /VERSION = .*/, `VERSION = ${JSON.stringify(version)}`)
      cambiar(servicio, /PIEZAS = .*/, `PIEZAS = ${JSON.stringify(piezas(carpeta))}`)
      const publicada = JSON.parse(readFileSync(join(carpeta, 'version.json'), 'utf8'))
      Object.assign(publicada.historial[0], { version, publicado: fecha })
      writeFileSync(join(carpeta, 'version.json'), JSON.stringify(publicada))
    },
  }
}

/** Lo que se guarda en cada teléfono. La dirección dice también qué contiene: si cambia uno, cambia la otra. */
function piezas(carpeta: string): string[] {
  const conHuella = globSync('assets/*.{js,css,woff2,ttf,svg}', { cwd: carpeta })
  const sinHuella = globSync(['*.{html,png,webmanifest}', 'guiones/*.js', 'juegos/*.webp'], { cwd: carpeta })
    .filter(archivo => !['index.html', 'piezas.html'].includes(archivo))
    .map(archivo => `${archivo}?v=${huella(readFileSync(join(carpeta, archivo)))}`)
  return [...conHuella, ...sinHuella].sort().map(archivo => `/${archivo}`)
}

function cambiar(archivo: string, que: RegExp, por: string) {
  const texto = readFileSync(archivo, 'utf8')
  if (!que.test(texto)) throw new Error(`${archivo} ya no dice ${que}`)
  writeFileSync(
    archivo,
    texto.replace(que, () => por),
  )
}

const huella = (que: string | Buffer) => createHash('sha256').update(que).digest('hex').slice(0, 6)

/** Fuera de un repositorio no hay ninguno. */
function commit(): string {
  if (!existsSync('.git')) return '0000000'
  try {
    return execFileSync('git', ['rev-parse', '--short=7', 'HEAD'], { encoding: 'utf8' }).trim().slice(0, 7)
  } catch {
    return '0000000'
  }
}
