import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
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
