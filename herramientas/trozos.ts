import { realpathSync } from 'node:fs'
import type { Rolldown } from 'vite'

/**
 * Llegan con Hoy, y lo que piden se ve o vela en cuanto la pantalla está pintada. Si uno cambia de sitio, la compilación
 * falla y lo dice: sin él, eso llegaría repartido.
 */
const PIDEN_ENSEGUIDA = [
  'src/aplicacion/principal.tsx',
  'src/aplicacion/capas/tabla.tsx',
  'src/aplicacion/capas/CapaAlarma.tsx',
  'src/aplicacion/pantallas/conectores/Hoy.tsx',
  'src/rutina/hoy/PantallaHoy.tsx',
].map(archivo => realpathSync(archivo))

/**
 * En qué archivos llega el código. Suelto eran casi cuatrocientos, y pedirlos detenía un teléfono medio segundo: ahora
 * es uno para Hoy, uno para lo que viene enseguida y uno para cada carpeta de `src`, que sólo pide las de debajo. Las
 * pantallas de `aplicacion`, que las juntan, siguen sueltas: con ellas en un archivo, abrir una las traería todas.
 */
export const trozos: Rolldown.OutputOptions = {
  // Lo que llega junto no se ejecuta junto: cada módulo espera a quien lo necesite.
  strictExecutionOrder: true,
  codeSplitting: {
    groups: [
      { name: 'hoy', test: /[\\/]principal\.tsx$/, priority: 5 },
      {
        debugName: 'enseguida',
        name: (id, grafo) =>
          id.endsWith('utilidades.css') ||
          grafo.getModuleInfo(id)?.dynamicImporters.some(quien => PIDEN_ENSEGUIDA.includes(quien))
            ? 'enseguida'
            : null,
        priority: 4,
      },
      // Lo que pesa y casi nadie pide: el SDK, sólo quien tiene cuenta; los versículos, quien prepara un mensaje.
      { name: 'arranque', test: /[\\/]nube[\\/]arranque\.ts$/, priority: 3 },
      { name: 'mensaje', test: /[\\/]mensaje[\\/](instrucciones|banco[\\/]\w+)\.ts$/, priority: 3 },
      // Qué hay hoy en los juegos lo dicen otras pantallas, sin traerlos.
      { name: 'logros', test: /[\\/]juegos[\\/]nucleo[\\/]/, priority: 2 },
      { name: 'iconos', test: /[\\/]lucide-react[\\/]/, priority: 2 },
      {
        debugName: 'carpetas',
        name: id => /[\\/]src[\\/](\w+)/.exec(id)?.[1] ?? null,
        test: /[\\/]src[\\/](?!aplicacion[\\/])/,
        includeDependenciesRecursively: false,
        priority: 1,
      },
    ],
  },
}
