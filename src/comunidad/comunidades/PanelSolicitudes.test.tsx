/*
 * Runs the requests panel against a fake cloud module and follows one session: a refusal that
 * fails to save, its retry, and then an approval. getDocs supplies the list on each read and
 * setDoc records each decision, so the assertions look at document paths and written fields.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { PanelSolicitudes } from './PanelSolicitudes.tsx'
import type { SolicitudDeEntrada } from './solicitudes.ts'

/**
 * vi.mock factories are lifted above ordinary declarations, so the spies they use have to be
 * created through vi.hoisted.
 */
const { getDocs, setDoc } = vi.hoisted(() => ({ getDocs: vi.fn(), setDoc: vi.fn() }))
vi.mock('../../nube/nube.ts', () => {
  // Drops the database argument and joins the rest, so a reference is a plain string such as
  // 'comunidad/voz/solicitudes/Ana' that can be compared directly.
  const unir = (_bd: object, ...ruta: string[]) => ruta.join('/')
  const query = (lista: string) => lista
  // Gathers the promise of each update and awaits them together, so a rejected setDoc makes the
  // whole write reject and reaches the panel as a failure.
  const escribirAhora = async (_testigo: string, escribir: (transaccion: object) => void) => {
    const escrito: unknown[] = []
    escribir({ update: (...que: unknown[]) => escrito.push(setDoc(...que)), delete() {} })
    await Promise.all(escrito)
  }
  return {
    nube: async () => ({
      bd: {},
      doc: unir,
      collection: unir,
      query,
      orderBy: () => {},
      getDocs,
      escribirAhora,
      deleteField: () => undefined,
    }),
  }
})
afterEach(cleanup)

const solicitud = (uid: string, mas: Partial<SolicitudDeEntrada> = {}) => {
  const datos = {
    nombre: uid,
    usuario: uid,
    pais: '',
    ciudad: '',
    alarma: 'no',
    en: 1,
    estado: 'pendiente',
    ...mas,
  }
  return { id: uid, data: () => datos }
}
const enPantalla = (texto: string | RegExp) => screen.findByText(texto)

test('a quien se rechaza se le da el motivo elegido; si no se guardó, se dice y sigue esperando', async () => {
  // Fifteen decided requests against a limit of twelve: the heading must count the ones shown.
  const decididas = Array.from({ length: 15 }, (_, i) => solicitud(`antigua${i}`, { estado: 'aprobada' }))
  getDocs.mockResolvedValue({ docs: [solicitud('Ana'), solicitud('Luis'), ...decididas] })
  render(<PanelSolicitudes />)
  await enPantalla('Últimas decididas (12)')
  const boton = (name: string) => screen.getByRole('button', { name })

  // Luis espera debajo.
  expect(screen.getByRole('article', { name: 'Ana' })).toBeTruthy()
  fireEvent.click(boton('Todavía no'))
  fireEvent.change(screen.getByRole('combobox'), { target: { value: 'Todavía no' } })
  // Rejects a single call, so the first attempt fails and the next one goes through.
  setDoc.mockRejectedValueOnce(new Error('sin-conexion'))
  fireEvent.click(boton('Rechazar'))
  await enPantalla('No se pudo guardar la decisión.')

  // This is what the reread after the decision returns. The chosen motive survived the failure, so
  // pressing the same button is enough to retry.
  getDocs.mockResolvedValue({ docs: [solicitud('Luis')] })
  fireEvent.click(boton('Rechazar'))
  await screen.findByRole('article', { name: 'Luis' })
  expect(setDoc).toHaveBeenLastCalledWith(
    'comunidad/voz/solicitudes/Ana',
    expect.objectContaining({ estado: 'rechazada', motivo: 'Todavía no', decididaEn: expect.any(Number) }),
  )

  await act(async () => void fireEvent.click(boton('Dejar entrar')))
  expect(setDoc).toHaveBeenLastCalledWith('comunidad/voz/solicitudes/Luis', {
    estado: 'aprobada',
    motivo: undefined,
    decididaEn: expect.any(Number),
  })
})
