/*
 * Checks the path generator and the battle rules with small cases whose numbers can be worked out
 * by hand. Most start from an emptied level 1, add just what the case needs and take one step; the
 * longer test plays a whole level. Expected values double as a record of the balance, so changing
 * a constant in either module is likely to show up here.
 */
import { expect, test } from 'vitest'
import { avanzarEjercito, type Batalla, empezarBatalla, puntosDeNivel } from './batalla.ts'
import { aplicarPuerta, generarNivel, type Puerta, textoPuerta } from './nivel.ts'

const SIN_MEJORAS = { espada: 0, escudo: 0, evangelio: 0 }
const nivelCon = (nivel: number, semilla: number) => generarNivel(nivel, semilla, SIN_MEJORAS)

// Un reto lleva la semilla de un camino: estos números los comparten todos los teléfonos, también los ya instalados.
test('cada semilla da siempre el mismo camino', () => {
  const { puertas, sombras, jefe } = nivelCon(1, 1)
  const enElCamino = puertas.map(({ z, izq, der }) => `${z} ${textoPuerta(izq)}|${textoPuerta(der)}`)
  expect(enElCamino.slice(0, 3)).toEqual(['45 +5|+1', '113 ×3|+2', '183 +4|+1'])
  expect(puertas).toHaveLength(6)
  expect(sombras[0]).toMatchObject({ n: 3, max: 3 })
  // Four decimals pin the position without depending on the last digits of floating point.
  expect([sombras[0].z.toFixed(4), sombras[0].x.toFixed(4)]).toEqual(['73.5911', '-0.4776'])
  expect([jefe.vida, nivelCon(2, 1).jefe.vida, nivelCon(5, 12_345).jefe.vida]).toEqual([156, 224, 263])
  expect(nivelCon(5, 12_345).puertas).toHaveLength(10)
})

test('ningún camino empieza quitando', () => {
  // Sweeps levels 1 to 20 with seeds 1 to 300. The first gate has a rule of its own, since taking
  // away is allowed from the second on.
  const primeras = Array.from({ length: 300 }, (_, i) => nivelCon(1 + (i % 20), i + 1).puertas[0])
  expect(primeras.flatMap(({ izq, der }) => [izq.op, der.op])).not.toContain('−')
})

/** Un nivel sin nada en medio, con lo que se le ponga. */
const batalla = (pon: Partial<Batalla>): Batalla => ({
  ...empezarBatalla(nivelCon(1, 1)),
  puertas: [],
  sombras: [],
  gemas: [],
  esperaDisparo: 9,
  ...pon,
})
/**
 * Level 1 walks at 17.9 per second, so one step covers 0.895 and passes whatever is placed at 0.5.
 */
const paso = (pon: Partial<Batalla>, segundos = 0.05) => avanzarEjercito(batalla(pon), segundos)
const puerta = (izq: Puerta['izq'], der: Puerta['der']): Puerta[] => [{ z: 0.5, izq, der, usada: false }]
const [por2, mas4, menos9] = [
  { op: '×', n: 2 },
  { op: '+', n: 4 },
  { op: '−', n: 9 },
] as const

test.each([
  ['justo en medio se pasa por la derecha', { n: 6, puertas: puerta(por2, mas4) }, 10, true],
  ['por la izquierda, lo de la izquierda', { n: 6, x: -0.3, puertas: puerta(por2, mas4) }, 12, true],
  ['no pasan de quinientos', { n: 300, puertas: puerta(mas4, por2) }, 500, true],
  ['con quinientos, sumar no quita', { n: 500, puertas: puerta(por2, mas4) }, 500, true],
  ['la que resta quita', { n: 12, puertas: puerta(por2, menos9) }, 3, false],
])('una puerta: %s', (_caso, pon, quedan, bien) => {
  const { n, sucesos, puertas } = paso(pon)
  expect([n, puertas[0].usada]).toEqual([quedan, true])
  expect(sucesos).toMatchObject([{ t: 'puerta', bien }])
})

