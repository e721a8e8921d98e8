/*
 * Plays out leaving the page and coming back. A fired pagehide makes the listener write the room
 * to sessionStorage; volverALaSala then reads and deletes that entry, and opens the room layer
 * unless its meeting is over.
 */
import { expect, test, vi } from 'vitest'
import publicada from '../../../publico/comunidad.json'
import { cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { recordarAlRecargar, volverALaSala } from './salaAlRecargar.ts'

const SALA = { canal: 'madrugada', conVoz: true, quien: { uid: 'ana', nombre: 'Ana', usuario: 'ana' } }
const vuelve = () => {
  volverALaSala()
  return usarCapas.getState().sala
}

test('al recargar se vuelve a la sala abierta, una vez, y no a la que ya se dejó', () => {
  recordarAlRecargar(() => SALA)
  dispatchEvent(new Event('pagehide'))
  expect(vuelve()).toEqual(SALA)
  cerrarCapa('sala')
  // The first return already used up the stored entry, so a second one finds nothing.
  expect(vuelve()).toBeUndefined()

  const cerrarla = recordarAlRecargar(() => SALA)
  dispatchEvent(new Event('pagehide'))
  cerrarla()
  expect(vuelve()).toBeUndefined()
})

// From 06:05 to 06:10 no meeting is live at either end, but five minutes is under the one-hour
// limit; from 20:00 to 23:00 is over it.
test.each([
  ['el teléfono recargó la página a los diez minutos', '05:10', '05:20', true],
  ['la reunión acabó mientras tanto', '05:40', '06:10', false],
  ['se quedaron un rato más', '06:05', '06:10', true],
  ['llegó antes de hora, y ya empezó', '04:55', '05:10', true],
  ['otro día', '20:00', '23:00', false],
])('sólo se vuelve a la sala en la que puede haber alguien: %s', (_caso, seFue, volvio, vuelveAbierta) => {
  vi.stubEnv('TZ', 'America/Caracas')
  vi.useFakeTimers()
  localStorage.setItem('brisel.comunidad', JSON.stringify(publicada))
  cerrarCapa('sala')
  vi.setSystemTime(new Date(`2027-01-02T${seFue}-04:00`))
  const sala = { ...SALA, canal: 'devocional-madrugada' }
  // Listeners from earlier tests may still be attached; this one was added last, so its room is
  // the one that stays written.
  recordarAlRecargar(() => sala)
  dispatchEvent(new Event('pagehide'))
  vi.setSystemTime(new Date(`2027-01-02T${volvio}-04:00`))
  expect(vuelve()).toEqual(vuelveAbierta ? sala : undefined)
  vi.useRealTimers()
  vi.unstubAllEnvs()
})
