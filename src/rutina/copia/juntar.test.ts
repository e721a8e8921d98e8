import { expect, test } from 'vitest'
import { datosIniciales } from '../../documento/documento.ts'
import type { DatosLocales, PlanDisciplina } from '../../documento/tipos.ts'
import { aplicarRespaldo, juntarBiblia, juntarHistoria } from './juntar.ts'
import { type RespaldoRutina, soloLoBasico } from './respaldo.ts'

const AHORA = new Date(2026, 2, 9, 12)
const BLOQUE = {
  id: 'orar',
  nombre: 'Orar',
  hora: '05:00',
  duracionMin: 30,
  dias: [0, 1, 2, 3, 4, 5, 6],
  activo: true,
  categoria: 'fe',
  porque: '',
  timbre: 'campana',
  avisoPrevioMin: 0,
} as const satisfies DatosLocales['rutina'][number]

const telefono = (cambios: Partial<DatosLocales>): DatosLocales => ({ ...datosIniciales(AHORA), ...cambios })
const copiaDe = (cambios: Partial<DatosLocales>) => soloLoBasico(telefono(cambios), [], null, AHORA)
const marca = (v: number, color: string, momento: number) => ({ cod: 'JHN', cap: 3, v, color, momento })

const planDe = (resto: Partial<PlanDisciplina>) =>
  ({ id: 'p', nombre: 'Plan', desde: '2026-03-01', compromisos: [], puntos: [], ...resto }) as PlanDisciplina

test('a la nube no va el diario, ni por qué se saltó algo, ni en qué se cayó', async () => {
  const copia = await copiaDe({
    notas: [{ id: 'n', fecha: '2026-03-08', texto: 'SECRETO', momento: 1 }],
    registros: { '2026-03-08|orar': { estado: 'saltado', momento: 5, excusa: 'SECRETO' } },
    planes: [planDe({ modoExamen: 'unSoloCheck', debilidades: ['SECRETO'] })],
    planesRegistros: {
      '2026-03-07|plan|p': { puntos: { a: true, b: true }, repasado: 1, caidas: [] },
      '2026-03-08|plan|p': { puntos: { a: false, b: true }, repasado: 1, caidas: ['a'] },
      '2026-03-08|plan|otro': { puntos: { c: false }, repasado: 1 },
    },
  })
  expect(copia.registros).toEqual({ '2026-03-08|orar': { estado: 'saltado', momento: 5 } })
  expect(copia.planesRegistros).toEqual({
    '2026-03-07|plan|p': { puntos: { a: true, b: true }, repasado: 1 },
    '2026-03-08|plan|p': { puntos: { a: true, b: true }, repasado: 1, cayo: true },
    '2026-03-08|plan|otro': { puntos: { c: false }, repasado: 1 },
  })
  expect(JSON.stringify(copia)).not.toContain('SECRETO')
})

test('un día ganado en un aparato lo está en los dos; un documento que ya lo sabe queda como estaba', async () => {
  const datos = telefono({ historialDias: { '2026-03-01': 1, '2026-03-02': 0 } })
  const copia = await copiaDe({
    rutina: [BLOQUE],
    historialDias: { '2026-03-01': 0, '2026-03-02': 1, '2026-03-03': 0 },
    // Aún sin sello: sólo lo dicen sus marcas.
    registros: { '2026-03-08|orar': { estado: 'cumplido', momento: 1 } },
  })
  delete copia.historialDias?.['2026-03-08']

  const juntos = juntarHistoria(datos, copia, AHORA)
  expect(juntos.historialDias).toMatchObject({
    '2026-03-01': 1,
    '2026-03-02': 1,
    '2026-03-03': 0,
    '2026-03-08': 1,
  })
  expect(juntos.rutina).toEqual([])
  expect(juntarHistoria(juntos, copia, AHORA)).toBe(juntos)
})

test('traer la copia sustituye la rutina, aunque venga vacía o rota, y deja el diario', async () => {
  const notas = [{ id: 'n', fecha: '2026-03-08', texto: 'Hola', momento: 1 }]
  const datos = telefono({ notas, rutina: [BLOQUE], historialDias: { '2026-03-01': 1 } })
  const rota = { tareas: [{ nombre: 'Sin fecha' }], guardado: 1 } as unknown as RespaldoRutina
  const traido = aplicarRespaldo(datos, rota)
  expect(traido).toMatchObject({ notas, rutina: [], tareas: [], registros: {}, motivos: [] })
  expect(traido).toMatchObject({ ajustes: datos.ajustes, historialDias: { '2026-03-01': 1 } })
})

test('traer la copia no borra la batalla que este teléfono recuerda', async () => {
  const planes = [planDe({ modoExamen: 'unSoloCheck', debilidades: ['a'] })]
  const copia = await copiaDe({ planes })
  expect(aplicarRespaldo(telefono({ planes }), copia).planes[0].debilidades).toEqual(['a'])
})

test('de la Biblia se suma todo; de un versículo subrayado en los dos vale lo último', () => {
  const una = {
    marcas: [marca(16, 'oro', 5), marca(17, 'oro', 5)],
    leidos: ['2026-03-02'],
    plan: { inicio: 'a', siguiente: 9, dias: ['2026-03-02'] },
  }
  const otra = {
    marcas: [marca(16, 'verde', 9), marca(17, 'verde', 1), marca(18, 'verde', 1)],
    leidos: ['2026-03-01', '2026-03-02'],
    plan: { inicio: 'b', siguiente: 3, dias: ['2026-03-01'] },
  }
  expect(juntarBiblia(una, otra)).toEqual({
    marcas: [marca(16, 'verde', 9), marca(17, 'oro', 5), marca(18, 'verde', 1)],
    leidos: ['2026-03-01', '2026-03-02'],
    plan: { inicio: 'a', siguiente: 9, dias: ['2026-03-01', '2026-03-02'] },
  })
  expect(juntarBiblia(undefined, otra)).toBe(otra)
})
