/*
 * Runs every table of cases against the real rules: each row says who acts, what the title tells,
 * the attempt and whether it must be allowed. One judge serves all the rows, and a second one,
 * with a narrower margin, repeats the costly cases.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { CHATS } from './derechos/chats.ts'
import { COMUNIDADES } from './derechos/comunidades.ts'
import { GRUPOS } from './derechos/grupos.ts'
import { mundo } from './derechos/mundo.ts'
import { PERSONAS } from './derechos/personas.ts'
import { PETICIONES } from './derechos/peticiones.ts'
import { CON_LA_SALA_LLENA, SALAS } from './derechos/salas.ts'
import { crearJuez } from './juez.ts'

/**
 * The path is relative, so the tests must be started from the folder that holds the rules.
 */
const reglas = readFileSync('firestore.rules', 'utf8')
const juez = crearJuez(reglas, mundo)

test.each([...PERSONAS, ...COMUNIDADES, ...CHATS, ...SALAS, ...PETICIONES, ...GRUPOS])(
  '%s %s',
  async (quien, _que, intento, permitido) => {
    expect(await juez(quien, intento)).toBe(permitido)
  },
)

// Firestore niega lo que cuesta mil pasos mirar, y unas reglas que crecen no avisan de que se acercan.
const conCienMenos = crearJuez(reglas, mundo, 100)

test.each(CON_LA_SALA_LLENA)(
  'con la sala más grande, %s %s, y sobran cien pasos',
  async (quien, _que, intento) => {
    expect(await conCienMenos(quien, intento)).toBe(true)
  },
)
