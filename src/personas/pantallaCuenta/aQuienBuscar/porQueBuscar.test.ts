/*
 * Checks when a friend deserves a call and which reason is given, by passing a remembered trace
 * through alVer and then porQueBuscar, the order aQuienBuscar uses too. The table covers the
 * limits of each reason, and the last test follows one trace through several looks on the same and
 * the next day.
 */
import { expect, test } from 'vitest'
import { alVer, DIA_MS, porQueBuscar, type RastroHermano } from './porQueBuscar.ts'

/**
 * A fixed clock keeps the ages exact, so cases right at a limit, such as 9 and 10 days, do not
 * drift.
 */
const AHORA = 1_800_000_000_000
const hace = (dias: number) => AHORA - dias * DIA_MS

/** Hace cuántos días pasó cada cosa. */
interface Caso {
  visto?: number
  /**
   * A count of days in a row, unlike its neighbours, which are ages in days.
   */
  racha?: number
  ceroDesde?: number
  buscado?: number
  /** Los días seguidos que enseña hoy. */
  hoy?: number
  /** Cuándo se hicieron hermanos. */
  hermanos?: number
}

test.each<[string, Caso, string | undefined]>([
  ['se le rompió', { visto: 7, racha: 12, hoy: 0 }, 'Se le rompió la racha de 12 días.'],
  ['volvió a empezar', { visto: 7, racha: 12, hoy: 2 }, 'Se le rompió la racha de 12 días.'],
  ['llevaba uno', { visto: 1, racha: 1, hoy: 0 }, 'Se le cortó la racha que empezaba.'],
  ['hace demasiado que no se miraba', { visto: 14, racha: 12, hoy: 0, hermanos: 4 }, undefined],
  ['ya no enseña sus cifras', { visto: 7, racha: 12, hermanos: 4 }, undefined],
  ['tres días a cero', { visto: 1, racha: 0, ceroDesde: 3, hoy: 0 }, 'Lleva 3 días sin levantar la racha.'],
  ['dos días a cero', { visto: 1, racha: 0, ceroDesde: 2, hoy: 0, hermanos: 4 }, undefined],
  ['se levantó', { visto: 1, racha: 0, ceroDesde: 9, hoy: 1, hermanos: 4 }, undefined],
  ['hermanos desde hace poco', { hoy: 5, hermanos: 9 }, undefined],
  ['nunca lo buscó', { hoy: 5, hermanos: 10 }, 'No le has buscado desde aquí.'],
  ['no consta desde cuándo', { hoy: 5 }, 'No le has buscado desde aquí.'],
  ['lo buscó hace diez días', { visto: 1, buscado: 10 }, 'Llevas 10 días sin buscar a Rosa.'],
  ['lo buscó hace nueve', { visto: 1, buscado: 9 }, undefined],
  ['lo buscó hoy, aunque se le rompa', { visto: 1, racha: 12, buscado: 0.5, hoy: 0 }, undefined],
])('%s', (_caso, { visto, racha, ceroDesde, buscado, hoy, hermanos }, motivo) => {
  // Without visto there is no earlier trace at all, as with a friend looked at for the first time.
  const antes: RastroHermano | undefined =
    visto === undefined
      ? undefined
      : {
          visto: hace(visto),
          racha,
          ceroDesde: ceroDesde && hace(ceroDesde),
          buscado: buscado && hace(buscado),
        }
  const rosa = { nombre: 'Rosa Méndez', cuando: hermanos && hace(hermanos) }
  // porQueBuscar gives null when there is no reason; the optional chaining turns it into the
  // undefined that the table expects.
  expect(porQueBuscar(rosa, alVer(antes, hoy, AHORA), AHORA)?.motivo).toBe(motivo)
})

test('una racha rota se dice todo el día, por muchas veces que se mire, y al siguiente ya no', () => {
  const rosa = { nombre: 'Rosa', cuando: hace(4) }
  let rastro = alVer({ visto: hace(2), racha: 12 }, 0, AHORA)
  const motivoTras = (horas: number) => {
    const momento = AHORA + horas * 3_600_000
    // Each look builds on the trace left by the previous one, so the calls below must go forward
    // in time.
    rastro = alVer(rastro, 0, momento)
    return porQueBuscar(rosa, rastro, momento)
  }
  // The wait counts from the last sight before the break, two days before AHORA, not from the
  // moment it was noticed.
  expect(motivoTras(0)).toMatchObject({ peso: 3, espera: 2 * DIA_MS })
  expect(motivoTras(10)).toMatchObject({ peso: 3 })
  // After 25 hours the break is old news, one day at zero is short of the three needed, and a
  // friendship of about five days is short of ten.
  expect(motivoTras(25)).toBeNull()
})
