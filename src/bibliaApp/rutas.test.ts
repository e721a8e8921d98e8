/*
 * Drives the reader's navigation as a pure reducer: `rutaInicial` builds a starting route, steps
 * are folded through `andar`, and the resulting route is checked. The tables cover where the Bible
 * opens and when the page follows the voice. The last two tests cover what lies on top of the
 * reader and the counter that tells one opening from the next.
 */
import { expect, test } from 'vitest'
import { andar, type Paso, type Ruta, rutaInicial } from './rutas.ts'

const juan3 = { cod: 'JOH', cap: 3, v: 16 }
const genesis = (cap: number) => ({ cod: 'GEN', cap })
const lector = (cod: string, cap: number) => ({ tipo: 'lector', cod, cap })

// A requested verse lands in `v`, a resumed one in `seguir`. Genesis has 50 chapters, so 51 fails
// the existence check and the saved position wins.
test.each([
  ['lo que se pidió', juan3, genesis(2), { ...lector('JOH', 3), v: 16 }],
  ['si no, por donde se iba', undefined, juan3, { ...lector('JOH', 3), seguir: 16 }],
  ['la primera vez, Juan 1', undefined, undefined, lector('JOH', 1)],
  ['lo que no existe no se abre', genesis(51), genesis(2), lector('GEN', 2)],
])('la Biblia se abre: %s', (_caso, destino, posicion, vista) => {
  expect(rutaInicial(destino, posicion).vista).toEqual(vista)
})

const suena = (cap: number): Paso => ({ tipo: 'suena', capitulo: genesis(cap) })
const ocupar = (ocupado: boolean): Paso => ({ tipo: 'ocupar', ocupado })

// The page moves only if it shows the chapter last heard. After 1, busy, 2, free, the voice is at
// 2 and the page at 1, so hearing 3 updates `voz` alone; opening Genesis 2 by hand makes them
// match again.
test.each<[string, { cod: string; cap: number }, Paso[], string]>([
  ['la sigue desde el capítulo que se oía', genesis(1), [suena(1), suena(2), suena(3)], 'GEN 3'],
  ['no la sigue desde otro', { cod: 'EXO', cap: 5 }, [suena(1), suena(2)], 'EXO 5'],
  ['no salta a lo primero que suena', genesis(1), [suena(7)], 'GEN 1'],
  ['espera a quien tiene algo a medias', genesis(1), [suena(1), ocupar(true), suena(2)], 'GEN 1'],
  [
    'y ya no lo alcanza de un salto',
    genesis(1),
    [suena(1), ocupar(true), suena(2), ocupar(false), suena(3)],
    'GEN 1',
  ],
  [
    'la sigue de nuevo al llegar a donde suena',
    genesis(1),
    [suena(1), ocupar(true), suena(2), { tipo: 'abrir', lugar: genesis(2) }, suena(3)],
    'GEN 3',
  ],
])('la página y la voz: %s', (_caso, desde, pasos, final) => {
  const { vista } = pasos.reduce(andar, rutaInicial(desde, undefined))
  // Any view other than the reader gives false here, which fails against the expected string.
  expect(vista.tipo === 'lector' && `${vista.cod} ${vista.cap}`).toBe(final)
})

test('«Leer conmigo» sigue abierto cuando la página pasa con la voz, y no en la que se abre después', () => {
  const pasos: Paso[] = [suena(1), { tipo: 'poner', encima: 'conmigo' }, suena(2)]
  const despues = pasos.reduce(andar, rutaInicial(genesis(1), undefined))
  expect(despues).toMatchObject({ vista: genesis(2), encima: 'conmigo' })
  expect(andar(despues, { tipo: 'abrir', lugar: genesis(3) }).encima).toBeUndefined()
})

test('cada vista se abre de nuevo, también en el mismo sitio, y cierra lo que tenía encima', () => {
  const alElegir: Ruta = andar(rutaInicial(juan3, undefined), { tipo: 'poner', encima: 'elegir' })
  const otraVez = andar(alElegir, { tipo: 'abrir', lugar: juan3 })
  expect(otraVez.vista).toEqual(alElegir.vista)
  expect(otraVez.encima).toBeUndefined()
  // The view is equal both times, so `vez` is what shows that it was opened again.
  expect(otraVez.vez).not.toBe(alElegir.vez)

  const buscando = andar(otraVez, { tipo: 'buscar', consulta: 'fe' })
  const deVuelta = andar(buscando, { tipo: 'volver', posicion: { ...juan3, v: 20 } })
  expect(deVuelta.vista).toEqual({ ...lector('JOH', 3), seguir: 20 })
})