/**
 * With a width of 0.4 it touches up to 0.568 from its centre, counting the army's share, so the
 * case at 0.6 goes by untouched.
 */
const sombra = (n: number, x = 0) => [{ id: 0, z: 0.5, x, n, max: 30, ancho: 0.4 }]

test.each([
  ['de frente cuesta su fuerza', { n: 9, sombras: sombra(2.5) }, 6],
  ['el escudo para una parte', { n: 9, escudo: 0.2, sombras: sombra(2.5) }, 7],
  ['al lado no cuesta nada', { n: 9, sombras: sombra(2.5, 0.6) }, 9],
])('una sombra que llega, %s y no da puntos', (_caso, pon, quedan) => {
  expect(paso(pon)).toMatchObject({ n: quedan, vencidas: 0, sombras: [{ n: 0 }] })
})

test('los corazones deshacen una sombra antes de que llegue, y eso da puntos', () => {
  const lejos = [{ ...sombra(1)[0], z: 40 }]
  // The shot goes from 36 to 39.5, within 2 of the shadow. It had 1 left but pays its `max`, 30.
  const { vencidas, sucesos, disparos } = paso({ sombras: lejos, disparos: [{ x: 0, z: 36 }] })
  expect([vencidas, disparos]).toEqual([30, []])
  expect(sucesos).toEqual([{ t: 'deshecha', x: 0, z: 40 }])
})

// Two seconds are cut down to 0.05.
test('tras un parón se sigue donde se iba', () => expect(paso({}, 2).z).toBeCloseTo(17.9 * 0.05))

test.each([
  ['un golpe cuesta uno al menos', { n: 5, escudo: 0.5, vida: 99 }, { fase: 'jefe', n: 4 }],
  ['si caen a la vez, se ganó', { n: 1, vida: 0.01 }, { fase: 'ganado', n: 0 }],
  ['sin nadie, se perdió', { n: 1, vida: 99 }, { fase: 'perdido', n: 0 }],
])('frente a Apolión: %s', (_caso, { vida, ...pon }, queda) => {
  // The wait for a blow starts at 0, so the boss strikes in this very step. One soldier takes
  // 0.0175 from it in that time, enough for a life of 0.01, which makes both fall at once.
  const frente = { fase: 'jefe', jefe: { vida, max: 99, golpe: 1 } } as const
  const despues = paso({ ...frente, ...pon })
  expect(despues).toMatchObject(queda)
  // A finished battle stays as it was and just empties its events, so the ending is not announced
  // twice.
  if (despues.fase !== 'jefe') expect(avanzarEjercito(despues, 0.05)).toEqual({ ...despues, sucesos: [] })
})

test('sin mejoras, quien elige bien las puertas gana el primer nivel en medio minuto', () => {
  let ahora = empezarBatalla(nivelCon(1, 1))
  let cuadros = 0
  while (ahora.fase === 'corre' || ahora.fase === 'jefe') {
    // Gates are stored in walking order, so the first unused one is the next to be reached.
    const siguiente = ahora.puertas.find(({ usada }) => !usada)
    const seriaMejor = ({ izq, der }: Puerta) => aplicarPuerta(ahora.n, izq) > aplicarPuerta(ahora.n, der)
    const objetivoX = siguiente ? (seriaMejor(siguiente) ? -0.4 : 0.4) : 0
    // A fixed 0.5 cancels the sideways spread of the shots, and even frames make the run
    // repeatable, which is why the seconds can be checked below.
    ahora = avanzarEjercito({ ...ahora, objetivoX }, 1 / 60, () => 0.5)
    cuadros++
  }
  expect(ahora.fase).toBe('ganado')
  expect(Math.round(cuadros / 60)).toBe(29)
})

test('los puntos de un nivel', () => {
  // The three gems are there to show that they add nothing to the score.
  const hecho = { n: 12, vencidas: 30, luz: 3 }
  expect(puntosDeNivel(batalla({ ...hecho, fase: 'ganado' }))).toBe(104)
  expect(puntosDeNivel(batalla({ ...hecho, n: 0, fase: 'perdido' }))).toBe(30)
})
