import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest'
import { encender, type Servidor } from './encender.ts'
import { abrirEstaticos } from './estaticos.ts'

const carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
let pradelo: Servidor

beforeAll(async () => {
  mkdirSync(`${carpeta}/pagina/assets`, { recursive: true })
  writeFileSync(`${carpeta}/pagina/index.html`, 'la página')
  writeFileSync(`${carpeta}/pagina/assets/a.js`, 'el guion')
  writeFileSync(`${carpeta}/secreto`, 'la clave')
  const pagina = abrirEstaticos(`${carpeta}/pagina`)
  pradelo = await encender({ pagina, carpeta: `${carpeta}/datos`, ejemplo: false })
})
afterAll(async () => {
  await pradelo.apagar()
  rmSync(carpeta, { recursive: true })
})

test.each([
  ['la portada', '/', 'la página'],
  ['la portada con una barra de más', '//', 'la página'],
  ['una pantalla', '/sala/devocional-madrugada', 'la página'],
  ['un nombre que no cabe en el disco', `/${'a'.repeat(300)}`, 'la página'],
  ['un archivo', '/assets/a.js?v=1', 'el guion'],
  ['un archivo que no hay', '/assets/b.js', '{"error":"no-existe"}'],
  ['un archivo de fuera de la página', '/..%2fsecreto', '{"error":"no-existe"}'],
  ['lo mismo, a la manera de Windows', '/..%5csecreto', '{"error":"no-existe"}'],
])('responde a quien pide %s', async (_caso, camino, esperado) =>
  expect(await (await fetch(pradelo.origen + camino)).text()).toBe(esperado),
)

test('con varios Ctrl+C seguidos también se despide antes de acabar', async () => {
  const guion = `
    const { encenderConAviso } = await import(${JSON.stringify(new URL('./encender.ts', import.meta.url))})
    const cerrar = () => new Promise(seguir => {
      process.stdin.once('data', seguir)
      console.log('cerrando')
    })
    await encenderConAviso({ pagina: { atender: () => false, cerrar } })`
  const proceso = spawn(process.execPath, ['--input-type=module', '-e', guion], {
    env: { ...process.env, PUERTO: '0', PRADELO_DATOS: `${carpeta}/otros`, PRADELO_EJEMPLO: 'no' },
    stdio: ['pipe', 'pipe', 'inherit'],
  })
  // Uno que quedara vivo no dejaría acabar a las pruebas.
  onTestFinished(() => void proceso.kill('SIGKILL'))
  const fin = once(proceso, 'exit')
  await once(proceso.stdout, 'data')
  proceso.kill('SIGINT')
  await once(proceso.stdout, 'data')
  proceso.kill('SIGINT')
  proceso.stdin.write('ya')
  expect(await fin).toEqual([0, null])
})
