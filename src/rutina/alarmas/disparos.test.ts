import { afterEach, expect, test, vi } from 'vitest'
import { AJUSTES_INICIALES } from '../../documento/documento.ts'
import type { BloqueRutina, DatosLocales, RegistroDia, Tarea } from '../../documento/tipos.ts'
import { conTarea } from '../tareas.ts'
import { disparoDelDespertador, disparosDeAhora, sigueEnPie } from './disparos.ts'
import type { Pospuesta } from './pospuestas.ts'

afterEach(() => void vi.unstubAllEnvs())

const bloque = (id: string, hora: string, avisoPrevioMin = 0): BloqueRutina => ({
  id,
  nombre: id,
  hora,
  avisoPrevioMin,
  duracionMin: 30,
  dias: [0, 1, 2, 3, 4, 5, 6],
  activo: true,
  categoria: 'fe',
  porque: '',
  timbre: 'campana',
})

const conRutina = (rutina: BloqueRutina[], registros: Record<string, RegistroDia> = {}) =>
  ({ planes: [], tareas: [], rutina, registros }) as unknown as DatosLocales

const suenan = (datos: DatosLocales, ahora: string, pospuestas: Pospuesta[] = [], sonaron: string[] = []) =>
  disparosDeAhora(datos, new Date(ahora), new Set(sonaron), pospuestas).map(
    ({ fecha, suceso, tipo }) => `${fecha} ${suceso.id} ${tipo}`,
  )

const hecho: RegistroDia = { estado: 'cumplido', momento: 1 }

test.each([
  ['el aviso previo, a su hora', '06:50:00', ['orar previo']],
  ['entre el aviso y la hora, nada', '06:55:00', []],
  ['a la hora en punto, todo lo de esa hora', '07:00:00', ['orar inicio', 'leer inicio']],
  ['abierta tres minutos tarde aún suena', '07:03:59', ['orar inicio', 'leer inicio']],
  ['cuatro minutos tarde ya no', '07:04:00', []],
  ['el aviso que se encuentra con su hora sobra', '12:00:00', ['comer inicio']],
])('%s', (_caso, hora, esperado) => {
  const datos = conRutina([bloque('orar', '07:00', 10), bloque('leer', '07:00'), bloque('comer', '12:00', 2)])
  expect(suenan(datos, `2026-03-09T${hora}`)).toEqual(esperado.map(disparo => `2026-03-09 ${disparo}`))
})

test('lo que ya sonó o ya se respondió calla; si cambia de hora, vuelve a sonar', () => {
  const alas = (hora: string) => conRutina([bloque('orar', hora)])
  const ahora = new Date('2026-03-09T07:00:00')
  const sonaron = disparosDeAhora(alas('07:00'), ahora, new Set(), []).map(({ clave }) => clave)
  expect(suenan(alas('07:00'), '2026-03-09T07:01:00', [], sonaron)).toEqual([])
  expect(suenan(alas('07:05'), '2026-03-09T07:05:00', [], sonaron)).toEqual(['2026-03-09 orar inicio'])
  const respondida = conRutina([bloque('orar', '07:00')], { '2026-03-09|orar': hecho })
  expect(suenan(respondida, '2026-03-09T07:00:00')).toEqual([])
})

test.each([
  ['pasada la medianoche suena la de ayer', [bloque('dormir', '23:55')], {}, ['2026-03-09 dormir inicio']],
  ['si mientras tanto se respondió, no', [bloque('dormir', '23:55')], { '2026-03-09|dormir': hecho }, []],
  ['si mientras tanto se borró, tampoco', [], {}, []],
  ['si mientras tanto se dejó para más tarde, tampoco', [bloque('dormir', '23:58')], {}, []],
])('pospuesta: %s', (_caso, rutina, registros, esperado) => {
  const momento = new Date('2026-03-10T00:05:00').getTime()
  const pospuestas: Pospuesta[] = [
    { id: 'dormir', tipo: 'inicio', fecha: '2026-03-09', minuto: 23 * 60 + 55, momento },
  ]
  const datos = conRutina(rutina, registros)
  expect(suenan(datos, '2026-03-10T00:04:59', pospuestas)).toEqual([])
  expect(suenan(datos, '2026-03-10T00:08:00', pospuestas)).toEqual(esperado)
})

