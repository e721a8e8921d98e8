/*
 * Checks who counts as present by writing raw entries into the in-memory `documentos`, or through
 * the module's own writers, and reading them back with `leerPresencia`. `ponerBase` runs before
 * each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { documentos, ponerBase } from '../../nube/pruebas/baseDePrueba.ts'
import { leerPresencia, marcarEnSala, quitarmeDeLaSala } from './presencia.ts'

vi.mock('../../nube/nube.ts', () => import('../../nube/pruebas/baseDePrueba.ts'))

const SALA = 'comunidad/voz/presencia/sala'
const AHORA = 1_800_000_000_000
const MINUTO = 60_000
beforeEach(() => ponerBase())

// The window is strict on both sides: Ana, 1 ms short of six minutes, is in, while Eva, at exactly
// six, and Falso, an hour ahead, are out. Roto's `t` is a string, so he is missing even from
// `latidos`.
test('a los seis minutos sin avisar ya no se está, pero se sabe cuándo fue la última señal', async () => {
  documentos.set(SALA, {
    ana: { n: 'Ana', t: AHORA - 6 * MINUTO + 1, l: true },
    luis: { t: AHORA, l: 'true' },
    eva: { n: 'Eva', t: AHORA - 6 * MINUTO, l: true },
    falso: { n: 'Falso', t: AHORA + 60 * MINUTO, l: true },
    roto: { n: 'Roto', t: `${AHORA}`, l: true },
  })
  const { enSala, latidos } = await leerPresencia('voz', AHORA)
  expect(enSala).toEqual([
    { uid: 'ana', nombre: 'Ana', enLlamada: true },
    { uid: 'luis', nombre: 'Alguien', enLlamada: false },
  ])
  expect([...latidos.keys()]).toEqual(['ana', 'luis', 'eva', 'falso'])
})

test('cada uno cambia sólo su entrada', async () => {
  // The half millisecond shows the rounding: `AHORA + 0.5` is stored as `AHORA + 1`.
  await marcarEnSala('voz', 'ana', 'Ana', true, AHORA + 0.5)
  await marcarEnSala('voz', 'luis', 'L'.repeat(50), false, AHORA)
  expect(documentos.get(SALA)).toEqual({
    ana: { n: 'Ana', t: AHORA + 1, l: true },
    luis: { n: 'L'.repeat(50), t: AHORA, l: false },
  })
  await quitarmeDeLaSala('voz', 'ana')
  expect(Object.keys(documentos.get(SALA)!)).toEqual(['luis'])
  expect((await leerPresencia('oracion', AHORA)).enSala).toEqual([])
})
