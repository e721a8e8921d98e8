import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { CHATS } from './derechos/chats.ts'
import { COMUNIDADES } from './derechos/comunidades.ts'
import { GRUPOS } from './derechos/grupos.ts'
import { mundo } from './derechos/mundo.ts'
import { PERSONAS } from './derechos/personas.ts'
import { PETICIONES } from './derechos/peticiones.ts'
import { SALAS } from './derechos/salas.ts'
import { crearJuez } from './juez.ts'

const juez = crearJuez(readFileSync('firestore.rules', 'utf8'), mundo)

test.each([...PERSONAS, ...COMUNIDADES, ...CHATS, ...SALAS, ...PETICIONES, ...GRUPOS])(
  '%s %s',
  async (quien, _que, intento, permitido) => {
    expect(await juez(quien, intento)).toBe(permitido)
  },
)
