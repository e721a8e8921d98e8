import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { borrarTallerMio, guardarTallerMio, leerTallerMio } from './cuaderno.ts'
import { OrdenarBuenasNuevas } from './OrdenarBuenasNuevas.tsx'
import { PracticaTestimonio } from './PracticaTestimonio.tsx'
import { PUNTOS_BUENAS_NUEVAS } from './textos.ts'

const CLAVE = 'pradelo.taller.mio'
const VACIO = leerTallerMio('ana')
const de = (uid: string) => leerTallerMio(uid).testimonio[0]

afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.useRealTimers()
})

test.each([
  ['no es un cuaderno', '[1', {}],
  ['es nada', 'null', {}],
  ['le faltan las notas', '{"llevo":"Paz"}', { llevo: 'Paz' }],
  [
    'trae datos de otra clase',
    '{"notas":7,"eepo":[true,"sí"],"papel":"rey","testimonio":["Yo",null]}',
    { eepo: [true, false, false, false], testimonio: ['Yo', '', ''] },
  ],
])('un cuaderno dañado se abre con lo que valga: %s', (_caso, guardado, vale) => {
  localStorage.setItem(CLAVE, guardado)
  expect(leerTallerMio('ana')).toEqual({ ...VACIO, ...vale })
})

test('en un teléfono de dos, cada quien abre el suyo, y nadie lo pierde', () => {
  guardarTallerMio('ana', { ...VACIO, testimonio: ['Soy Ana', '', ''] })
  expect(de('eva')).toBe('')
  guardarTallerMio('eva', { ...VACIO, testimonio: ['Soy Eva', '', ''] })
  expect([de('ana'), de('eva')]).toEqual(['Soy Ana', 'Soy Eva'])
  guardarTallerMio('ana', { ...VACIO, testimonio: ['Ana, otra vez', '', ''] })
  expect([de('ana'), de('eva')]).toEqual(['Ana, otra vez', 'Soy Eva'])

  borrarTallerMio('ana')
  expect([de('ana'), de('eva')]).toEqual(['', 'Soy Eva'])
  borrarTallerMio('eva')
  expect(Object.keys(localStorage).filter(clave => clave.startsWith(CLAVE))).toEqual([])
})

test('sin sitio en el teléfono, lo escrito sigue ahí al minimizar el taller', () => {
  const lleno = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('QuotaExceededError')
  })
  guardarTallerMio('ana', { ...VACIO, testimonio: ['Soy Ana', '', ''] })
  lleno.mockRestore()
  expect([de('ana'), de('eva')]).toEqual(['Soy Ana', ''])
  borrarTallerMio('ana')
})

test('la práctica pasa por las tres partes, y para sola a los dos minutos', () => {
  vi.useFakeTimers()
  render(<PracticaTestimonio mio={VACIO} cambiar={() => {}} />)
  fireEvent.click(screen.getByRole('button'))
  const enCurso = () => document.querySelector('.ahora-esta')?.textContent
  const pasan = (seg: number) => {
    for (let ms = 0; ms < seg * 1000; ms += 250) act(() => void vi.advanceTimersByTime(250))
  }
  pasan(10)
  expect(enCurso()).toBe('Inicio · mi vida sin Cristo 10 s')
  pasan(11)
  expect(enCurso()).toMatch('Desarrollo')
  pasan(60)
  expect(enCurso()).toMatch('Final')
  pasan(40)
  expect(enCurso()).toBeUndefined()
  expect(screen.getByRole('button').textContent).toBe('🎤 Practicar con el reloj (2 min)')
})

test('en el juego de ordenar, equivocarse no coloca nada', () => {
  render(<OrdenarBuenasNuevas />)
  const tocar = (punto: string) => fireEvent.click(screen.getByRole('button', { name: punto }))
  tocar(PUNTOS_BUENAS_NUEVAS[3])
  expect(screen.getAllByRole('button')).toHaveLength(4)
  for (const punto of PUNTOS_BUENAS_NUEVAS) tocar(punto)
  expect(screen.queryByRole('button')).toBeNull()
  expect(screen.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual(
    PUNTOS_BUENAS_NUEVAS.map((punto, i) => `${i + 1}. ${punto}`),
  )
})
