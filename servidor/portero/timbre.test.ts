import { DatabaseSync } from 'node:sqlite'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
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
