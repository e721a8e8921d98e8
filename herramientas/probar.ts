import { spawnSync } from 'node:child_process'
import { asegurarChromium } from './chromium.ts'
import { prepararPagina } from './preparar.ts'

// `npm test`: estilo, tipos y pruebas, en ese orden. Con un nombre (`npm test -- fechas`) sólo esas pruebas.
const filtros = process.argv.slice(2)

// Cada archivo de pruebas estrena proceso: así no compila otra vez lo que ya compiló otro.
process.env.NODE_COMPILE_CACHE ??= 'node_modules/.cache/node'

function pasar(nombre: string, guion: string, argumentos: string[] = []) {
  const { status } = spawnSync(process.execPath, [guion, ...argumentos], { stdio: 'inherit' })
  if (status === 0) return
  console.error(`\n${nombre}: hay algo que arreglar.`)
  process.exit(status ?? 1)
}

if (!asegurarChromium()) process.exit(1)
await prepararPagina()
if (filtros.length === 0) {
  pasar('Estilo', 'node_modules/@biomejs/biome/bin/biome', ['check', '--error-on-warnings'])
  pasar('Tipos', 'node_modules/typescript/bin/tsc')
}
pasar('Pruebas', 'node_modules/vitest/vitest.mjs', ['run', ...filtros])
