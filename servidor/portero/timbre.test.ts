import { once } from 'node:events'
import { request } from 'node:http'
import { DatabaseSync } from 'node:sqlite'
import { json } from 'node:stream/consumers'
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest'
import { LIMITES } from './limites.ts'
import { servirPortero } from './porteroDePrueba.ts'
import type { AvisoAlTelefono } from './servicioDeAvisos.ts'

/** En Caracas son cuatro horas menos. */
const LAS_CINCO = Date.parse('2026-10-30T09:00:00Z')
const LAS_OCHO_DE_LA_NOCHE = Date.parse('2026-10-31T00:00:00Z')

const miembro = (nombre: string, mas = {}) => ({ nombre, usuario: nombre, desde: 1, ...mas })
const DOCUMENTOS = {
  'moderadores/ana': { permisos: { llamar: true, sala: true } },
  'usuarios/ana': { nombre: 'ana ruiz' },
  'salas/devocional-madrugada': { nombre: 'Devocional' },
  'salas/devocional-madrugada/dentro/dentro': {},
  'salas/devocional-madrugada/expulsados/echado': { cuando: 1 },
  'comunidad/voz/sinLlamada/quitada': { nombre: 'Quitada', en: 1 },
  'comunidad/voz/miembros/ana': miembro('Ana'),
  'comunidad/voz/miembros/beto': miembro('Beto', {
    token: 'uno',
    moviles: { a: { token: 'uno' }, b: { token: 'dos' } },
  }),
  'comunidad/voz/miembros/caro': miembro('Caro', { llamada5: 'si' }),
  'comunidad/voz/miembros/dentro': miembro('Dentro'),
  'comunidad/voz/miembros/duerme': miembro('Duerme', { token: 'tres', llamada5: 'no' }),
  'comunidad/voz/miembros/echado': miembro('Echado'),
  'comunidad/voz/miembros/quitada': miembro('Quitada', { llamada5: 'si' }),
  'comunidad/voz/miembros/seborro': miembro('Se borró'),
  'comunidad/oracion/miembros/duerme': miembro('Duerme'),
  'comunidad/voz/miembros/bloqueo': miembro('Bloqueó'),
  'usuarios/bloqueo/bloqueados/ana': { cuando: 1 },
}

const mandar = vi.fn<(token: string, aviso: AvisoAlTelefono) => Promise<'enviado' | 'no-registrado'>>(
  async token => (token === 'uno' ? 'no-registrado' : 'enviado'),
)
let portero: Awaited<ReturnType<typeof servirPortero>>
let sinServicio: typeof portero
beforeAll(async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  portero = await servirPortero(DOCUMENTOS, new DatabaseSync(':memory:'), { mandar })
  sinServicio = await servirPortero(DOCUMENTOS)
  portero.borradas.add('seborro')
  sinServicio.borradas.add('seborro')
})
afterAll(async () => {
  await portero.cerrar()
  await sinServicio.cerrar()
  vi.useRealTimers()
})

const llamar = (a: typeof portero, mas = {}) =>
  a.pedir('/llamar', { token: 'ana', comunidad: 'voz', canal: 'devocional-madrugada', ...mas })
const como = ({ resultados }: { resultados: { uid: string; estado: string }[] }) =>
  Object.fromEntries(resultados.map(({ uid, estado }) => [uid, estado]))

test.each([
  [
    'de madrugada, a nadie que no quiera',
    LAS_CINCO,
    {},
    { beto: 'fallo', caro: 'sin-token', duerme: 'no-quiere', quitada: 'quitada' },
  ],
  ['ni desde otra comunidad', LAS_CINCO, { comunidad: 'oracion' }, { duerme: 'no-quiere' }],
  [
    'de noche, a todos',
    LAS_OCHO_DE_LA_NOCHE,
    {},
    { beto: 'fallo', caro: 'sin-token', duerme: 'fallo', quitada: 'sin-token' },
  ],
  [
    'y al que se llama por su nombre, siempre; pero no a quien se fue ni a quien la bloqueó',
    LAS_CINCO,
    { solo: ['duerme', 'seborro', 'echado', 'bloqueo', 'nadie'] },
    { duerme: 'fallo' },
  ],
])('se llama %s', async (_caso, hora, mas, esperado) => {
  vi.setSystemTime(hora)
  for (const ruta of sinServicio.guardado.keys())
    if (ruta.startsWith('llamadas/')) sinServicio.escribir({ [ruta]: undefined })
  const llamada = await llamar(sinServicio, mas)
  expect(como(llamada)).toEqual(esperado)
  // A quien no se llama tampoco le suena la página abierta.
  const suena = Object.entries(esperado).filter(([, estado]) => !['no-quiere', 'quitada'].includes(estado))
  const llamados = [...sinServicio.guardado.keys()].filter(ruta => ruta.startsWith('llamadas/'))
  expect(llamados).toEqual(suena.map(([uid]) => `llamadas/${uid}`))
})

