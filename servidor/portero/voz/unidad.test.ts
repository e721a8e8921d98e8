/*
 * Checks who gives up their place when the unit is full: idle sessions belonging to whoever holds
 * the most go first, and connected ones stay even if that means refusing a newcomer. Real sessions
 * are replaced by stubs that count as connected once conectar adds them to a shared set.
 */
import { expect, test, vi } from 'vitest'
import { LIMITES } from '../limites.ts'
import type { SesionDeVoz } from './sesion.ts'
import { abrirUnidad } from './unidad.ts'

const conectadas = vi.hoisted(() => new Set<object>())
vi.mock('./sesion.ts', () => ({
  crearSesion: () => ({
    get conectada() {
      return conectadas.has(this)
    },
    cerrar() {},
  }),
}))

const abrir = () => abrirUnidad(vi.fn(), () => {})
const conectar = (voz: SesionDeVoz) => conectadas.add(voz)

test('quien acapara sesiones sin hablar por ellas no deja fuera a nadie', () => {
  const unidad = abrir()
  // Entró antes que nadie, y en su sala aún no suena ninguna voz.
  const oyente = unidad.abrir('ana', 'callada', 1)
  const hablando = unidad.abrir('beto', 'sala', 1)
  conectar(hablando.voz)
  // The modulo brings each invented uid round at least four times, while ana opens only one idle
  // place.
  for (let n = 0; n < LIMITES.sesiones + 50; n++)
    unidad.abrir(`malo${n % Math.ceil(LIMITES.sesiones / 4)}`, 'inventada', 1)

  const nuevas = ['caro', 'dora'].map(uid => unidad.abrir(uid, 'sala', 1))
  for (const plaza of [oyente, hablando, ...nuevas]) expect(unidad.buscar(plaza.id)).toBe(plaza)
  expect([...unidad.todas()]).toHaveLength(LIMITES.sesiones)
})

test('a quien está hablando no se le quita el sitio', () => {
  const unidad = abrir()
  for (let n = 0; n < LIMITES.sesiones; n++) conectar(unidad.abrir(`p${n}`, 'sala', 1).voz)
  expect(() => unidad.abrir('caro', 'sala', 1)).toThrow('lleno')
})
