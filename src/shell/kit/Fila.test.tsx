/*
 * Checks what ends up in the margin of a list row: a photo, an initial or an emoji. The first
 * tests render `Cara` directly with good, failing and refused photo sources, and the last renders
 * `Fila` to see its name split into sign and text.
 */
import { cleanup, fireEvent, render } from '@testing-library/preact'
import { afterEach, expect, test } from 'vitest'
import { Cara } from './Cara.tsx'
import { Fila } from './Fila.tsx'

afterEach(cleanup)

const GOOGLE = 'https://lh3.googleusercontent.com/a'

test('una foto que no llega deja ver la inicial, y otra nueva se vuelve a intentar', () => {
  const { container, rerender } = render(<Cara uid="u1" nombre=" ángela" foto={`${GOOGLE}/1`} />)
  // The failed load is simulated by firing `error` on the image. The failure must belong to that
  // address alone, since the rerender with another one has to bring an image back.
  fireEvent.error(container.querySelector('img') as HTMLElement)
  expect(container.textContent).toBe('Á')
  rerender(<Cara uid="u1" nombre="ángela" foto={`${GOOGLE}/2`} />)
  expect(container.querySelector('img')?.getAttribute('src')).toBe(`${GOOGLE}/2=s192-c`)
})

/** La cabecera de un JPEG de ese lado. */
const jpeg = (lado: number) =>
  `data:image/jpeg;base64,${btoa(String.fromCharCode(0xff, 0xd8, 0xff, 0xc0, 0, 17, 8, lado >> 8, lado & 255, lado >> 8, lado & 255, 3))}`

test('una foto de la aplicación se ve', () => {
  const { container } = render(<Cara uid="u1" nombre="" foto={jpeg(192)} />)
  expect(container.querySelector('img')?.getAttribute('src')).toBe(jpeg(192))
})

// `jpeg(23_000)` writes each side as two bytes, 89 and 216, because 89 × 256 + 216 = 23000. The
// string stays tiny while declaring a huge picture.
test.each([
  'https://otro.test/1.jpg',
  'data:image/svg+xml,<svg/>',
  'javascript:alert(1)',
  '',
  null,
  // Ocupa unos octetos, y pintarla, gigas.
  jpeg(23_000),
  'data:image/jpeg;base64,/9j/%',
])('«%s» no es una foto', foto => {
  const { container } = render(<Cara uid="u1" nombre="" foto={foto} />)
  expect(container.innerHTML).not.toContain('<img')
  expect(container.textContent).toBe('·')
})

// The candle loses its emoji variation selector, while the family must stay whole although it is
// several characters joined. Digits do not count as a sign.
test.each([
  ['🕯️ invitados', '🕯', 'invitados'],
  ['👨‍👩‍👧 familia', '👨‍👩‍👧', 'familia'],
  ['12 juegos', '', '12 juegos'],
])('el signo que abre «%s» pasa al margen, en tinta', (nombre, signo, texto) => {
  const { container } = render(<Fila nombre={nombre} />)
  // With no sign, `Fila` still renders an empty `.margen`, so this reads '' and not undefined.
  expect(container.querySelector('.margen')?.textContent).toBe(signo)
  expect(container.querySelector('b')?.textContent).toBe(texto)
})
