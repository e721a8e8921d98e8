/*
 * Pins down the pure rules of the reader with small tables of cases, many of them placed right at
 * a limit. No page is needed: positions, finger movements and plans go in as plain values.
 */
import { expect, test } from 'vitest'
import { porCodigo } from '../libros.ts'
import { planNuevo } from '../porciones.ts'
import {
  cabezaApartada,
  capituloVecino,
  cuantoSeMovio,
  lecturaDeHoy,
  pasoDelDedo,
  primeroPorLeer,
  resumirEleccion,
} from './reglas.ts'

// Covers book borders, both ends of the Bible and an unknown code, which has no neighbour.
test.each([
  ['GEN', 50, 1, 'EXO 1'],
  ['EXO', 1, -1, 'GEN 50'],
  ['JOH', 3, 1, 'JOH 4'],
  ['GEN', 1, -1, undefined],
  ['REV', 22, 1, undefined],
  ['XYZ', 1, 1, undefined],
] as const)('junto a %s %i, hacia %i: %s', (cod, cap, paso, esperado) => {
  const vecino = capituloVecino(cod, cap, paso)
  expect(vecino && `${vecino.cod} ${vecino.cap}`).toBe(esperado)
})

// Both limits are exclusive: 80 sideways is still too short, and 45 downwards already spoils the
// gesture.
test.each([
  ['a la izquierda, aunque caiga un poco', -100, 30, 1],
  ['a la derecha', 100, -30, -1],
  ['corto', -80, 0, 0],
  ['bajando', -100, 45, 0],
])('el dedo %s', (_caso, dx, dy, paso) => expect(pasoDelDedo(dx, dy)).toBe(paso))

test('lo elegido va en el orden del capítulo, y con los versículos que la traducción unió', () => {
  // Verse 7 is empty because its text is joined to 6, as the triple of chapter, first and last
  // verse says.
  const versos = ['Uno.', 'Dos.', 'Tres [y medio]. ', 'Cuatro.', 'Cinco.', 'Seis y siete.', '']
  const resumir = (...elegidos: number[]) =>
    resumirEleccion(porCodigo('JOH')!, 3, { versos, unidos: [[3, 6, 7]] }, elegidos, 'Nueva')
  expect(resumir(5, 3, 4)).toMatchObject({
    versos: [3, 4, 5],
    texto: 'Tres y medio. Cuatro. Cinco.',
    fuente: 'Juan 3:3-5 (Nueva)',
  })
  // Only 6 is chosen, yet the reference must stretch to 6-7.
  expect(resumir(6)).toMatchObject({ versos: [6], texto: 'Seis y siete.', ref: 'Juan 3:6-7' })
})

test('la lectura de hoy se puede acabar en su último capítulo', () => {
  const hoy = '2026-03-09'
  const plan = planNuevo(hoy)
  expect(lecturaDeHoy(plan, hoy, 'GEN', 2)).toMatchObject({ puesto: 2, de: 3, esElUltimo: false })
  expect(lecturaDeHoy(plan, hoy, 'GEN', 3)).toMatchObject({ titulo: 'Génesis 1–3', esElUltimo: true })
  expect(lecturaDeHoy(plan, hoy, 'GEN', 4)).toBeUndefined()
  expect(lecturaDeHoy(undefined, hoy, 'GEN', 1)).toBeUndefined()
  // Today is already marked as read, so the following stretch, where chapter 6 falls, must not be
  // offered until tomorrow.
  const marcadoEnOtroTelefono = { ...plan, siguiente: 3, dias: [hoy] }
  expect(lecturaDeHoy(marcadoEnOtroTelefono, hoy, 'GEN', 6)).toBeUndefined()
})

// Movement must exceed 10 to count: 200 to 211 hides the header, 200 to 210 does not.
test.each([
  ['bajando se aparta', false, 200, 211, true],
  ['bajando muy poco, se queda', false, 200, 210, false],
  ['cerca del principio, se queda', false, 100, 140, false],
  ['apartada, sigue apartada aunque suba un poco', true, 300, 290, true],
  ['subiendo vuelve', true, 300, 289, false],
  ['arriba del todo está siempre', true, 85, 79, false],
])('la cabecera: %s', (_caso, apartada, antes, ahora, esperado) =>
  expect(cabezaApartada(apartada, antes, ahora)).toBe(esperado),
)

test('se va leyendo el primero que acaba bajo la línea; pasado el texto, el último', () => {
  const acaban = [-300, 20, 100, 101, 500]
  const primero = (linea: number) => primeroPorLeer(acaban.length, i => acaban[i], linea)
  // With the line at 100, the part ending exactly at 100 is already read, so the answer is index
  // 3, which ends at 101.
  expect([-400, 0, 100, 450, 900].map(primero)).toEqual([0, 1, 3, 4, 4])
})

// In the second case half of the 200 is above the line at 100, so half of the new 400 counts too:
// 500 + 200 - 100 = 600.
test.each([
  ['uno que empieza más abajo vuelve a su altura', { top: 150, height: 60 }, { top: 420, height: 90 }, 270],
  ['de uno a medias cuenta la parte leída', { top: 0, height: 200 }, { top: 500, height: 400 }, 600],
])('al cambiar la letra, %s', (_caso, antes, ahora, esperado) =>
  expect(cuantoSeMovio(antes, ahora, 100)).toBe(esperado),
)
