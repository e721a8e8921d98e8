/*
 * Checks the rules of progress on plain values: when questions return, when another lesson fits,
 * when a seal is won and how a run of days is counted. It also covers cleaning damaged data and
 * joining the progress of two phones. The rules take the day as a text and return the resulting
 * progress, so these cases need no clock. Only the last test goes through the stored progress,
 * with a full storage and fake timers.
 */
import { expect, test, vi } from 'vitest'
import { cambiarProgreso, leerProgreso } from './progreso.ts'
import { diasSeguidos } from './racha.ts'
import { juntar, limpiarProgreso, type ProgresoEscuela, vacio } from './registro.ts'
import {
  pendientes,
  proximoRepaso,
  puedeEmpezarOtra,
  registrarLeccion,
  responderRepaso,
  sellar,
} from './reglas.ts'

/**
 * Starts from empty progress, so a case names only the parts that matter to it.
 */
const con = (cambio: Partial<ProgresoEscuela>): ProgresoEscuela => ({ ...vacio(), ...cambio })

test('cada pregunta vuelve a su tiempo, y repetir la lección no cambia nada', () => {
  // A right answer starts in box 2 and returns after 7 days, on the 10th; a wrong one starts in
  // box 1 and returns after 3, on the 6th.
  const hecha = registrarLeccion(vacio(), '3.2', [true, false, true], '2025-03-03')
  expect(hecha).toEqual(
    con({
      hechas: { '3.2': { dia: '2025-03-03', aciertos: 2 } },
      dias: ['2025-03-03'],
      repaso: {
        '3.2#0': { caja: 2, vence: '2025-03-10' },
        '3.2#1': { caja: 1, vence: '2025-03-06' },
        '3.2#2': { caja: 2, vence: '2025-03-10' },
      },
    }),
  )
  // `toBe` asks for the very same object: repeating a lesson leaves its first result and its
  // review dates untouched, even with better answers.
  expect(registrarLeccion(hecha, '3.2', [true, true, true], '2025-03-04')).toBe(hecha)
  // Nothing is due on the 5th, as the earliest question returns on the 6th.
  expect(pendientes(hecha, '2025-03-05')).toEqual([])
  expect(proximoRepaso(hecha, '2025-03-05')).toBe('2025-03-06')
  // The longest overdue goes first: #1 was due on the 6th, ahead of #0 and #2, due on the 10th.
  expect(pendientes(hecha, '2025-03-10')).toEqual(['3.2#1', '3.2#0', '3.2#2'])
})

test('bien sube de caja hasta aprenderse; mal vuelve a la primera', () => {
  const en = (caja: 1 | 2 | 3) => con({ repaso: { '1.1#0': { caja, vence: '2025-03-03' } } })
  // Answers one question from the given box on the 3rd. Right moves box 1 to 2, with 7 days, and
  // box 2 to 3, with 14; wrong in box 3 goes back to 1, with 3.
  const tras = (caja: 1 | 2 | 3, bien: boolean) =>
    responderRepaso(en(caja), '1.1#0', bien, '2025-03-03').repaso['1.1#0']
  expect([tras(1, true), tras(2, true), tras(3, false)]).toEqual([
    { caja: 2, vence: '2025-03-10' },
    { caja: 3, vence: '2025-03-17' },
    { caja: 1, vence: '2025-03-06' },
  ])
  // A right answer in the last box takes the question out of the review and adds one to
  // `aprendidas`.
  expect(responderRepaso(en(3), '1.1#0', true, '2025-03-03')).toEqual(con({ aprendidas: 1 }))
})

test('dos nuevas al día, también en sábado; y un sello, cuando están todas y una vez', () => {
  // Two lessons on the same Saturday use up that day's share; the next day there is room again.
  const sabado = ['1.1', '1.2'].reduce((p, id) => registrarLeccion(p, id, [true], '2025-03-08'), vacio())
  expect([puedeEmpezarOtra(sabado, '2025-03-08'), puedeEmpezarOtra(sabado, '2025-03-09')]).toEqual([
    false,
    true,
  ])
  expect(sellar(sabado, 1, ['1.1', '1.2', '1.3'], '2025-03-08').nuevo).toBe(false)
  // A module with no lessons must not count as complete, though a check over an empty list would
  // pass by itself.
  expect(sellar(sabado, 1, [], '2025-03-08').nuevo).toBe(false)
  const { p, nuevo } = sellar(sabado, 1, ['1.1', '1.2'], '2025-03-08')
  expect([nuevo, p.sellos]).toEqual([true, { 1: '2025-03-08' }])
  // Sealing again on a later date keeps the first date and does not report the seal as new.
  expect(sellar(p, 1, ['1.1', '1.2'], '2025-04-01')).toEqual({ p, nuevo: false })
})

