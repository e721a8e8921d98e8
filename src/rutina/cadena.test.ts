import { expect, test } from 'vitest'
import type { Tarea } from '../documento/tipos.ts'
import { LETRAS_DIAS } from '../shell/fechas.ts'
import {
  cadenaDeTarea,
  claveDeRepeticion,
  deshacerCorte,
  fundirConAnterior,
  ultimaDeLaCadena,
} from './cadena.ts'
import { partirDesdeHoy } from './partir.ts'

/** «a>b b>c» son dos tareas, cada una con la que la sigue. */
const tareas = (dibujo: string) =>
  dibujo.split(' ').map(trozo => {
    const [id, sigue] = trozo.split('>')
    return { id, sigue } as Tarea
  })

test.each([
  ['hasta el final', 'a>b b>c c d', 'a', 'c'],
  ['desde el medio', 'a>b b>c c d', 'b', 'c'],
  ['un círculo se corta', 'a>b b>a', 'a', 'b'],
  ['si la siguiente se borró, no se sigue', 'a>b', 'a', 'a'],
  ['una que no existe es ella misma', 'a', 'z', 'z'],
])('última de la cadena: %s', (_caso, dibujo, id, ultima) =>
  expect(ultimaDeLaCadena(tareas(dibujo), id)).toBe(ultima),
)

test.each([
  ['antes y después, en cualquier orden', 'c a>b d b>c', 'b', ['a', 'b', 'c']],
  ['dos que siguen en la misma', 'a>c b>c c', 'a', ['a', 'b', 'c']],
  ['sola', 'a b>c c', 'a', ['a']],
])('cadena entera: %s', (_caso, dibujo, id, cadena) =>
  expect([...cadenaDeTarea(tareas(dibujo), id)].sort()).toEqual(cadena),
)

test.each([
  [{ repiteHasta: 'siempre', diasSemana: [5, 1, 5] }, 'siempre|1,5'],
  [{ repiteHasta: '2026-06-30' }, '2026-06-30|'],
  [{ repiteHasta: 'siempre', cada: 'mes', diasSemana: [1] }, 'siempre|mes'],
  [{ diasSemana: [5, 1] }, ''],
])('%j se repite como «%s»', (tarea, clave) => expect(claveDeRepeticion(tarea as Tarea)).toBe(clave))

/**
 * Los días de una tarea en una línea; sin decir el mes, son de marzo de 2026, que empieza en domingo:
 * «9» un solo día, «2..» cada día desde el 2, «2..20 S D» hasta el 20 los fines de semana, «3/5.. mes».
 */
function leer(texto: string, id = 'a'): Tarea {
  const [plazo, ...ritmo] = texto.split(' ')
  const [desde, hasta] = plazo.split('..')
  const [cada] = ritmo.filter(palabra => palabra === 'quincena' || palabra === 'mes')
  return {
    id,
    fecha: clave(desde),
    repiteHasta: hasta === undefined ? undefined : hasta ? clave(hasta) : 'siempre',
    diasSemana: cada || !ritmo.length ? undefined : ritmo.map(letra => LETRAS_DIAS.indexOf(letra)),
    cada,
    hora: '07:00',
    duracionMin: 30,
  } as Tarea
}

function clave(texto: string): string {
  const [dia, mes = '3'] = texto.split('/')
  return `2026-${mes.padStart(2, '0')}-${dia.padStart(2, '0')}`
}

function escribir({ fecha, repiteHasta, diasSemana = [], cada }: Tarea): string {
  const dia = (clave: string) => {
    const [, mes, dia] = clave.split('-').map(Number)
    return mes === 3 ? `${dia}` : `${dia}/${mes}`
  }
  const plazo = repiteHasta
    ? `${dia(fecha)}..${repiteHasta === 'siempre' ? '' : dia(repiteHasta)}`
    : dia(fecha)
  return [plazo, ...diasSemana.map(dia => LETRAS_DIAS[dia]), cada ?? []].flat().join(' ')
}

