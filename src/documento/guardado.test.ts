/*
 * Tests saving and loading the document in localStorage, including recovery from unreadable text
 * and a phone that runs out of room. The main text lives under brisel.datos, with suffixed keys
 * beside it for the previous day's copy, the text set aside and the copy from before an import.
 * Each test imports the module afresh, and problems are observed through a silenced console.error.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { diezAnos } from '../rutina/pruebas/cincoAnos.ts'
import { completarDatos } from './completar.ts'
import type { DatosLocales, NotaDiario, RegistroDia } from './tipos.ts'

const fallos = vi.spyOn(console, 'error').mockReturnValue(undefined)
let guardado: typeof import('./guardado.ts')

beforeEach(async () => {
  // Cada prueba es un arranque: el aviso de que no hay sitio sólo sale una vez en cada uno.
  vi.resetModules()
  guardado = await import('./guardado.ts')
})

afterEach(() => {
  // The stub has to go first: the one telefonoDe installs has no clear method, so the next line
  // would throw on it.
  vi.unstubAllGlobals()
  localStorage.clear()
  fallos.mockClear()
})

const lunes = new Date('2026-03-09T10:01')
const martes = new Date('2026-03-10T05:00')
const de = (nombre: string) => {
  const datos = completarDatos({ rutina: [] })
  return { ...datos, ajustes: { ...datos.ajustes, nombre } }
}
const leer = (clave: string) => localStorage.getItem(`brisel.datos${clave}`)
/**
 * A missing key reads as an empty object, so the name comes out undefined instead of throwing.
 */
const nombreEn = (clave: string) => JSON.parse(leer(clave) ?? '{}').ajustes?.nombre
const motivos = () => fallos.mock.calls.map(([, fallo]) => fallo.message)

test('la primera vez no hay nada que recuperar', () => {
  expect(guardado.cargarDatos(lunes)).toMatchObject({ rutina: [], tareas: [{ hora: '10:10' }] })
  expect(motivos()).toEqual([])
})

// Cut-off JSON and a bare null are both set aside under .roto; an empty text counts as no data, so
// nothing is set aside. Saving afterwards must not put the broken text over the good copy.
test.each([
  ['{"version":1,"notas":[{"te', 'los datos no se pudieron leer; se recuperó la copia del día anterior'],
  ['null', 'los datos no se pudieron leer; se recuperó la copia del día anterior'],
  ['', 'se recuperó de la copia del día anterior (no había datos)'],
])('con «%s» en el teléfono vale la copia, y sigue buena después de guardar', (roto, motivo) => {
  localStorage.setItem('brisel.datos', roto)
  localStorage.setItem('brisel.datos.ayer', JSON.stringify(de('Marta')))

  const datos = guardado.cargarDatos(martes)
  expect(datos.ajustes.nombre).toBe('Marta')
  expect(leer('.roto')).toBe(roto || null)
  expect(motivos()).toEqual([`Datos del teléfono: ${motivo}`])

  guardado.guardarDatos(datos, martes)
  expect([nombreEn(''), nombreEn('.ayer')]).toEqual(['Marta', 'Marta'])
})

test('sin copia se empieza de nuevo, con lo ilegible apartado', () => {
  localStorage.setItem('brisel.datos', 'roto')
  expect(guardado.cargarDatos(lunes).tareas).toHaveLength(1)
  expect(leer('.roto')).toBe('roto')
  expect(motivos()).toEqual(['Datos del teléfono: los datos no se pudieron leer y no había copia'])
})

test('la copia es del último día que se guardó, y nunca de algo ilegible', () => {
  guardado.guardarDatos(de('lunes'), lunes)
  guardado.guardarDatos(de('lunes noche'), lunes)
  guardado.guardarDatos(de('martes'), martes)
  guardado.guardarDatos(de('martes noche'), martes)
  // Tuesday's first save moves «lunes noche» into the copy; the second, on the same day, leaves
  // the copy alone.
  expect([nombreEn(''), nombreEn('.ayer')]).toEqual(['martes noche', 'lunes noche'])

  localStorage.setItem('brisel.datos', '{"ajustes":')
  guardado.guardarDatos(de('miércoles'), new Date('2026-03-11T05:00'))
  // The main text was unreadable when Wednesday's save came, so the older copy stays.
  expect([nombreEn(''), nombreEn('.ayer')]).toEqual(['miércoles', 'lunes noche'])
})

const notas = (cuantas: number) => Array(cuantas).fill({ id: 'n', texto: 'Gracias.' } as NotaDiario)
const registros = (cuantos: number) =>
  Object.fromEntries(
    Array.from({ length: cuantos }, (_, i) => [`2026-03-09|${i}`, { estado: 'cumplido' } as RegistroDia]),
  )

