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
  writeFileSync(`${carpeta}/pagina/a.mp4`, '0123456789')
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

test.each([
  ['el principio', 'bytes=0-3', 206, '0123', 'bytes 0-3/10'],
  ['desde la mitad', 'bytes=5-', 206, '56789', 'bytes 5-9/10'],
  ['más de lo que hay', 'bytes=8-99', 206, '89', 'bytes 8-9/10'],
  ['el final', 'bytes=-3', 206, '789', 'bytes 7-9/10'],
  ['un final más largo que él', 'bytes=-99', 206, '0123456789', 'bytes 0-9/10'],
  ['lo que viene después', 'bytes=10-', 416, '', 'bytes */10'],
  ['nada del final', 'bytes=-0', 416, '', 'bytes */10'],
  ['al revés', 'bytes=5-2', 200, '0123456789', null],
  ['varios trozos', 'bytes=0-1,4-5', 200, '0123456789', null],
])('de un vídeo se puede pedir %s', async (_caso, range, estado, bytes, cuales) => {
  const respuesta = await fetch(`${pradelo.origen}/a.mp4`, { headers: { range } })
  expect([respuesta.status, await respuesta.text()]).toEqual([estado, bytes])
  expect(respuesta.headers.get('content-range')).toBe(cuales)
})

test('el trozo de otra versión del vídeo es el vídeo entero; y con HEAD se sabe cuánto ocupa', async () => {
  const pedir = (headers: HeadersInit, method = 'GET') =>
    fetch(`${pradelo.origen}/a.mp4`, { method, headers: { range: 'bytes=2-3', ...headers } })
  const { headers } = await pedir({}, 'HEAD')
  expect(['accept-ranges', 'content-type', 'content-length'].map(cual => headers.get(cual))).toEqual([
    'bytes',
    'video/mp4',
    '10',
  ])
  expect(await (await pedir({ 'if-range': headers.get('etag')! })).text()).toBe('23')
  expect(await (await pedir({ 'if-range': '"otra"' })).text()).toBe('0123456789')
})

test('la aplicación es de quien entró primero, y no pasa a otro porque borre su cuenta', async () => {
  const datos = {
    pagina: { atender: () => false, cerrar() {} },
    carpeta: `${carpeta}/heredar`,
    ejemplo: false,
  }
  let servidor = await encender(datos)
  const pedir = async (ruta: string, cuerpo: object) => {
    const respuesta = await fetch(servidor.origen + ruta, { method: 'POST', body: JSON.stringify(cuerpo) })
    return respuesta.json()
  }
  const sdk = '/identitytoolkit.googleapis.com/v1/accounts'
  async function entra(nombre: string) {
    const { credencial } = await pedir('/cuentas', { nombre, correo: `${nombre}@ejemplo.es` })
    const { localId, idToken } = await pedir(`${sdk}:signInWithIdp`, { postBody: `id_token=${credencial}` })
    return { idToken, esDueno: servidor.base.leer(`moderadores/${localId}`)?.dueno === true }
  }

  const ana = await entra('ana')
  expect(ana.esDueno).toBe(true)
  await pedir(`${sdk}:delete`, { idToken: ana.idToken })
  expect((await entra('beto')).esDueno).toBe(false)

  await servidor.apagar()
  servidor = await encender({ ...datos, dueno: 'caro@ejemplo.es' })
  expect([(await entra('beto')).esDueno, (await entra('caro')).esDueno]).toEqual([false, true])
  await servidor.apagar()
})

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
