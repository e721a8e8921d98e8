/*
 * Checks the rules of the drawing game without a network: words, turns and points, the line cut
 * into pieces, and the painting of strokes. The moves of a game are plain functions from a state
 * and a time to a new state, so the tests chain their results and pass the hour by hand. The
 * pencil and the board wait on timers, so the clock is faked.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { crearLapiz } from './lapiz.ts'
import { esLaPalabra, letrasDe, PALABRAS_DIBUJO, rayasDe } from './palabras.ts'
import {
  adivinar,
  clasificacion,
  claveRonda,
  dejar,
  entrar,
  moverReloj,
  nuevaPartida,
  type PartidaDibujo,
} from './partida.ts'
import { abrirPizarra } from './pintarPizarra.ts'
import { enOrden, GROSOR, ORO, TRAZO_DIBUJO } from './trazos.ts'

beforeEach(() => {
  vi.useFakeTimers()
  // Vitest runs the returned function after each test, so the real clock comes back even if one
  // fails.
  return () => vi.useRealTimers()
})

test('los teléfonos se dicen el lugar de cada palabra', () => {
  // Phones send only the index, so a word put in the middle would show a different one on another
  // phone. The count and both ends are pinned.
  expect([PALABRAS_DIBUJO.length, PALABRAS_DIBUJO[0], PALABRAS_DIBUJO[57]]).toEqual([
    58,
    'Arca',
    'Zarza ardiente',
  ])
  expect(PALABRAS_DIBUJO.filter(palabra => /[^a-z ]/i.test(palabra))).toHaveLength(9)
})

test.each([
  ['  aguila! ', 'Águila', true],
  ['NIÑO 7', 'Niño', true],
  ['tablas   de piedra', 'Tablas de piedra', true],
  ['tablasdepiedra', 'Tablas de piedra', false],
  ['Arcas', 'Arca', false],
  ['7!', '', false],
])('«%s» por «%s»: %s', (intento, palabra, vale) => {
  // '7!' and '' both come down to nothing and would be equal; esLaPalabra refuses an empty word
  // before comparing.
  expect(esLaPalabra(intento, palabra)).toBe(vale)
})

test('se enseñan las letras que tiene, sin partir palabras', () => {
  // Each letter becomes a dash and a hard space, the plain space stays as the only place to break,
  // and trim takes off the last hard space.
  expect(rayasDe('Un pez').replaceAll('\u00a0', '·')).toBe('_·_· _·_·_')
  expect(letrasDe('Tablas de piedra')).toBe(14)
})

const DIEZ = Array.from({ length: 10 }, (_, i) => `p${i}`)
/**
 * Moves the clock 5001 ms after inicio, because at 5000 exactly nothing moves yet. The next word
 * is fixed at 5 to keep chance out.
 */
const trasLaPausa = (partida: PartidaDibujo, director: string, presentes: string[]) =>
  moverReloj(director, { presentes }, 5)({ ...partida, fase: 'revelada' }, partida.inicio + 5001)!

test('dibujan ocho, una vez cada uno; a solas, dos veces; y quien llega después puntúa igual', () => {
  const muchos = nuevaPartida({ presentes: DIEZ, ahora: 1 })
  expect([muchos.rondas, muchos.orden]).toEqual([8, DIEZ.slice(0, 8)])
  expect(clasificacion(adivinar('p9', claveRonda(muchos))(muchos, 2)!).slice(0, 3)).toEqual([
    { uid: 'p9', puntos: 2 },
    { uid: 'p0', puntos: 1 },
    { uid: 'p1', puntos: 0 },
  ])
  // Nobody is listed as present, yet ana goes on: whoever moves the clock counts too. With one
  // seat, round 2 falls on (2 - 1) % 1 = 0, ana again.
  const solo = trasLaPausa(nuevaPartida({ presentes: ['ana'], ahora: 1 }), 'ana', [])
  expect(solo).toMatchObject({ fase: 'dibuja', ronda: 2, rondas: 2, dibujante: 'ana', palabra: 5 })
  expect(trasLaPausa(solo, 'ana', [])).toMatchObject({ fase: 'fin' })
})

test('quien se va no vuelve a dibujar, y en su sitio puede hacerlo otro', () => {
  const partida = nuevaPartida({ presentes: ['ana', 'eva', 'leo'], ahora: 1 })
  const sinAna = dejar('ana')(partida, 9)!
  expect(sinAna).toMatchObject({ fase: 'revelada', inicio: 9, orden: ['', 'eva', 'leo'] })
  const sinLeo = dejar('leo')(partida, 9)!
  expect(sinLeo).toMatchObject({ fase: 'dibuja', inicio: 1, orden: ['ana', 'eva', ''] })
  // Rounds 2 and 3 are left and the seat of round 3 is empty, so rut gets index (3 - 1) % 3 = 2.
  expect(entrar('rut')(sinLeo, 9)).toMatchObject({ orden: ['ana', 'eva', 'rut'] })
  // El de Ana ya pasó.
  expect(entrar('ana')(sinAna, 9)).toBeUndefined()
  const segunda = trasLaPausa(sinLeo, 'ana', ['ana', 'eva'])
  expect(trasLaPausa(segunda, 'ana', ['ana', 'eva'])).toMatchObject({ fase: 'fin' })
  expect(clasificacion(sinLeo).map(({ uid }) => uid)).toEqual(['ana', 'eva'])
})

