/*
 * Checks the rules that need no database: email shape, steps of the review, yearly check and
 * completeness of the form. Dates are passed in explicitly, so results don't depend on the day the
 * tests run.
 */
import { expect, test } from 'vitest'
import {
  COMPROMISOS,
  correoValido,
  FORMULARIO_VACIO,
  POSTULACION,
  type Postulacion,
  proximaRevision,
  REVISION,
  revisionesPendientes,
  rutaDe,
} from './postulaciones.ts'
import { loQueFalta } from './rellenar.ts'

/**
 * Reading an empty object fills in each field's default, so a test names only what matters to it.
 */
const una = (datos: Partial<Postulacion>): Postulacion => ({
  ...POSTULACION.leer({}),
  ...REVISION.leer({}),
  uid: 'ana',
  en: 1,
  ...datos,
})

test.each([
  [' Ana.Ruiz@correo.com ', true],
  ['ana@correo', false],
  ['ana@correo.c', false],
  ['ana ruiz@correo.com', false],
  ['ana@eva@correo.com', false],
])('el correo «%s» vale: %s', (correo, vale) => {
  expect(correoValido(correo)).toBe(vale)
})

test('de un pastor no se pide referencia, y quien no lo es pasa por el suyo', () => {
  const pasos = (datos: Partial<Postulacion>) => rutaDe(una(datos)).map(({ hecho }) => hecho)
  expect(pasos({})).toEqual([true, false, false, false])
  expect(pasos({ soyPastor: true, entrevistaEn: 2 })).toEqual([true, true, true, false])
  expect(pasos({ pastorVerificado: true, entrevistaEn: 2, estado: 'aprobada' })).toEqual([
    true,
    true,
    true,
    true,
  ])
})

test('la revisión anual avisa quince días antes, y hasta que se haga', () => {
  // Months count from zero: this is 1 March 2026 at 16:00 UTC. Adding 365 days gives 1 March 2027,
  // and fifteen days less gives 14 February at 16:00, the exact edge tried below.
  const aprobada = una({ estado: 'aprobada', decididaEn: Date.UTC(2026, 2, 1, 16) })
  expect(proximaRevision(aprobada)).toBe(Date.UTC(2027, 2, 1, 16))
  const toca = (postulacion: Postulacion, ...dia: [number, number, number, number]) =>
    revisionesPendientes([postulacion], Date.UTC(...dia)).length === 1
  expect(toca(aprobada, 2027, 1, 14, 15)).toBe(false)
  expect(toca(aprobada, 2027, 1, 14, 16)).toBe(true)
  expect(toca(aprobada, 2028, 1, 1, 0)).toBe(true)
  // A yearly check done on 20 February 2027 replaces the approval date as the starting point, so
  // the next falls in 2028.
  expect(toca({ ...aprobada, revisadaEn: Date.UTC(2027, 1, 20) }, 2027, 2, 1, 0)).toBe(false)
  expect(toca({ ...aprobada, estado: 'rechazada' }, 2028, 1, 1, 0)).toBe(false)
})

test('dice antes lo de los compromisos, y después lo que falta por rellenar', () => {
  const acepta = COMPROMISOS.map(() => true)
  // Sits on the limits: the phone has 7 characters and the testimony exactly 20. Pastor fields
  // stay empty, which passes only because `soyPastor` is true.
  const formulario = {
    ...FORMULARIO_VACIO,
    nombre: 'Ana',
    apellido: 'Ruiz',
    telefono: '4141234',
    correoPlay: 'ana@correo.com',
    desdeAnio: '2015',
    testimonio: 'Conocí a Cristo aquí',
    porQue: 'Amor',
    iglesia: 'Luz',
    iglesiaDireccion: 'Calle 1',
    soyPastor: true,
    pais: 'Perú',
    ciudad: 'Lima',
  }
  expect(loQueFalta({ formulario, acepta })).toBeUndefined()
  expect(loQueFalta({ formulario: FORMULARIO_VACIO, acepta: acepta.with(3, false) })).toMatch(/compromisos/)
  // Each case breaks a single rule; the first testimony trims down to 19 characters.
  for (const falta of [{ testimonio: 'Conocí a Cristo aqu ' }, { desdeAnio: '201' }, { soyPastor: false }])
    expect(loQueFalta({ formulario: { ...formulario, ...falta }, acepta })).toMatch(/^Faltan datos/)
})
