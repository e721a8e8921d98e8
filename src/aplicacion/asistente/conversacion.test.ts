/*
 * Checks what the assistant answers and what it lets out of the phone. Each test that needs a
 * server stubs the global fetch, so the real request code runs, and then looks at the answer, the
 * number of calls or the body sent. Together the cases fix the order inside `responder`: danger
 * first, then answers already written, then the server, and last what the phone can say alone.
 */
import { afterEach, expect, test, vi } from 'vitest'
import {
  type Dicho,
  HAY_QUIEN_ESCUCHE,
  hayQuienResponda,
  NO_LO_SE,
  NO_PUDE,
  responder,
  SALUDO,
  SIGUE_HABIENDO,
  SIN_CONEXION,
} from './conversacion.ts'
import { RESPUESTAS, respuestaParecida } from './respuestas.ts'

afterEach(() => vi.unstubAllGlobals())

const yo = (texto: string): Dicho => ({ rol: 'yo', texto })

/**
 * Returns the mock so that a test can count its calls and read the bodies sent.
 */
function conServidor(responde: () => Promise<Response>) {
  const fetch = vi.fn<typeof globalThis.fetch>(responde)
  vi.stubGlobal('fetch', fetch)
  return fetch
}

/**
 * Resembles none of the written answers, so it has to go to the server.
 */
const DIFICIL = '¿Quién escribió Hebreos?'
/**
 * 501 is the status read as nobody there to answer; any other failed status leads to NO_PUDE.
 */
const negativa = async () => new Response('{"error":"sin-servicio"}', { status: 501 })
/**
 * A rejection brings no status, and that is how a missing connection is told from a server that
 * refused.
 */
const sinRed = () => Promise.reject(new TypeError('Failed to fetch'))

test.each([
  [
    'lo que contesta el servidor',
    DIFICIL,
    async () => Response.json({ texto: 'Días seguidos.' }),
    'Días seguidos.',
  ],
  ['una respuesta vacía', DIFICIL, async () => Response.json({}), NO_PUDE],
  ['sin quien responda', DIFICIL, negativa, NO_LO_SE],
  ['sin quien responda, pero está escrito', 'hoy no me sonó', negativa, RESPUESTAS[1].respuesta],
  ['sin red', DIFICIL, sinRed, SIN_CONEXION],
])('%s', async (_caso, pregunta, responde, esperado) => {
  conServidor(responde)
  // Contains, not equals: an answer that is only similar may come after «Quizá te sirva esto.».
  expect(await responder([SALUDO, yo(pregunta)])).toContain(esperado)
})

test('lo ya escrito no sale del teléfono, y del resto van los diez últimos sin el saludo', async () => {
  const fetch = conServidor(async () => Response.json({ texto: 'Sí.' }))
  for (const { pregunta, respuesta } of RESPUESTAS)
    expect(await responder([SALUDO, yo(pregunta)])).toBe(respuesta)
  expect(fetch).not.toHaveBeenCalled()

  // The greeting is dropped and 12 questions remain; the last ten are those from index 2 to 11,
  // which is what slice(2) expects.
  const dichos = Array.from({ length: 12 }, (_, i) => yo(`duda ${i}`))
  await responder([SALUDO, ...dichos])
  await responder([SALUDO, dichos[0]])
  const mandados = fetch.mock.calls.map(([, peticion]) => JSON.parse(`${peticion?.body}`).mensajes)
  expect(mandados).toEqual([dichos.slice(2), dichos.slice(0, 1)])
})

test('a quien puede estar en peligro se le ofrece alguien, y lo que escribió no sale del teléfono', async () => {
  const fetch = conServidor(async () => Response.json({ texto: 'Sí.' }))
  const grito = [SALUDO, yo('Quiero dormirme y no despertar')]
  expect(await responder(grito)).toBe(HAY_QUIEN_ESCUCHE)
  expect(fetch).not.toHaveBeenCalled()

  // On the next turn both the cry for help and the reply to it are filtered out, so the new
  // question travels alone.
  const sigue = yo('¿Qué es la racha?')
  await responder([...grito, { rol: 'asistente', texto: HAY_QUIEN_ESCUCHE }, sigue])
  expect(JSON.parse(`${fetch.mock.calls[0][1]?.body}`).mensajes).toEqual([sigue])
})

// The last case does resemble a question about alarms, but having offered help before is looked at
// first, so no advice about alarms comes out.
test.each([
  ['sin quien responda', 'nadie me quiere', negativa],
  ['sin red', 'nadie me quiere', sinRed],
  ['con una respuesta vacía', 'nadie me quiere', async () => Response.json({})],
  ['aunque se parezca a una duda', 'no pude dormir ni con la alarma', negativa],
])('después de algo así, %s no se le habla de fallos', async (_caso, texto, responde) => {
  conServidor(responde)
  const antes: Dicho[] = [SALUDO, yo('me quiero morir'), { rol: 'asistente', texto: HAY_QUIEN_ESCUCHE }]
  expect(await responder([...antes, yo(texto)])).toBe(SIGUE_HABIENDO)
})

// Tries the phone's own search without a server: missing accents, capitals and punctuation must
// not matter. The last row has nothing similar and expects undefined.
test.each([
  ['¿Qué son los escudos?', /^Protegen tu racha/],
  ['como cambio el sonido de la alarma', /«Timbre»/],
  ['la alarma no suena', /«Comprobar la alarma»/],
  ['como pongo una alarma', /«\+ Alarma»/],
  ['como borro una alarma', /«Borrar»/],
  ['quiero BORRAR mi cuenta!!', /«Borrar mi cuenta»/],
  ['en que version esta la biblia', /Reina-Valera/],
  ['no me escuchan en la sala', /«Abrir micro»/],
  ['tengo iphone, suena la alarma?', /Safari/],
  ['perdí mi racha', /«tus rachas»/],
  ['mi papá murió ayer', /^Siento que estés/],
  ['cuánto es 5 por 8', undefined],
])('«%s»', (pregunta, respuesta) => {
  // The && leaves undefined as it is, so that row demands no match instead of a pattern.
  expect(respuestaParecida(pregunta)?.respuesta).toEqual(respuesta && expect.stringMatching(respuesta))
})

test('donde nadie responde, lo que se escribe no sale del teléfono', async () => {
  const fetch = conServidor(negativa)
  // The check itself costs one request. With a check that says no, `responder` must add none, so
  // the count is still one at the end.
  expect(await hayQuienResponda()).toBe(false)
  expect(fetch).toHaveBeenCalledOnce()
  expect(await responder([SALUDO, yo(DIFICIL)], async () => false)).toBe(NO_LO_SE)
  expect(fetch).toHaveBeenCalledOnce()
})