test('un dibujo dura 75 segundos; si quien lo hacía cerró la página, 10, y deja su sitio', () => {
  const partida = nuevaPartida({ presentes: ['ana', 'eva'], ahora: 0 })
  const reloj = (ahora: number, seFue = false) => moverReloj('eva', { presentes: [], seFue })(partida, ahora)
  expect([reloj(75_000), reloj(10_000, true)]).toEqual([undefined, undefined])
  // Only seFue empties the seat; running out the 75 seconds leaves orden as it was.
  expect(reloj(10_001, true)?.orden).toEqual(['', 'eva'])
  for (const movida of [reloj(75_001), reloj(10_001, true)])
    expect(movida).toMatchObject({ fase: 'revelada', gano: null, director: 'eva' })
})

test('lo adivinado en el dibujo de antes no vale en éste, aunque sea la misma palabra', () => {
  const partida = nuevaPartida({ presentes: ['ana', 'eva', 'leo'], ahora: 1 })
  const segunda = trasLaPausa(partida, 'ana', ['eva', 'leo'])
  // The key is juego and round, here '1-1' against '1-2', so the word itself plays no part.
  expect(adivinar('leo', claveRonda(partida))(segunda, 9000)).toBeUndefined()
  expect(adivinar('leo', claveRonda(segunda))(segunda, 9000)).toMatchObject({ puntos: { leo: 2, eva: 1 } })
})

test('la línea sale a trozos que se tocan, y un toque es un punto', () => {
  const trozos: number[][] = []
  const lapiz = crearLapiz(450, puntos => trozos.push(puntos))
  expect(lapiz.mover(9, 9)).toBe(false)
  lapiz.bajar(1, 1)
  lapiz.mover(2, 2)
  lapiz.mover(3, 3)
  // The timer starts with the first move and later moves don't restart it, so 2,2 and 3,3 leave
  // together. 3,3 also stays behind to open the next piece.
  vi.advanceTimersByTime(450)
  lapiz.mover(4, 4)
  lapiz.levantar()
  lapiz.bajar(8, 8)
  lapiz.levantar()
  // Parada justo al salir un trozo, no le queda nada que mandar.
  lapiz.bajar(5, 5)
  lapiz.mover(6, 6)
  vi.advanceTimersByTime(450)
  lapiz.levantar()
  expect(trozos).toEqual([
    [1, 1, 2, 2, 3, 3],
    [3, 3, 4, 4],
    [8, 8],
    [5, 5, 6, 6],
  ])
})

/** Un lienzo de mil por mil que apunta por dónde pasa el pincel. */
function lienzoDeMentira() {
  const pasos: string[] = []
  const pincel = {
    lineTo: (x: number, y: number) => pasos.push(`${x},${y}`),
    // Emptied in place, because the tests hold this same array. What follows 'limpia' is what was
    // painted since the last full wipe.
    fillRect: () => pasos.splice(0, pasos.length, 'limpia'),
  }
  const lienzo = {
    clientWidth: 1000,
    clientHeight: 1000,
    getContext: () => new Proxy(pincel, { get: (suyo, que) => Reflect.get(suyo, que) ?? (() => {}) }),
  }
  return { pasos, lienzo: lienzo as unknown as HTMLCanvasElement }
}
const trazo = (id: string, ...p: number[]) => ({ id, r: '', c: ORO, w: GROSOR, p, en: 0 })

test('lo que dibuja otro crece hasta que llega lo siguiente; lo borrado se va, y lo demás queda', () => {
  const { pasos, lienzo } = lienzoDeMentira()
  const pizarra = abrirPizarra(lienzo, 400)
  const uno = trazo('uno', 0, 0, 10, 10, 20, 20, 30, 30)
  pizarra.poner([uno], false)
  expect(pasos).toEqual(['limpia'])
  vi.advanceTimersByTime(250)
  expect(pasos).toContain('10,10')
  expect(pasos).not.toContain('30,30')
  vi.advanceTimersByTime(250)
  expect(pasos.at(-1)).toBe('30,30')
  const punto = trazo('dos', 50, 50)
  pizarra.poner([uno, punto], true)
  // A canvas strokes nothing for a line of no length, so a single point goes down as a line a
  // tenth long.
  expect(pasos.slice(-2)).toEqual(['50,50', '50.1,50'])
  pizarra.poner([punto], true)
  // Removing a stroke wipes the board and paints again what remains.
  expect(pasos).toEqual(['limpia', '50,50', '50.1,50'])
})

test('lo del dedo no se pinta dos veces cuando vuelve por la base', () => {
  const { pasos, lienzo } = lienzoDeMentira()
  const pizarra = abrirPizarra(lienzo, 400)
  pizarra.seguirAlDedo({ c: ORO, w: GROSOR, p: [1, 1, 2, 2] })
  pizarra.soltar('mio', 4)
  // A copy, since pasos keeps changing; otherwise the array would be compared with itself.
  const antes = [...pasos]
  pizarra.poner([trazo('mio', 1, 1, 2, 2)], true)
  expect([antes, pasos]).toEqual([['limpia', '1,1', '2,2'], antes])
})

test('de cuatrocientos trazos llenos se pinta sólo lo que hace una mano', () => {
  const llenos = Array.from({ length: 400 }, (_, i) => trazo(`${i}`, ...Array(1200).fill(5)))
  // The 400 strokes hold 480,000 numbers; 24,000 is what twenty of them hold.
  expect(enOrden(llenos).reduce((suma, { p }) => suma + p.length, 0)).toBe(24_000)
})

test('un trozo mal escrito no rompe el dibujo de nadie', () => {
  // Only the last two have a pair of real numbers, and they are listed backwards so the result
  // also shows the ordering by en.
  const leido = [{}, { p: 'x', c: 'red' }, { p: [Number.NaN, 1] }, { p: [7, 8], en: 2 }, { p: [1, 2], en: 1 }]
  expect(
    enOrden(leido.map((datos, i) => ({ ...TRAZO_DIBUJO.leer(datos), id: `${i}` }))).map(({ p }) => p),
  ).toEqual([
    [1, 2],
    [7, 8],
  ])
})
