import { spawn, spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { readFileSync, writeFileSync } from 'node:fs'
import { DatabaseSync } from 'node:sqlite'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { encender } from '../encender.ts'
import { Impedimento } from './almacen.ts'
import { abrirCanal, carpetaNueva, levantar, RAIZ } from './pruebas.ts'

afterEach(() => vi.useRealTimers())

/** El servidor en otro proceso, para poder matarlo. */
async function arrancar(carpeta: string) {
  const pruebas = JSON.stringify(new URL('./pruebas.ts', import.meta.url))
  const guion = `const { levantar } = await import(${pruebas})
    console.log((await levantar(undefined, ${JSON.stringify(carpeta)})).direccion)`
  const proceso = spawn(process.execPath, ['--input-type=module', '-e', guion], {
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  onTestFinished(() => void proceso.kill('SIGKILL'))
  const [direccion] = await once(proceso.stdout, 'data')
  return { proceso, direccion: String(direccion).trim() }
}

/** Cada escritura apunta una línea, la cuenta y deja la misma cifra en dos sitios: o todo, o nada. */
const escritura = (cliente: string, n: number) => ({
  writes: [
    { update: { name: `${RAIZ}/lineas/${cliente}-${n}`, fields: {} }, currentDocument: { exists: false } },
    {
      update: { name: `${RAIZ}/cuentas/${cliente}` },
      updateMask: { fieldPaths: [] },
      updateTransforms: [{ fieldPath: 'n', increment: { integerValue: '1' } }],
    },
    { update: { name: `${RAIZ}/cuentas/${cliente}-izquierda`, fields: { n: { integerValue: String(n) } } } },
    { update: { name: `${RAIZ}/cuentas/${cliente}-derecha`, fields: { n: { integerValue: String(n) } } } },
  ],
})

/** Como la aplicación: todas son la misma suma, y sólo las distingue el campo que nadie tiene. */
const suma = (cliente: string, n: number) => ({
  writes: [
    {
      update: { name: `${RAIZ}/sumas/${cliente}` },
      updateMask: { fieldPaths: [`vez_${Buffer.from(`${cliente}-${n}`).toString('hex').padStart(32, '0')}`] },
      updateTransforms: [{ fieldPath: 'n', increment: { integerValue: '1' } }],
    },
  ],
})

test('matado una y otra vez mientras escribe, no pierde, parte ni repite nada', async () => {
  const carpeta = carpetaNueva()
  const clientes = Array.from({ length: 8 }, (_, i) => `c${i}`)
  const confirmadas: string[] = []
  const instantes = new Set<string>()
  /** Por dónde va cada cliente. Lo que mandó y no sabe si se hizo lo manda otra vez al volver, como el SDK. */
  const turno = new Map<string, number>()

  async function escribir(direccion: string, cliente: string, veces: number) {
    const canal = await abrirCanal(direccion, 'Write')
    await canal.mandar([{}])
    for (let vez = 0; vez < veces; vez++) {
      const n = turno.get(cliente) ?? 0
      const lote = [0, 1, 2, 3, 4].map(i => escritura(cliente, n + i))
      const sumas = lote.map((_, i) => suma(cliente, n + i))
      await canal.mandar([...lote, ...sumas])
      const respuestas = await canal.recibir(
        mensajes => mensajes.some(m => m.error) || mensajes.filter(m => m.commitTime).length === 10,
      )
      for (const { error, commitTime } of respuestas) {
        if (error) throw new Error(error.message)
        if (commitTime) instantes.add(commitTime)
      }
      confirmadas.push(...lote.map((_, i) => `${cliente}-${n + i}`))
      turno.set(cliente, n + 5)
    }
  }

  for (let vida = 0; vida < 5; vida++) {
    const { proceso, direccion } = await arrancar(carpeta)
    const hechas = confirmadas.length
    const trabajo = Promise.allSettled(clientes.map(cliente => escribir(direccion, cliente, Infinity)))
    // A media faena, por despacio que vaya la máquina.
    await vi.waitFor(() => expect(confirmadas.length).toBeGreaterThan(hechas + 25), 60_000)
    await new Promise(pasar => setTimeout(pasar, Math.random() * 300))
    proceso.kill('SIGKILL')
    await trabajo
  }

  const { base, direccion, cerrar } = await levantar(undefined, carpeta)
  await Promise.all(clientes.map(cliente => escribir(direccion, cliente, 1)))
  const lineas = base.listar('lineas').map(({ id }) => id)
  expect(lineas.sort()).toEqual(confirmadas.sort())
  expect(instantes.size).toBe(2 * confirmadas.length)
  for (const cliente of clientes) {
    const suyas = lineas.filter(id => id.startsWith(`${cliente}-`))
    for (const cuenta of ['cuentas', 'sumas'])
      expect(base.leer(`${cuenta}/${cliente}`)).toEqual({ n: suyas.length })
    expect(base.leer(`cuentas/${cliente}-izquierda`)).toEqual(base.leer(`cuentas/${cliente}-derecha`))
  }
  await cerrar()
})

const levanta = (arriba: boolean) => ({
  writes: [{ update: { name: `${RAIZ}/manos/ana`, fields: { arriba: { booleanValue: arriba } } } }],
})

test('quien repite lo que quedó sin respuesta no lo hace dos veces, y lo que vuelve a hacer se hace', async () => {
  const antes = await levantar()
  const mano = await abrirCanal(antes.direccion, 'Write')
  await mano.mandar([{}, levanta(true)])
  await antes.base.cerrar()

  const { base, direccion, cerrar } = await levantar(undefined, antes.carpeta)
  // Recargó la página, que ya no se acuerda de aquélla: la baja y la levanta otra vez.
  const otra = await abrirCanal(direccion, 'Write')
  await otra.mandar([{}, levanta(false), levanta(true)])
  await otra.recibir(mensajes => mensajes.length === 3)
  expect(base.leer('manos/ana')).toEqual({ arriba: true })

  const commit = { method: 'POST', body: JSON.stringify(suma('ana', 1)) }
  for (const _vez of [1, 2]) await fetch(`${direccion}/v1/${RAIZ}:commit`, commit)
  expect(base.leer('sumas/ana')).toEqual({ n: 1 })
  await cerrar()
})

test('tras cerrar y abrir está todo, y el tiempo no retrocede aunque lo haga el reloj', async () => {
  const carpeta = carpetaNueva()
  const foto = 'ñ'.repeat(300_000)
  const anotar = async (direccion: string, n: number) => {
    const body = JSON.stringify({ fields: { n: { integerValue: String(n) } } })
    const respuesta = await fetch(`${direccion}/v1/${RAIZ}/notas`, { method: 'POST', body })
    return (await respuesta.json()).createTime
  }

  const antes = await levantar(undefined, carpeta)
  antes.base.escribir({
    'fotos/a': { foto, pie: 'Ana', lista: [1, null, { d: new Date(0) }] },
    'fotos/b': {},
  })
  antes.base.escribir({ 'fotos/b': undefined })
  const primero = await anotar(antes.direccion, 1)
  await antes.base.cerrar()

  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 3_600_000 })
  const despues = await levantar(undefined, carpeta)
  expect(despues.base.listar('fotos')).toEqual([
    { id: 'a', datos: { foto, pie: 'Ana', lista: [1, null, { d: new Date(0) }] } },
  ])
  const consulta = { structuredQuery: { from: [{ collectionId: 'fotos' }] } }
  const cuerpo = { method: 'POST', body: JSON.stringify(consulta) }
  const [{ document }] = await (await fetch(`${despues.direccion}/v1/${RAIZ}:runQuery`, cuerpo)).json()
  expect(document.fields).toMatchObject({ foto: { stringValue: foto }, pie: { stringValue: 'Ana' } })

  const segundo = await anotar(despues.direccion, 2)
  const tercero = await anotar(despues.direccion, 3)
  expect([tercero, primero, segundo].sort()).toEqual([primero, segundo, tercero])
  expect(new Set([primero, segundo, tercero]).size).toBe(3)
  await despues.cerrar()
})

test('un reloj que se adelantó un día y vuelve no deja a nadie fuera ni adelanta las horas', async () => {
  const hoy = Date.now()
  const horas: number[] = []
  const { base, direccion, cerrar } = await levantar(({ momento }) => horas.push(momento / 1000) > 0)
  const anotar = () =>
    fetch(`${direccion}/v1/${RAIZ}:commit`, { method: 'POST', body: JSON.stringify({ writes }) })
  const hora = [{ fieldPath: 'hora', setToServerValue: 'REQUEST_TIME' }]
  const writes = [{ update: { name: `${RAIZ}/notas/a` }, updateTransforms: hora }]

  vi.useFakeTimers({ toFake: ['Date'], now: hoy + 86_400_000 })
  await anotar()
  vi.setSystemTime(hoy)
  expect((await anotar()).status).toBe(200)
  const escrita = base.leer('notas/a')?.hora as Date
  expect([escrita.getTime(), Math.floor(horas.at(-1) ?? 0)]).toEqual([hoy, hoy])
  await cerrar()
})

/** Un disco pequeño, que sólo ve quien corre dentro. Hay máquinas que no dejan hacerlo. */
const enDiscoPequeno = (carpeta: string, orden: string[]) => [
  '-Urm',
  'sh',
  '-c',
  `mount -t tmpfs -o size=30m tmpfs ${carpeta} && exec "$@"`,
  'sh',
  ...orden,
]
const sinDiscos = spawnSync('unshare', enDiscoPequeno(carpetaNueva(), ['true'])).status !== 0

test.skipIf(sinDiscos)('con el disco lleno se puede borrar, y entonces vuelve a caber lo demás', () => {
  const carpeta = carpetaNueva()
  const guion = `
    const { levantar } = await import(${JSON.stringify(new URL('./pruebas.ts', import.meta.url))})
    const { base } = await levantar(undefined, ${JSON.stringify(carpeta)})
    const foto = 'x'.repeat(200_000)
    const cabe = cambios => { try { base.escribir(cambios); return true } catch { return false } }
    let n = 0
    while (cabe({ ['fotos/' + n]: { foto } })) n++
    const pasos = []
    for (let i = 0; i < 20; i++) pasos.push(cabe({ ['fotos/' + i]: undefined }))
    pasos.push(cabe({ 'fotos/otra': { foto } }), base.listar('fotos').length === n - 19)
    console.log(JSON.stringify(pasos.map(Number)))
    process.exit()`
  const orden = [process.execPath, '--input-type=module', '-e', guion]
  const { stdout, stderr } = spawnSync('unshare', enDiscoPequeno(carpeta, orden), { encoding: 'utf8' })
  expect(JSON.parse(stdout || stderr)).toEqual(Array(22).fill(1))
  expect(stderr).toContain('el disco está lleno. Haz sitio en él')
})

/** Estropea unos datos cerrados; lo que tiene que decir el servidor al abrirlos. */
const averias: [string, (archivo: string) => void, string][] = [
  ['un archivo vacío', archivo => writeFileSync(archivo, ''), 'el archivo está vacío'],
  [
    'un documento que no se entiende',
    archivo => {
      const almacen = new DatabaseSync(archivo)
      almacen.exec("UPDATE documentos SET campos = '{' WHERE ruta = 'notas/7'")
      almacen.close()
    },
    'no se entiende el documento «notas/7»',
  ],
  [
    'una página estropeada',
    archivo => {
      const datos = readFileSync(archivo)
      writeFileSync(archivo, datos.fill(0xee, datos.length / 2, datos.length - 8192))
    },
    'malformed',
  ],
]

test.each(averias)('de %s se dice qué hacer', async (_caso, estropear, motivo) => {
  const { base, carpeta } = await levantar()
  for (let i = 0; i < 100; i++) base.escribir({ [`notas/${i}`]: { texto: 'x'.repeat(2000) } })
  await base.cerrar()
  estropear(`${carpeta}/pradelo.db`)
  const pagina = { atender: () => false, cerrar() {} }
  const abrir = encender({ pagina, carpeta, ejemplo: false })
  await expect(abrir).rejects.toThrow(motivo)
  await expect(abrir).rejects.toThrow('Empieza con la última copia que haya en su carpeta «respaldos»')
  await expect(abrir).rejects.toBeInstanceOf(Impedimento)
})

test('dos servidores no abren los mismos datos', async () => {
  const { carpeta, cerrar } = await levantar()
  const otro = `await import(${JSON.stringify(new URL('./almacen.ts', import.meta.url))}).then(
    ({ abrirAlmacen }) => abrirAlmacen(${JSON.stringify(carpeta)}))`
  const { status, stderr } = spawnSync(process.execPath, ['--input-type=module', '-e', otro], {
    encoding: 'utf8',
  })
  expect([status, stderr]).toEqual([1, expect.stringContaining('ya los tiene abiertos otro Pradelo')])
  await cerrar()
})
