/*
 * Follows what `llevarSubgrupos` does with the person's room as time passes, groups close or the
 * connection drops. `enUnGrupo` opens a subgroup that ends in five minutes and returns handles for
 * changing its state. The tests then advance fake time and look at the room shown in `usarCapas`
 * and the notifications recorded by `telefono`. The simulated server clock runs ahead of the local
 * one, so mixing the two would show up as a wrong time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ajustarReloj } from '../../nube/reloj.ts'
import { telefono } from '../../rutina/pruebas/telefono.ts'
import { abrirCapa, usarCapas } from '../../shell/estado/capas.ts'
import { leerSala } from '../ficha.ts'
import { enLaSala, pasan, SALA } from '../pruebas/salaDePrueba.ts'
import type { FichaSala } from '../tipos.ts'
import { cerrarSubgrupos } from './abrir.ts'
import { usarDejados } from './ir.ts'
import { llevarSubgrupos } from './llevar.ts'

vi.mock('../ficha.ts', () => ({ leerSala: vi.fn() }))
vi.mock('./abrir.ts', () => ({ cerrarSubgrupos: vi.fn() }))

/** El servidor va diez minutos por delante de este teléfono. */
const ADELANTO = 600_000
const TIEMPO = 300_000
const enElServidor = (ms: number) => Date.now() + ADELANTO + ms

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetAllMocks()
  // Sent and received at the same instant, 1000, with the server at 601000: no travel time to
  // account for, and an offset of exactly 600000 ms.
  ajustarReloj(1000, 1000, 1000 + ADELANTO)
  // The state is an array, so `true` is needed to replace it; zustand would otherwise merge it
  // into a plain object.
  usarDejados.setState([], true)
  telefono.pedido.length = 0
  vi.mocked(leerSala).mockResolvedValue({ ...SALA, desde: enElServidor(0) })
  esconder(false)
})
afterEach(() => void vi.useRealTimers())

/**
 * Defined on the document itself, over the inherited getter, and configurable so that it can be
 * defined again with another value.
 */
const esconder = (hidden: boolean) =>
  Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
const donde = () => usarCapas.getState().sala?.canal
const avisos = () =>
  telefono.pedido
    .filter(([que]) => que === 'LocalNotifications.schedule')
    .map(([, { notifications }]) => notifications[0] as { title: string; schedule: { at: string } })

const GRUPO: FichaSala = {
  ...SALA,
  canal: 'amanecer~a1',
  nombre: 'Grupo A',
  tipo: 'subgrupo',
  padre: SALA.canal,
  miembros: ['ana', 'berta'],
}

function enUnGrupo() {
  const ficha = { ...GRUPO, desde: enElServidor(0), hasta: enElServidor(TIEMPO) }
  abrirCapa('sala', {
    canal: GRUPO.canal,
    padre: SALA.canal,
    minimizada: true,
    quien: { uid: 'ana', nombre: 'Ana', usuario: 'ana' },
  })
  return enLaSala(llevarSubgrupos, { canal: GRUPO.canal, ficha })
}

test('se vuelve a la hora del servidor aunque nadie cierre los grupos, y a ése ya no se le lleva otra vez', async () => {
  enUnGrupo()
  await pasan(TIEMPO - 1000)
  expect(donde()).toBe(GRUPO.canal)
  await pasan(1000)
  expect(usarCapas.getState().sala).toMatchObject({ canal: SALA.canal, conVoz: true, minimizada: true })
  expect(usarDejados.getState()).toEqual([GRUPO.canal])
})

test('a quien se le cortó la conexión lo lleva cuando la recupera', async () => {
  const { cambiar } = enUnGrupo()
  cambiar({ avisos: ['reconectando'] })
  // The end passed 20 s ago, yet the person stays while reconnecting. Once the warning clears, a
  // single 250 ms check is enough to move them.
  await pasan(TIEMPO + 20_000)
  expect(donde()).toBe(GRUPO.canal)
  cambiar({ avisos: [] })
  await pasan(250)
  expect(donde()).toBe(SALA.canal)
})