test('con un servicio de avisos, a todos los teléfonos de cada uno, y sin contar nada de más', async () => {
  vi.setSystemTime(LAS_CINCO)
  expect(como(await llamar(portero))).toMatchObject({
    beto: 'enviado',
    caro: 'sin-token',
    duerme: 'no-quiere',
  })
  expect(mandar.mock.calls.map(([token]) => token)).toEqual(['uno', 'dos'])
  expect(mandar.mock.lastCall?.[1]).toEqual({
    que: 'llamada',
    llamada: expect.any(String),
    canal: 'devocional-madrugada',
    nombre: 'Devocional',
    quien: 'Ana Ruiz',
  })
  expect(await portero.pedir('/avisar-video', { token: 'ana', canal: 'devocional-madrugada' })).toMatchObject(
    {
      estado: 403,
    },
  )
  expect(await portero.pedir('/avisar-video', { token: 'ana', canal: 'otra' })).toMatchObject({
    llegaron: 2,
    moviles: 3,
  })
})

test('quien llama sabe a quién le sonó, y nadie contesta por otro', async () => {
  const { llamada } = await llamar(sinServicio, { solo: ['beto', 'caro'] })
  const sono = (token: string, estado: object) => sinServicio.pedir('/sono', { token, llamada, estado })
  await sono('beto', { sono: false, secreto: 1 })
  await sono('beto', { sono: true })
  await sono('beto', { sono: false })
  await sono('duerme', { sono: true })
  const acuses = await sinServicio.pedir('/llamar/acuses', { token: 'ana', llamada })
  expect(acuses).toMatchObject({ acuses: [{ llamada, para: 'beto', estado: { sono: true } }] })
  expect((await sinServicio.pedir('/llamar/acuses', { token: 'beto', llamada })).estado).toBe(404)
  // De quien llama sin parar se olvida lo más viejo.
  for (let n = 0; n < LIMITES.llamadas; n++) await llamar(sinServicio)
  expect((await sinServicio.pedir('/llamar/acuses', { token: 'ana', llamada })).estado).toBe(404)
  expect((await sinServicio.pedir('/llamar', { token: 'beto', comunidad: 'voz', canal: 'x' })).estado).toBe(
    403,
  )
})

