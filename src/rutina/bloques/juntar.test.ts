import { expect, test } from 'vitest'
import type { BloqueRutina, Tarea } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { juntar, lasQueSeJuntan } from './juntar.ts'

const alarma = (id: string, otra: Partial<Tarea> & { sala?: string; apagada?: boolean } = {}) => ({
  id,
  nombre: id,
  hora: '05:00',
  apagada: false,
  ...otra,
})
const reunion = alarma('reunion', { sala: 'canal' })
const orar = alarma('orar')
const LABORABLES = [1, 2, 3, 4, 5]

test.each([
  ['se queda la reunión', [orar, reunion], 'reunion', 'orar'],
  ['se queda la que tiene más días', [alarma('poca', { diasSemana: LABORABLES }), orar], 'orar', 'poca'],
  ['a otra hora, no', [reunion, alarma('orar', { hora: '05:01' })]],
  ['apagada ya no suena', [reunion, alarma('orar', { apagada: true })]],
  [
    'si un día se quedaría sin ninguna, no',
    [alarma('reunion', { sala: 'c', diasSemana: [5] }), alarma('orar')],
  ],
  ['dos reuniones son dos sitios', [reunion, alarma('otra', { sala: 'otra' })]],
  ['la que es también de otros, no', [reunion, alarma('de todos')]],
])('dos a la misma hora: %s', (_caso, alarmas, queda?: string, sobra?: string) => {
  const pareja = lasQueSeJuntan(alarmas, id => id !== 'de todos')
  expect([pareja?.queda.id, pareja?.sobra.id]).toEqual(sobra ? [queda, sobra] : [undefined, undefined])
})

test('juntarlas calla una, deja lo vivido con ella, y se deshace', () => {
  const tarea = { id: 'orar', hora: null, fecha: '2020-01-01', repiteHasta: 'siempre' } as Tarea
  const bloque = { id: 'reunion', activo: true, dias: [] as number[], hora: '05:00' } as BloqueRutina
  const registros = { '2020-01-02|orar': { estado: 'cumplido', momento: 1 } } as const
  cambiarDocumento(datos => ({ ...datos, tareas: [tarea], rutina: [bloque], registros }))
  let deshacer = () => {}
  addEventListener('pradelo:aviso', ({ detail }) => (deshacer = detail.hacer!), { once: true })

  juntar({ queda: reunion, sobra: orar })
  expect(leerDocumento().tareas[0].repiteHasta).not.toBe('siempre')
  expect(leerDocumento()).toMatchObject({ rutina: [bloque], registros })
  deshacer()
  expect(leerDocumento().tareas).toEqual([tarea])
})