// El día 11 es miércoles. «hecha»: ya respondida; «tarde»: la hora de la tarea y su gracia ya pasaron.
test.each([
  // Se cambia entera: no hay días vividos que proteger, o los días siguen siendo los mismos.
  ['sólo cambia el nombre', '2..', '2..', '11 hecha', '2..'],
  ['aún no ha empezado', '20..', '16.. L', '11', '16.. L'],
  ['empieza hoy y no se ha hecho', '11..', '14.. S D', '11', '14.. S D'],
  ['empieza hoy, hecha, y hoy sigue tocando', '11..', '11.. X', '11 hecha', '11.. X'],
  ['se corrige cuándo empezó', '2..', '5..', '11', '5..'],
  ['un día suelto sin hacer se mueve', '9', '14', '11', '14'],
  ['un día suelto hecho cambia de nombre', '9', '9', '11 hecha', '9'],
  // Se parte: lo vivido se queda como estaba.
  ['de diaria a fin de semana, hecha hoy', '2..', '2.. S D', '11 hecha', '2..11 > 14.. S D'],
  ['de diaria a fin de semana, sin hacer hoy', '2..', '2.. S D', '11', '2..10 > 14.. S D'],
  [
    'de diaria a entre semana: hoy es de la nueva',
    '2..',
    '2.. L M X J V',
    '11 hecha',
    '2..10 > 11.. L M X J V',
  ],
  ['de fin de semana a diaria, a tiempo para hoy', '1.. S D', '1..', '11', '1..10 S D > 11..'],
  ['de fin de semana a diaria, con la hora pasada', '1.. S D', '1..', '11 tarde', '1..10 S D > 12..'],
  ['empezó hoy, se hizo, y pasa a otros días', '11..', '14.. S D', '11 hecha', '11..11 > 14.. S D'],
  ['de quincenal a mensual', '2.. quincena', '2.. mes', '11', '2..10 quincena > 2/4.. mes'],
  ['se aplaza', '2..', '16..', '11', '2..10 > 16..'],
  ['había terminado y vuelve', '2..6', '2..', '11', '2..6 > 11..'],
  ['se le pone final', '2..', '2..20', '11', '2..10 > 11..20'],
  ['de diaria a un solo día', '2..', '2', '11', '2..10 > 11'],
  ['de diaria a un solo día, con la hora pasada', '2..', '2', '11 tarde', '2..10 > 12'],
  ['de diaria a un solo día, ya hecha: es el de hoy', '2..', '2', '11 tarde hecha', '2..10 > 11'],
  ['un día suelto hecho se mueve', '9', '14', '11 hecha', '9 > 14'],
  ['un día suelto pasa a quincenal, a tiempo para hoy', '3', '3.. quincena', '17', '3 > 17.. quincena'],
  [
    'un día suelto pasa a quincenal, con la hora pasada',
    '3',
    '3.. quincena',
    '17 tarde',
    '3 > 31.. quincena',
  ],
  ['un día suelto pasa a mensual, con la hora pasada', '3', '3.. mes', '3/4 tarde', '3 > 3/5.. mes'],
  // No le queda nada por delante: lo vivido sólo se acorta.
  ['se le pone un final que ya pasó', '1.. S D', '1..8', '11', '1..8 S D'],
  ['a una quincenal también', '1.. quincena', '1..8', '11', '1..8 quincena'],
  ['su último día es hoy, pero su hora ya pasó', '1.. S D', '1..11', '11 tarde', '1..10 S D'],
])('partir desde hoy: %s', (_caso, guardada, editada, dia, quedan) => {
  const [hoy, ...como] = dia.split(' ')
  const partes = partirDesdeHoy(leer(guardada), leer(editada), 'b', {
    hoy: clave(hoy),
    minutoAhora: como.includes('tarde') ? 12 * 60 : 6 * 60,
    graciaMin: 20,
    respondida: como.includes('hecha'),
  })

  expect(partes.map(escribir).join(' > ')).toBe(quedan)
  expect(partes.map(({ id, sigue }) => [id, sigue])).toEqual(
    partes.length > 1
      ? [
          ['a', 'b'],
          ['b', undefined],
        ]
      : [['a', undefined]],
  )
})

/** «2..11 > 14.. S D» son las tareas a y b, y a lleva a b. */
function cadena(texto: string): Tarea[] {
  return texto.split(' > ').map((trozo, i, todos) => ({
    ...leer(trozo, 'abc'[i]),
    sigue: i + 1 < todos.length ? 'abc'[i + 1] : undefined,
  }))
}
const dibujar = (tareas: Tarea[]) => tareas.map(tarea => `${tarea.id}:${escribir(tarea)}`).join(' > ')

test.each([
  ['las dos tocan hoy: queda la nueva', '2..11 > 11..', 'a', 'a:2..10 > b:11..', 'b'],
  ['a la de antes no le queda ningún día', '2..10 > 11 > 11..', 'b', 'a:2..10 > c:11..', 'c'],
  ['la nueva no toca hoy', '2..11 > 14.. S D', 'a', 'a:2..11 > b:14.. S D', 'a'],
])('fundir con la anterior: %s', (_caso, texto, respondida, quedan, conRegistro) => {
  const tareas = cadena(texto)
  const registro = { estado: 'cumplido', momento: 1 } as const
  const fundidas = fundirConAnterior(
    tareas,
    { [`2026-03-11|${respondida}`]: registro },
    tareas.at(-1)!,
    clave('11'),
  )

  expect(dibujar(fundidas.tareas)).toBe(quedan)
  expect(fundidas.tareas.map(({ sigue }) => sigue)).toEqual([
    ...fundidas.tareas.slice(1).map(({ id }) => id),
    undefined,
  ])
  expect(fundidas.registros).toEqual({ [`2026-03-11|${conRegistro}`]: registro })
})

test.each([
  ['la de antes termina ayer', '2..11 > 14.. S D', 'a', 'a:2..10 > b:14.. S D'],
  ['si sólo tenía hoy, se va', '2..10 > 11 > 14', 'b', 'a:2..10 > c:14'],
  ['si la nueva también toca hoy, nada', '2..10 > 11..', 'b', 'a:2..10 > b:11..'],
  ['si no terminaba hoy, nada', '2..9 > 14..', 'a', 'a:2..9 > b:14..'],
])('borrar lo de hoy deshace el corte: %s', (_caso, texto, id, quedan) =>
  expect(dibujar(deshacerCorte(cadena(texto), id, clave('11')))).toBe(quedan),
)
