/*
 * Checks `suReunion` against the published community file, with the clock passed in and the
 * person's place and company read from localStorage. The first table covers the door that opens
 * around a meeting, the second a meeting already attended, and the last test a day with two
 * communities.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import publicada from '../../../../publico/comunidad.json'
import type { BloqueRutina } from '../../../documento/tipos.ts'
import { marcarSesion } from '../../../nube/sesion.ts'
import { CLAVE_CON_QUIEN } from '../../../shell/estado/conQuien.ts'
import { ahoraNoEntro, suReunion } from './suReunion.ts'

const SALA = 'devocional-madrugada'
/**
 * The offset is fixed, so the instant is the same whatever time zone a test stubs.
 */
const es = (hora: string) => new Date(`2027-01-02T${hora}-04:00`)

beforeEach(() => {
  // Caracas is at -04:00 like `es`, so local hours equal those written in the tables.
  vi.stubEnv('TZ', 'America/Caracas')
  localStorage.setItem('brisel.comunidad', JSON.stringify(publicada))
  marcarSesion(true)
})
afterEach(() => {
  vi.unstubAllEnvs()
  localStorage.clear()
})

test.each<[caso: string, hora: string, ofrece: boolean, mas?: object]>([
  ['aún falta', '04:49', false],
  ['diez minutos antes', '04:50', true],
  ['están reunidos', '05:03', true],
  ['ya se cerró', '05:30', false, { cierres: { [SALA]: es('05:02').getTime() } }],
  ['acabó', '06:00', false],
  ['le suena, y ya está entre sus cosas', '05:03', false, { rutina: [{ sala: SALA, activo: true }] }],
  ['apagó su alarma', '05:03', true, { rutina: [{ sala: SALA, activo: false }] }],
  ['no es de la comunidad', '05:03', false, { sitio: 'fuera' }],
])('a quien es de la comunidad se le abre la puerta en Hoy: %s', (_caso, hora, ofrece, mas = {}) => {
  // `mas` is spread last, so a row states only what differs from a member with no alarms and no
  // closures.
  const { sitio, rutina, cierres } = { sitio: 'dentro', rutina: [], cierres: {}, ...mas }
  localStorage.setItem('pradelo.juntos.sitios', JSON.stringify({ voz: { es: sitio } }))
  const suya = () => suReunion(es(hora), rutina as BloqueRutina[], cierres)?.sala
  expect(suya()).toBe(ofrece ? SALA : undefined)
  // After «Ahora no» the same minute offers nothing, even in the rows that did offer.
  ahoraNoEntro(SALA, es(hora))
  expect(suya()).toBeUndefined()
})

test.each<[hora: string, quien: string, estado?: string, sitio?: string, rutina?: object[]]>([
  ['05:20', 'es de la comunidad'],
  ['06:30', 'es de la comunidad', 'cumplido'],
  ['18:00', 'es de la comunidad', 'nada'],
  ['05:20', 'entró como invitado', 'nada', 'por-admitir'],
  ['06:30', 'entró como invitado', 'cumplido', 'por-admitir'],
  ['06:30', 'se puso la alarma después', 'cumplido', 'por-admitir', [{ sala: SALA, activo: true }]],
])('a las %s, quien vino y %s', (hora, _quien, estado, sitio = 'dentro', rutina = []) => {
  localStorage.setItem('pradelo.juntos.sitios', JSON.stringify({ voz: { es: sitio } }))
  const gente = [{ uid: 'eva', nombre: 'Eva' }]
  localStorage.setItem(CLAVE_CON_QUIEN, JSON.stringify({ canal: SALA, dia: '2027-01-02', gente }))
  const suya = suReunion(es(hora), rutina as BloqueRutina[], {})
  // Three outcomes in one value: 'nada' for no event, undefined for an open door, whose `registro`
  // is null, and 'cumplido' for a meeting already attended.
  expect(suya ? suya.registro?.estado : 'nada').toBe(estado)
})

test('quien oró por la mañana con unos ve abierta la puerta de los otros', () => {
  // Here 18:00 at -04:00 is 14:00 local, still before nightfall, so the morning's attendance can
  // be shown until the other door opens.
  vi.stubEnv('TZ', 'America/Los_Angeles')
  localStorage.setItem('pradelo.juntos.sitios', '{"voz":{"es":"dentro"},"oracion":{"es":"dentro"}}')
  const gente = [{ uid: 'eva', nombre: 'Eva' }]
  localStorage.setItem(CLAVE_CON_QUIEN, JSON.stringify({ canal: SALA, dia: '2027-01-01', gente }))
  const viernes = (hora: string) => suReunion(new Date(`2027-01-01T${hora}-04:00`), [], {})?.sala
  expect([viernes('18:00'), viernes('18:55')]).toEqual([SALA, 'oracion-ayuno'])
})