test('pospuesta, sigue en pie aunque se cambien los días en que se repite', () => {
  const cadaDia: Tarea = {
    id: 'orar',
    nombre: 'Orar',
    fecha: '2026-03-02',
    hora: '07:00',
    duracionMin: 30,
    categoria: 'fe',
    timbre: 'campana',
    repiteHasta: 'siempre',
  }
  const cambiada = { ...cadaDia, diasSemana: [1, 3] }
  const ahora = new Date('2026-03-09T07:05:00')
  const antes = { ...conRutina([]), ajustes: AJUSTES_INICIALES, tareas: [cadaDia] }
  const { datos, desdeHoy } = conTarea(antes, cambiada, 'nueva', ahora)
  const momento = new Date('2026-03-09T07:10:00').getTime()
  const pospuesta: Pospuesta = { id: 'orar', tipo: 'inicio', fecha: '2026-03-09', minuto: 420, momento }
  expect(suenan(datos, '2026-03-09T07:10:00', [pospuesta])).toEqual([`2026-03-09 ${desdeHoy.id} inicio`])
})

test('lo último del día suena también recién pasada la medianoche', () => {
  const datos = conRutina([bloque('dormir', '23:59')])
  expect(suenan(datos, '2026-03-10T00:02:00')).toEqual(['2026-03-09 dormir inicio'])
  expect(suenan(datos, '2026-03-10T00:03:00')).toEqual([])
})

test('la hora que se salta el cambio de hora suena en la siguiente que existe', () => {
  vi.stubEnv('TZ', 'Europe/Madrid')
  const datos = conRutina([bloque('velar', '02:30')])
  expect(suenan(datos, '2026-03-29T03:30:00')).toEqual(['2026-03-29 velar inicio'])
})

test('el aviso previo que nadie contesta deja paso a la alarma', () => {
  const datos = conRutina([bloque('orar', '07:00', 10)])
  const [previo] = disparosDeAhora(datos, new Date('2026-03-09T06:50:00'), new Set(), [])
  expect(sigueEnPie(previo, datos, new Date('2026-03-09T06:59:00'))).toBe(true)
  expect(sigueEnPie(previo, datos, new Date('2026-03-09T07:00:00'))).toBe(false)
})

const a = (hora: string) => new Date(`2026-03-09T${hora}`).getTime()

test.each([
  ['lo pendiente se contesta', 'orar', a('05:00'), { tipo: 'inicio', fecha: '2026-03-09' }],
  ['su aviso previo sigue siendo un aviso', 'orar', a('04:50'), { tipo: 'previo' }],
  ['lo que ya no está sólo se puede parar', 'borrada', a('05:00'), { soloParar: true }],
  ['la llamada de una sala no es cosa suya', 'sala:voz', a('05:00'), null],
  ['lo de hace más de media hora, tampoco', 'orar', a('04:30'), null],
])('el despertador del teléfono está sonando: %s', (_caso, idSuceso, prevista, esperado) => {
  const estado = {
    sonandoAhora: true,
    diario: JSON.stringify([
      { prevista, real: prevista + 900 },
      { prevista: 5, real: 0 },
    ]),
    cola: JSON.stringify([{ cuando: prevista, titulo: 'Orar', idSuceso }]),
  }
  const datos = conRutina([bloque('orar', '05:00', 10)])
  const disparo = disparoDelDespertador(estado, datos, new Date('2026-03-09T05:02:00'))
  if (esperado) expect(disparo).toMatchObject(esperado)
  else expect(disparo).toBeNull()
})
