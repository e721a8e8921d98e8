import type { IncomingMessage } from 'node:http'
import { expect, test } from 'vitest'
import { esDeCasa } from './guardia.ts'

const host = 'localhost:5050'
test.each([
  ['la propia página', { host, origin: 'http://localhost:5050', 'sec-fetch-site': 'same-origin' }, true],
  ['quien escribe la dirección', { host, 'sec-fetch-site': 'none', 'sec-fetch-mode': 'navigate' }, true],
  [
    'quien pulsa un enlace en otra web',
    { host, 'sec-fetch-site': 'cross-site', 'sec-fetch-mode': 'navigate' },
    true,
  ],
  ['un programa de esta máquina', { host: '127.0.0.1:5050' }, true],
  ['otra web que llama', { host, origin: 'https://ajena.example' }, false],
  ['otro puerto de esta máquina', { host, origin: 'http://localhost:3000' }, false],
  ['una página abierta desde un archivo', { host, origin: 'null' }, false],
  [
    'otra web que incrusta un guion',
    { host, 'sec-fetch-site': 'cross-site', 'sec-fetch-mode': 'no-cors' },
    false,
  ],
  [
    'un dominio ajeno que apunta aquí',
    { host: 'ajena.example:5050', 'sec-fetch-site': 'same-origin' },
    false,
  ],
])('%s', (_caso, headers, esperado) =>
  expect(esDeCasa({ headers } as unknown as IncomingMessage)).toBe(esperado),
)