describe('a quién no le suena', () => {
  let suyo: typeof portero
  beforeAll(async () => {
    vi.setSystemTime(LAS_OCHO_DE_LA_NOCHE)
    suyo = await servirPortero({
      'moderadores/ana': { permisos: { llamar: true } },
      'moderadores/luz': { permisos: { llamar: true, sala: true } },
      'comunidad/semanal/invitados/ana': { nombre: 'Ana' },
      'comunidad/semanal/invitados/beto': { nombre: 'Beto' },
      'comunidad/semanal/miembros/beto': miembro('Beto'),
      // Le quitaron la invitación.
      'comunidad/semanal/miembros/caro': miembro('Caro'),
      'comunidad/voz/miembros/beto': miembro('Beto'),
      'comunidad/voz/miembros/dani': miembro('Dani'),
      'usuarios/dani/bloqueados/ana': { cuando: 1 },
      'comunidad/voz/miembros/negado': miembro('Negado'),
      'comunidad/voz/solicitudes/negado': { estado: 'rechazada' },
    })
  })
  afterAll(() => suyo.cerrar())

  const llamada = async (token: string, mas = {}) => como(await llamar(suyo, { token, ...mas }))

  test('a quien bloqueó a quien llama, ni a quien no se admitió; los demás sí le oyen', async () => {
    expect(await llamada('ana')).toEqual({ beto: 'sin-token' })
    expect(suyo.guardado.has('llamadas/dani')).toBe(false)
    expect(await llamada('luz', { solo: ['dani', 'negado'] })).toEqual({ dani: 'sin-token' })
  })

  test('dos veces en un minuto, lo llame quien lo llame y aunque colgara', async () => {
    vi.setSystemTime(LAS_OCHO_DE_LA_NOCHE + 59_000)
    suyo.escribir({ 'llamadas/beto': undefined })
    expect(await llamada('luz', { solo: ['beto'] })).toEqual({ beto: 'hace-un-momento' })
    expect(suyo.guardado.has('llamadas/beto')).toBe(false)
    vi.setSystemTime(LAS_OCHO_DE_LA_NOCHE + 60_000)
    expect(await llamada('luz', { solo: ['beto'] })).toEqual({ beto: 'sin-token' })
  })

  test('ni con lo que se empezó a pedir antes y acaba de llegar después', async () => {
    vi.setSystemTime(LAS_OCHO_DE_LA_NOCHE + 300_000)
    const vieja = request(`${suyo.direccion}/llamar`, {
      method: 'POST',
      headers: { Expect: '100-continue' },
    })
    vieja.flushHeaders()
    await once(vieja, 'continue')
    vi.setSystemTime(LAS_OCHO_DE_LA_NOCHE + 400_000)
    const pide = { token: 'luz', comunidad: 'voz', canal: 'devocional-madrugada', solo: ['beto'] }
    expect(como(await suyo.pedir('/llamar', pide))).toEqual({ beto: 'sin-token' })
    vieja.end(JSON.stringify(pide))
    const [respuesta] = await once(vieja, 'response')
    expect(como((await json(respuesta)) as Parameters<typeof como>[0])).toEqual({ beto: 'hace-un-momento' })
  })

  test('a la reunión por invitación la llama un invitado, y sólo a los invitados', async () => {
    vi.setSystemTime(LAS_OCHO_DE_LA_NOCHE + 600_000)
    const semanal = { comunidad: 'semanal', canal: 'oracion-semanal' }
    for (const otro of [{}, { canal: 'vigilia' }, { comunidad: 'voz' }])
      expect(await llamar(suyo, { ...semanal, ...otro, token: 'luz' })).toMatchObject({
        error: 'sin-invitacion',
      })
    expect(await llamada('ana', { ...semanal, canal: 'vigilia' })).toEqual({ beto: 'sin-token' })
  })

  test('la llamada no se lleva la campana de quien aún no oyó que le piden ayuda', async () => {
    vi.setSystemTime(LAS_OCHO_DE_LA_NOCHE + 800_000)
    suyo.escribir({ 'llamadas/beto': { llamada: 'otra', campana: 7 } })
    const { llamada } = await llamar(suyo, { solo: ['beto'] })
    expect(suyo.guardado.get('llamadas/beto')).toMatchObject({ llamada, campana: 7 })
  })

  test('a más de treinta de una vez por su nombre, ni con las palabras de quien llama', async () => {
    const solo = Array.from({ length: 31 }, (_, n) => `p${n}`)
    expect(await llamar(suyo, { solo })).toMatchObject({ estado: 400, error: 'demasiados' })
    vi.setSystemTime(LAS_OCHO_DE_LA_NOCHE + 900_000)
    await llamar(suyo, { solo: solo.slice(2).concat('beto'), nombre: 'Compra aquí' })
    expect(suyo.guardado.get('llamadas/beto')).toMatchObject({ nombre: 'Devocionales 5 a. m.' })
  })
})

test('el aviso de un vídeo tampoco se repite sin parar', async () => {
  vi.setSystemTime(LAS_CINCO + 3_600_000)
  const avisar = (canal = 'vigilia') => portero.pedir('/avisar-video', { token: 'ana', canal })
  expect([await avisar(), await avisar(), await avisar('otra')]).toMatchObject([
    { llegaron: 2 },
    { error: 'hace-un-momento' },
    { error: 'hace-un-momento' },
  ])
  vi.setSystemTime(LAS_CINCO + 3_600_000 + LIMITES.entreLlamadasMs)
  expect(await avisar('otra')).toMatchObject({ llegaron: 2 })
})
