import { expect, test } from 'vitest'
import { tutorialesEn } from './ajustes.ts'

test('de cada tutorial vale la última grabación; lo demás que haya en la carpeta no cuenta', () => {
  const archivos = [
    'tutorial-hoy-10.mp4',
    'tutorial-hoy-9.mp4',
    'tutorial-sala-3.mp4',
    'tutorial-biblia-1.jpg',
    'LEEME.md',
  ]
  expect(tutorialesEn(archivos)).toEqual({ hoy: '10', sala: '3' })
})
