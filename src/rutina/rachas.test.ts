/*
 * Checks how the marks of a day become a result, how results are sealed into a history, and how
 * both feed the streaks and their calendar. `bloque` and `conMarcas` build small documents from
 * strings of letters, and nearly everything is looked at from Monday 9 March 2026. The moment is
 * passed in each time, so the real clock does not matter.
 */
import { expect, test } from 'vitest'
import { completarDatos } from '../documento/completar.ts'
import type { BloqueRutina, DatosLocales, HistorialDias } from '../documento/tipos.ts'
import {
  diasDelCalendario,
  diasSeguidosHasta,
  estadosDelCalendario,
  mejorRachaDeFechas,
  mejorRachaDeTareas,
  rachaDeBiblia,
  rachaDeTareas,
} from './rachas.ts'
import { cumplidosPorCategoria, juntarHistorial, resultadoDelDia, sellarHistorial } from './resultados.ts'

const LUNES = '2026-03-09'
const MARTES = '2026-03-10'
const TODOS = [0, 1, 2, 3, 4, 5, 6]
/**
 * With a time and no zone, the string is read as local time, so the tests hold in whatever zone
 * they run.
 */
const a = (hora: string, dia = LUNES) => new Date(`${dia}T${hora}`)

const bloque = (id: string, hora = '07:00', resto?: Partial<BloqueRutina>) =>
  ({ id, hora, dias: TODOS, activo: true, categoria: 'fe', ...resto }) as BloqueRutina

/** Un documento con esos bloques diarios y esas marcas: `{ '2026-03-09': 'ccs' }` cumple dos y salta el tercero. */
function conMarcas(bloques: BloqueRutina[], marcas: Record<string, string>, historialDias?: HistorialDias) {
  // The letter's position picks the block, so a string must not have more marks than there are
  // blocks. A dash leaves no record, and any letter other than «c» counts as skipped.
  const registros = Object.entries(marcas).flatMap(([dia, letras]) =>
    [...letras].flatMap((letra, i) => {
      const estado = letra === 'c' ? ('cumplido' as const) : ('saltado' as const)
      return letra === '-' ? [] : [[`${dia}|${bloques[i].id}`, { estado, momento: 0 }]]
    }),
  )
  return completarDatos({ rutina: bloques, registros: Object.fromEntries(registros), historialDias })
}

/**
 * Five blocks, so that four done give exactly 0.8, the edge at which a day is won.
 */
const cinco = ['a', 'b', 'c', 'd', 'e'].map(id => bloque(id))

test.each([
  ['cuatro de cinco ganan el día', 'cccc-', { total: 5, cumplidos: 4, ratio: 0.8, ganado: true }],
  ['tres de cinco no', 'ccc--', { total: 5, cumplidos: 3, ganado: false }],
  ['lo saltado toca, pero no suma', 'sssss', { saltados: 5, ratio: 0, ganado: false, registrado: true }],
])('%s, hoy y después', (_caso, marcas, esperado) => {
  const datos = conMarcas(cinco, { [LUNES]: marcas })
  expect(resultadoDelDia(datos, LUNES, a('12:00'))).toMatchObject(esperado)
  // At five on Tuesday, Monday is over and is judged by another path than at noon, yet the result
  // has to be the same.
  expect(resultadoDelDia(datos, LUNES, a('05:00', MARTES))).toMatchObject(esperado)
})

// The first block is at 07:00 and starts to count at 07:20, unless it is marked before. While
// nothing is due the ratio is 1, but the day is not won, so `ganado` cannot be worked out from the
// ratio alone.
test.each([
  ['antes de acabar la gracia no toca nada', '07:19', '--', { total: 0, ratio: 1, ganado: false }],
  ['con la gracia cumplida ya toca', '07:20', '--', { total: 1, ratio: 0, ganado: false }],
  ['lo marcado toca aunque no sea su hora', '06:00', '-c', { total: 1, ratio: 1, ganado: true }],
])('hoy, %s', (_caso, hora, marcas, esperado) => {
  const datos = conMarcas([bloque('a'), bloque('b', '09:00')], { [LUNES]: marcas })
  expect(resultadoDelDia(datos, LUNES, a(hora))).toMatchObject(esperado)
})

