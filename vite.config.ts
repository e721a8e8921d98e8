import { fileURLToPath } from 'node:url'
import tailwindcss from '@tailwindcss/vite'
import { defineConfig } from 'vite'
import { leerAviso } from './herramientas/biblia/aviso.ts'
import { huellaDelTexto } from './herramientas/biblia/huella.ts'
import { campana } from './herramientas/campana/campana.ts'
import { entrada } from './herramientas/entrada.ts'
import { muestrario } from './herramientas/muestrario.ts'
import { sello } from './herramientas/sello.ts'
import { sitio } from './herramientas/sitio/sitio.ts'
import { trozos } from './herramientas/trozos.ts'

export default defineConfig({
  // Así sabe la página, sin preguntarlo, si hay segunda traducción y si cambió el texto que tiene guardado.
  define: {
    AVISO_DEL_TEXTO_NBV: JSON.stringify(leerAviso('publico/biblia-nbv')),
    HUELLAS_DEL_TEXTO: JSON.stringify({
      rv1909: huellaDelTexto('publico/biblia'),
      nbv: huellaDelTexto('publico/biblia-nbv'),
    }),
  },
  plugins: [tailwindcss(), sitio(), campana(), entrada(), sello(), muestrario()],
  publicDir: 'publico',
  resolve: {
    // Las expresiones regulares de las «pipelines» de Firestore: aquí no hay ninguna, y son la cuarta parte del SDK.
    alias: { re2js: fileURLToPath(new URL('src/nube/re2js.ts', import.meta.url)) },
  },
  build: {
    target: 'es2022',
    // Sólo adelantaría algo en navegadores viejos, y todos la bajarían.
    modulePreload: { polyfill: false },
    rolldownOptions: {
      input: 'index.html',
      output: trozos,
      checks: {
        // Los iconos llevan «use client», que sólo dice algo a quien pinta en un servidor.
        moduleLevelDirective: false,
        // Lo que se pide luego puede venir en el mismo archivo: aun así espera para ejecutarse.
        ineffectiveDynamicImport: false,
      },
    },
    // El SDK de Firebase pasa de los 500 kB de los que Vite avisa: va en un trozo aparte, que sólo carga quien entra.
    chunkSizeWarningLimit: 550,
  },
})