test('con el teléfono guardado lo llama a la hora de su propio reloj, y vuelve cuando se mira', async () => {
  const { irse } = enUnGrupo()
  esconder(true)
  await pasan(TIEMPO + 60_000)
  const [{ title, schedule }] = avisos()
  // The notice was due 300000 ms after the start and now it is 360000, hence 60000. Had it been
  // set with server time, the difference would be -540000.
  expect([title, Date.now() - Date.parse(schedule.at)]).toEqual(['Terminó el tiempo del Grupo A', 60_000])
  expect(donde()).toBe(GRUPO.canal)
  esconder(false)
  await pasan(250)
  expect(donde()).toBe(SALA.canal)
  irse()
  await pasan(0)
  expect(telefono.ultimo('LocalNotifications.cancel')).toEqual({ notifications: [{ id: 997001 }] })
})

test.each<[string, boolean, boolean, Partial<Record<'canal' | 'salida' | 'avisa', string>>]>([
  ['los reúnen antes de tiempo', true, false, { canal: SALA.canal }],
  [
    'los reúnen, y el teléfono estaba guardado',
    true,
    true,
    { canal: GRUPO.canal, avisa: 'El anfitrión reunió a todos' },
  ],
  ['la reunión terminó', false, false, { canal: GRUPO.canal, salida: 'termino' }],
  ['la reunión terminó con el teléfono guardado', false, true, { canal: GRUPO.canal, salida: 'termino' }],
])('se cierra el grupo: %s', async (_caso, abierta, escondida, { canal, salida, avisa }) => {
  const { cambiarFicha, ver } = enUnGrupo()
  await pasan(1000)
  // Entering already scheduled the notice for the end of the group. Emptying the record leaves
  // only what closing it causes.
  telefono.pedido.length = 0
  // The main room's `abierta` decides the case: still open means the host gathered everyone,
  // closed means the whole meeting ended.
  vi.mocked(leerSala).mockResolvedValue({ ...SALA, abierta, desde: enElServidor(0) })
  esconder(escondida)
  cambiarFicha({ abierta: false })
  await pasan(1000)
  expect([donde(), ver().salida, avisos()[0]?.title]).toEqual([canal, salida, avisa])
})

test('a quien sacaron del grupo no se le lleva a ningún sitio', async () => {
  enUnGrupo().cambiar({ fase: 'fuera', salida: 'te-sacaron' })
  await pasan(TIEMPO + 1000)
  expect(donde()).toBe(GRUPO.canal)
})

test('quien los abrió los cierra a su hora, e insiste hasta que puede', async () => {
  vi.mocked(cerrarSubgrupos).mockRejectedValueOnce(new Error('sin-conexion')).mockResolvedValue()
  const subgrupos = { desde: 1, hasta: enElServidor(TIEMPO), grupos: [], nombres: {} }
  const { cambiarFicha } = enLaSala(llevarSubgrupos, { ficha: { ...SALA, anfitrion: 'ana', subgrupos } })
  await pasan(TIEMPO - 1000)
  expect(cerrarSubgrupos).not.toHaveBeenCalled()
  // The first attempt, at 300 s, fails and sets the next for 320 s. The clock is now at 319 s, so
  // there is still one call; 2 s later there are two.
  await pasan(20_000)
  expect(cerrarSubgrupos).toHaveBeenCalledOnce()
  await pasan(2000)
  expect(cerrarSubgrupos).toHaveBeenCalledTimes(2)
  // Without `subgrupos` in the record there is nothing left to close, so a further minute adds no
  // calls.
  cambiarFicha({ subgrupos: undefined })
  await pasan(60_000)
  expect(cerrarSubgrupos).toHaveBeenCalledTimes(2)
})
