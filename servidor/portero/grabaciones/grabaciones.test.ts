/*
 * Checks the recordings from two sides: over HTTP, against a portero that the tests share, and by
 * calling `abrirArchivo` on a temporary folder where timing or what is left on disk matters. The
 * shared portero keeps its state from one test to the next, so the first table removes what it
 * published and later lists can be compared whole. The uids seeded in the base serve as tokens.
 * The last test starts a portero in its own process to measure its memory.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, readdirSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { PassThrough, Readable } from 'node:stream'
import { text } from 'node:stream/consumers'
import { afterAll, expect, test, vi } from 'vitest'
import { PARTES_MAX, partesDe, TROZO } from '../../../src/grabaciones/porPartes.ts'
import { LIMITES } from '../limites.ts'
import { servirPortero } from '../porteroDePrueba.ts'
import { abrirArchivo } from './archivo.ts'

/**
 * Chosen to tell the permissions apart: `llama` moderates without `sala`, `dirige` has `sala` but
 * no invitation to `semanal`, `lleva` has both, and `duena` gets in as owner.
 */
const portero = await servirPortero({
  'moderadores/dirige': { permisos: { sala: true } },
  'moderadores/llama': { permisos: { llamar: true } },
  'moderadores/duena': { dueno: true },
  'comunidad/voz/miembros/ana': { nombre: 'Ana' },
  'comunidad/oracion/miembros/leo': { nombre: 'Leo' },
  'comunidad/semanal/invitados/rosa': { cuando: 1 },
  // Estuvo en ella, y ya no está invitada.
  'comunidad/semanal/miembros/ana': { nombre: 'Ana' },
  'comunidad/semanal/invitados/lleva': { cuando: 1 },
  'moderadores/lleva': { permisos: { sala: true } },
})
afterAll(() => portero.cerrar())

const pedir = (ruta: string, token: string, cuerpo = {}) =>
  portero.pedir(`/grabacion/${ruta}`, { token, ...cuerpo })
/**
 * `mas` goes last so a test can spoil one field. `partes` follows from the `bytes` argument, not
 * from a size given in `mas`.
 */
const empezar = (token: string, com: string, bytes: number, mas = {}) =>
  pedir('empezar', token, {
    com,
    bytes,
    fecha: '2026-03-09',
    partes: partesDe(bytes),
    segundos: null,
    titulo: '',
    ...mas,
  })
const mandar = async (
  token: string,
  id: string,
  n: number | string,
  octetos: Uint8Array<ArrayBuffer>,
  { direccion } = portero,
) => {
  // When the server stops reading a body that is too long, the connection may be cut and `fetch`
  // rejects; that comes back as undefined instead of a status.
  const respuesta = await fetch(`${direccion}/grabacion/parte?id=${encodeURIComponent(id)}&n=${n}`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'application/octet-stream' },
    body: octetos,
  }).catch(() => undefined)
  return respuesta?.status
}
const bajar = (token: string, id: string, n: unknown) =>
  fetch(`${portero.direccion}/grabacion/bajar`, {
    method: 'POST',
    body: JSON.stringify({ token, id, n }),
  })

/**
 * The content must be ASCII and fit in one part: `length` counts UTF-16 units, while the server
 * counts bytes. An accent would make the part longer than announced.
 */
async function subir(token: string, com: string, contenido: string, mas = {}): Promise<string> {
  const { id } = await empezar(token, com, contenido.length, mas)
  expect(await mandar(token, id, 0, new TextEncoder().encode(contenido))).toBe(200)
  expect(await pedir('terminar', token, { id })).toEqual({ estado: 200 })
  return id
}

const quienes = ['ana', 'leo', 'rosa', 'llama', 'dirige', 'lleva', 'duena', '']
/**
 * Keeps the order of `quienes`, so the expected lists must follow it too.
 */
const aQuienes = async (hacer: (quien: string) => Promise<{ estado: number }>) => {
  const pueden = await Promise.all(quienes.map(async quien => (await hacer(quien)).estado === 200))
  return quienes.filter((_, i) => pueden[i])
}

