import { beforeEach, expect, test, vi } from 'vitest'
import { generarMensaje, limpiarRespuesta } from './generar.ts'

const CLAVE = 'sk-or-secreta'
vi.mock('../../shell/secretos.ts', () => ({ leerSecreto: async () => CLAVE, guardarSecreto: vi.fn() }))

const responder = (cuerpo: unknown, status = 200) =>
  vi
    .spyOn(globalThis, 'fetch')
    .mockResolvedValue(new Response(typeof cuerpo === 'string' ? cuerpo : JSON.stringify(cuerpo), { status }))
beforeEach(() => void vi.restoreAllMocks())

test('el mensaje nuevo llega con lo que costó', async () => {
  responder({ choices: [{ message: { content: ' 🌱 HOY 🌱 ' } }], usage: { cost: 0.0001 } })
  expect(await generarMensaje('ánimo')).toEqual({ ok: true, texto: '🌱 HOY 🌱', coste: 0.0001 })
})

// Un capítulo de cada libro, con sus versículos numerados.
const BIBLIA = { c: [[], [], ['', '', 'Uno,', 'Dos;', 'Tres.']] }
const CUERPO = '🌱 SIGUE 🌱\n\nRiega otra vez.'

test.each([
  ['las palabras son las de la Biblia', '📖 "De memoria" Juan 3:5', '\n\n📖 "Tres." Juan 3:5', undefined],
  [
    'lleve lo que lleve la cita',
    '📖 «De memoria» — Jn. 3.3–4 (RVR1960)',
    '\n\n📖 "Uno, Dos" Juan 3:3-4',
    undefined,
  ],
  ['un versículo que no existe se quita', '📖 "Inventado" Juan 3:99', '', /^Citaba «Juan 3:99»/],
  ['y el que no dice de dónde es', '📖 "De memoria"', '', /^No decía de dónde/],
])('de un mensaje nuevo, %s', async (_caso, citado, versiculo, aviso) => {
  vi.spyOn(globalThis, 'fetch').mockImplementation(async donde =>
    Response.json(
      `${donde}`.endsWith('JOH.json')
        ? BIBLIA
        : { choices: [{ message: { content: `${CUERPO}\n\n${citado}` } }] },
    ),
  )
  const nuevo = await generarMensaje('ánimo')
  expect(nuevo).toMatchObject({ ok: true, texto: `${CUERPO}${versiculo}` })
  expect((nuevo as { aviso?: string }).aviso).toEqual(aviso && expect.stringMatching(aviso))
})

test.each([
  [401, '', 'La clave no es válida. Revísala en Ajustes.'],
  [500, { error: { message: `mala cabecera: Bearer ${CLAVE}` } }, '500: mala cabecera: Bearer …'],
  [500, 'se cayó', 'Error 500 de OpenRouter.'],
  [200, { choices: [] }, 'El modelo no devolvió nada. Prueba otra vez.'],
])('con un %i y %j lo dice, sin enseñar la clave', async (estado, cuerpo, error) => {
  responder(cuerpo, estado)
  expect(await generarMensaje('ánimo')).toEqual({ ok: false, error })
})

test.each([
  ['```text\nHola\n```', 'Hola'],
  ['"Hola"', 'Hola'],
  ['"Uno" y "dos"', '"Uno" y "dos"'],
])('de %j queda el mensaje', (respuesta, limpia) => {
  expect(limpiarRespuesta(respuesta)).toBe(limpia)
})
