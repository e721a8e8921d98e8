import { expect, test } from 'vitest'
import type { Reunion } from '../comunidades/reuniones.ts'
import { casiIguales } from './casiIguales.ts'
import { campanaDeHoy, reunionDelDevocional, salaDelDevocional, sinCeroDelante } from './devocional.ts'
import { medidaDeGrabacion } from './grabaciones.ts'
import { elegirDelDia, mensajeDeSeguimiento, mensajeTeExtranamos } from './seguimiento.ts'

test('cada día toca lo siguiente de la lista, y tras lo último lo primero', () => {
  const dias = ['2026-03-28', '2026-03-29', '2026-03-30', '2026-03-31']
  const [uno, dos, tres, cuatro] = dias.map(dia => elegirDelDia(['a', 'b', 'c'], 'ana', dia))
  expect(cuatro).toBe(uno)
  expect('abcabc').toContain(`${uno}${dos}${tres}`)
})

test.each([
  ['hoy', 'Ana Ruiz', '2026-03-10', /Ana.*[Ee]sta mañana/],
  ['otro día', ' Ana', '2026-03-08', /Ana.*[Ee]l domingo/],
  ['sin nombre', '', '2026-03-08', /hola.*[Ee]l domingo/],
])('el mensaje a quien faltó %s no deja huecos', (_caso, nombre, dia, esperado) => {
  for (let i = 0; i < 60; i++) {
    const mensaje = mensajeDeSeguimiento(nombre, `uid${i}`, dia, '2026-03-10')
    expect(mensaje).toMatch(esperado)
    expect(mensaje).not.toMatch(/[{}]|undefined/)
  }
})

test('a quien no tiene nombre se le llama hermano', () =>
  expect(mensajeTeExtranamos('')).toMatch(/^¡Hola, hermano! 🙏 Te extrañamos/))

const sala = (canal: string, desde: number, tipo?: string) => ({ canal, desde, tipo })
test.each([
  [
    'la suya, aunque haya otra más nueva',
    [sala('devocional-madrugada', 1), sala('otra', 2)],
    'devocional-madrugada',
  ],
  ['si no, la última', [sala('vieja', 1), sala('nueva', 2), sala('grupo', 3, 'subgrupo')], 'nueva'],
  ['una llamada no vale', [sala('ana-leo', 1, 'llamada')], undefined],
])('la sala del devocional: %s', (_caso, abiertas, canal) =>
  expect(salaDelDevocional(abiertas)?.canal).toBe(canal),
)

const reunion = {
  id: 'otra',
  nombre: 'Devocional',
  hora: '5:00',
  zona: 'America/Caracas',
  dias: [],
  duracionMin: 60,
  url: 'pradelo://sala/devocional-madrugada',
} satisfies Reunion
test.each([
  ['por su sala', [{ ...reunion, url: 'pradelo://sala/x' }, reunion], reunion],
  ['por su id', [{ ...reunion, id: 'devocional-madrugada', url: '' }], { id: 'devocional-madrugada' }],
  ['con una hora que no se entiende', [{ ...reunion, hora: '5:00 am' }], undefined],
  ['sin días', [{ ...reunion, dias: undefined as unknown as number[] }], undefined],
])('la reunión del devocional, %s', (_caso, reuniones, esperada) => {
  const encontrada = reunionDelDevocional(reuniones)
  if (esperada) expect(encontrada).toMatchObject(esperada)
  else expect(encontrada).toBeUndefined()
})

test.each([
  ['06:00', new Date('2026-03-10T06:00').getTime()],
  ['05:30', undefined],
  [undefined, undefined],
])('a las 5:30, la campana de las %s', (hora, cuando) =>
  expect(campanaDeHoy(hora, new Date('2026-03-10T05:30'))?.cuando).toBe(cuando),
)

test.each([
  ['05:00', '5:00'],
  ['10:00', '10:00'],
  ['0:30', '0:30'],
])('%s se dice %s', (hora, dicha) => expect(sinCeroDelante(hora)).toBe(dicha))

test.each([
  [0, 5_242_880, '5.0 MB'],
  [0, 10_443_816, '10.0 MB'],
  [1500, 20_971_520, '25 min · 20 MB'],
])('una grabación de %i s y %i bytes: %s', (segundos, bytes, medida) =>
  expect(medidaDeGrabacion({ segundos, bytes })).toBe(medida),
)

test.each([
  ['maria', 'maria', true],
  ['maria', 'marias', true],
  ['aria', 'maria', true],
  ['maria', 'mario', true],
  ['maria', 'mraia', false],
  ['maria', 'mariano', false],
  ['', 'a', true],
])('«%s» y «%s» son casi iguales: %s', (uno, otro, iguales) => {
  expect(casiIguales(uno, otro)).toBe(iguales)
  expect(casiIguales(otro, uno)).toBe(iguales)
})
