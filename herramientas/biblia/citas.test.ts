import { expect, test } from 'vitest'
import { citar } from './citas.ts'

// Juan 1 con tres versículos de mentira: los demás están vacíos.
const leerLibro = () => [
  [
    'EN el principio fué [así]: uno, dos; y tres:',
    'Y dijo: Venid. Y vieron.',
    'Largo '.repeat(40),
    ...Array(48).fill(''),
  ],
]

test.each([
  ['Juan 1:1', 'En el principio fue así: uno, dos; y tres.'],
  ['Juan 1:1-2', 'En el principio fue así: uno, dos; y tres: Y dijo: Venid. Y vieron.'],
  ['Juan 1:1 :2', 'Uno, dos; y tres.'],
  ['Juan 1:2 :2-', 'Venid. Y vieron.'],
  ['Juan 1:1-2 ;1', 'En el principio fue así: uno, dos.'],
])('«%s»', (cita, texto) => {
  expect(citar(cita, leerLibro)).toEqual({ texto, fuente: cita.split(/ [:;]/)[0] })
})

test.each([
  ['Juan 1:52', 'No existe la cita «Juan 1:52»'],
  ['Juan 22:1', 'No existe la cita «Juan 22:1»'],
  ['Jaun 1:1', 'No existe la cita «Jaun 1:1»'],
  ['Juan 1:1 ?2', 'No existe la cita «Juan 1:1 ?2»'],
  ['Juan 1:1 ;3', 'No existe la cita «Juan 1:1 ;3»'],
  ['Juan 1:3', 'La cita «Juan 1:3» tiene 240 letras y caben 210'],
])('«%s» no vale, y se dice por qué', (cita, error) => {
  expect(() => citar(cita, leerLibro)).toThrow(error)
})
