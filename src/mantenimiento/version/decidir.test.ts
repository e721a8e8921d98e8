/*
 * Checks what decidir chooses for a phone with package 122, and which saved codes sobran would
 * delete. Each row gives a manifest, some changes to the phone and the tipo expected from the
 * decision.
 */
import { expect, test } from 'vitest'
import { compararPorNombre, decidir, type Puesto, sobran } from './decidir.ts'

const puesto: Puesto = {
  version: '9.09-aaaaaaa-111111',
  fecha: Date.parse('2027-01-01T00:00Z'),
  nativo: 122,
  dePlay: false,
  fallidas: [],
}
const web = {
  version: '9.10-bbbbbbb-222222',
  nombre: '9.10',
  publicado: '2027-02-01T00:00Z',
  nativo_minimo: 120,
  nativo: 130,
  url: 'https://pradelo.example/9.10.zip',
  checksum: 'abc',
}

// In the last row nativo is missing, and 122 <= undefined is false, so that code doesn't fit.
test.each([
  ['la nueva', { web }, {}, 'codigo'],
  ['la que ya corre', { web: { ...web, version: puesto.version } }, {}, undefined],
  ['una más vieja, vuelta a poner', { web: { ...web, publicado: '2026-12-01T00:00Z' } }, {}, undefined],
  ['la que aquí no arrancó', { web }, { fallidas: [web.version] }, undefined],
  ['la que aquí no arrancó, con un paquete nuevo', { web, codigo: 123 }, { fallidas: [web.version] }, 'apk'],
  ['la que pide otro paquete', { web: { ...web, nativo_minimo: 123 }, codigo: 123 }, {}, 'apk'],
  ['el código va antes que el paquete', { web, codigo: 123 }, {}, 'codigo'],
  [
    'a quien la tienda pone al día sólo le vale lo de la tienda',
    { codigo: 123 },
    { dePlay: true },
    undefined,
  ],
  ['y a los demás, no', { play: 123 }, {}, undefined],
  ['sin los paquetes en que funciona', { web: { ...web, nativo: undefined as never } }, {}, undefined],
])('%s', (_caso, manifiesto, cambios, esperado) => {
  // decidir returns null when there is nothing to put on, and ?. turns that into the undefined of
  // the rows.
  expect(decidir(manifiesto, { ...puesto, ...cambios })?.tipo).toBe(esperado)
})

test('se borran los códigos que sobran, y queda el que se va a poner', () => {
  // Only the first two numbers count: 9.9 ties with the running 9.09 and isn't newer, while both
  // 9.10 tie with each other. The sort keeps their order, so the last one, 9.10-b, stays.
  const guardados = ['9.08-x', '9.10-a', '9.9-x', '9.10-b'].map(version => ({ id: version, version }))
  const quedan = (conservar?: string) => {
    const fuera = sobran(guardados, puesto.version, conservar)
    return guardados.filter(guardado => !fuera.includes(guardado)).map(({ id }) => id)
  }
  expect(quedan()).toEqual(['9.10-b'])
  expect(quedan('9.10-a')).toEqual(['9.10-a'])
  expect(compararPorNombre('9.10-x', '9.09-y')).toBeGreaterThan(0)
})
