/*
 * Checks the alarm form as a chain of pure steps: choosing a type or a repetition returns a new
 * form, `faltaEnAlarma` says what stops it from being saved, and `datosDeAlarma` gives what is
 * saved. The moment is passed in, so no result depends on the real clock.
 */
import { expect, test } from 'vitest'
import {
  datosDeAlarma,
  elegirRepite,
  elegirTipo,
  faltaEnAlarma,
  formularioDeAlarma,
} from './formularioAlarma.ts'
import { TIPO_PERSONALIZADO, tipoDeAlarma } from './tipos.ts'

const nuevo = formularioDeAlarma()
const TARDE = new Date('2027-03-05T22:00')

// «Ayuno» is replaced because it is the title of a type, not something the person wrote.
test.each([
  ['', 'ayuno', 'Ayuno'],
  ['Ayuno', 'vigilia', 'Vigilia de oración'],
  ['Orar por Yus', 'orar', 'Orar por Yus'],
  ['Orar por Yus', 'propia', ''],
])('con «%s» escrito, elegir «%s» deja «%s»', (titulo, tipo, esperado) =>
  expect(elegirTipo({ ...nuevo, titulo }, tipoDeAlarma(tipo)).titulo).toBe(esperado),
)

test('al repetirse empieza por todos los días, y sin ninguno no se guarda', () => {
  const orar = elegirTipo(nuevo, tipoDeAlarma('orar'))
  const repetida = elegirRepite(orar, true)
  expect(repetida.dias).toHaveLength(7)
  expect(faltaEnAlarma({ ...repetida, dias: [] }, TARDE)).toBe('Elige al menos un día.')
  // The form keeps its seven days when repetition is turned off; only the saved data empties them.
  expect(datosDeAlarma(elegirRepite(repetida, false), TARDE)).toMatchObject({ tipo: 'orar', dias: [] })
  expect(faltaEnAlarma(elegirTipo(nuevo, TIPO_PERSONALIZADO), TARDE)).toBe('Escribe para qué es.')
})

test('de noche, las cinco son las de mañana; un día en que ya pasaron no vale', () => {
  const orar = elegirTipo(nuevo, tipoDeAlarma('orar'))
  expect(faltaEnAlarma(orar, TARDE)).toBeUndefined()
  // "05:00" is not later than "22:00", so it moves to the 6th.
  expect(datosDeAlarma(orar, TARDE).fecha).toBe('2027-03-06')
  expect(datosDeAlarma({ ...orar, hora: '23:00' }, TARDE).fecha).toBe('2027-03-05')
  expect(faltaEnAlarma({ ...orar, fecha: '2027-03-05' }, TARDE)).toBe('Ese día ya pasó la hora. Elige otro.')
})
