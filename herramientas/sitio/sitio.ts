import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'
import { citar } from '../biblia/citas.ts'
import { type Ajustes, leerAjustes } from './ajustes.ts'
import { borrarCuenta } from './paginas/borrarCuenta.ts'
import { descargar } from './paginas/descargar.ts'
import { inicio } from './paginas/inicio.ts'
import { mundo } from './paginas/mundo.ts'
import { privacidad } from './paginas/privacidad.ts'
import { probar } from './paginas/probar.ts'
import { play, verificador } from './paginas/prueba.ts'
import { video } from './paginas/video.ts'

export interface Pagina {
  titulo: string
  descripcion: string
  /** Ya en HTML. */
  cuerpo: string
  /** El de publico/guiones que la acompaña. */
  guion?: string
}

/** Cada página suelta, por la dirección en la que se lee. La que no tiene nada que decir no existe. */
const PAGINAS: Record<string, (ajustes: Ajustes) => Pagina | undefined> = {
  inicio,
  descargar,
  privacidad,
  'borrar-cuenta': borrarCuenta,
  mundo,
  play,
  verificador,
  probar,
  video,
}

/** Las páginas que se leen sin abrir la aplicación: HTML que llega ya hecho. */
export function sitio(): Plugin {
  return {
    name: 'sitio',
    transformIndexHtml(html, { filename }) {
      if (!filename.endsWith('index.html')) return html
      const { paginas: _, ...ajustes } = leerAjustes()
      const { titulo, descripcion } = inicio()
      return html
        .replace(/(id="configuracion">){}/, (_todo, antes) => antes + enScript(ajustes))
        .replace('</head>', `${vistaPrevia(titulo, descripcion, ajustes.sitio)}\n</head>`)
    },
    configureServer({ middlewares }) {
      middlewares.use((peticion, respuesta, seguir) => {
        const nombre = /^\/([\w-]+)(\.html)?([/?]|$)/.exec(peticion.url ?? '')?.[1] ?? ''
        const pagina = Object.hasOwn(PAGINAS, nombre) && armar(nombre)
        if (!pagina) return seguir()
        respuesta.setHeader('Content-Type', 'text/html; charset=utf-8').end(pagina)
      })
    },
    generateBundle(_opciones, bundle) {
      const letras = LETRAS.map(
        letra =>
          Object.keys(bundle).find(archivo => archivo.includes(letra) && archivo.endsWith('.woff2')) ?? '',
      )
      for (const nombre of Object.keys(PAGINAS)) {
        const source = armar(nombre, letras)
        if (source) this.emitFile({ type: 'asset', fileName: `${nombre}.html`, source })
      }
      // Los buscadores sólo entienden direcciones enteras.
      const { sitio } = leerAjustes()
      if (sitio) this.emitFile({ type: 'asset', fileName: 'sitemap.xml', source: mapa(sitio) })
    },
  }
}

const PARA_BUSCADORES = [
  'inicio.html',
  'descargar',
  'mundo',
  'probar',
  'privacidad.html',
  'borrar-cuenta.html',
]

function mapa(sitio: string): string {
  const paginas = PARA_BUSCADORES.map(pagina => `<url><loc>${sitio}/${pagina}</loc></url>`)
  return `<?xml version="1.0" encoding="UTF-8"?>
<urlset xmlns="http://www.sitemaps.org/schemas/sitemap/0.9">${paginas.join('')}</urlset>
`
}

/** Un texto no puede cerrar la etiqueta que lo lleva. */
const enScript = (datos: object) => JSON.stringify(datos).replaceAll('<', '\\u003c')

/** Las de la aplicación, que ya estarán en el teléfono de quien la usa: la del texto y la de los signos. */
const LETRAS = ['outfit-latin-wght', 'signos-']

const leer = (archivo: string) => readFileSync(archivo, 'utf8').trim()

function armar(nombre: string, [letra, signos]: string[] = []): string | undefined {
  const ajustes = leerAjustes()
  const pagina = PAGINAS[nombre](ajustes)
  if (!pagina) return undefined
  const { titulo, descripcion, cuerpo, guion } = pagina
  const estilo = leer('herramientas/sitio/pagina.css')
    .replaceAll('LETRA', `/${letra}`)
    .replaceAll('SIGNOS', `/${signos}`)
    .replace(/\/\*.*?\*\//gs, '')
    .replace(/\s+/g, ' ')
  return `<!doctype html>
<html lang="es">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${titulo}</title>
${vistaPrevia(titulo, descripcion, ajustes.sitio)}
<link rel="icon" href="/icono-192.png">
<link rel="manifest" href="/manifest.webmanifest">
${letra ? `<link rel="preload" href="/${letra}" as="font" type="font/woff2" crossorigin>` : ''}
<style>${estilo}</style>
${guion ? `<script src="/guiones/${guion}.js" defer></script>` : ''}
</head>
<body>
<a class="marca" href="/inicio.html">${leer('src/shell/aspecto/gema.svg')} Pradelo</a>
<main>
${cuerpo}
</main>
<footer>
<a href="/app">Abrir Pradelo</a>
<a href="/descargar">Instalarla</a>
<a href="/privacidad.html">Privacidad</a>
<a href="/borrar-cuenta.html">Borrar la cuenta</a>
</footer>
</body>
</html>
`
}

/** Lo que enseña una conversación donde se manda el enlace. La imagen sólo se encuentra por su dirección entera. */
function vistaPrevia(titulo: string, descripcion: string, sitio?: string): string {
  const datos = {
    'og:site_name': 'Pradelo',
    'og:locale': 'es_ES',
    'og:title': titulo,
    'og:description': descripcion,
    ...(sitio && {
      'og:image': `${sitio}/compartir.jpg`,
      'og:image:width': '1200',
      'og:image:height': '630',
      'og:image:alt': 'Pradelo: tu día con Dios, a su hora',
      'twitter:card': 'summary_large_image',
    }),
  }
  const etiquetas = Object.entries(datos).map(
    ([nombre, valor]) => `<meta property="${nombre}" content="${valor}">`,
  )
  return [`<meta name="description" content="${descripcion}">`, ...etiquetas].join('\n')
}

/** Un versículo, copiado de la Biblia. */
export function versiculo(cita: string): string {
  const { texto, fuente } = citar(cita, cod => JSON.parse(leer(`publico/biblia/${cod}.json`)).c)
  return `<blockquote>${texto}<br><small>${fuente}</small></blockquote>`
}

/** Una tabla de dos columnas. */
export function tabla(cabeza: [string, string], filas: [string, string][]): string {
  const fila = (celda: string, textos: string[]) =>
    `<tr>${textos.map(texto => `<${celda}>${texto}</${celda}>`).join('')}</tr>`
  return `<table><thead>${fila('th', cabeza)}</thead><tbody>${filas.map(textos => fila('td', textos)).join('')}</tbody></table>`
}
