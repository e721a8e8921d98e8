/*
 * Checks the report builders through informeDeVista, mostly by changing one piece of a shared
 * first-day data set and reading back a single block. The clock is fixed, so expectations can name
 * exact dates, and today is 5 January 2027. Many cases sit right on a threshold or a tie, so
 * moving a limit by one breaks a test. The headline and the plain-text output are also called
 * directly.
 */
import { expect, test } from 'vitest'
import type { DatosPanel, LimitePanel, Producto, Ruta } from '../../mantenimiento/metricas/datosPanel.ts'
import { NOCHE, PRIMER_DIA } from '../pruebas/primerDia.ts'
import type { Bloque, BloqueInforme, OpcionesInforme } from './bloques.ts'
import { informeDeVista } from './informeDeVista.ts'
import { titularDelConsumo } from './resumen.ts'
import { barraDeTexto, informeComoTexto } from './texto.ts'
import { type LoQueEspera, NADA_ESPERA } from './veredicto.ts'

/**
 * Replaces whole top-level keys of PRIMER_DIA, not nested ones, so a test that changes one part of
 * `producto` or `reporteDia` has to spread the original itself. `mas` comes last and could also
 * override the clock.
 */
const bloquesDe = (
  vista: Parameters<typeof informeDeVista>[0],
  datos: Partial<DatosPanel>,
  mas?: OpcionesInforme,
) => informeDeVista(vista, { ...PRIMER_DIA, ...datos }, { ahora: NOCHE, ...mas }).bloques
/**
 * Returns the first block of that kind, and the title only matters when one is given. The cast
 * hides a missing block, so the test then fails on the undefined result.
 */
const uno = <T extends BloqueInforme['t']>(bloques: BloqueInforme[], t: T, titulo = '') =>
  bloques.find(
    bloque => bloque.t === t && (!titulo || ('titulo' in bloque && bloque.titulo === titulo)),
  ) as Bloque<T>

/**
 * `usado` equals `pct` and `tope` is 100, so the percentage and the amounts agree whichever one
 * the code reads.
 */
const limite = (pct: number, nombre = 'Lecturas'): LimitePanel => {
  return { clave: nombre, nombre, pct, usado: pct, tope: 100, por: 'día', area: 'La base' }
}
/**
 * One person, Eva, out of nine checked; the rest parameter shadows the function's name and fills
 * the property.
 */
const faltan = (...faltan: string[]) => ({ revisadas: 9, lista: [{ uid: 'eva', nombre: 'Eva', faltan }] })

// Pins the steps of the headline: 69 is calm, 70 asks for care, 90 is red and 100 means used up.
// On a tie the first limit listed wins, while a 100 beats a 70 listed before it. A red permission
// warning outranks a limit at 70, but missing only `noMolestar` or `otro` raises nothing. The name
// is lowered inside the sentence without touching «MB».
test.each<[string, Pick<DatosPanel, 'limites' | 'permisos'>, string, string]>([
  ['sin nada medido', { limites: [] }, 'Todo en calma', 'bien'],
  ['por debajo del 70 %', { limites: [limite(69)] }, 'Todo en calma', 'bien'],
  ['al 70 %', { limites: [limite(70, 'Memoria (MB)')] }, 'Ojo con memoria (MB)', 'cuidado'],
  ['dos iguales', { limites: [limite(90), limite(90, 'Portero')] }, 'Lecturas casi al tope', 'mal'],
  ['al 100 %', { limites: [limite(70), limite(100, 'Portero')] }, 'Portero: se acabó el cupo', 'mal'],
  [
    'debajo hay una marca roja',
    { limites: [limite(70)], permisos: faltan('microfono') },
    'A 1 persona le faltan permisos',
    'mal',
  ],
  [
    'lo que falta no importa',
    { limites: [], permisos: faltan('noMolestar', 'otro') },
    'Todo en calma',
    'bien',
  ],
])('el titular de hoy: %s', (_caso, datos, texto, tono) => {
  expect(titularDelConsumo(datos)).toMatchObject({ texto, tono })
})

// Fixes the order of precedence. A request for help wins even over a quota at 100, and a used-up
// quota shows when nothing waits. An object with only `telefonos` leaves the other counts unknown,
// which must not read as calm.
test.each<[string, LoQueEspera, number, string]>([
  ['nada espera', NADA_ESPERA, 10, 'Todo en calma'],
  ['aún no se sabe', { telefonos: 0 }, 10, 'Aún no se sabe si algo espera'],
  ['alguien pide ayuda', { ...NADA_ESPERA, reportes: 2, ayuda: 1 }, 100, 'Hay algo que no puede esperar'],
  ['nada espera y no hay sitio', NADA_ESPERA, 100, 'Portero: se acabó el cupo'],
])('lo que se lleva de hoy, sin nombres: %s', (_caso, esperan, pct, texto) => {
  const limites = [limite(pct, 'Portero')]
  expect(uno(bloquesDe('resumen', { limites }, { esperan }), 'titular').texto).toBe(texto)
})

