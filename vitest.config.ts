import { defineConfig } from 'vitest/config'

// `src` se prueba en un navegador de mentira; `servidor` y `herramientas`, en Node; `e2e`, en Chromium.
export default defineConfig({
  test: {
    passWithNoTests: true,
    projects: [
      {
        extends: true,
        test: {
          name: 'src',
          include: ['src/**/*.test.{ts,tsx}'],
          environment: 'happy-dom',
          setupFiles: 'herramientas/finDePrueba.ts',
        },
      },
      { extends: true, test: { name: 'servidor', include: ['{servidor,herramientas}/**/*.test.ts'] } },
      {
        extends: true,
        test: {
          name: 'e2e',
          include: ['e2e/**/*.test.ts'],
          fileParallelism: false,
          // En una máquina ocupada un navegador tarda: se espera a lo que ha de pasar, no a un plazo justo.
          testTimeout: 120_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 30_000 } },
        },
      },
    ],
  },
})