// Losing three notes or ten records in one save keeps the earlier document under .roto; two or
// nine do not. Going from three notes to one loses two, and a note gained does not make up for ten
// lost records. The new document is saved in every case.
test.each<[string, Partial<DatosLocales>, Partial<DatosLocales>, boolean]>([
  ['tres notas', { notas: notas(3) }, {}, true],
  ['dos notas', { notas: notas(2) }, {}, false],
  ['dos de tres notas', { notas: notas(3) }, { notas: notas(1) }, false],
  ['diez registros', { registros: registros(10) }, { notas: notas(1) }, true],
  ['nueve registros', { registros: registros(9) }, { notas: notas(1) }, false],
])('perder de golpe %s', (_caso, antes, ahora, aparta) => {
  guardado.guardarDatos({ ...de('antes'), ...antes }, lunes)
  guardado.guardarDatos({ ...de('ahora'), ...ahora }, lunes)
  expect(nombreEn('')).toBe('ahora')
  expect(nombreEn('.roto')).toBe(aparta ? 'antes' : undefined)
})

/** Un teléfono en que sólo caben esas letras, con eso ya dentro. */
function telefonoDe(letras: number, dentro: Record<string, string>) {
  const textos = new Map(Object.entries(dentro))
  vi.stubGlobal('localStorage', {
    getItem: (clave: string) => textos.get(clave) ?? null,
    removeItem: (clave: string) => textos.delete(clave),
    setItem(clave: string, texto: string) {
      // Adds up the texts as they would be after the write, so replacing a key counts only its new
      // text. Keys are not counted, and a refused write leaves the old text in place.
      const todo = [...new Map(textos).set(clave, texto).values()].join('')
      if (todo.length > letras) throw new DOMException('No cabe', 'QuotaExceededError')
      textos.set(clave, texto)
    },
  })
}

test('diez años caben en el teléfono que menos sitio deja, y al abrir están todos', () => {
  telefonoDe(2_600_000, {})
  const datos = diezAnos('2026-12-31')
  // RAROS is declared further down, which works because this callback runs once the whole module
  // has been evaluated.
  const conOtras = { ...datos, registros: { ...datos.registros, ...RAROS } }
  // Two consecutive days, so the second save finds a document from the day before.
  for (const dia of [30, 31]) {
    expect(guardado.guardarDatos(conOtras, new Date(2026, 11, dia))).toBe(true)
    expect(guardado.cargarDatos()).toEqual(conOtras)
  }
})

/** Marcas viejas que no son como las demás: con un motivo largo, a medias, sin momento, o de un día que no existe. */
const RAROS = {
  '2019-03-09|a|b': { estado: 'saltado', momento: 1, excusa: 'Me dormí|estado8=cumplido' },
  '2019-03-09|c': { estado: 'cumplido', momento: -3.5, empezado: true },
  '2019-03-09|d': { estado: 'cumplido' },
  '2019-02-31|e': { estado: 'cumplido', momento: 5 },
  hola: { estado: 'cumplido', momento: 5 },
} as unknown as DatosLocales['registros']

test('sin sitio, el documento va antes que las copias; si ni así cabe, se dice una vez', () => {
  const avisos = vi.fn()
  addEventListener('pradelo:aviso', avisos)
  const copia = 'x'.repeat(1000)
  const copias = ['.roto', '.antesDeImportar', '.ayer']
  // Three copies of 1000 leave 1000 letters free out of 4000.
  telefonoDe(4000, Object.fromEntries(copias.map(cual => [`brisel.datos${cual}`, copia])))
  const guardar = (letras: number) => guardado.guardarDatos(de('a'.repeat(letras)), lunes)
  const quedan = () => ['', ...copias].filter(leer)

  // The document is longer than the name alone, so 800 letters already cost .roto. At 1800 the
  // copy from before an import goes too, and at 3000 the previous day's, which is given up last.
  expect([guardar(800), quedan()]).toEqual([true, ['', '.antesDeImportar', '.ayer']])
  expect([guardar(1800), quedan()]).toEqual([true, ['', '.ayer']])
  expect([guardar(3000), quedan()]).toEqual([true, ['']])
  expect(avisos).not.toHaveBeenCalled()

  // A name of 4000 letters cannot fit even alone: both saves return false, the document saved
  // before remains, and the notice appears once.
  expect([guardar(4000), guardar(4000), quedan()]).toEqual([false, false, ['']])
  expect(avisos).toHaveBeenCalledOnce()
  expect(avisos.mock.calls[0][0].detail.texto).toMatch(/^En este teléfono no queda sitio/)
  removeEventListener('pradelo:aviso', avisos)
})
