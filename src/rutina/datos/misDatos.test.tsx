/*
 * Checks what a person sees when exporting and importing their data: the one-line summary, the
 * file name and the import card, from choosing a file to its final message. The import tests share
 * `elegir`, which mounts the card, hands it a file and returns the replace callback as a spy. The
 * confirmation is mocked, so a test scripts its answers beforehand.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { textoDeDatos } from '../../documento/completar.ts'
import { datosIniciales } from '../../documento/documento.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { nombreArchivoDeDatos, resumenDeDatos } from './misDatos.ts'
import { TarjetaMisDatos } from './TarjetaMisDatos.tsx'

/**
 * The mock factory runs before the ordinary constants of this module exist, so the spy it uses has
 * to come from vi.hoisted.
 */
const pedirConfirmacion = vi.hoisted(() => vi.fn())
vi.mock('../../shell/avisos/avisos.ts', () => ({ pedirConfirmacion }))

afterEach(() => {
  cleanup()
  pedirConfirmacion.mockReset()
  vi.useRealTimers()
  // Goes before the clear below: the stub one test installs has no clear method, and calling it
  // there would throw.
  vi.unstubAllGlobals()
  localStorage.clear()
})

/**
 * Both records carry the same date, so the summary has to say 1 día: it counts days, not records.
 */
const deMarta: DatosLocales = {
  ...datosIniciales(),
  notas: [{ id: 'n', fecha: '2026-03-09', texto: 'Gracias.', momento: 5 }],
  registros: {
    '2026-03-09|a': { estado: 'cumplido', momento: 1 },
    '2026-03-09|b': { estado: 'cumplido', momento: 1 },
  },
}
const LO_DE_MARTA = '1 nota del diario, 0 bloques de rutina, 0 tareas y alarmas, 0 planes, 1 día de historial'
const NADA = '0 notas del diario, 0 bloques de rutina, 0 tareas y alarmas, 0 planes, 0 días de historial'

test('la alarma de prueba no cuenta entre lo que uno tiene', () =>
  expect(resumenDeDatos(datosIniciales())).toBe(NADA))

test('el archivo lleva la fecha de Caracas', () => {
  // 01:00 at +01:00 is midnight UTC, which in Caracas (UTC−4) is still 20:00 on the 9th.
  vi.useFakeTimers({ now: new Date('2026-03-10T01:00+01:00') })
  expect(nombreArchivoDeDatos()).toBe('pradelo-mis-datos-2026-03-09.json')
})

const aparte = { leer: () => ({ frases: ['Ánimo.'] }), poner: vi.fn() }

/**
 * `cabe` is what the replace callback answers, so false plays a phone with no room. The file is
 * read asynchronously: wait for the outcome before looking at the spy.
 */
function elegir(texto: string, actual = datosIniciales(), cabe = true) {
  const alReemplazar = vi.fn(() => cabe)
  render(<TarjetaMisDatos datos={actual} aparte={aparte} onReemplazar={alReemplazar} />)
  const files = [new File([texto], 'datos.json')]
  fireEvent.change(screen.getByLabelText('El archivo con tus datos'), { target: { files } })
  return alReemplazar
}
const apartado = () => localStorage.getItem('brisel.datos.antesDeImportar')

test('importar lo pregunta con lo que trae y lo que se va, y deja aparte lo de ahora', async () => {
  pedirConfirmacion.mockResolvedValue(true)
  const actual = datosIniciales()
  const alReemplazar = elegir(textoDeDatos(deMarta), actual)
  await screen.findByText('¡Listo! Ya tienes aquí tus datos, con tu diario.')
  const [pregunta] = pedirConfirmacion.mock.calls[0]
  expect(pregunta).toContain(`Este archivo trae: ${LO_DE_MARTA}.\n\n`)
  expect(pregunta).toContain(`(${NADA})`)
  expect(alReemplazar).toHaveBeenCalledWith(deMarta)
  expect(JSON.parse(apartado()!)).toEqual({ ...actual, aparte: aparte.leer() })
  // Los archivos de antes sólo llevan el documento: lo demás se queda como estaba.
  expect(aparte.poner).not.toHaveBeenCalled()
})

test('lo que no cabe en el teléfono no se da por importado', async () => {
  pedirConfirmacion.mockResolvedValue(true)
  elegir(textoDeDatos(deMarta), datosIniciales(), false)
  await screen.findByText(/^No cabe en este teléfono/)
})

test('sin sitio para dejar aparte lo de ahora, se dice antes de perderlo', async () => {
  // Every write throws, so apartarDatos can store neither the plain copy nor the folded one.
  vi.stubGlobal('localStorage', {
    getItem: () => null,
    setItem() {
      throw new Error('QuotaExceededError')
    },
  })
  // Yes to importing, then no to going on without a copy set aside.
  pedirConfirmacion.mockResolvedValueOnce(true).mockResolvedValueOnce(false)
  const alReemplazar = elegir(textoDeDatos(deMarta))
  await waitFor(() => expect(pedirConfirmacion).toHaveBeenCalledTimes(2))
  expect(alReemplazar).not.toHaveBeenCalled()
})

test('lo que no es una copia no toca nada', async () => {
  // Valid JSON that is still no copy must be turned away before any question, replacement or saved
  // copy.
  const alReemplazar = elegir('{"tareas":[]}')
  await screen.findByText('Ese archivo no es una copia de Pradelo.')
  expect([alReemplazar.mock.calls, pedirConfirmacion.mock.calls, apartado()]).toEqual([[], [], null])
})