test('cuatro de cinco hoy: mañana la racha es de 1, y ganar mañana suma otro', () => {
  const datos = conMarcas(cinco, { [LUNES]: 'cccc-' })
  expect(rachaDeTareas(datos, a('05:00', MARTES))).toBe(1)
  // By then all five tasks of Tuesday are due and unmarked, but today cannot break the streak, it
  // can only add to it.
  expect(rachaDeTareas(datos, a('23:00', MARTES))).toBe(1)
  expect(rachaDeTareas(conMarcas(cinco, { [LUNES]: 'cccc-', [MARTES]: 'ccccc' }), a('08:00', MARTES))).toBe(2)
})

const entreSemana = [bloque('a', '07:00', { dias: [1, 2, 3, 4, 5] })]
/**
 * A Friday and a Thursday. With a weekday routine the weekend is stepped over and the streak is 2;
 * with a daily one, the unmarked Saturday and Sunday cut it to 0 and only the best stays at 2.
 */
const viernesYJueves = { '2026-03-06': 'c', '2026-03-05': 'c' }

// The two numbers are the current streak and the best one, both seen from Monday at noon. In a
// history, 1 is a day sealed as won and 0 as lost.
test.each<[string, DatosLocales, number, number]>([
  ['sin nada guardado no hay racha', completarDatos({}), 0, 0],
  ['los días libres se saltan', conMarcas(entreSemana, viernesYJueves), 2, 2],
  ['un día perdido la corta', conMarcas(cinco.slice(0, 1), viernesYJueves), 0, 2],
  ['lo sellado como ganado no depende de la rutina', conMarcas([], {}, { '2026-03-08': 1 }), 1, 1],
  [
    'lo sellado como perdido corta aunque ya no toque nada',
    conMarcas([], {}, { '2026-03-08': 0, '2026-03-07': 1 }),
    0,
    1,
  ],
  [
    'lo marcado después gana un día sellado como perdido',
    conMarcas(entreSemana, viernesYJueves, { '2026-03-06': 0 }),
    2,
    2,
  ],
  ['hoy no vale ningún sello', conMarcas(cinco, {}, { [LUNES]: 1 }), 0, 0],
])('%s', (_caso, datos, racha, mejor) => {
  expect(rachaDeTareas(datos, a('12:00'))).toBe(racha)
  expect(mejorRachaDeTareas(datos, a('12:00'))).toBe(mejor)
})

test('sellar guarda cómo acabó cada día desde el primero, y sólo cambia lo que cambia', () => {
  // The history starts on the 3rd, the first day with a mark. The 4th has none and the 5th was
  // skipped, so both are lost, like the 6th. The weekend has nothing due and gets no entry, and
  // neither does today.
  const datos = conMarcas(entreSemana, { '2026-03-03': 'c', '2026-03-05': 's' })
  const sellado = sellarHistorial(datos, a('00:00'))
  expect(sellado.historialDias).toEqual({
    '2026-03-03': 1,
    '2026-03-04': 0,
    '2026-03-05': 0,
    '2026-03-06': 0,
  })
  // The very same object, not just an equal one: sealing again when nothing has changed makes no
  // new document.
  expect(sellarHistorial(sellado, a('00:00'))).toBe(sellado)

  const sinRutina = sellarHistorial({ ...sellado, rutina: [] }, a('00:00', MARTES))
  expect(sinRutina.historialDias).toEqual(sellado.historialDias)
  // A late mark lifts the 5th from 0 to 1, while the 3rd stays won although this document no
  // longer holds its mark.
  const tarde = conMarcas(entreSemana, { '2026-03-05': 'c' }, sellado.historialDias)
  expect(sellarHistorial(tarde, a('00:00')).historialDias).toMatchObject({ '2026-03-03': 1, '2026-03-05': 1 })
})

test('al juntar dos historiales, un día ganado en cualquiera está ganado', () => {
  const uno: HistorialDias = { lunes: 0, martes: 1 }
  const otro: HistorialDias = { lunes: 1, martes: 0, jueves: 0 }
  // Both orders are tried because the result must not depend on which history comes first.
  expect(juntarHistorial(uno, otro)).toEqual({ lunes: 1, martes: 1, jueves: 0 })
  expect(juntarHistorial(otro, uno)).toEqual({ lunes: 1, martes: 1, jueves: 0 })
})

