/*
 * Calls the owner's routes on a running test server and checks who may use them, what they store
 * and what they answer. One server is started before the first test and shared by all, so what a
 * test writes is still there for the next. It begins with an owner, a moderator who lacks that
 * rank, and one devotional day. Requests go through `comoDuena` when they need the owner's token,
 * while the devotional texts are fetched with no token at all.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { IdVista } from '../../../src/paneles/cifras/vistas.ts'
import { informeDeVista } from '../../../src/paneles/informe/informeDeVista.ts'
import { claveEnCaracas, fechaEnPalabras, sumarDiasAClave } from '../../../src/shell/fechas.ts'
import { servirPortero } from '../porteroDePrueba.ts'

const DIA = 'devocionales/caminemos-2026/dias/290'
/**
 * Both indexes count from zero: `[3][7]` is chapter 4, verse 8, the same reference the stored
 * passage carries.
 */
const VERSO: string = JSON.parse(readFileSync('publico/biblia/PSA.json', 'utf8')).c[3][7]
let portero: Awaited<ReturnType<typeof servirPortero>>
beforeAll(async () => {
  portero = await servirPortero({
    'moderadores/duena': { dueno: true },
    'moderadores/marta': { permisos: { informes: true, sala: true } },
    [DIA]: {
      dia: 290,
      fecha: '2026-10-17',
      tema: 'La paz',
      capitulos: ['Salmos 4'],
      trozos: [
        {
          tipo: 'pasaje',
          ref: 'Salmos 4:8',
          texto: `8 ${VERSO}`,
        },
      ],
      aprendi: 'Lo que aprendí hoy: descansar.',
      subido: 1,
    },
  })
})
afterAll(() => portero.cerrar())
const comoDuena = (ruta: string, cuerpo = {}) => portero.pedir(ruta, { token: 'duena', ...cuerpo })

// The number is what the owner gets with an empty body: 400 where the route needs data, 501 where
// the answer explains itself with a sentence about this server.
test.each([
  ['/metricas/panel', 200],
  ['/metricas/buzon', 400],
  ['/respaldo/estado', 200],
  ['/respaldo/pedir', 200],
  ['/motivos/mios', 200],
  ['/motivos/pegar', 400],
  ['/motivos/enlace', 501],
  ['/campana/decisiones', 200],
  ['/campana/decidir', 400],
  ['/campana/render', 501],
  ['/devocional/mios', 200],
  ['/respuestas/lista', 501],
  ['/respuestas/estado', 501],
  ['/biblioteca/lista', 501],
  ['/biblioteca/miniaturas', 501],
  ['/buzon/recordar', 501],
])('%s es sólo de quien lleva la aplicación', async (ruta, suyo) => {
  // No token, a malformed one, someone with no moderator entry and a moderator with permissions
  // but no `dueno` must all get the same refusal.
  for (const token of ['', 'falso.token', 'ana', 'marta'])
    expect(await portero.pedir(ruta, { token })).toMatchObject({ estado: 403, error: 'solo-dueno' })
  const { estado, porque } = await comoDuena(ruta)
  expect(estado).toBe(suyo)
  if (suyo === 501) expect(porque).toMatch(/^Este servidor .+\.$/)
})

test('los motivos de una semana se guardan por días, y un día pegado otra vez cambia sólo ése', async () => {
  // Dates are counted from the real today, because the listing leaves out past days and a pasted
  // day takes the year that falls nearest to today.
  const hoy = claveEnCaracas(new Date())
  const [manana, pasado] = [1, 2].map(dias => sumarDiasAClave(hoy, dias))
  const mensaje = (clave: string, texto: string) => `(${fechaEnPalabras(clave)})\n\n${texto}`
  const pegar = (...mensajes: string[]) => comoDuena('/motivos/pegar', { texto: mensajes.join('\n\n') })
  const deAyer = `motivosDelGrupo/${sumarDiasAClave(hoy, -1)}`
  // Yesterday's entry is put straight into the store, to see that the next paste removes it.
  portero.escribir({ [deAyer]: { titulo: '', texto: 'Por Luis.' } })
  await pegar(mensaje(manana, 'Por Rosa.'), mensaje(pasado, 'Por Samuel.'))
  expect(portero.guardado.has(deAyer)).toBe(false)
  // The answer holds just the day that was pasted; the listing that follows shows tomorrow's entry
  // untouched.
  expect((await pegar(mensaje(pasado, 'Por los enfermos.'))).dias).toHaveLength(1)
  expect((await comoDuena('/motivos/mios')).dias).toEqual([
    { fecha: manana, titulo: `(${fechaEnPalabras(manana)})`, texto: mensaje(manana, 'Por Rosa.') },
    expect.objectContaining({ fecha: pasado, texto: mensaje(pasado, 'Por los enfermos.') }),
  ])
  // A text that names no day is not an error: it yields no days and writes none.
  expect((await pegar('Nos vemos el lunes')).dias).toEqual([])
  // The heading is what tips both over: 4000 letters plus the date line pass the limit for one
  // day, and 40,000 plus the date line pass the limit for the whole paste.
  for (const largo of [4000, 40_000])
    expect((await pegar(mensaje(manana, 'a'.repeat(largo)))).estado).toBe(400)
  expect((await comoDuena('/motivos/mios')).dias).toHaveLength(2)
})

