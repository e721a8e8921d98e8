import { createElement } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'
import { build, type Plugin, type Rolldown, runnerImport } from 'vite'

/**
 * Compilada, la página se pinta con lo primero que llega: lleva dentro el estilo y la barra de pestañas ya dibujada.
 * La aplicación la cambia por otra igual en cuanto arranca.
 */
export function entrada(): Plugin {
  return {
    name: 'entrada',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      async handler(html, { bundle, filename }) {
        if (!filename.endsWith('index.html')) return html
        const [antes, marco] = await Promise.all([
          compilar('src/aplicacion/apariencia/antesDePintar.ts'),
          dibujarMarco(),
        ])
        return html
          .replace(/<link rel="stylesheet"[^>]*href="\/([^"]+)"[^>]*>/g, (enlace, archivo: string) => {
            const hoja = bundle?.[archivo]
            if (hoja?.type !== 'asset') return enlace
            // Apagado no se baja, y dice a lo que se carga después que ese estilo ya está.
            return `<style>${hoja.source}</style><link rel="stylesheet" href="/${archivo}" disabled>`
          })
          .replace('</head>', () => `<script>${antes}</script></head>`)
          .replace('<div id="raiz">', () => `<div id="raiz">${marco}`)
      },
    },
  }
}

async function dibujarMarco(): Promise<string> {
  const [{ module: estados }, { module: navegacion }] = await Promise.all([
    runnerImport<typeof import('../src/shell/kit/estados.tsx')>('./src/shell/kit/estados.tsx'),
    runnerImport<typeof import('../src/aplicacion/navegacion/BarraPestanas.tsx')>(
      './src/aplicacion/navegacion/BarraPestanas.tsx',
    ),
  ])
  // Con una red normal la aplicación llega antes de que la espera se vea.
  const espera = createElement('div', { className: 'a-la-larga' }, createElement(estados.Espera))
  const marco = renderToStaticMarkup(
    createElement(
      'div',
      { className: 'pantalla' },
      createElement('main', { className: 'pagina' }, espera),
      createElement(navegacion.BarraPestanas),
    ),
  )
  return `${marco}<script>(${elegirPestana})(document.querySelector('.barra'))</script>`
}

/** Corre en la página: la pestaña que se toca antes de que llegue la aplicación es con la que se abre. */
function elegirPestana(barra: HTMLElement) {
  barra.onclick = ({ target }) => {
    const tocada = (target as Element).closest('button')
    if (!tocada) return
    barra.querySelector('[aria-current]')?.removeAttribute('aria-current')
    tocada.setAttribute('aria-current', 'page')
  }
}

async function compilar(archivo: string): Promise<string> {
  const [{ output }] = (await build({
    configFile: false,
    logLevel: 'silent',
    build: { write: false, lib: { entry: archivo, formats: ['iife'], name: 'antes' } },
  })) as Rolldown.RolldownOutput[]
  return output[0].code.trim()
}
