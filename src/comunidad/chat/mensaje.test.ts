/*
 * Checks the message rules that need no database: what is kept when reading and writing, how a
 * message is summed up in a quote, how votes and reactions are tallied, and where medals begin.
 */
import { expect, test } from 'vitest'
import { medallaDe, siguienteMedalla } from './medallas.ts'
import { agrupar, alVotar, citaDe, MENSAJE, type MensajeChat, recuento } from './mensaje.ts'

/**
 * Passes the data through MENSAJE.leer, as if it came from another phone, so fields that fail
 * their check are already gone.
 */
const mensaje = (datos: Record<string, unknown>) => ({ id: 'm1', ...MENSAJE.leer(datos) }) as MensajeChat
const encuesta = { pregunta: '¿Qué leemos?', opciones: ['Juan 2', 'Salmos 23'], varias: false }

test.each([
  ['su texto, hasta donde cabe', { texto: ` ${'a'.repeat(200)}` }, 'a'.repeat(140)],
  ['una foto', { imagen: 'data:image/jpeg;base64,/9j/wAARCAK8ArwD' }, '📷 Foto'],
  ['una nota de voz', { audio: 'data:audio/webm;base64,GkX=' }, '🎤 Nota de voz'],
  ['una encuesta', { encuesta }, '📊 ¿Qué leemos?'],
])('al citarlo se dice %s', (_que, datos, texto) =>
  expect(citaDe(mensaje({ nombre: 'ana', ...datos }))).toEqual({ id: 'm1', nombre: 'Ana', texto }),
)

test.each([
  ['una foto de otro sitio, que sabría quién la mira', { imagen: 'https://x.test/a.jpg' }],
  ['una foto que dice medir 30 000 píxeles', { imagen: 'data:image/jpeg;base64,/9j/wAARCHUwdTAD' }],
  ['una nota de voz de otro sitio', { audio: 'https://x.test/a.webm' }],
  ['una encuesta sin opciones', { encuesta: { pregunta: '¿Qué?' } }],
  ['unas reacciones que no lo son', { reacciones: { ana: { x: 1 } }, votos: 3 }],
])('de otro teléfono no se enseña %s', (_que, datos) => {
  const { imagen, audio, encuesta, reacciones, votos } = mensaje(datos)
  // The last row leaves an empty map and the others no reacciones at all; the ?? {} makes both
  // compare alike.
  expect({ imagen, audio, encuesta, reacciones: reacciones ?? {}, votos }).toEqual({ reacciones: {} })
})

test('una encuesta se guarda con las opciones que dicen algo, y doce como mucho', () => {
  const opciones = ['a', ' ', 'b', ...Array(13).fill(' c ')]
  const { encuesta: guardada } = MENSAJE.escribir(mensaje({ encuesta: { ...encuesta, opciones } }))
  // Blanks go before the cut: 16 options become 15, then 12. Cutting first would leave only 11.
  expect(guardada).toMatchObject({ opciones: ['a', 'b', ...Array(10).fill('c')] })
})

test('se cuenta a cada uno una vez, y a quien quitó su voto, ninguna', () => {
  const votos = { ana: [0, 1], eva: [1], leo: [] }
  // Three votes but two people: ana counts in both options, and leo's empty list is filtered out.
  expect(recuento(mensaje({ encuesta, votos }))).toEqual({ porOpcion: [1, 2], personas: 2 })
  expect(agrupar({ ana: '🙏', eva: '🔥', leo: '🙏' })).toEqual([
    ['🙏', 2],
    ['🔥', 1],
  ])
})

// Tapping a chosen option removes it whatever varias says; varias only decides whether a new one
// joins or replaces the rest.
test.each([
  [[], 1, false, [1]],
  [[0], 1, false, [1]],
  [[0], 1, true, [0, 1]],
  [[0, 1], 1, true, [0]],
  [[1], 1, false, []],
])('con %j, tocar la %d (varias: %s) deja %j', (mias, opcion, varias, quedan) =>
  expect(alVotar(mias, opcion, varias)).toEqual(quedan),
)

// Thresholds are inclusive: 14 is still Bronce because Plata starts at 15, and 100 already reaches
// the last medal.
test.each([
  [0, undefined, 'Semilla'],
  [14, 'Bronce', 'Plata'],
  [100, 'Corona de vida', undefined],
])('con %d comentarios se tiene %s, y la siguiente es %s', (cuantos, medalla, otra) =>
  expect([medallaDe(cuantos)?.nombre, siguienteMedalla(cuantos)?.nombre]).toEqual([medalla, otra]),
)
