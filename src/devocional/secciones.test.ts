import { expect, test } from 'vitest'
import type { TrozoDeLectura } from './dias.ts'
import { seccionesDe } from './secciones.ts'

const trozo = (tipo: TrozoDeLectura['tipo'], ref: string): TrozoDeLectura => ({ tipo, ref, texto: '' })

test('cada capítulo es una parte, y lo aprendido va al final sin repetir su título', () => {
  const trozos = [
    trozo('pasaje', 'Isaías 16:1-5'),
    trozo('reflexion', 'Punto 1'),
    trozo('pasaje', '1 Juan 2:1-3:2'),
    trozo('pasaje', 'Isaías 16:6-14'),
  ]
  const dia = {
    dia: 1,
    fecha: '',
    tema: '',
    capitulos: [],
    trozos,
    aprendi: '*LO QUE APRENDI HOY:*\nA esperar.',
  }
  const secciones = seccionesDe(dia)
  expect(secciones.map(({ id, trozos }) => [id, trozos.length])).toEqual([
    ['devocional', 1],
    ['Isaías 16', 2],
    ['1 Juan 2', 1],
    ['aprendi', 1],
  ])
  expect(secciones[3].trozos[0].texto).toBe('A esperar.')
  expect(seccionesDe({ ...dia, trozos: [], aprendi: undefined })).toHaveLength(1)
  expect(seccionesDe({ ...dia, trozos: trozos.slice(0, 1) })[0].id).toBe('Isaías 16')
})
