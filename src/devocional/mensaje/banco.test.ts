import { expect, test } from 'vitest'
import { sinTildes } from '../../shell/textos.ts'
import { AREAS_MENSAJES, BANCO_MENSAJES, buscarMensajes, mensajeDelDia, textoMensaje } from './banco.ts'

test('hay un mensaje para cada día, cada uno dice lo suyo, y todos caben donde se pegan', () => {
  expect(BANCO_MENSAJES).toHaveLength(365)
  expect(new Set(AREAS_MENSAJES.flatMap(({ mensajes }) => mensajes)).size).toBe(365)
  for (const campo of ['tema', 'titulo', 'cuerpo'] as const) {
    expect(new Set(BANCO_MENSAJES.map(mensaje => sinTildes(mensaje[campo]))).size, campo).toBe(365)
  }
  const cabe = ({ tema, titulo, cuerpo, versiculo }: (typeof BANCO_MENSAJES)[number]) =>
    /^.{5,38}$/.test(tema) &&
    /^.{8,29}$/.test(titulo) &&
    titulo === titulo.toUpperCase() &&
    /^[^"\n]{121,232}$/.test(cuerpo) &&
    /^[^"\n]{21,288}$/.test(versiculo)
  expect(BANCO_MENSAJES.filter(mensaje => !cabe(mensaje)).map(({ titulo }) => titulo)).toEqual([])
  const palabras = BANCO_MENSAJES.map(({ cuerpo }) => cuerpo.split(' ').length)
  expect([Math.min(...palabras) >= 25, Math.max(...palabras) <= 41]).toEqual([true, true])
})

test.each([
  ['2027-01-01T00:30', 1],
  ['2027-01-01T23:30', 1],
  ['2026-12-31T12:00', 0],
  ['2028-12-30T12:00', 0],
  ['2028-12-31T12:00', 1],
  ['2027-07-01T00:10', 182],
])('el %s toca el que va en el puesto %i', (momento, puesto) => {
  expect(mensajeDelDia(new Date(momento))).toBe(BANCO_MENSAJES[puesto])
})

test('el que trata justo de lo que se busca sale el primero, con o sin tildes', () => {
  const { tema } = BANCO_MENSAJES[100]
  expect(buscarMensajes(` ${sinTildes(tema).toUpperCase()} `)[0].tema).toBe(tema)
  // Dos letras se buscan en temas y títulos, pero no dentro de los mensajes.
  expect(buscarMensajes('zz')).toEqual([])
  expect(buscarMensajes('Habacuc').every(({ cita }) => cita.startsWith('Habacuc'))).toBe(true)
  expect(buscarMensajes('  ')).toEqual([])
  // Lo que más pesa se busca por su nombre.
  expect(
    ['ansiedad', 'depresión', 'estrés', 'desempleo'].filter(tema => !buscarMensajes(tema).length),
  ).toEqual([])
})

test('se pega con su título entre dos dibujos y el versículo al final', () => {
  const mensaje = {
    tema: 'x',
    titulo: 'HOY',
    emoji: '🌅',
    cuerpo: 'Buenos días.',
    versiculo: 'Yo.',
    cita: 'Juan 1:1',
  }
  expect(textoMensaje(mensaje)).toBe('🌅 HOY 🌅\n\nBuenos días.\n\n📖 "Yo." Juan 1:1')
})
