/*
 * Walks through the mailbox as its owner would: decides a report, takes the decision back and ends
 * with nothing pending. The panel does not change reports itself, so the test renders it again
 * with the list as it would stand after each decision.
 */
import { fireEvent, render, screen } from '@testing-library/preact'
import { expect, test, vi } from 'vitest'
import type { ReporteBuzon } from '../../../mantenimiento/metricas/datosPanel.ts'
import { PRIMER_DIA } from '../../pruebas/primerDia.ts'
import { PanelBuzon } from './PanelBuzon.tsx'

const reporte = (id: string, mas: Partial<ReporteBuzon>): ReporteBuzon => ({
  ...{ id, estado: 'nuevo', automatico: false, nombre: id, uid: id, en: 1, aparato: '', version: '9.09' },
  ...{ capturas: 0, texto: `Lo de ${id}`, ...mas },
})
/**
 * Fails if there are several buttons with that name, so it also checks that a single report is
 * open with its answers.
 */
const tocar = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))

test('se decide de uno en uno, y tocar lo ya decidido lo devuelve a los nuevos', () => {
  const decidirReporte = vi.fn()
  const [ana, leo] = [
    reporte('Ana', { uid: 'sin-cuenta' }),
    reporte('Leo', { correo: 'leo?bcc=otro@correo.example' }),
  ]
  const con = (...reportes: ReporteBuzon[]) => (
    <PanelBuzon datos={{ ...PRIMER_DIA, reportes }} decidirReporte={decidirReporte} />
  )
  const { rerender } = render(con(ana, leo))
  screen.getByRole('heading', { name: '2 reportes por decidir' })
  screen.getByText('Sin cuenta en la app')
  tocar('Aprobar')
  expect(decidirReporte).toHaveBeenLastCalledWith(ana, 'aprobado')

  const aprobada = { ...ana, estado: 'aprobado' as const }
  rerender(con(aprobada, leo))
  // La dirección la escribió otro: no puede añadir a quién se le escribe.
  expect(screen.getByRole('link').getAttribute('href')).toBe('mailto:leo%3Fbcc%3Dotro@correo.example')
  // Ana left the new ones when she was approved; this filter brings her back to the front.
  tocar('Aprobados · 1')
  tocar('Aprobar')
  expect(decidirReporte).toHaveBeenLastCalledWith(aprobada, 'nuevo')

  rerender(con())
  // The filter was still on the approved ones, and the message of an empty mailbox belongs to the
  // new ones.
  tocar('Nuevos · 0')
  screen.getByRole('heading', { name: 'Buzón al día' })
  screen.getByText('No hay reportes nuevos. Todo decidido. 🙌')
})