// El viernes 14 de marzo, con la lección por hacer.
test.each([
  ['falta un día: lo cubre el protector', '10 11 13', 3, false, 'hecho hecho protegido hecho hoy'],
  ['faltan dos: se corta, y el protector no se gastó', '10 11', 0, true, 'hecho hecho falta falta hoy'],
  ['uno cada semana no la corta', '03 04 06 07 10 11 13', 7, false, 'hecho hecho protegido hecho hoy'],
  ['sólo en fin de semana no suma', '01 02 08 09', 0, true, 'falta falta falta falta hoy'],
])('días seguidos: %s', (_caso, dias, n, protectorLibre, semana) =>
  expect(diasSeguidos(con({ dias: dias.split(' ').map(dia => `2025-03-${dia}`) }), '2025-03-14')).toEqual({
    n,
    protectorLibre,
    semana: semana.split(' '),
  }),
)

// Seven right answers are lowered to 3, and 2.7 learned questions become 2. Entries with a bad
// lesson key, question number, box or date are dropped one by one, without losing their
// neighbours. Days come out sorted and without repeats, and the cloud's `guardado` is left out.
test('de lo guardado se pierde sólo lo dañado', () => {
  expect(
    limpiarProgreso({
      hechas: { '1.1': { dia: '2025-02-01', aciertos: 7 }, '1.2': null, hola: { dia: '2025-02-01' } },
      dias: ['2025-02-02', 3, '2025-02-01', '2025-02-02'],
      repaso: {
        '1.2#10': { caja: 1, vence: '2025-02-01' },
        '1.2#1': { caja: 4, vence: '2025-02-01' },
        '1.2#0': { caja: 3, vence: '2025-02-01' },
      },
      sellos: { 1: '2025-2-1', 2: '2025-02-01' },
      aprendidas: 2.7,
      guardado: 5,
    }),
  ).toEqual({
    v: 1,
    hechas: { '1.1': { dia: '2025-02-01', aciertos: 3 } },
    dias: ['2025-02-01', '2025-02-02'],
    repaso: { '1.2#0': { caja: 3, vence: '2025-02-01' } },
    sellos: { 2: '2025-02-01' },
    aprendidas: 2,
  })
  // Values that are not a usable record give empty progress instead of throwing.
  for (const nada of [null, 3, 'x', []]) expect(limpiarProgreso(nada)).toEqual(vacio())
})

test('lo de dos teléfonos se junta, y lo ya aprendido no vuelve', () => {
  // This phone has done 1.1 and has none of its questions left in review, which means they were
  // already learned.
  const mio = con({
    hechas: { '1.1': { dia: '2025-03-05', aciertos: 1 } },
    dias: ['2025-03-05'],
    aprendidas: 3,
  })
  const otro = con({
    hechas: { '1.1': { dia: '2025-03-03', aciertos: 3 }, '1.2': { dia: '2025-03-04', aciertos: 2 } },
    dias: ['2025-03-03', '2025-03-04'],
    repaso: {
      '1.1#0': { caja: 2, vence: '2025-03-10' },
      '1.2#0': { caja: 2, vence: '2025-03-11' },
    },
    sellos: { 1: '2025-03-04' },
  })
  // So the other phone's 1.1#0 does not come back, while 1.2#0 is kept because this phone never
  // did 1.2. Lesson 1.1 keeps the record of the 3rd, and the days of both are merged in order.
  expect(juntar(mio, otro)).toEqual({
    v: 1,
    hechas: otro.hechas,
    dias: ['2025-03-03', '2025-03-04', '2025-03-05'],
    repaso: { '1.2#0': { caja: 2, vence: '2025-03-11' } },
    sellos: { 1: '2025-03-04' },
    aprendidas: 3,
  })
})

test('en un teléfono lleno la lección espera, y se guarda en cuanto hay sitio', () => {
  // Fake timers go in before the failed save, so that its later retry is scheduled on the clock
  // this test moves.
  vi.useFakeTimers()
  const lleno = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('QuotaExceededError')
  })
  cambiarProgreso(antes => registrarLeccion(antes, '1.1', [true], '2025-03-03'))
  // The lesson is available in memory even though nothing could be written.
  expect(leerProgreso().hechas['1.1']).toBeDefined()
  expect(localStorage.length).toBe(0)
  // Room has to return before the clock moves, or the retry would fail as well.
  lleno.mockRestore()
  vi.advanceTimersByTime(5000)
  vi.useRealTimers()
  expect(Object.values(localStorage).join()).toContain('1.1')
})
