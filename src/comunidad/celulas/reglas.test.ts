/*
 * Pins down how a week label steps back across New Year and which alert a member raises. Each
 * alert case builds a small group around 'ana', gives her a history and a last visit, and compares
 * the alert texts at a fixed clock.
 */
import { expect, test } from 'vitest'
import { type AnimoSemanal, animoDeDoc, type Celula, celulaDeDoc, type Valor } from './registros.ts'
import { alertasDe, semanaAnterior } from './reglas.ts'

test.each([
  ['2026-W01', '2025-W52'],
  ['2027-W01', '2026-W53'],
  ['2026-W53', '2026-W52'],
  ['2026-W10', '2026-W09'],
])('antes de %s viene %s', (semana, anterior) => expect(semanaAnterior(semana)).toBe(anterior))

/**
 * Also the step around the ten-day limit: one millisecond less than 10 * DIA floors to 9 days, so
 * no alert.
 */
const DIA = 86_400_000
/** Un miércoles de la semana 12. */
const AHORA = new Date(2026, 2, 18, 10).getTime()
/**
 * Created 100 days back, so a member with no visit and no `desde` counts as long absent.
 */
const celula = (mas?: Partial<Celula>): Celula => ({
  ...celulaDeDoc('c1', { lider: 'leo', miembros: ['leo', 'ana'], nombres: { ana: 'Ana' } }),
  creada: AHORA - 100 * DIA,
  ...mas,
})
const animo = (visto: number, ...semanas: [s: string, v: Valor][]): AnimoSemanal => ({
  ...animoDeDoc('ana'),
  visto,
  historial: semanas.map(([s, v]) => ({ s, v })),
})

// A row without the fourth value expects no alert. The first row lists W11 before W10, so it
// passes only if the history is sorted.
test.each<[string, Partial<Celula>, AnimoSemanal[], string?]>([
  [
    'dos difíciles seguidas, la última la semana pasada',
    {},
    [animo(AHORA, ['2026-W11', 1], ['2026-W10', 1])],
    'Dos semanas seguidas marcó que está pasando un momento difícil.',
  ],
  ['dos difíciles con una semana callada en medio', {}, [animo(AHORA, ['2026-W10', 1], ['2026-W12', 1])]],
  ['dos difíciles, pero ya hace tiempo', {}, [animo(AHORA, ['2026-W09', 1], ['2026-W10', 1])]],
  ['la última ya fue mejor', {}, [animo(AHORA, ['2026-W10', 1], ['2026-W11', 1], ['2026-W12', 2])]],
  ['diez días sin entrar', {}, [animo(AHORA - 10 * DIA)], 'Lleva 10 días sin entrar a la app.'],
  ['casi diez días', {}, [animo(AHORA - 10 * DIA + 1)]],
  ['nunca ha entrado', {}, [], 'No ha entrado a la app desde que está en la célula.'],
  ['llegó ayer a una célula vieja', { desde: { ana: AHORA - DIA } }, []],
  ['es el líder', { lider: 'ana' }, [animo(AHORA, ['2026-W11', 1], ['2026-W12', 1])]],
])('%s', (_caso, mas, animos, detalle) => {
  expect(
    alertasDe(celula({ miembros: ['ana'], ...mas }), animos, AHORA).map(alerta => alerta.detalle),
  ).toEqual(detalle ? [detalle] : [])
})
