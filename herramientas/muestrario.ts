import tailwindcss from '@tailwindcss/vite'
import { build, type Plugin } from 'vite'

/** Las piezas de la interfaz (piezas.html), en una compilación suya: nada de ellas se mezcla con lo que baja la gente. */
export function muestrario(): Plugin {
  let outDir = 'dist'
  return {
    name: 'muestrario',
    apply: 'build',
    configResolved(configuracion) {
      outDir = configuracion.build.outDir
    },
    async writeBundle() {
      await build({
        configFile: false,
        logLevel: 'warn',
        plugins: [tailwindcss()],
        publicDir: false,
        build: {
          outDir,
          emptyOutDir: false,
          assetsDir: 'piezas',
          rolldownOptions: { input: 'piezas.html', checks: { moduleLevelDirective: false } },
        },
      })
    },
  }
}
