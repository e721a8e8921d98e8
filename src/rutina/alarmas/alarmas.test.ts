import { expect, test, vi } from 'vitest'
import type { BloqueRutina, DatosLocales } from '../../documento/tipos.ts'
import { diaDeAlarma, proximaAlarma, sucesosDeAlarma, tiempoHastaAlarma } from './alarmas.ts'

const orar = {
  id: 'orar',
  nombre: 'Orar',
  hora: '06:00',
  dias: [0, 1, 2, 3, 4, 5, 6],
  activo: true,
  timbre: 'campana',
  avisoPrevioMin: 10,
  porque: '',
} as unknown as BloqueRutina

const conBloques = (...bloques: Partial<BloqueRutina>[]) =>
  ({
    planes: [],
    tareas: [],
    registros: { '2026-03-09|hecho': { estado: 'cumplido', momento: 1 } },
    rutina: bloques.map(bloque => ({ ...orar, ...bloque })),
  }) as unknown as DatosLocales

const horas = (datos: DatosLocales, desde: Date, dias: number) =>
  sucesosDeAlarma(datos, desde, dias).map(
    ({ cuando, previo }) =>
      `${cuando.getDate()} ${cuando.toTimeString().slice(0, 5)}${previo ? ' previo' : ''}`,
  )

test.each<[string, Partial<BloqueRutina>, string[]]>([
  ['un rato antes y a su hora', {}, ['9 05:50 previo', '9 06:00', '10 05:50 previo', '10 06:00']],
  ['el aviso no cae en la víspera', { hora: '05:05', avisoPrevioMin: 306 }, ['9 05:05', '10 05:05']],
  ['sin timbre, sólo el aviso', { timbre: 'ninguno' }, ['9 05:50 previo', '10 05:50 previo']],
  [
    'copiado en el reloj, suena aunque no tenga timbre',
    { timbre: 'ninguno', enReloj: true, avisoPrevioMin: 0 },
    ['9 06:00', '10 06:00'],
  ],
  ['lo hecho hoy vuelve mañana', { id: 'hecho' }, ['10 05:50 previo', '10 06:00']],
  ['lo de este mismo minuto ya no cuenta', { hora: '05:00' }, ['10 04:50 previo', '10 05:00']],
])('desde el lunes a las 05:00, dos días: %s', (_caso, bloque, esperadas) =>
  expect(horas(conBloques(bloque), new Date(2026, 2, 9, 5), 2)).toEqual(esperadas),
)

test('cada alarma dice lo que toca, y el aviso previo, que falta poco', () => {
  const datos = conBloques(
    { enReloj: true },
    { id: 'leer', nombre: 'Leer', porque: 'Para conocerle', hora: '05:55' },
  )
  const alarmas = sucesosDeAlarma(datos, new Date(2026, 2, 9, 5, 47), 1)
  expect(alarmas.map(({ titulo, cuerpo, enReloj }) => [titulo, cuerpo, enReloj])).toEqual([
    ['En unos minutos: Orar', 'Ve terminando lo que tienes entre manos.', undefined],
    ['Leer', 'Para conocerle', undefined],
    ['Orar', 'Es la hora. Empieza.', true],
  ])
})

test('las horas siguen siendo las del reloj cuando éste cambia', () => {
  vi.stubEnv('TZ', 'Europe/Madrid')
  expect(horas(conBloques({ avisoPrevioMin: 0 }), new Date(2026, 2, 28, 12), 3)).toEqual([
    '29 06:00',
    '30 06:00',
  ])
  vi.unstubAllEnvs()
})

test('la próxima se busca hasta el mismo día de la semana que viene', () => {
  const ahora = new Date(2026, 2, 9, 7)
  expect(proximaAlarma(conBloques({ dias: [1], avisoPrevioMin: 0 }), ahora)?.cuando).toEqual(
    new Date(2026, 2, 16, 6),
  )
  expect(proximaAlarma(conBloques({ activo: false }), ahora)).toBeNull()
})

test.each([
  ['suena otra vez', 'inicio', {}, new Date(2026, 2, 9, 6, 12)],
  [
    'si ya se contestó, no',
    'inicio',
    { '2026-03-09|orar': { estado: 'cumplido' } },
    new Date(2026, 2, 10, 6),
  ],
  ['si era el aviso y antes llega la hora, no', 'previo', {}, new Date(2026, 2, 10, 6)],
] as const)('la pospuesta %s', (_caso, tipo, registros, cuando) => {
  const datos = { ...conBloques({ avisoPrevioMin: 0 }), registros } as DatosLocales
  const pospuesta = {
    id: 'orar',
    tipo,
    fecha: '2026-03-09',
    minuto: 360,
    momento: +new Date(2026, 2, 9, 6, 12),
  }
  expect(proximaAlarma(datos, new Date(2026, 2, 9, 6, 2), [pospuesta])?.cuando).toEqual(cuando)
})

test.each([
  [new Date(2026, 2, 9, 23, 59), 'hoy'],
  [new Date(2026, 2, 10, 0, 0), 'mañana'],
  [new Date(2026, 2, 14, 6), 'sábado'],
  [new Date(2026, 2, 16, 6), 'lunes'],
])('desde el lunes 9, %s es «%s»', (cuando, dia) =>
  expect(diaDeAlarma(cuando, new Date(2026, 2, 9, 22))).toBe(dia),
)

test.each([
  [-5, '00:00'],
  [59.6, '01:00'],
  [3599, '59:59'],
  [3599.5, '1:00:00'],
  [90_065, '25:01:05'],
])('a %d segundos, «%s»', (segundos, texto) =>
  expect(tiempoHastaAlarma(new Date(segundos * 1000), new Date(0))).toBe(texto),
)
