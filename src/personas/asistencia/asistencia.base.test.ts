import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { sumarDiasAClave } from '../../shell/fechas.ts'
import {
  leerAsistenciaDe,
  leerMiAsistencia,
  listarAsistencia,
  marcarAsistencia,
  miAsistencia,
} from './asistencia.ts'

const publicar = vi.hoisted(() => vi.fn())
vi.mock('../actividad/publicar.ts', () => ({ publicarActividad: publicar }))

const ana = { nombre: 'ANA torres', usuario: 'ana' }
const HOY = new Date(2026, 2, 6, 5)
const hasta = (racha: number) =>
  Array.from({ length: racha }, (_, i) => sumarDiasAClave('2026-03-05', i + 1 - racha))

const { como, leer, sembrar } = await conBase({
  ...conPerfil('ana', 'marta', 'leo', 'eva'),
  'moderadores/marta': { dueno: true },
  'comunidad/voz/miembros/ana': { nombre: 'ana', usuario: 'ana', desde: 1 },
  'comunidad/oracion/miembros/ana': { nombre: 'ana', usuario: 'ana', desde: 1 },
})

beforeEach(() => publicar.mockReset())
afterEach(() => vi.unstubAllEnvs())

test('quien llega a cincuenta lo cuenta a sus hermanos, y también su piedra', async () => {
  await sembrar({ 'comunidad/voz/asistencia/ana': { dias: hasta(49), mejor: 49 } })
  expect(await como('ana', () => marcarAsistencia(ana, 'voz', 'asistencia', HOY))).toMatchObject({
    racha: 50,
    mejor: 50,
  })
  expect(publicar.mock.calls).toEqual([
    ['racha', 'devocional-50-2026-03-06', { valor: 50, fuente: 'devocional' }],
    ['insignia', 'devocional-50', { valor: 50, fuente: 'devocional' }],
  ])
  expect(await leer('comunidad/voz/asistencia/ana')).toMatchObject({
    nombre: 'Ana Torres',
    ultimo: '2026-03-06',
  })
  expect(await como('ana', () => leerMiAsistencia('voz', HOY))).toMatchObject({ racha: 50, hoy: true })
})

test('quien tiene su racha a la vista la ve al día en cuanto viene', async () => {
  await sembrar({ 'comunidad/voz/asistencia/ana': { dias: hasta(3) } })
  await como('ana', async () => {
    const aLaVista = () => miAsistencia('voz', 'hoy')
    expect((await aLaVista())?.hoy).toBe(false)
    await marcarAsistencia(ana)
    expect((await aLaVista())?.hoy).toBe(true)
  })
})

test('quien va a la reunión por invitación no se lo cuenta a nadie', async () => {
  const lunes = Array.from({ length: 6 }, (_, i) => sumarDiasAClave('2026-03-02', -7 * i))
  await sembrar({
    'comunidad/semanal/invitados/ana': { nombre: 'ana' },
    'comunidad/semanal/miembros/ana': { nombre: 'ana', usuario: 'ana', desde: 1 },
    'comunidad/semanal/asistencia/ana': { dias: lunes, mejor: 6 },
  })
  const hoy = new Date(2026, 2, 9, 20)
  expect(await como('ana', () => marcarAsistencia(ana, 'semanal', 'asistencia', hoy))).toMatchObject({
    racha: 7,
  })
  expect(publicar).not.toHaveBeenCalled()
})

test('quien entra a escuchar se anota aparte, sin escudos y sin contarlo', async () => {
  await sembrar({ 'comunidad/voz/oyentes/leo': { dias: hasta(6) } })
  const leo = { nombre: 'leo', usuario: 'leo' }
  expect(await como('leo', () => marcarAsistencia(leo, 'voz', 'oyentes', HOY))).toMatchObject({
    racha: 7,
    escudos: 0,
  })
  expect(Object.keys((await leer('comunidad/voz/oyentes/leo'))!).sort()).toEqual([
    'dias',
    'faltas',
    'mejor',
    'nombre',
    'racha',
    'ultimo',
    'usuario',
  ])
  expect(publicar).not.toHaveBeenCalled()
  expect(await como('leo', () => leerMiAsistencia('voz', HOY))).toBeNull()
})

test('la racha de los viernes se cuenta por viernes, también la de otra persona', async () => {
  await sembrar({ 'comunidad/oracion/asistencia/eva': { dias: ['2026-02-20', '2026-02-27'], racha: 9 } })
  expect(await como('ana', () => leerAsistenciaDe('eva', 'oracion', HOY))).toEqual({
    racha: 2,
    faltas: 0,
    mejor: 2,
    ultimo: '2026-02-27',
    veces: 2,
  })
})

test('la reunión del viernes por la noche cuenta también donde ya es sábado', async () => {
  vi.stubEnv('TZ', 'Europe/Madrid')
  const viernes = ['2026-02-27', '2026-03-06']
  const mia = await como('ana', async () => {
    for (const dia of viernes) await marcarAsistencia(ana, 'oracion', 'asistencia', new Date(`${dia}T23:05Z`))
    return leerMiAsistencia('oracion', new Date('2026-03-06T23:30Z'))
  })
  expect(mia).toMatchObject({ racha: 2, dias: viernes, hoy: true })
})

test('en la lista va delante la racha más larga, y no salen las fichas apartadas', async () => {
  const ficha = (uid: string, racha: number, mas = {}) => ({
    [`comunidad/semanal/asistencia/${uid}`]: { nombre: uid, racha, ...mas },
  })
  await sembrar({
    ...ficha('leo', 3),
    ...ficha('ana', 9, { oculta: true }),
    ...ficha('álex', 3),
    ...ficha('luz', 5),
    ...ficha('eva', 8, { fusionadaEn: 'luz' }),
  })
  const lista = await como('marta', () => listarAsistencia('semanal'))
  expect(lista.map(({ uid }) => uid)).toEqual(['luz', 'álex', 'leo'])
})

test('sin cuenta no hay nada que anotar ni que leer', async () => {
  await expect(como('', () => marcarAsistencia(ana))).rejects.toThrow('sin-cuenta')
  expect(await como('', () => leerMiAsistencia())).toBeNull()
})
