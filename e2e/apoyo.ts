import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'
import { encender } from '../servidor/encender.ts'
import { abrirEstaticos } from '../servidor/estaticos.ts'

/** Pradelo entero en un puerto libre, con datos de ejemplo recién hechos que se borran al acabar. */
export async function encenderPrueba(pagina = 'dist') {
  const carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
  const servidor = await encender({ pagina: abrirEstaticos(pagina), carpeta })
  return {
    ...servidor,
    async apagar() {
      await servidor.apagar()
      rmSync(carpeta, { recursive: true })
    },
  }
}

/** La página del banco de pruebas, que ofrece a los tests lo que la aplicación usa por dentro. */
export async function compilarBanco(): Promise<string> {
  const outDir = join(process.cwd(), 'node_modules/.cache/banco')
  await build({
    root: 'e2e/banco',
    logLevel: 'error',
    build: { outDir, emptyOutDir: true, chunkSizeWarningLimit: 900 },
  })
  return outDir
}
