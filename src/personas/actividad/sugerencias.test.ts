import { afterEach, expect, test, vi } from 'vitest'
import type { Amigo } from '../cuenta/amigos.ts'
import type { EntradaActividad } from './leer.ts'
import { calcularSugerencias, sugerirHermanos } from './sugerencias.ts'

/** Los hermanos de cada persona; quien no está tiene su lista oculta. */
const hermanosDe: Record<string, string[]> = { eva: ['ana'], luis: ['ana', 'rut', 'eva'], abel: ['pedro'] }
vi.mock('../cuenta/perfil.ts', () => ({
  leerPerfil: async (uid: string) => ({ uid, nombre: uid, usuario: uid === 'sinUsuario' ? '' : uid }),
}))
vi.mock('../cuenta/amigosEnComun.ts', () => ({
  amigosEnComun: async (uid: string, mios: Amigo[]) =>
    mios.filter(amigo => amigo.estado === 'aceptada' && hermanosDe[uid]?.includes(amigo.uid)),
}))
const { bloqueados, hay } = vi.hoisted(() => ({
  bloqueados: new Set<string>(),
  hay: { amigos: [] as Amigo[], recientes: [] as EntradaActividad[] },
}))
vi.mock('../muro/convivencia.ts', () => ({ leerBloqueados: async () => bloqueados }))
vi.mock('../cuenta/amigos.ts', () => ({ listarAmigos: async () => hay.amigos }))
vi.mock('./leer.ts', () => ({ leerActividadReciente: async () => hay.recientes }))

const amigo = (uid: string, estado: Amigo['estado'] = 'aceptada') => ({ uid, estado }) as Amigo
const MIOS = [amigo('ana'), amigo('rut'), amigo('pedida', 'enviada')]
const de = (...uids: string[]) => uids.map(uid => ({ uid })) as EntradaActividad[]

afterEach(() => vi.useRealTimers())

test('delante va con quien se comparten más hermanos; quien ya es algo suyo no sale', async () => {
  const recientes = de('yo', 'ana', 'pedida', 'sinUsuario', 'oculta', 'abel', 'eva', 'luis', 'eva')
  const sugeridos = await calcularSugerencias('yo', MIOS, recientes)
  expect(sugeridos.map(({ perfil, comunes }) => [perfil.uid, comunes])).toEqual([
    ['luis', 2],
    ['eva', 1],
    ['abel', 0],
    ['oculta', 0],
  ])
})

test('durante media hora son los mismos, menos con quienes ya haya algo y los bloqueados', async () => {
  vi.useFakeTimers()
  const sugeridos = async (quien: string, amigos: Amigo[], recientes: EntradaActividad[]) => {
    Object.assign(hay, { amigos, recientes })
    return (await sugerirHermanos(quien)).map(({ perfil }) => perfil.uid)
  }
  expect(await sugeridos('yo', [], de('eva', 'luis'))).toEqual(['eva', 'luis'])
  expect(await sugeridos('yo', [amigo('eva', 'enviada')], de('abel'))).toEqual(['luis'])
  bloqueados.add('luis')
  expect(await sugeridos('yo', [], de('abel'))).toEqual(['eva'])
  expect(await sugeridos('otra', [], de('abel'))).toEqual(['abel'])
  vi.advanceTimersByTime(30 * 60_000)
  expect(await sugeridos('otra', [], de('eva'))).toEqual(['eva'])
})
