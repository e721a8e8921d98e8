/*
 * Checks that sinPalabras removes what the person wrote and keeps names from the code.
 */
import { expect, test } from 'vitest'
import { sinPalabras } from './sinPalabras.ts'

const suyo = {
  rutina: [{ nombre: 'Orar por Juan', hora: '05:00' }, { nombre: 'Gimnasio' }],
  notas: [{ texto: 'Hoy lloré (mucho)' }],
}

// 'Gimnasio' looks like a code name, so it goes only because it is a value in suyo, while 'hora'
// is just a key. The cut 'Orar por Ju' matches no value and falls with its quotes.
test.each([
  ['no se pudo pintar Orar por Juan', 'no se pudo pintar …'],
  [
    "Cannot read properties of undefined (reading 'hora')",
    "Cannot read properties of undefined (reading 'hora')",
  ],
  [
    "Cannot read properties of undefined (reading 'Gimnasio')",
    "Cannot read properties of undefined (reading '…')",
  ],
  [
    `Unexpected token 'O', "{"nombre":"Orar por Ju"... is not valid JSON`,
    `Unexpected token 'O', "…"... is not valid JSON`,
  ],
  ['Sin sitio para «Hoy lloré (mucho)»', 'Sin sitio para «…»'],
  ['Hoy lloré (mucho): no cabe', '…: no cabe'],
  ['TypeError: a.nombre is not a function', 'TypeError: a.nombre is not a function'],
])('%s', (mensaje, limpio) => expect(sinPalabras(mensaje, suyo)).toBe(limpio))