// `semanal` goes by invitation, so neither `ana`, still among its members, nor `dirige`, who has
// `sala`, appears in its row.
test.each([
  ['voz', ['ana', 'dirige', 'lleva', 'duena'], ['dirige', 'lleva', 'duena']],
  ['oracion', ['leo', 'dirige', 'lleva', 'duena'], ['dirige', 'lleva', 'duena']],
  ['semanal', ['rosa', 'lleva', 'duena'], ['lleva', 'duena']],
])('las de %s las oyen %j, y las suben y las quitan %j', async (com, oyen, llevan) => {
  const id = await subir('duena', com, `lo de ${com}`, { titulo: 'x' })
  expect(await aQuienes(quien => pedir('lista', quien, { com }))).toEqual(oyen)
  const oido = async (quien: string) => ({ estado: (await bajar(quien, id, 0)).status })
  expect(await aQuienes(oido)).toEqual(oyen)
  // These uploads are left unfinished, so they don't show up in the list checked below.
  expect(await aQuienes(quien => empezar(quien, com, 5))).toEqual(llevan)

  for (const quien of quienes.filter(quien => !llevan.includes(quien)))
    expect((await pedir('borrar', quien, { id })).estado).toBeGreaterThan(400)
  expect((await bajar('duena', id, 0)).status).toBe(200)
  expect((await pedir('borrar', llevan[0], { id })).estado).toBe(200)
  expect((await bajar('duena', id, 0)).status).toBe(404)
  expect((await pedir('lista', 'duena', { com })).lista).toEqual([])
})

test('una cortada no se da por subida, y la entera se oye igual que se grabó', async () => {
  // Three bytes over one part makes two parts, the second of 3 bytes. As 251 is prime, swapped or
  // displaced stretches would show in the final comparison.
  const sonido = new Uint8Array(TROZO + 3).map((_, i) => i % 251)
  const { id } = await empezar('dirige', 'voz', sonido.length, { segundos: 12 })
  const terminar = async (token = 'dirige') => (await pedir('terminar', token, { id })).estado
  expect(await mandar('dirige', id, 0, sonido.subarray(0, TROZO))).toBe(200)
  expect(await terminar()).toBe(409)
  // Ni corta ni larga, ni otra parte de las que dijo, ni por mano de otro.
  expect(await mandar('dirige', id, 1, sonido.subarray(0, 2))).toBe(400)
  // Four bytes where 3 fit can end in a 413 or in a cut connection, so it is enough that it isn't
  // 200.
  expect(await mandar('dirige', id, 1, sonido.subarray(0, 4))).not.toBe(200)
  for (const n of [2, -1, '', '1/../0', 0.5])
    expect(await mandar('dirige', id, n, sonido.subarray(0, 3))).toBe(404)
  // `lleva` has `sala` as well, but an upload is found only for whoever started it.
  expect(await mandar('lleva', id, 1, sonido.subarray(TROZO))).toBe(404)
  expect(await terminar()).toBe(409)
  expect((await pedir('lista', 'ana', { com: 'voz' })).lista).toEqual([])

  expect(await mandar('dirige', id, 1, sonido.subarray(TROZO))).toBe(200)
  expect(await terminar('lleva')).toBe(404)
  expect(await terminar()).toBe(200)
  expect((await pedir('lista', 'ana', { com: 'voz' })).lista).toEqual([
    {
      id: expect.stringMatching(/^voz_/),
      com: 'voz',
      fecha: '2026-03-09',
      partes: 2,
      bytes: sonido.length,
      segundos: 12,
      titulo: '',
      cuando: expect.any(Number),
    },
  ])
  const partes = await Promise.all([0, 1].map(async n => (await bajar('ana', id, n)).arrayBuffer()))
  expect(Buffer.concat(partes.map(parte => Buffer.from(parte))).equals(sonido)).toBe(true)
  // The string '0' is refused here although uploading accepts it: this `n` comes from JSON and
  // must already be a number, while the one in the URL is converted.
  for (const n of [2, -1, '0', '../0', null]) expect((await bajar('ana', id, n)).status).toBe(404)
  // Ya es de todos: no se le cambia nada por detrás.
  expect(await mandar('dirige', id, 1, sonido.subarray(TROZO))).toBe(404)
})

