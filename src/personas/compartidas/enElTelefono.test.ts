import { expect, test } from 'vitest'
import { datosIniciales } from '../../documento/documento.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { porContar, sincronizar } from './enElTelefono.ts'
import { type AlarmaCompartida, alarmaDeDoc, personaDeDoc } from './registros.ts'

const alarma = (id: string, cambios: Partial<AlarmaCompartida> = {}) => ({
  ...alarmaDeDoc(id, {
    creador: 'marta',
    titulo: 'Orar',
    icono: '🙏',
    tipo: 'orar',
    fecha: '2027-03-01',
    dias: [1, 3],
  }),
  ...cambios,
})
const contesto = (estado: string) => personaDeDoc('samuel', { estado })
const vacio: DatosLocales = { ...datosIniciales(), tareas: [] }
const puestas = (datos: DatosLocales) => datos.tareas.map(({ id }) => id)

test('suena como una tarea más, y sin cambios el documento es el mismo', () => {
  const datos = sincronizar(vacio, [alarma('a')], 'samuel', { a: contesto('aceptada') })
  expect(datos.tareas).toEqual([
    {
      id: 'compartida-a',
      fecha: '2027-03-01',
      nombre: '🙏 Orar',
      hora: '05:00',
      duracionMin: 30,
      categoria: 'fe',
      timbre: 'diana',
      repiteHasta: 'siempre',
      diasSemana: [1, 3],
    },
  ])
  expect(sincronizar(datos, [alarma('a')], 'samuel', { a: contesto('aceptada') })).toBe(datos)
  const unaVez = sincronizar(datos, [alarma('a', { dias: [] })], 'samuel', { a: contesto('aceptada') })
  expect(unaVez.tareas[0]).not.toHaveProperty('repiteHasta')
})

const aceptada = sincronizar(vacio, [alarma('a')], 'samuel', { a: contesto('aceptada') })
test.each([
  [
    'mientras no se sabe qué contestó, la que estaba sigue',
    aceptada,
    alarma('a'),
    undefined,
    ['compartida-a'],
  ],
  ['y la que no estaba no se pone', vacio, alarma('a'), undefined, []],
  ['si aún no contestó, no suena', aceptada, alarma('a'), null, []],
  ['si se salió, no suena', aceptada, alarma('a'), contesto('salio'), []],
  ['en pausa no suena', aceptada, alarma('a', { activa: false }), contesto('aceptada'), []],
  [
    'la que creó suena aunque no conste que la aceptó',
    vacio,
    alarma('a', { creador: 'samuel' }),
    undefined,
    ['compartida-a'],
  ],
])('%s', (_caso, datos, suya, mia, esperadas) =>
  expect(puestas(sincronizar(datos, [suya], 'samuel', { a: mia }))).toEqual(esperadas),
)

test.each([
  ['lo marcado sin red', { '2027-03-02|compartida-a': 'cumplido' }, [], ['2027-03-02 cumplido']],
  ['nada, si ya se contó', { '2027-03-02|compartida-a': 'cumplido' }, ['a|2027-03-02|cumplido'], []],
  [
    'lo que se cambió',
    { '2027-03-05|compartida-a': 'saltado' },
    ['a|2027-03-05|cumplido'],
    ['2027-03-05 saltado'],
  ],
  ['que se arrepintió', {}, ['a|2027-03-05|cumplido'], ['2027-03-05 ']],
  ['nada de lo que este aparato ya no recuerda', {}, ['a|2027-03-01|cumplido'], []],
  ['nada de lo que no es compartido', { '2027-03-05|otra': 'cumplido' }, [], []],
])('a los demás se les cuenta %s', (_caso, marcas, apuntado, esperado) => {
  const registros = Object.fromEntries(
    Object.entries(marcas).map(([clave, estado]) => [clave, { estado: estado as 'cumplido', momento: 7 }]),
  )
  const pendiente = porContar(registros, ['a'], apuntado, '2027-03-05')
  expect(pendiente.map(({ fecha, marca = '' }) => `${fecha} ${marca}`)).toEqual(esperado)
})
