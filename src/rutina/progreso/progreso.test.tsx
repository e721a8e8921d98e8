/*
 * Checks the progress numbers and how the screen tells them, with HOY fixed so that the dates in
 * the expectations hold. Small documents are built with con, then either passed straight to
 * progresoDe or rendered. Rendered tests must first await a find query, because the numbers arrive
 * after the first paint; the plain getBy queries come after it.
 */
import { cleanup, render, screen } from '@testing-library/preact'
import { afterEach, expect, test } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { RegistroDia } from '../../documento/tipos.ts'
import { fechaDeClave, sumarDiasAClave } from '../../shell/fechas.ts'
import { PantallaProgreso } from './PantallaProgreso.tsx'
import { progresoDe } from './progreso.ts'

afterEach(cleanup)

const HOY = '2026-03-09'
/**
 * Both blocks fall on all seven days and share one category, so a full day has a total of 2 and
 * all the marks land in "fe".
 */
const bloque = (id: string) => ({
  id,
  nombre: id,
  hora: '05:00',
  dias: [0, 1, 2, 3, 4, 5, 6],
  activo: true,
  categoria: 'fe' as const,
})
const con = (registros: Record<string, Partial<RegistroDia>>) =>
  completarDatos({ rutina: [bloque('orar'), bloque('leer')], registros } as never)

test('quien empieza lo ve todo a cero', async () => {
  render(<PantallaProgreso datos={completarDatos({})} hoy={fechaDeClave(HOY)} />)
  expect(await screen.findAllByRole('listitem')).toHaveLength(35)
  for (const texto of ['0 %', '0 bloques cumplidos', 'Todavía no hay nada registrado.'])
    expect(screen.getByText(texto)).toBeTruthy()
  // getByText throws when the text is missing, so it checks without an expect.
  screen.getByText('Ninguna excusa registrada. Que siga así.')
})

test('las cifras salen de lo que pasó cada día; lo de hoy sin marcar aún no resta', () => {
  const datos = con({
    '2026-03-07|orar': { estado: 'cumplido', momento: 1 },
    '2026-03-07|leer': { estado: 'cumplido', momento: 1 },
    '2026-03-08|orar': { estado: 'cumplido', momento: 2 },
    '2026-03-08|leer': { estado: 'saltado', momento: 3, excusa: 'Se fue la luz' },
    [`${HOY}|orar`]: { estado: 'cumplido', momento: 4 },
    // De hace más de 35 días, y de algo que ya no está.
    [`${sumarDiasAClave(HOY, -35)}|orar`]: { estado: 'saltado', momento: 9, excusa: 'Vieja' },
    '2026-03-08|borrado': { estado: 'saltado', momento: 9, excusa: 'De nada' },
  })
  const { racha, record, medio, dias, cumplidos, areas, excusas } = progresoDe(datos, fechaDeClave(HOY))
  // The 7th is won with 2 of 2 and the 8th is lost with 1 of 2, which leaves a streak of 1 with
  // today. The four done are two on the 7th, one on the 8th and one today.
  expect({ racha, record, cumplidos }).toEqual({ racha: 1, record: 1, cumplidos: 4 })
  expect(dias.at(-1)).toMatchObject({ fecha: HOY, total: 1, cumplidos: 1 })
  // Three days have something registered, so the average is 250 / 3, rounded to 83. The empty days
  // of the 35 do not pull it down.
  expect(medio).toBe(Math.round((100 + 50 + 100) / 3))
  expect(areas).toEqual({ fe: { total: 5, cumplidos: 4 } })
  // The window includes today and so reaches back 34 days: "Vieja", at 35, falls just outside.
  // Both discarded excuses have the highest momento, so they would come first if they got through.
  expect(excusas.map(({ texto }) => texto)).toEqual(['Se fue la luz'])
})

test('un día que se ganó en otro aparato no parece perdido en éste', async () => {
  // There are no marks at all, only seals, so both days have 0 of 2 and the seal alone makes them
  // read differently.
  const datos = { ...con({}), historialDias: { '2026-03-07': 0, '2026-03-08': 1 } as const }
  render(<PantallaProgreso datos={datos} hoy={fechaDeClave(HOY)} />)
  await screen.findByTitle('domingo 8 de marzo · ganado')
  screen.getByTitle('sábado 7 de marzo · 0/2')
})