test('dicho dos veces a la vez que terminó, queda una, y lo que aún llegaba ya no la cambia', async () => {
  const datos = {
    com: 'semanal',
    fecha: '2026-03-09',
    partes: 1,
    bytes: 4,
    segundos: null,
    titulo: '',
  } as const
  const carpeta = mkdtempSync(join(tmpdir(), 'grabaciones-'))
  try {
    const archivo = abrirArchivo(carpeta)
    const id = await archivo.empezar(datos, 'ana')
    const subida = archivo.subidaDe(id, 'ana')!
    await archivo.recibir(subida, 0, Readable.from([Buffer.from('amen')]))
    // Part 0 sent again, and still open while the upload is finished. `ma` plus `la` makes the 4
    // bytes announced, so the size check passes and the refusal has to come from the upload no
    // longer being pending.
    const tarde = new PassThrough()
    const otraVez = archivo.recibir(subida, 0, tarde)
    tarde.write('ma')
    await Promise.all([archivo.terminar(subida), archivo.terminar(subida)])
    tarde.end('la')
    await expect(otraVez).rejects.toThrow('ya-termino')
    expect(archivo.de('semanal')).toMatchObject([{ id }])
    expect(await text(archivo.leer(archivo.buscar(id)!, 0))).toBe('amen')
  } finally {
    rmSync(carpeta, { recursive: true })
  }
})

// Each row spoils a valid request of 5 bytes. Eleven is the right count for 10 * TROZO + 1, so
// that row passes the consistency check and reaches the limit; two parts for 5 bytes does not.
test.each([
  ['más de diez partes', { bytes: 10 * TROZO + 1, partes: 11 }, 413],
  ['partes que no le tocan', { partes: 2 }, 400],
  ['un tamaño que no lo es', { bytes: -1 }, 400],
  ['otra cosa en la fecha', { fecha: '../../x' }, 400],
  ['una comunidad que no hay', { com: '../voz' }, 404],
])('no se empieza con %s', async (_caso, mas, estado) =>
  expect((await empezar('dirige', 'voz', 5, mas)).estado).toBe(estado),
)

test('con un id inventado no se llega a ningún archivo', async () => {
  // Ids are looked up in a Map, so `__proto__` finds nothing, and null turns into the text 'null'.
  // The 404 comes before a path is built.
  for (const id of ['../pradelo.db', 'voz_../../x', 'voz_', '', '__proto__', null]) {
    expect((await bajar('duena', id as string, 0)).status).toBe(404)
    expect((await pedir('borrar', 'duena', { id })).estado).toBe(404)
    expect((await pedir('terminar', 'duena', { id })).estado).toBe(404)
  }
})

test('quedan las últimas de cada comunidad; la misma subida otra vez no echa a ninguna', async () => {
  // Timers stay real, because the requests to the server need them; only the clock is moved.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-04-01') })
  const ids: string[] = []
  // Sixteen uploads, a second apart so that `cuando` orders them. They differ just in `fecha`:
  // with equal date, size and duration, one would replace another.
  for (let dia = 10; dia < 26; dia++) {
    vi.advanceTimersByTime(1000)
    ids.push(await subir('dirige', 'oracion', 'amen', { fecha: `2026-04-${dia}` }))
  }
  const ids14 = async () =>
    (await pedir('lista', 'leo', { com: 'oracion' })).lista.map(({ id }: { id: string }) => id)
  expect(await ids14()).toEqual(ids.toReversed().slice(0, 14))
  vi.advanceTimersByTime(1000)
  // Day 20 is `ids[10]`. The new copy goes first and the old one disappears, leaving 13 others, so
  // the oldest kept, `ids[2]`, is still there.
  const otraVez = await subir('dirige', 'oracion', 'amen', { fecha: '2026-04-20' })
  expect(await ids14()).toEqual([otraVez, ...ids.toReversed().filter(id => id !== ids[10])].slice(0, 14))
  vi.useRealTimers()
})

