/*
 * Checks which chat and call links come out of what a person typed as their WhatsApp, and how a
 * greeting is encoded.
 */
import { expect, test } from 'vitest'
import { enlaceLlamada, enlaceWhatsapp } from './whatsapp.ts'

test.each([
  ['+58 412-000 0000', 'https://wa.me/584120000000', 'tel:+584120000000'],
  ['0412 000 0000', 'https://wa.me/04120000000', 'tel:04120000000'],
  [' https://wa.me/584120000000 ', 'https://wa.me/584120000000', 'tel:+584120000000'],
  ['+58 412-00', null, null],
  ['', null, null],
  ['https://chat.whatsapp.com/AbCd', 'https://chat.whatsapp.com/AbCd', null],
  ['https://wa.me@trampa.example/58412', null, null],
])('«%s»', (escrito, chat, llamada) => {
  // Seven digits give null, as eight are needed. In the last row wa.me is only the user part; the
  // host is another.
  expect(enlaceWhatsapp(escrito)).toBe(chat)
  expect(enlaceLlamada(escrito)).toBe(llamada)
})

test('el saludo va escrito en el chat', () => {
  expect(enlaceWhatsapp('+58 412 000 0000', '¡Hola, Ana! 🙏')).toBe(
    'https://wa.me/584120000000?text=%C2%A1Hola%2C%20Ana!%20%F0%9F%99%8F',
  )
})
