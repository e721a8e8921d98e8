/*
 * Checks the workshop's progress sums, the practice-round clock and the Bible references in its
 * content. The clock functions take the current time as an argument, so the tests pass plain
 * millisecond numbers and never wait or replace timers. Each call returns a round that is fed to
 * the next.
 */
import { expect, test } from 'vitest'
import { leerCita } from '../../bibliaApp/citas/citas.ts'
import { CASOS_PRACTICA, DEDOS_EVANGELIO, DIAS_TALLER, PASOS_SEMILLA } from './contenido.ts'
import { caminoHecho, diaQueSigue, diasHechos } from './progreso.ts'
import { alMirar, conMinutos, enMarcha, estaAMedias, PRIMERA_RONDA, parada, rondaSiguiente } from './ronda.ts'

test.each([
  ['nada hecho', [], 0, 1, 0],
  ['en cualquier orden', [1, 2, 4], 3, 3, 11],
  ['un día que no existe no cuenta', [1, 9], 1, 2, 4],
  ['todos', [1, 2, 3, 4, 5, 6, 7], 7, 1, 25],
])('%s', (_caso, dias, hechos, sigue, camino) => {
  const progreso = { dias: Object.fromEntries(dias.map(n => [n, true])) }
  expect(diasHechos(progreso)).toBe(hechos)
  expect(diaQueSigue(progreso).n).toBe(sigue)
  // Three days done give 3 / 7 / 4 = 0.107, shown as 11; all seven give 0.25, shown as 25.
  expect(Math.round(caminoHecho(hechos) * 100)).toBe(camino)
})

test('todas sus citas existen en la Biblia', () => {
  const citas = [
    ...[...PASOS_SEMILLA, ...DEDOS_EVANGELIO].flatMap(({ citas }) => citas),
    ...DIAS_TALLER.map(({ cita }) => cita),
    ...CASOS_PRACTICA.map(({ siembra }) => siembra),
  ]
  // Comparing the unreadable references with an empty list makes a failure print the wrong ones.
  expect(citas.filter(cita => !leerCita(cita))).toEqual([])
})

test('el reloj de la ronda mira la hora: si el teléfono se durmió, sabe que se acabó', () => {
  const corre = enMarcha(conMinutos(PRIMERA_RONDA, 5), 0)
  // The round ends at 300,000 ms; at 100,200 there are 199.8 s left, rounded to 200.
  const aMedias = parada(alMirar(corre, 100_200))
  expect(aMedias).toEqual({ minutos: 5, numero: 1, quedan: 200 })
  expect(estaAMedias(aMedias)).toBe(true)
  expect(enMarcha(aMedias, 900_000).fin).toBe(1_100_000)

  // Two hours later the remainder would be negative, so it is held at 0 and the end time is
  // dropped.
  const acabada = alMirar(corre, 7_200_000)
  expect(acabada).toEqual({ minutos: 5, numero: 1, quedan: 0 })
  expect(enMarcha(acabada, 0)).toEqual(corre)
})

test('después de la tercera ronda viene la primera, con los mismos minutos', () => {
  const tercera = rondaSiguiente(rondaSiguiente(conMinutos(PRIMERA_RONDA, 10)))
  expect(tercera.numero).toBe(3)
  expect(rondaSiguiente(alMirar(enMarcha(tercera, 0), 60_000))).toEqual(conMinutos(PRIMERA_RONDA, 10))
})
