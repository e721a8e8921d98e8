/*
 * Drives one portero through its routes and checks what reaches the mailboxes and the owner's
 * panel. The tests share that portero and run in order, because later ones count on what earlier
 * ones left: the decision on f3 must still stand once ana is gone, and the three people who came
 * are then two. The test that floods the counters comes last, since it ends with requests being
 * refused. Only the disk test opens a portero of its own, on a real file.
 */
import { mkdtempSync, rmSync, statSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { claveEnCaracas } from '../../../src/shell/fechas.ts'
import { LIMITES } from '../limites.ts'
import { servirPortero } from '../porteroDePrueba.ts'

const AHORA = Date.now()
let portero: Awaited<ReturnType<typeof servirPortero>>
beforeAll(async () => {
  // f1 and f2 carry the same text, so they can be told as one failure seen twice; f3 lacks the
  // automatic mark and stays apart. The name is in capitals because the panel must give it back as
  // Ana Torres.
  portero = await servirPortero({
    'moderadores/duena': { dueno: true },
    'moderadores/marta': { permisos: { informes: true } },
    'usuarios/ana': { nombre: 'ANA TORRES' },
    'fallos/f1': {
      texto: '[automático] TypeError: no es una función\n\nat pintar (app.js:1:2)',
      parte: 'Versión web: 9.09-abc\nDónde: pantalla\nNavegador: Android 14; SM-A515F',
      cuando: AHORA - 1000,
    },
    'fallos/f2': {
      texto: '[automático] TypeError: no es una función\n\nat pintar (app.js:1:2)',
      parte: 'Versión web: 9.09-abc',
      cuando: AHORA - 5000,
    },
    'fallos/f3': { texto: 'Toqué y no se abrió', parte: 'Pradelo 9.09 (código 122)', cuando: AHORA - 9000 },
  })
})
afterAll(() => portero.cerrar())

const mensajes = async (token: string) => (await portero.pedir('/buzon/leer', { token })).mensajes
const panel = () => portero.pedir('/metricas/panel', { token: 'duena' })

test.each(['/buzon/enviar', '/metricas/panel', '/metricas/buzon'])(
  '%s es sólo de quien lleva la aplicación',
  async ruta => {
    // marta has a permission and is refused like the rest: being a moderator isn't enough here.
    for (const token of ['', 'ana', 'marta'])
      expect(await portero.pedir(ruta, { token, titulo: 'Hola', texto: 'A todos' })).toMatchObject({
        estado: 403,
        error: 'solo-dueno',
      })
  },
)

test('un aviso llega a todos, también a quien no tiene cuenta', async () => {
  const enviado = { titulo: ' Vigilia ', texto: 'Este viernes', importante: true }
  expect(await portero.pedir('/buzon/enviar', { token: 'duena', ...enviado })).toEqual({
    estado: 200,
    push: false,
  })
  // The title has lost its outer spaces and importante has become the tipo. A list of exactly one
  // also proves that the seeded failures don't reach these readers.
  const aviso = { tipo: 'importante', titulo: 'Vigilia', texto: 'Este viernes' }
  for (const token of ['', 'ana']) expect(await mensajes(token)).toEqual([expect.objectContaining(aviso)])
})

test('quien decide se entera de que alguien pide sus días, y sólo si es verdad', async () => {
  portero.escribir({
    'solicitudesRacha/ana_voz': { uid: 'ana', nombre: 'Ana', estado: 'pendiente', cuando: 5 },
  })
  const pedir = (token: string) => portero.pedir('/avisar-dueno', { token, com: 'voz' })
  // Only ana has a pending request on file, so marta, who asked for nothing, gets 404.
  expect([(await pedir('marta')).estado, (await pedir('ana')).estado]).toEqual([404, 200])
  const titulos = async (quien: string) =>
    (await mensajes(quien)).map(({ titulo }: { titulo: string }) => titulo)
  expect(await titulos('duena')).toContain('Ana pide que le restauren su racha')
  expect(await titulos('ana')).not.toContain('Ana pide que le restauren su racha')
})

test('quien lleva la aplicación se entera de cada fallo una vez, con la versión y el aparato, y quien lo contó, de qué se decidió', async () => {
  const fallos = (await mensajes('duena')).filter(({ tipo }: { tipo: string }) => tipo === 'fallo')
  // Three failures make two notices. The phone can only come from f1, as the parte of f2 names
  // none, and the s flag lets the pattern cross line breaks.
  expect(fallos).toEqual([
    expect.objectContaining({
      titulo: 'Algo de Pradelo falló en un teléfono',
      texto: expect.stringMatching(
        /^2 veces esta semana\..+TypeError: no es una función.+9\.09-abc.+SM-A515F/s,
      ),
    }),
    expect.objectContaining({ texto: expect.stringContaining('Toqué y no se abrió') }),
  ])

  await portero.pedir('/metricas/reporte', {
    token: 'ana',
    id: 'f3',
    texto: 'Toqué y no se abrió',
    capturas: 1,
  })
  expect((await panel()).reportes).toContainEqual(
    expect.objectContaining({ id: 'f3', uid: 'ana', nombre: 'Ana Torres', estado: 'nuevo', capturas: 1 }),
  )
  const leDicen = async (estado: string) => {
    expect(await portero.pedir('/metricas/buzon', { token: 'duena', id: 'f3', estado })).toEqual({
      estado: 200,
    })
    return (await mensajes('ana')).filter(({ titulo }: { titulo: string }) => titulo.startsWith('Sobre'))
  }
  const [descartado] = await leDicen('descartado')
  expect(descartado.texto).toContain('por ahora se queda como está')
  expect(await leDicen('nuevo')).toEqual([])
  await leDicen('aprobado')
  const resuelto = await leDicen('resuelto')
  // One notice and not two: whatever aprobado left has given way to the last decision.
  expect(resuelto).toEqual([expect.objectContaining({ texto: 'Ya está arreglado. Gracias por contarlo.' })])
  // El buzón recuerda por su id lo que ya leyó.
  expect(resuelto[0].id).not.toBe(descartado.id)
  expect(await mensajes('')).toHaveLength(1)
  expect(await mensajes('duena')).not.toContainEqual(expect.objectContaining({ id: 'fallo-f3' }))
})

test('sólo se suman contadores conocidos y con un tope, y lo de una persona, con su token o con el pase del día', async () => {
  const campos = { fallosApp: 1e15, minutosVoz: 500, inventado: 7, vozUnionOk: -3 }
  const usos = { 'accion:cumplido': 2, 'Con Mayúsculas': 5 }
  await portero.pedir('/metricas/consumo', { campos, usos, eventos: [['alarma', 'creó una alarma', AHORA]] })
  expect(await portero.pedir('/metricas/consumo', { pase: 'x.y', campos })).toMatchObject({ estado: 401 })
  // With no token, 1e15 is cut down to 100 and the event isn't kept.
  expect(await panel()).toMatchObject({ hoy: { campos: { fallosApp: 100 } }, eventos: [] })
  expect((await panel()).hoy.campos).not.toHaveProperty('minutosVoz')

  const eventos = [
    ['conexion', 'a Oración y ayuno', AHORA + 1e10],
    ['alarma', 'creó una alarma', AHORA],
    ['otro', '', 1],
  ]
  const { pase } = await portero.pedir('/metricas/consumo', { token: 'ana', usos, eventos })
  await portero.pedir('/metricas/consumo', { pase, usos: { 'accion:cumplido': 1 } })
  const visto = await panel()
  expect(visto.personas.funcionesHoy).toEqual([{ funcion: 'accion:cumplido', personas: 1 }])
  // The 2 sent with the token and the 1 sent with the pase make 3, all from one person. The 2 that
  // came earlier with neither are left out, or it would be 5.
  expect(visto.reporteDia.funciones).toEqual([{ funcion: 'accion:cumplido', personas: 1, veces: 3 }])
  expect(visto.eventos).toEqual([
    expect.objectContaining({ tipo: 'conexion', nombre: 'Ana Torres' }),
    { tipo: 'alarma', en: AHORA, detalle: 'creó una alarma', nombre: '' },
  ])
  // Asking is enough to count as having come: marta is here though everything she asked for was
  // refused. Requests with no token add nobody.
  expect(visto.reporteDia).toMatchObject({
    dia: claveEnCaracas(new Date()),
    entraron: [{ uid: 'ana' }, { uid: 'duena' }, { uid: 'marta' }],
  })
})

test('un informe lleno espera al disco una vez, y nadie apunta más de lo que cabe en un día ni días que no hay', async () => {
  const carpeta = mkdtempSync(join(tmpdir(), 'cuaderno-'))
  const almacen = new DatabaseSync(join(carpeta, 'c.db'))
  // In WAL mode what is written goes first to c.db-wal, and the growth of that file is what gets
  // measured; a database in memory would have none.
  almacen.exec('PRAGMA journal_mode = WAL')
  const otro = await servirPortero({}, almacen)
  const usos = Object.fromEntries(Array.from({ length: 80 }, (_, n) => [`uso:${n}`, 1]))
  const eventos = Array(60).fill(['alarma', 'creó una alarma', AHORA])
  const informar = (mas = {}) => otro.pedir('/metricas/consumo', { token: 'ana', usos, eventos, ...mas })
  const escrito = () => statSync(join(carpeta, 'c.db-wal')).size
  const antes = escrito()
  await informar()
  // Cada espera escribe al menos una página de 4 KB.
  expect(escrito() - antes).toBeLessThan(140 * 4096)

  // 2e8 ms is a little over two days, and the suffix turns the date into one that doesn't exist,
  // different each time.
  for (let vez = 0; vez < 4; vez++) await informar({ dia: `${claveEnCaracas(new Date(AHORA - 2e8))}-${vez}` })
  const cuantos = (que: string) => almacen.prepare(`SELECT count(*) AS n FROM ${que}`).get()?.n
  // Five reports of 60 are 300 events, all of the same day, and they stop at 200. Getting that far
  // takes at least four reports, so a false day doesn't lose their events.
  expect(cuantos('eventos')).toBe(200)
  expect(cuantos('(SELECT DISTINCT dia FROM cifras)')).toBe(1)
  await otro.cerrar()
  almacen.close()
  rmSync(carpeta, { recursive: true })
})

test('quien borra su cuenta desaparece de las cifras, y lo que se decidió de su fallo sigue decidido', async () => {
  // f9 has no document in fallos, so its text lives only in the cuaderno and goes with the
  // account; f3 has one and keeps its text.
  await portero.pedir('/metricas/reporte', { token: 'ana', id: 'f9', texto: 'Sólo lo sabe el cuaderno' })
  portero.borradas.add('ana')
  expect((await panel()).hoy.activos).toBe(2)
  const { reportes } = await panel()
  const { texto, estado, uid, correo } = reportes.find(({ id }: { id: string }) => id === 'f3')
  expect([texto, estado, uid, correo]).toEqual(['Toqué y no se abrió', 'resuelto', 'sin-cuenta', undefined])
  expect(reportes).not.toContainEqual(expect.objectContaining({ id: 'f9' }))
  // The quotes matter: without them, ana would also match inside longer words.
  expect(JSON.stringify(await panel())).not.toMatch(/"ana"|Ana Torres/)
})

test('nadie llena el cuaderno: ni con un aviso enorme ni con muchos seguidos', async () => {
  expect((await portero.pedir('/metricas/reporte', { texto: 'a'.repeat(20_000) })).estado).toBe(413)
  const muchos = Array.from({ length: LIMITES.recadosPorMinuto + 1 }, () =>
    portero.pedir('/metricas/consumo', {}),
  )
  expect((await Promise.all(muchos)).map(({ estado }) => estado)).toContain(429)
  // Ni a otra persona, ni a quien tiene avisos que leer.
  for (const token of ['luz', undefined])
    expect((await portero.pedir('/buzon/leer', { token })).estado).toBe(200)
})
