import { globSync, readFileSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import { defineConfig } from 'vitest/config'

// `src` se prueba en un navegador de mentira; lo que en ella habla con la base (`….base.test.ts`), con la base de verdad;
// `servidor` y `herramientas`, en Node; `e2e`, en Chromium.

/** Lo que imita algo, usa una página o recuerda de una prueba a otra: necesita un proceso para él solo. */
const SOLO =
  /vi\.|localStorage|sessionStorage|\bdocument\b|render\(|\.tsx'|setState|\bTZ\b|\blocation\b|navigator|dispatchEvent|hidden/
/** Su módulo recuerda lo último que puso. */
const RECUERDA = ['src/aplicacion/rachas/icono.test.ts']
const juntas = globSync('src/**/*.test.ts').filter(
  archivo =>
    !archivo.endsWith('.base.test.ts') &&
    !RECUERDA.includes(archivo) &&
    !SOLO.test(readFileSync(archivo, 'utf8')),
)

export default defineConfig({
  test: {
    passWithNoTests: true,
    // En una máquina ocupada todo tarda, y eso no es un fallo.
    testTimeout: 120_000,
    hookTimeout: 120_000,
    projects: [
      {
        extends: true,
        test: {
          name: 'src',
          include: ['src/**/*.test.{ts,tsx}'],
          exclude: ['src/**/*.base.test.ts', ...juntas],
          environment: 'happy-dom',
          setupFiles: 'herramientas/finDePrueba.ts',
        },
      },
      // Las que sólo llaman a funciones comparten procesos: abrir uno para cada una cuesta más que probarlas.
      {
        extends: true,
        test: { name: 'reglas', include: juntas, environment: 'happy-dom', isolate: false },
      },
      {
        extends: true,
        test: {
          name: 'base',
          include: ['src/**/*.base.test.ts'],
          setupFiles: 'src/nube/pruebas/conBase.ts',
        },
      },
      { extends: true, test: { name: 'servidor', include: ['{servidor,herramientas}/**/*.test.ts'] } },
      {
        extends: true,
        test: {
          name: 'e2e',
          include: ['e2e/**/*.test.ts'],
          // Después de las demás, y pocos navegadores a la vez: con más, cada uno tarda más de lo que se gana.
          sequence: { groupOrder: 1 },
          maxWorkers: availableParallelism() < 8 ? 3 : 4,
          testTimeout: 600_000,
          // A veces falla el navegador y no Pradelo: se le da otra ocasión, y vitest dice a cuál se la dio.
          retry: 1,
          expect: { poll: { timeout: 90_000 } },
        },
      },
      {
        extends: true,
        test: {
          name: 'safari',
          // Sólo con `npm run safari`: pide el motor de Safari, que casi ninguna máquina tiene.
          include: process.env.SAFARI ? ['e2e/safari/*.viaje.ts'] : [],
          retry: 1,
          expect: { poll: { timeout: 60_000 } },
        },
      },
    ],
  },
})