test('por categoría sólo cuenta lo marcado', () => {
  const bloques = [bloque('a'), bloque('b'), bloque('c', '08:00', { categoria: 'cuerpo' }), bloque('d')]
  // Three days reach back to the 7th, so the mark on the 6th stays out. In «fe» there are two on
  // Monday, one of them skipped, and one on the 7th: 3 and 2. The last block has no mark and is
  // not counted.
  const datos = conMarcas(bloques, { [LUNES]: 'csc-', '2026-03-07': 'c', '2026-03-06': 'c' })
  expect(cumplidosPorCategoria(datos, 3, a('12:00'))).toEqual({
    fe: { total: 3, cumplidos: 2 },
    cuerpo: { total: 1, cumplidos: 1 },
  })
})

test('la racha de la Biblia junta las lecturas sueltas y las del plan', () => {
  const plan = { inicio: '', siguiente: 0, dias: ['2026-03-07'] }
  // The plan's 7th fills the gap between the 8th and the 6th, which gives 3. Today has no reading
  // yet and does not break it.
  const datos = completarDatos({ biblia: { marcas: [], leidos: ['2026-03-08', '2026-03-06'], plan } })
  expect(rachaDeBiblia(datos, a('12:00'))).toBe(3)
})

test('los días seguidos cruzan el cambio de hora y de mes', () => {
  // Out of order and with the 29th twice, on purpose: the run from 28 March to 1 April still
  // counts 5. On 2 April it is alive because it reached yesterday; on the 3rd a whole day is
  // missing and it is 0.
  const dias = [
    '2026-03-28',
    '2026-03-29',
    '2026-03-30',
    '2026-03-31',
    '2026-04-01',
    '2026-03-29',
    '2026-03-01',
  ]
  expect(mejorRachaDeFechas(dias)).toBe(5)
  expect(diasSeguidosHasta(dias, a('00:10', '2026-04-02'))).toBe(5)
  expect(diasSeguidosHasta(dias, a('00:10', '2026-04-03'))).toBe(0)
})

test('el calendario de una racha enseña cuatro semanas, o diez reuniones', () => {
  const diario = diasDelCalendario([], a('12:00'))
  expect([diario.length, diario[0], diario.at(-1)]).toEqual([28, '2026-02-10', LUNES])
  const lunes = diasDelCalendario([1], a('12:00'))
  expect([lunes.length, lunes[0], lunes.at(-1)]).toEqual([10, '2026-01-05', LUNES])

  // The five days are the 5th to the 9th. Before the first counted day nothing is lost, so the 5th
  // is «sin»; the 7th, neither counted nor protected, is a failure.
  const estados = estadosDelCalendario(diario.slice(-5), ['2026-03-06'], ['2026-03-08'], a('12:00'))
  expect(estados.map(({ estado }) => estado)).toEqual(['sin', 'hecho', 'fallo', 'escudo', 'pendiente'])
})

test('lo que se pone, se quita o se cambia después no toca los días ya vividos; lo que se marca tarde, sí', () => {
  const sabado = '2026-03-07'
  const vivido = sellarHistorial(
    conMarcas([...entreSemana, bloque('b', '08:00', { dias: [5] })], {
      '2026-03-05': 'c',
      '2026-03-06': 'c',
    }),
    a('00:00'),
  )
  // On Friday two tasks were due and one was done, 0.5, so the day is lost and the streak is 0.
  // Saturday is sealed with nothing due.
  expect([rachaDeTareas(vivido, a('00:00')), vivido.tocaban?.[sabado]]).toEqual([0, 0])

  const sinLoIncumplido = { ...vivido, rutina: entreSemana }
  // Judged with the new routine, Friday would be 1 of 1 and won; the sealed count of what was due
  // keeps it lost.
  expect(rachaDeTareas(sinLoIncumplido, a('00:00'))).toBe(0)
  const conSabados = { ...vivido, rutina: [...vivido.rutina, bloque('c')] }
  const tarde = { '2026-03-06|b': { estado: 'cumplido', momento: 1 } as const }
  const alFinal = { ...conSabados, registros: { ...vivido.registros, ...tarde } }
  // The late mark makes Friday 2 of 2, and with Thursday the streak is 2. The daily block added
  // afterwards does not make the weekend due, or Saturday and Sunday would cut it.
  expect(rachaDeTareas(alFinal, a('00:00'))).toBe(2)
})
