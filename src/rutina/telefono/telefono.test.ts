// Antes que la aplicación: al arrancar mira si está en un teléfono.
import '../pruebas/telefono.ts'
import { beforeEach, expect, test, vi } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { BloqueRutina, DatosLocales, Tarea } from '../../documento/tipos.ts'
import { claveDeFecha, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { horaDe } from '../../shell/minutos.ts'
import { telefono } from '../pruebas/telefono.ts'
import { programarAvisoDeRachas, textoDelAviso } from './avisoRachas.ts'
import { programarRepasos } from './avisoRepasos.ts'
import { programarAvisos } from './avisos.ts'
import { ofertasDe } from './cronometro.ts'
import { programarDespertador } from './entregar.ts'
import { copiarRutinaAlReloj, porBorrarDelReloj } from './reloj.ts'

const LUNES = new Date('2026-03-09T05:00')
const orar: BloqueRutina = {
  id: 'orar',
  nombre: 'Orar',
  hora: '06:00',
  dias: TODOS_LOS_DIAS,
  duracionMin: 30,
  activo: true,
  categoria: 'fe',
  timbre: 'campana',
  avisoPrevioMin: 10,
  porque: '',
}
const con = (...bloques: Partial<BloqueRutina>[]) =>
  completarDatos({ rutina: bloques.map((bloque, i) => ({ ...orar, id: `b${i}`, ...bloque })) })

interface Entregada {
  cuerpo: string
  cuando: number
  titulo: string
  idSuceso: string
  modo?: string
}
async function entregadas(datos: DatosLocales, pospuestas = [] as never[], ahora = LUNES) {
  const respuesta = await programarDespertador(datos, pospuestas, ahora)
  const { alarmas, posponerMin } = telefono.ultimo('AlarmaExacta.programar') as unknown as {
    alarmas: Entregada[]
    posponerMin: number
  }
  return {
    respuesta,
    alarmas,
    posponerMin,
    textos: alarmas.map(({ cuando, titulo }) => `${horaDe(cuando)} ${titulo}`),
  }
}

beforeEach(() => {
  localStorage.clear()
  telefono.pedido.length = 0
})

test('el teléfono recibe dos semanas de alarmas, con sus avisos previos, y las pospuestas', async () => {
  const { alarmas, textos, posponerMin, respuesta } = await entregadas(con({}))
  expect(textos.slice(0, 3)).toEqual([
    '05:50 En unos minutos: Orar',
    '06:00 Orar',
    '05:50 En unos minutos: Orar',
  ])
  expect(alarmas).toHaveLength(28)
  expect(posponerMin).toBe(10)
  expect(respuesta).toEqual({ programadas: 28, error: null })

  const pospuesta = {
    id: 'b0',
    tipo: 'inicio',
    fecha: '2026-03-09',
    minuto: 360,
    momento: +new Date('2026-03-09T06:10'),
  }
  const despues = await entregadas(con({}), [pospuesta as never], new Date('2026-03-09T06:00:20'))
  expect(despues.textos[0]).toBe('06:10 Orar')
})

test.each<[string, Partial<BloqueRutina>, string[]]>([
  ['lo que sólo vibra, su aviso', { timbre: 'ninguno' }, ['05:50 En unos minutos: Orar']],
  [
    'con copia en el reloj, también su hora',
    { timbre: 'ninguno', enReloj: true },
    ['05:50 En unos minutos: Orar', '06:00 Orar'],
  ],
])('del despertador se espera %s', async (_caso, bloque, esperadas) => {
  const { textos } = await entregadas(con({ ...bloque, dias: [1] }))
  expect(textos.slice(0, textos.length / 2)).toEqual(esperadas)
})

test('con la aplicación cerrada con código, el teléfono no sabe por qué se puso la alarma', async () => {
  const porque = 'Por mis hijos'
  expect((await entregadas(con({ porque }))).alarmas[0]).toMatchObject({ cuerpo: porque })
  localStorage.setItem('brisel.cerradura', '{}')
  expect(JSON.stringify((await entregadas(con({ porque }))).alarmas)).not.toContain(porque)
})

test('como mucho 150, y 80 si Android cerró la aplicación por tener tantas', async () => {
  const muchas = con(...Array.from({ length: 12 }, () => ({})))
  expect((await entregadas(muchas)).alarmas).toHaveLength(150)
  localStorage.setItem('pradelo.alarmas.freno', `${+LUNES - 6 * 86_400_000}`)
  expect((await entregadas(muchas)).alarmas).toHaveLength(80)
})

const ABRIR = 890_620
const deDiario = (cuantos: number) => Array.from({ length: cuantos }, () => ({}))
test.each<[string, Partial<BloqueRutina>[], dias: number, aviso: string | undefined]>([
  ['una alarma diaria', deDiario(1), 14, '2026-03-21T20:00'],
  ['doce al día: los avisos previos les dejan el sitio', deDiario(12), 12, '2026-03-19T20:00'],
  ['una por semana', [{ dias: [0] }], 2, '2026-03-21T20:00'],
  ['ninguna en dos semanas: la víspera de la primera', [{ desde: '2026-06-01' }], 0, '2026-05-31T20:00'],
  ['nada que haga falta recibir', [{ activo: false }], 0, undefined],
])('a quien no abre Pradelo se le dice antes de la última: %s', async (_caso, bloques, dias, aviso) => {
  const { alarmas, textos } = await entregadas(con(...bloques))
  expect(new Set(alarmas.map(({ cuando }) => claveDeFecha(new Date(cuando)))).size).toBe(dias)
  // Hasta mañana no falta ningún aviso previo.
  expect(textos.slice(0, bloques.length).every(texto => texto.startsWith('05:50'))).toBe(true)
  // La última lo dice también, por si el aviso no pudo salir.
  expect(alarmas.filter(({ cuerpo }) => cuerpo.endsWith('siga despertándote.'))).toEqual(
    aviso ? alarmas.slice(-1) : [],
  )
  const esperado = { id: ABRIR, ...(aviso && { schedule: { at: new Date(aviso).toISOString() } }) }
  const pedido = `LocalNotifications.${aviso ? 'schedule' : 'cancel'}`
  await vi.waitFor(() => expect(telefono.ultimo(pedido)).toMatchObject({ notifications: [esperado] }))
})

test('se dice lo que el teléfono no guardó', async () => {
  const { responde } = telefono
  const antes = responde['AlarmaExacta.programar']
  responde['AlarmaExacta.programar'] = () => ({ programadas: 150, confirmadas: 120 })
  expect((await entregadas(con({}))).respuesta).toEqual({
    programadas: 120,
    error: 'Android solo guardó 120 de 150 alarmas.',
  })
  responde['AlarmaExacta.programar'] = () => Promise.reject(new Error('sin permiso'))
  expect((await entregadas(con({}))).respuesta).toEqual({ programadas: 0, error: 'sin permiso' })
  responde['AlarmaExacta.programar'] = antes
})

test.each<[string, string[], number, string[]]>([
  ['una hora antes, y una vez por lo que empieza casi a la vez', ['08:00', '08:10'], 60, ['07:00 08:00']],
  ['de noche no pregunta', ['07:30'], 60, []],
  ['media hora antes', ['07:30'], 30, ['07:00 07:30']],
  ['si no se quiere, nunca', ['09:00'], 0, []],
])('la cuenta atrás flotante se ofrece: %s', async (_caso, horas, minutos, esperadas) => {
  const { paraElTelefono } = await import('./entregar.ts')
  const disparos = paraElTelefono(con(...horas.map(hora => ({ hora, dias: [1] }))), [], LUNES)
  const ofertas = ofertasDe(disparos, minutos, +LUNES)
  expect(ofertas.map(({ cuando, objetivo }) => `${horaDe(cuando)} ${horaDe(objetivo)}`)).toEqual(esperadas)
})

test('en el reloj del móvil hay una alarma por hora y días, y la que sobra se pide borrar', async () => {
  vi.useFakeTimers({ now: LUNES })
  const copiar = async (datos: DatosLocales, ahora = LUNES) => {
    telefono.pedido.length = 0
    const copia = copiarRutinaAlReloj(datos, ahora)
    await vi.runAllTimersAsync()
    await copia
    return telefono.pedido.map(([, datos]) => datos as object)
  }
  const laborables = [1, 2, 3, 4, 5]
  const dos = con({ enReloj: true, dias: laborables }, { enReloj: true, dias: laborables, nombre: 'Leer' })
  expect(await copiar(dos)).toEqual([{ hora: 6, minuto: 0, titulo: 'Pradelo · Orar', dias: laborables }])
  expect(await copiar(dos)).toEqual([])

  // Suena en el reloj: Pradelo sólo deja su aviso fijo.
  const { alarmas } = await entregadas(dos)
  expect(alarmas.filter(({ modo }) => modo === 'fijo')).toHaveLength(20)

  const movida = con({ enReloj: true, dias: laborables, hora: '06:30' })
  expect(await copiar(movida)).toMatchObject([{ hora: 6, minuto: 30 }])
  expect(porBorrarDelReloj()).toEqual([{ hora: '06:00', dias: laborables, nombre: 'Orar' }])
  await copiar(dos)
  expect(porBorrarDelReloj()).toMatchObject([{ hora: '06:30' }])
  // Sin nada en el documento no se borra nada: puede que aún no haya vuelto de la copia.
  await copiar(con())
  expect(porBorrarDelReloj()).toHaveLength(1)

  const suelta = {
    id: 't',
    nombre: 'Médico',
    fecha: '2026-03-10',
    hora: '07:00',
    enReloj: true,
    timbre: 'campana',
  }
  const cita = completarDatos({ tareas: [suelta as Tarea] })
  expect(await copiar(cita)).toEqual([])
  expect(await copiar(cita, new Date('2026-03-09T08:00'))).toMatchObject([
    { hora: 7, titulo: 'Pradelo · Médico', dias: [] },
  ])
  vi.useRealTimers()
})

test('caben cuarenta avisos, y con el freno ninguno', async () => {
  const avisos = [1, 2, 3, 4, 5].map(id => ({ id }) as never)
  telefono.responde['LocalNotifications.getPending'] = () => ({
    notifications: Array.from({ length: 39 }, (_, i) => ({ id: 100 + i })).with(0, { id: 1 }),
  })
  expect(await programarAvisos(avisos)).toBe(2)
  expect(telefono.ultimo('LocalNotifications.schedule')).toEqual({ notifications: [{ id: 1 }, { id: 2 }] })
  localStorage.setItem('pradelo.alarmas.freno', `${Date.now()}`)
  expect(await programarAvisos(avisos)).toBe(0)
  telefono.responde['LocalNotifications.getPending'] = () => ({ notifications: [] })
})

test.each([
  [
    { faltan: 3, racha: 5 },
    { hoy: true, racha: 2 },
    '🔥 No pierdas tus rachas',
    'Te faltan 3 tareas para no perder tu racha de 5 días.',
  ],
  [
    { faltan: 1, racha: 0 },
    { hoy: true, racha: 2 },
    '🔥 Todavía estás a tiempo',
    'Te falta 1 tarea para empezar tu racha.',
  ],
  [
    { faltan: 0, racha: 0 },
    { hoy: false, racha: 1 },
    '🔥 No pierdas tus rachas',
    'Tu racha de Biblia (1 día) se pierde a medianoche: lee un capítulo.',
  ],
])('el aviso de la noche: %o y %o', (tareas, biblia, titulo, cuerpo) => {
  expect(textoDelAviso({ tareas, biblia })).toEqual({ titulo, cuerpo })
})

test.each([
  [
    'en juego, dos esta noche y una las tres siguientes',
    1,
    '20:00',
    [890612, 890613, 890600, 890602, 890604],
  ],
  ['pasadas las nueve, una', 1, '21:00:10', [890613, 890600, 890602, 890604]],
  ['cumplido todo, esta noche ninguno', 0, '20:00', [890600, 890602, 890604]],
])('los avisos de rachas del sábado: %s', async (_caso, faltan, hora, ids) => {
  const entrada = { tareas: { faltan, racha: 1 }, biblia: { hoy: true, racha: 1 } }
  await programarAvisoDeRachas(entrada, new Date(`2026-03-14T${hora}`))
  const { notifications } = telefono.ultimo('LocalNotifications.schedule') as unknown as {
    notifications: { id: number }[]
  }
  expect(notifications.map(({ id }) => id)).toEqual(ids)
})

test('los planes que se repasan avisan esta noche y las tres siguientes, hasta que se hace', async () => {
  const plan = (id: string, resto = {}) =>
    ({
      id,
      nombre: id,
      activo: true,
      desde: '2026-03-01',
      horaExamen: '21:30',
      puntos: [{ id: 'q', texto: 'Oré.' }],
      ...resto,
    }) as never
  const planes = [
    plan('Perdón'),
    plan('Ayuno', { horaExamen: '20:00', desde: '2026-03-12' }),
    plan('Pureza'),
    plan('En pausa', { activo: false }),
    plan('Sin repaso', { puntos: [] }),
  ]
  const avisos = async (planesRegistros = {}, conNombre = true) => {
    await programarRepasos(completarDatos({ planes, planesRegistros }), conNombre, LUNES)
    const { notifications } = telefono.ultimo('LocalNotifications.schedule') as unknown as {
      notifications: { id: number; body: string; schedule: { at: string } }[]
    }
    return notifications.map(({ body, schedule }) => {
      const cuando = new Date(schedule.at)
      return `${cuando.getDate()} ${horaDe(cuando)} ${body}`
    })
  }
  const dos = '¿Cómo te fue hoy con «Perdón» y 1 más?'
  const otrasNoches = [
    `10 21:30 ${dos}`,
    `11 21:30 ${dos}`,
    '12 20:00 ¿Cómo te fue hoy con «Ayuno»?',
    `12 21:30 ${dos}`,
  ]
  expect(await avisos()).toEqual([`9 21:30 ${dos}`, ...otrasNoches])

  const repasado = { repasado: 1, puntos: {} }
  const hecho = { '2026-03-09|plan|Perdón': repasado, '2026-03-09|plan|Pureza': repasado }
  telefono.pedido.length = 0
  expect(await avisos(hecho)).toEqual(otrasNoches)
  // El del lunes ya estaba puesto.
  expect(telefono.ultimo('LocalNotifications.cancel')).toMatchObject({
    notifications: expect.arrayContaining([{ id: 890_710 }]),
  })
  expect((await avisos({}, false))[0]).toBe('9 21:30 ¿Cómo te fue hoy?')
})
