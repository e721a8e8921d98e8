/*
 * Checks the text helpers of textos.ts and the list helpers of lista.ts with fixed inputs, many of
 * them sitting right on a limit. The ages are measured back from one frozen moment, so the real
 * clock plays no part. The thread tests share one small list, which works because those helpers
 * return new lists and leave the one they receive untouched.
 */
import { expect, test } from 'vitest'
import { conMencion, juntarRespuestas, meterRespuesta, quitarComentario, respuestasSinVer } from './lista.ts'
import {
  cifraCorta,
  esDobleToque,
  haceCuanto,
  inicialDe,
  nombreDeLeccion,
  textoParaCompartir,
} from './textos.ts'
import type { ComentarioEscuela } from './tipos.ts'

/**
 * In milliseconds, while the constants of the same names in textos.ts count seconds.
 */
const [MINUTO, HORA, DIA] = [60_000, 3_600_000, 86_400_000]
/**
 * Month 8 is September, so this is noon on 10 September 2026, local time. Seven days back gives «3
 * sept»; 372 days back is the same day of 2025, which needs its year.
 */
const AHORA = new Date(2026, 8, 10, 12).getTime()

test.each([
  [-5 * MINUTO, 'ahora'],
  [59_000, 'ahora'],
  [MINUTO, '1 min'],
  [HORA - 1000, '59 min'],
  [HORA, '1 h'],
  [7 * DIA - HORA, '6 d'],
  [7 * DIA, '3 sept'],
  [372 * DIA, '3 sept 2025'],
])('lo de hace %d ms es de «%s»', (hace, texto) => expect(haceCuanto(AHORA - hace, AHORA)).toBe(texto))

// Digits are cut, not rounded: 9999 / 1000 is 9.999, times ten and floored is 99, hence «9,9 mil».
// From ten upwards no decimal is kept.
test.each([
  [-3, '0'],
  [Number.NaN, '0'],
  [999, '999'],
  [1000, '1 mil'],
  [1550, '1,5 mil'],
  [9999, '9,9 mil'],
  [999_999, '999 mil'],
  [1_000_000, '1 M'],
  [15_900_000, '15 M'],
])('%d se lee «%s»', (n, texto) => expect(cifraCorta(n)).toBe(texto))

test('la inicial de un nombre, de qué vídeo se habla y cuándo dos toques son uno', () => {
  expect(['  élida', '123', undefined].map(inicialDe)).toEqual(['É', '✝', '✝'])
  expect(['2.4', 't-hoy', 'h3'].map(nombreDeLeccion)).toEqual([
    'Lección 2.4',
    'Tutorial «hoy»',
    'Historia del módulo 3',
  ])
  // Both limits are inclusive: the second earlier touch is 300 ms and hypot(36, 48) = 60 away, so
  // it counts. The next is 301 ms old and the last one is 61 away.
  const toque = { en: 1000, x: 10, y: 10 }
  const otros = [undefined, { en: 700, x: 46, y: 58 }, { en: 699, x: 10, y: 10 }, { en: 900, x: 71, y: 10 }]
  expect(otros.map(anterior => esDobleToque(anterior, toque))).toEqual([false, true, false, false])
})

test('lo que se comparte dice dónde se descarga Pradelo, y calla lo que aún no está', () => {
  const leccion = { tipo: 'leccion', id: '1.1', titulo: 'Te buscó primero', gancho: 'Antes que tú.' } as const
  expect(textoParaCompartir({ ...leccion, video: 'https://p.test/1.mp4' }).split('\n\n')).toEqual([
    '🎓 Escuela de discipulado · Lección 1.1 · Te buscó primero',
    '«Antes que tú.»',
    '▶️ Mira el vídeo: https://p.test/1.mp4',
    expect.stringMatching(/^📲 Descarga Pradelo: [^/]+\/descargar$/),
  ])
  const historia = { tipo: 'historia', modulo: 3, titulo: 'La puerta', resumen: 'Por escribir.' } as const
  expect(textoParaCompartir(historia).split('\n\n')).toEqual([
    '🎬 El camino de Cristiano · Módulo 3 · «La puerta»',
    expect.stringContaining('📲'),
  ])
})

const uno = (id: string, mas: Partial<ComentarioEscuela> = {}) => ({ id, ...mas }) as ComentarioEscuela
const HILOS = [uno('5'), uno('1', { resp: [uno('2', { padre: '1' })], nresp: 4 })]

test('una respuesta entra una vez en su hilo, y las que faltaban van en su sitio', () => {
  const mia = uno('9', { padre: '1' })
  const con = meterRespuesta(HILOS, mia)
  expect([con[0], con[1].nresp, con[1].resp?.map(({ id }) => id)]).toEqual([HILOS[0], 5, ['2', '9']])
  expect(meterRespuesta(con, mia)).toEqual(con)
  expect(meterRespuesta(con, uno('8', { padre: '7' }))).toEqual(con)
  // «9» is already held and does not enter twice. With mas false the count becomes what is held,
  // so nresp drops from 5 to 3.
  const [, hilo] = juntarRespuestas(con, '1', { lista: [uno('3'), uno('9')], mas: false })
  expect([hilo.nresp, hilo.resp?.map(({ id }) => id)]).toEqual([3, ['2', '3', '9']])
})

test('con un comentario se va su hilo, y una respuesta que se va ya no se cuenta', () => {
  expect(quitarComentario(HILOS, '1')).toEqual([HILOS[0]])
  expect(quitarComentario(HILOS, '2')[1]).toMatchObject({ resp: [], nresp: 3 })
  expect(quitarComentario([uno('1', { resp: [uno('2')], nresp: 0 })], '2')[0].nresp).toBe(0)
})

test('de un hilo se dice cuántas respuestas faltan por ver; plegado, todas', () => {
  const hilo = uno('1', { resp: [uno('2'), uno('3')], nresp: 5 })
  expect([
    respuestasSinVer(hilo, false),
    respuestasSinVer(hilo, true),
    respuestasSinVer(uno('4'), true),
  ]).toEqual([3, 5, 0])
})

const respuesta = uno('2', { padre: '1', nombre: 'Eva' })
test.each([
  ['a un comentario', 'Amén', uno('1', { nombre: 'Eva' }), 'Amén'],
  ['a una respuesta', 'Amén', respuesta, '@Eva Amén'],
  ['a quien ya se nombró', '@Eva amén', respuesta, '@Eva amén'],
  [
    'con el sitio justo, contando cada emoji una vez',
    '🙏'.repeat(495),
    respuesta,
    `@Eva ${'🙏'.repeat(495)}`,
  ],
  ['sin sitio para el nombre', 'a'.repeat(496), respuesta, 'a'.repeat(496)],
])('se contesta %s', (_caso, texto, a, sale) => expect(conMencion(texto, a)).toBe(sale))