test('de cada publicación queda lo último que se decidió, y sólo con un id que no es una ruta', async () => {
  const decidir = (id: unknown, estado: string, nota = '') =>
    comoDuena('/campana/decidir', { id, estado, nota })
  await decidir('s1-lunes_10', 'cambiar', 'Otro versículo')
  await decidir('s1-lunes_10', 'aprobada')
  // The four requests are already on their way when the loop starts waiting. Each breaks one rule:
  // an id with a slash, an id that is a number, an unknown state and a note of 1001 letters.
  for (const otra of [
    decidir('a/b', 'aprobada'),
    decidir(7, 'aprobada'),
    decidir('s2', 'publicada'),
    decidir('s2', 'cambiar', 'a'.repeat(1001)),
  ])
    expect((await otra).estado).toBe(400)
  // The second decision replaced the first whole, note included, and the refused ones left no
  // entry.
  expect((await comoDuena('/campana/decisiones')).decisiones).toEqual({
    's1-lunes_10': { estado: 'aprobada', nota: '', en: expect.any(Number) },
  })
})

test('los textos de un día preparado se leen sin cuenta con su dirección, que no sirve para otro y dura un día', async () => {
  const [{ enlace, ...dia }] = (await comoDuena('/devocional/mios')).dias
  expect(dia).toEqual({ dia: 290, fecha: '2026-10-17', tema: 'La paz' })
  const traer = (camino: string) => fetch(portero.direccion + camino)
  const datos = await (await traer(`${enlace}/datos`)).json()
  expect(datos).toEqual({
    tema: 'La paz',
    b1: expect.stringContaining(VERSO),
    b3: 'Lo que aprendí hoy: descansar.',
  })
  const { tarjetas } = await (await traer(`${enlace}/ensenanzas`)).json()
  expect(tarjetas).toContainEqual(expect.objectContaining({ tipo: 'versiculo', ref: 'Salmos 4:8' }))

  // What comes before the dot is the content and what follows is its signature. The first forgery
  // keeps the content with a wrong signature; the second puts a far later expiry under the real
  // signature.
  const [carpeta, firma] = enlace.split('.')
  const otro = Buffer.from(JSON.stringify({ dia: 290, hasta: 1e15 })).toString('base64url')
  for (const falsa of [`${carpeta}.x`, `/devocional/dia/${otro}.${firma}`])
    expect((await traer(`${falsa}/datos`)).status).toBe(404)
  // Just `Date` is faked, so network timers keep running. The link was signed a little before this
  // moment, so one day and one millisecond from now is past its expiry.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 86_400_001 })
  expect((await traer(`${enlace}/datos`)).status).toBe(404)
  vi.useRealTimers()
})

test('las listas que escribe quien lleva la aplicación salen con la forma que se espera, y se leen aunque les falten cosas', async () => {
  mkdirSync(join(portero.carpeta, 'panel'))
  const escribir = (nombre: string, texto: string) =>
    writeFileSync(join(portero.carpeta, 'panel', `${nombre}.json`), texto)
  const idea = '"titulo":"Un coro","estado":"volando"'
  // Four faulty items: an unknown state with a number as `pedido`, a bare 7, a `pedido` in words,
  // and one with nothing but a state. The list keeps its length, and each bad or absent field
  // takes its default.
  escribir('ruta', `{"items":[{${idea},"pedido":5},7,{${idea},"pedido":"5 de enero"},{"estado":"hecho"}]}`)
  // A price in words becomes `null`, and 31 February, which does not exist, makes `proxima`
  // disappear instead of rolling over into March.
  escribir('suscripciones', '{"items":[{"nombre":"Dominio","usd":"doce","proxima":"2027-02-31"}]}')
  escribir(
    'contenido',
    '{"piezas":[{"estado":"publicado"}],"meses":[{"serie":"Rut"}],"serie":{"titulo":"Salmos"}}',
  )
  escribir('herramientas', '{ a medias')
  const callar = vi.spyOn(console, 'error').mockReturnValue()
  const panel = await comoDuena('/metricas/panel')
  // Just the file that is not JSON is logged; wrong values inside the other lists pass without a
  // message.
  expect(callar).toHaveBeenCalledOnce()
  callar.mockRestore()
  const vacio = { titulo: '', categoria: '', estado: 'pendiente', pedido: '', detalle: '' }
  const coro = { ...vacio, titulo: 'Un coro' }
  expect(panel.ruta).toEqual({ items: [coro, vacio, coro, { ...vacio, estado: 'hecho' }] })
  expect(panel.suscripciones.items[0]).toMatchObject({ nombre: 'Dominio', usd: null, ciclo: '' })
  expect(panel.suscripciones.items[0]).not.toHaveProperty('proxima')
  expect(panel).not.toHaveProperty('herramientas')

  // The report is built from the same answer the panel received, so a gap left by the server would
  // show up here as `NaN` or `undefined`.
  const leer = (vista: IdVista) => JSON.stringify(informeDeVista(vista, panel, { enCasa: true }))
  for (const vista of ['ruta', 'suscripciones', 'contenido'] as const)
    expect(leer(vista)).not.toMatch(/NaN|undefined|Aún no hay lista/)
  expect(leer('herramientas')).toContain('No se entiende panel/herramientas.json')
})
