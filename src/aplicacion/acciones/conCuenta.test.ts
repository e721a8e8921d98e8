/*
 * Drives three actions through their own code: entering a room, putting a meeting in the routine
 * and sending a diary note to the wall. Session, profile and database are hoisted mocks, which
 * beforeEach sets to a person who has both account and profile; each case then takes away what it
 * wants missing. Notices arrive as window events and pile up in avisos, so their exact wording and
 * order are compared. The document is shared between tests, so a test first replaces the list it
 * is going to read.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Reunion } from '../../comunidad/comunidades/reuniones.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { publicarNotaDelDiario } from './publicar.ts'
import { abrirPantallaSala, ponerReunionEnRutina } from './salas.ts'

/** Lo que se hace con la cuenta de la persona, y lo que se dice a quien no la tiene. */

const { miUid, leerPerfil, setDoc } = vi.hoisted(() => ({
  miUid: vi.fn(),
  leerPerfil: vi.fn(),
  setDoc: vi.fn(),
}))
// The rest of the module stays real. Mocking miUid alone would not reach calls made inside that
// module, so conCuenta is rebuilt here on top of the mock.
vi.mock('../../nube/sesion.ts', async importar => ({
  ...(await importar<object>()),
  miUid,
  conCuenta:
    (hacer: (...datos: unknown[]) => unknown) =>
    async (...datos: unknown[]) => {
      const yo = await miUid()
      if (!yo) throw new Error('sin-cuenta')
      return hacer(yo, ...datos)
    },
}))
vi.mock('../../personas/cuenta/perfil.ts', () => ({ leerPerfil }))
vi.mock('../../nube/nube.ts', () => ({
  nube: async () => ({
    bd: {},
    doc: (_bd: object, ...ruta: string[]) => ruta.join('/'),
    escribirAhora: async (_testigo: string, escribir: (transaccion: object) => void) =>
      escribir({ set: setDoc }),
  }),
}))

let avisos: string[]
const apuntar = ({ detail }: WindowEventMap['pradelo:aviso']) => avisos.push(detail.texto)
beforeEach(() => {
  avisos = []
  miUid.mockReset().mockResolvedValue('ana')
  leerPerfil
    .mockReset()
    .mockResolvedValue({ uid: 'ana', nombre: 'Ana', usuario: 'ana.s', muestraRachas: true })
  setDoc.mockReset()
  addEventListener('pradelo:aviso', apuntar)
})
afterEach(() => {
  removeEventListener('pradelo:aviso', apuntar)
  vi.unstubAllEnvs()
})

const sinCuenta = () => miUid.mockResolvedValue(null)
const sinPerfil = () => leerPerfil.mockResolvedValue(null)

test('a una sala se entra con el perfil, y sin él se dice qué falta', async () => {
  sinCuenta()
  await abrirPantallaSala('madrugada', 'Devocional')
  miUid.mockRejectedValue(new Error('sin-conexion'))
  await abrirPantallaSala('madrugada', 'Devocional')
  expect(usarCapas.getState().sala).toBeUndefined()
  expect(avisos).toEqual([
    'Para entrar en una sala hace falta tu cuenta y tu perfil.',
    'No se pudo entrar en la sala.',
  ])

  // With the account back, the same call goes through. quien carries only the fields a room needs:
  // muestraRachas, which the mocked profile also has, must not appear in it.
  miUid.mockResolvedValue('ana')
  await abrirPantallaSala('madrugada', 'Devocional', '06:00', true)
  expect(usarCapas.getState().sala).toEqual({
    canal: 'madrugada',
    nombre: 'Devocional',
    fin: '06:00',
    conVoz: true,
    quien: { uid: 'ana', nombre: 'Ana', usuario: 'ana.s' },
  })
})

// Caracas is at UTC-4, so 22:00 there is 02:00 UTC, and in Madrid 03:00 in winter or 04:00 in
// summer, already the next day. That is why day 5 becomes 6, and why the expected notice takes its
// hour from the block instead of a fixed text.
test('una reunión entra una vez en la rutina, con la hora y los días de este teléfono', () => {
  vi.stubEnv('TZ', 'Europe/Madrid')
  cambiarDocumento(datos => ({ ...datos, rutina: [] }))
  const reunion = {
    nombre: 'Vigilia',
    hora: '22:00',
    zona: 'America/Caracas',
    dias: [5],
    url: 'pradelo://sala/vigilia',
  } as Reunion

  // This link names no room, so the call leaves neither block nor notice. Of the two that follow,
  // the first adds the block and the second finds it there: three calls, two notices.
  ponerReunionEnRutina({ ...reunion, url: 'https://pradelo.example/vigilia' })
  ponerReunionEnRutina(reunion)
  ponerReunionEnRutina(reunion)

  const [bloque, ...otros] = leerDocumento().rutina
  expect(otros).toEqual([])
  expect(bloque).toMatchObject({
    id: 'sala-vigilia',
    sala: 'vigilia',
    dias: [6],
    duracionMin: 60,
    activo: true,
  })
  expect(avisos).toEqual([`Te sonará a las ${bloque.hora}, con Pradelo abierto.`, 'Ya está en tu rutina.'])
})

test.each([
  ['publicada', () => {}, true, 'Publicada. Cualquiera puede leerla.'],
  ['sin cuenta', sinCuenta, undefined, 'Sin cuenta no se puede publicar. Está guardada en tu diario.'],
  ['sin perfil', sinPerfil, undefined, 'Te falta el perfil. La nota está guardada en tu diario.'],
  [
    'la base no la admite',
    () =>
      setDoc.mockImplementation(() => {
        throw new Error('permission-denied')
      }),
    undefined,
    'No se pudo publicar. Está guardada en tu diario.',
  ],
])('una nota del diario al muro: %s', async (_caso, preparar, publica, aviso) => {
  // A space and 2500 letters go in, and exactly 2000 letters must reach the wall: trimming comes
  // before cutting, or only 1999 would be left. The diary keeps the whole text, and plan is not
  // sent.
  const nota = { id: 'n1', fecha: '2026-03-09', texto: ` ${'a'.repeat(2500)}`, momento: 5, plan: 'pureza' }
  cambiarDocumento(datos => ({ ...datos, notas: [nota] }))
  preparar()

  await publicarNotaDelDiario(nota)

  expect(leerDocumento().notas?.[0]).toEqual({ ...nota, publica })
  expect(avisos).toEqual([aviso])
  if (publica)
    expect(setDoc.mock.calls).toEqual([
      ['notas/n1', { uid: 'ana', nombre: 'Ana', usuario: 'ana.s', texto: 'a'.repeat(2000), momento: 5 }],
    ])
})
