import { expect, test } from 'vitest'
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
  expect(vuelve()).toBeUndefined()

  const cerrarla = recordarAlRecargar(() => SALA)
  dispatchEvent(new Event('pagehide'))
  cerrarla()
  expect(vuelve()).toBeUndefined()
})