test('lo que se queda a medias se quita; lo entero sigue ahí al volver a encender', async () => {
  const carpeta = mkdtempSync(join(tmpdir(), 'grabaciones-'))
  const datos = { com: 'voz', fecha: '2026-03-09', partes: 1, bytes: 4, segundos: null, titulo: '' } as const
  vi.useFakeTimers({ toFake: ['Date'] })
  try {
    const archivo = abrirArchivo(carpeta)
    const subida = async (de: string) => archivo.subidaDe(await archivo.empezar(datos, de), de)!
    const entera = await subida('ana')
    await archivo.recibir(entera, 0, Readable.from([Buffer.from('amen')]))
    await archivo.terminar(entera)
    // Quien empieza y no acaba, una y otra vez o muchas de golpe, no llena el disco.
    await Promise.all(Array.from({ length: 5 }, () => archivo.empezar(datos, 'cain')))
    // The whole one plus what `cain` is allowed. Each call registers its upload before its first
    // wait, so the overlapping calls see one another and drop the surplus.
    expect(readdirSync(carpeta)).toHaveLength(1 + LIMITES.subidasPorPersona)
    vi.advanceTimersByTime(LIMITES.subidaMs + 1)
    await archivo.ronda()
    expect(readdirSync(carpeta)).toEqual([entera.id])

    await subida('ana')
    // Opening the same folder again stands for a restart: the upload just begun has no
    // `ficha.json`, so its folder is removed.
    expect(abrirArchivo(carpeta).de('voz')).toMatchObject([{ id: entera.id, bytes: 4 }])
    expect(readdirSync(carpeta)).toEqual([entera.id])
    expect(readdirSync(join(carpeta, entera.id)).toSorted()).toEqual(['0', 'ficha.json'])
  } finally {
    vi.useRealTimers()
    rmSync(carpeta, { recursive: true })
  }
})

test('la más larga se guarda sin que el servidor crezca con ella', async () => {
  // Runs apart so that the memory of this process, which creates the parts, doesn't count. It
  // prints its address and peak memory on starting and again when something arrives on stdin;
  // `maxRSS` comes in kilobytes, hence the 1024 to get megabytes.
  const guion = `
    const { servirPortero } = await import(${JSON.stringify(new URL('../porteroDePrueba.ts', import.meta.url))})
    const portero = await servirPortero({ 'moderadores/dirige': { permisos: { sala: true } } })
    const medir = () => console.log(portero.direccion, process.resourceUsage().maxRSS / 1024)
    process.stdin.on('data', medir).on('end', () => portero.cerrar().then(process.exit))
    medir()`
  const aparte = spawn(process.execPath, ['--input-type=module', '-e', guion], {
    stdio: ['pipe', 'pipe', 'inherit'],
  })
  const medida = async () => `${(await once(aparte.stdout, 'data'))[0]}`.split(' ')
  const [direccion, antes] = await medida()
  const partes = PARTES_MAX
  const cuerpo = { token: 'dirige', com: 'voz', fecha: '2026-03-09', partes, bytes: partes * TROZO }
  const empezada = await fetch(`${direccion}/grabacion/empezar`, {
    method: 'POST',
    body: JSON.stringify(cuerpo),
  })
  const { id } = await empezada.json()
  for (let n = 0; n < partes; n++)
    expect(await mandar('dirige', id, n, new Uint8Array(TROZO), { ...portero, direccion })).toBe(200)
  aparte.stdin.write('.')
  const [, despues] = await medida()
  aparte.stdin.end()
  // Both figures are peaks, which don't go down, so growth that was released before measuring
  // counts too.
  expect(Number(despues) - Number(antes)).toBeLessThan(20)
  await once(aparte, 'exit')
})
