import { defineConfig } from 'vitest/config'

// `src` se prueba en un navegador de mentira; lo que en ella habla con la base (`….base.test.ts`), con la base de verdad;
// `servidor` y `herramientas`, en Node; `e2e`, en Chromium.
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
          exclude: ['src/**/*.base.test.ts'],
          environment: 'happy-dom',
          setupFiles: 'herramientas/finDePrueba.ts',
        },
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
          // Después de las demás, y tres navegadores a la vez: casi todo lo que hacen es esperar.
          sequence: { groupOrder: 1 },
          maxWorkers: 3,
          testTimeout: 600_000,
          // A veces falla el navegador y no Pradelo: se le da otra ocasión, y vitest dice a cuál se la dio.
          retry: 1,
          expect: { poll: { timeout: 90_000 } },
        },
      },
    ],
  },
})