// Boundary values of the goals: 8000 ms is still «cuidado» and 8100 is already «mal», while an
// abandonment of exactly 15 % still counts as good. Values are written with a decimal comma.
test.each<[string, Partial<Producto>, string, string]>([
  ['Tarda en entrar', { voz: { exito: null, msMedio: 5000, abandono: null } }, '5,0 s', 'bien'],
  ['Tarda en entrar', { voz: { exito: null, msMedio: 8000, abandono: null } }, '8,0 s', 'cuidado'],
  ['Tarda en entrar', { voz: { exito: null, msMedio: 8100, abandono: null } }, '8,1 s', 'mal'],
  ['Se van en el 1.er minuto', { voz: { exito: null, msMedio: null, abandono: 15 } }, '15 %', 'bien'],
  ['Sin ningún fallo', { sinFallos: 98.9 }, '98,9 %', 'cuidado'],
  ['Vuelven cada día', { stickiness: 24 }, '24 %', 'mal'],
])('la meta «%s»', (nombre, producto, valor, tono) => {
  // `producto` is merged by hand because bloquesDe would otherwise replace all of it with the
  // single field under test.
  const filas = uno(bloquesDe('crecer', { producto: { ...PRIMER_DIA.producto, ...producto } }), 'filas')
  expect(filas.items.find(fila => fila.nombre === nombre)).toMatchObject({ valor, tono })
})

/**
 * The state doubles as the title, and `hecho` stays undefined for ideas that are not done.
 */
const idea = (estado: Ruta['items'][number]['estado'], hecho?: string) => {
  return { titulo: estado, categoria: 'Voz', estado, pedido: '2027-01-02', hecho, detalle: '' }
}

test('de lo que se tarda no se dice nada hasta que algo está hecho', () => {
  const nada = bloquesDe('ruta', { ruta: { items: [idea('pendiente')] } })
  expect(uno(nada, 'titular').detalle).toBe('Desde el 2 ene.')
  expect(uno(nada, 'cifras').items[3].valor).toBe('—')
  // Asked for and done on the same day gives zero days, which is worded as less than one. The
  // discarded idea leaves the denominator, so the ring reads 1 of 1 and not 1 of 2.
  const elMismoDia = bloquesDe('ruta', { ruta: { items: [idea('hecho', '2027-01-02'), idea('descartado')] } })
  expect(uno(elMismoDia, 'titular').detalle).toContain('tarda menos de un día')
  expect(uno(elMismoDia, 'anillos').items[0]).toMatchObject({ pct: 100, nota: '1 de 1' })
})

test('un cobro pasado tocaba ese día, y cuenta entre los próximos', () => {
  const cobro = { nombre: 'Dominio', para: 'Las dos', pago: '', cuenta: '', uso: '', decidir: '', estado: '' }
  // One charge three days past, one today, one tomorrow and one five days ahead. The first three
  // make up the «3 cobros»; the one on the 10th falls outside the four days.
  const items = ['2027-01-02', '2027-01-05', '2027-01-06', '2027-01-10'].map(proxima => {
    return { ...cobro, usd: 120, ciclo: 'año', proxima }
  })
  const bloques = bloquesDe('suscripciones', {
    suscripciones: { revisado: '2027-01-01', items, porConfirmar: [] },
  })
  // Four yearly charges of 120 add up to 480 a year, which is 40 a month.
  expect(uno(bloques, 'titular')).toMatchObject({
    texto: '3 cobros en los próximos 4 días',
    detalle: expect.stringContaining('Unos 40 $ al mes'),
  })
  // Only the part of each note before the first « · » is compared, so the rest of the note can
  // change without breaking this.
  expect(uno(bloques, 'filas').items.map(({ nota }) => nota!.split(' · ')[0])).toEqual([
    'tocaba el 2 ene',
    'se cobra HOY',
    'se cobra mañana',
    'se cobra el 10 ene (en 5 días)',
  ])
})

