/*
 * Checks how the gatekeeper's per-person results, the phones' acknowledgements and the elapsed
 * time become one state each, then sorted report rows and a closing summary. Times are passed in
 * as arguments, so no test has to wait.
 */
import { expect, test } from 'vitest'
import type { EstadoDelMovil } from './llamar.ts'
import { comoFue, ESPERA_ACUSE_MS, filasDelInforme, resumenDeLlamada } from './resultados.ts'

/**
 * A phone with nothing to report. `ahorro` is the one flag whose good value is false.
 */
const MOVIL: EstadoDelMovil = {
  sono: true,
  avisos: true,
  canal: true,
  pantalla: true,
  bateria: true,
  ahorro: false,
  fabricante: '',
}

// Columns are the case name, the result state, `vuelta`, milliseconds since a call made at 1000,
// and the expected state. The limit is exclusive: one millisecond before `ESPERA_ACUSE_MS` still
// waits, and the exact value does not.
test.each([
  ['sin teléfono apuntado puede tener la página abierta', 'sin-token', true, 5000, 'esperando'],
  ['y si no, no le suena', 'sin-token', true, 10_000, 'app-vieja'],
  ['se espera a que su teléfono conteste', 'enviado', true, ESPERA_ACUSE_MS - 1, 'esperando'],
  ['al minuto ya no se espera', 'enviado', true, ESPERA_ACUSE_MS, 'sin-respuesta'],
  ['si nadie va a contestar, no se espera', 'enviado', false, 0, 'sin-confirmar'],
  ['el aviso general no dice a quién llegó', 'solo-tema', false, 0, 'sin-confirmar'],
  ['a quien no quiere no se le espera', 'no-quiere', true, 0, 'no-quiere'],
  ['ni a quien acaban de llamar otros', 'hace-un-momento', true, 0, 'hace-un-momento'],
])('%s', (_caso, estado, vuelta, pasado, como) =>
  expect(comoFue({ estado }, { vuelta, en: 1000 }, 1000 + pasado)).toBe(como),
)

test('el informe dice la verdad de cada uno, y primero quién necesita algo', () => {
  // Ana and beto share a state, as do dani and eva; only the acknowledgements below tell each pair
  // apart.
  const gente = { ana: 'sin-token', beto: 'sin-token', caro: 'no-quiere', dani: 'enviado', eva: 'enviado' }
  const resultados = Object.entries(gente).map(([uid, estado]) => ({ uid, nombre: uid, estado }))
  // Delays are shown in whole seconds and never as zero: 200 ms reads as 1 s, 3400 ms as 3 s.
  const acuses = new Map([
    ['ana', { para: 'ana', tarda: 200, estado: MOVIL }],
    ['eva', { para: 'eva', tarda: 3400, estado: { ...MOVIL, sono: false, ahorro: true } }],
  ])
  const filas = filasDelInforme({ resultados, vuelta: true, en: 0 }, acuses, ESPERA_ACUSE_MS)
  expect(filas.map(({ nombre, texto }) => `${nombre}: ${texto}`)).toEqual([
    'dani: No contestó en un minuto',
    'eva: Le llegó, pero su móvil frenó el timbre (a los 3 s). Pero tiene el ahorro de energía puesto.',
    'beto: No le suena: su teléfono no está apuntado',
    'ana: Le sonó (a los 1 s)',
    'caro: No se le llama a esta hora: lo eligió así',
  ])
  // The 4 leaves out caro, who was not called. Eva's phone received the call but was held back, so
  // only ana counts as rung.
  expect(resumenDeLlamada(filas.map(({ como }) => como))).toBe(
    'Sonó en 1 de 4 · 1 sin contestar · 1 con el timbre frenado · 1 sin teléfono apuntado · 1 sin llamar a esta hora.',
  )
})

test('que no queda nadie en la comunidad se dice sólo si se la llamó entera', () => {
  expect(resumenDeLlamada([])).toBe('No hay nadie más en la comunidad a quien llamar.')
  expect(resumenDeLlamada([], true)).toBe('No hay nadie más a quien llamar.')
})

test('de una llamada que no le sonó a nadie no se dice que se envió', () => {
  expect(resumenDeLlamada(['app-vieja', 'fallo', 'no-quiere'])).toMatch(/^No le sonó a nadie/)
  // With only people who were not to be called, there is no failure to announce, just the count.
  expect(resumenDeLlamada(['no-quiere'])).toBe('1 sin llamar a esta hora.')
  expect(resumenDeLlamada(['hace-un-momento', 'no-quiere'])).toBe(
    '1 con una llamada de hace un momento · 1 sin llamar a esta hora.',
  )
})