test('un día va por donde va su pieza más atrasada', () => {
  const pieza = { titulo: 'Rut', nota: 'Con Noemí' }
  // The 6th has a video in production and an «animo» at the script stage, so the day must show the
  // script. The piece on the 20th is fifteen days away and lies outside the list.
  const contenido: DatosPanel['contenido'] = {
    piezas: [
      { ...pieza, dia: '2027-01-06', tipo: 'video', estado: 'produccion' },
      { ...pieza, dia: '2027-01-06', tipo: 'animo', estado: 'guion' },
      { ...pieza, dia: '2027-01-07', tipo: 'animo', estado: 'idea' },
      { ...pieza, dia: '2027-01-20', tipo: 'video', estado: 'idea' },
    ],
    meses: [],
    costes: { revisado: '2027-01-01', escenarios: [], planB: [], vigilar: '' },
  }
  // toMatchObject also compares the length of an array, so this proves that the piece of the 20th
  // is absent.
  expect(uno(bloquesDe('contenido', { contenido }), 'filas', 'Los próximos 14 días').items).toMatchObject([
    { nombre: '6 ene · 🎬 Rut', valor: '✍️ guion', nota: 'Con Noemí · Además: 🎙️ ánimo y 📖 devocional.' },
    { nombre: '7 ene · 🎙️📖 Ánimo y devocional', valor: '💡 idea' },
  ])
})

test('quienes están en los minutos de voz estuvieron en una sala, aunque su teléfono aún no lo haya contado', () => {
  const dia = PRIMER_DIA.reporteDia!.dia
  // Uses the same day as the report; the voice minutes know of two people there, and that count
  // has to reach both the headline and the third figure.
  const voz = { dias: [{ dia, personas: 2, salas: { 'devocional-madrugada': { min: 6 } } }] }
  const bloques = bloquesDe('dia', { voz })
  expect(uno(bloques, 'titular').detalle).toContain('2 personas entraron a una sala.')
  expect(uno(bloques, 'cifras').items[2]).toMatchObject({ valor: '2', etiqueta: 'en salas' })
})

test('con más de dos personas con fallos, el día pide cuidado', () => {
  // Three people, of whom `slice` passes two and then three, to stand on each side of the limit.
  const conFallos = ['ana', 'eva', 'leo'].map(uid => ({ uid, nombre: uid }))
  const tonoCon = (cuantas: number) =>
    uno(
      bloquesDe('dia', { reporteDia: { ...PRIMER_DIA.reporteDia!, conFallos: conFallos.slice(0, cuantas) } }),
      'titular',
    ).tono
  expect([tonoCon(2), tonoCon(3)]).toEqual(['bien', 'cuidado'])
})

test('la voz es casi todo el gasto sólo si lo es', () => {
  // Reads stay at 10 per person and only the voice minutes vary, so the sentence can only depend
  // on voice: 42 is not enough for it and 90 is.
  const conVoz = (minutosVoz: number) =>
    uno(
      bloquesDe('proyeccion', { proyeccion: { dias: 9, porPersona: { lecturas: 10, minutosVoz } } }),
      'titular',
    )
  expect(conVoz(42).detalle).not.toContain('casi todo')
  expect(conVoz(90).detalle).toContain('La voz es casi todo el gasto.')
})

test('en un mensaje, un reporte de otro día no lo llama hoy', () => {
  // Gives 1 on 3 January and 4 on 4 January. The last point is the day before NOCHE, so it must
  // appear by its date; the mean of 2.5 is shown as 3.
  const puntos = [1, 4].map((n, i) => ({ dia: `2027-01-0${i + 3}`, n }))
  const bloques: BloqueInforme[] = [
    { t: 'serie', titulo: 'Personas', unidad: 'personas', puntos },
    { t: 'serie', titulo: 'Vacía', unidad: 'personas', puntos: [] },
    {
      t: 'filas',
      titulo: 'Filas',
      items: [
        { nombre: 'Sola', valor: '' },
        { nombre: 'Con', valor: '2', tono: 'mal' },
      ],
    },
  ]
  // The slice skips the four opening lines and the last two, leaving the section itself. The empty
  // series leaves no trace, and a row without a value loses its colon.
  const texto = informeComoTexto([{ id: 'dia', titulo: 'Día', emoji: '📅', bloques }], NOCHE)
  expect(texto.split('\n').slice(4, -2)).toEqual([
    '*📅 DÍA*',
    '',
    '*Personas* · 4 ene 4 · media 3 · máximo 4',
    '',
    '*Filas*',
    '• Sola',
    '🔴 Con: *2*',
  ])
  // 0.45 of ten marks is 4.5 and rounds up to five; values above 1 or below 0 are held to a full
  // or an empty bar.
  expect([0.45, 1.04, -0.03].map(fraccion => barraDeTexto(fraccion))).toEqual([
    '▰▰▰▰▰▱▱▱▱▱',
    '▰'.repeat(10),
    '▱'.repeat(10),
  ])
})
